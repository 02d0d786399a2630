#include <cstdio>
#include <gtest/gtest.h>
#include <string>
#include <sys/wait.h>

namespace
{

struct Antwort
{
    int status;
    std::string text;
};

/// What a person sees who types the line into a shell. There $TMPDIR stays one word, even with a blank in it.
Antwort type(const std::string& zeile)
{
    std::FILE* shell = popen(("exec 2>&1; IFS=; hostsim() { '" HOSTSIM "' \"$@\"; }; " + zeile).c_str(), "r");
    std::string text;
    for (int zeichen; (zeichen = std::fgetc(shell)) != EOF;)
        text += static_cast<char>(zeichen);
    return {WEXITSTATUS(pclose(shell)), text};
}

} // namespace

TEST(Calls, AnswerWithTextAndStatus)
{
    const struct
    {
        const char* zeile;
        int status;
        const char* text;
    } cases[] = {
        {"hostsim samples/krowermaessigung_2025_mit_fehlern.xml --date 20250615120000", 0,
         "error  Hauptvordruck, line 19  Hauptvordruck/Ehegatte/GebDatum  (Ermaessigung_20_012)"},
        {"hostsim samples/krowermaessigung_2025_mit_fehlern.xml --date 20250615120000", 0,
         "error  Werbungskosten[2] (Ehegatte), line 70  Werbungskosten[2]/Summe/SumWkGesamt  (Ermaessigung_20_036)"},
        {"hostsim samples/krowermaessigung_2025_mit_fehlern.xml --date 20250615120000 --trace 2>&1 | grep 20_012", 0,
         "feuert"},
        {"hostsim samples/krowermaessigung_2025_mit_fehlern.xml --date 20250615120000 --log 2>&1 | grep feuert", 1, ""},
        {"hostsim write samples/krowermaessigung_2026.xml", 0, "<Nutzdatenblock>"},
        {"hostsim lists 2025", 0, "<WaboGetAuswahlListen xmlns="},
        {"hostsim lists 2025 Nirgends", 1, "KEINE_DATEN_VORHANDEN"},
        {"hostsim lists 2025 AuslStaatId", 0, "<ListenElement>"},
        {"hostsim lists 2025 'Kinder[2]/AllgAngaben/AuslStaatId'", 0, "<ListenElement>"},
        {"hostsim --year 2026 samples/krowermaessigung_2025.xml", 0, "(Ermaessigung_22_278)"},
        {"hostsim schemas 2026 $TMPDIR/schemas && cat $TMPDIR/schemas/*", 0, "<xs:element name=\"KRoWErmaessigung\">"},
        {"hostsim info 2025", 0, "datenArt: KRoWErmaessigung\n"},
        {"hostsim services", 0, "wabo_plugin_get_dataprocessing_service_krowermaessigung_2025\n    Datenart: KRoW"},
        {"hostsim print --preview --date 20250615120000 samples/krowermaessigung_2025_mit_fehlern.xml"
         " --output /dev/stdout | pdftotext - -",
         0, "*** Testfall ***\n\n*** Vorschau ***"},
        {"hostsim print --preview --date 20250615120000 samples/krowermaessigung_2025_mit_fehlern.xml"
         " --output $TMPDIR/y.pdf",
         0, "has errors, which 'check' names"},
        // Each of several printouts has the form of its year.
        {"cd $TMPDIR; hostsim print $OLDPWD/samples/krowermaessigung_202[56].xml &&"
         " pdfinfo krowermaessigung_2026.pdf | grep 'Title: .*2026'",
         0, "Title: "},
        // What the plug-in refuses isn't printed.
        {"sed s/1113/9999/ samples/krowermaessigung_2025.xml | hostsim print /dev/stdin --output $TMPDIR/y ||"
         " ls $TMPDIR/y",
         2, "BUFANR_UNBEKANNT"},
        {"hostsim print --help", 0, "--output PDF"},
        // Only the payload says which year it is of.
        {"sed 's/<Nutzdaten>/<!-- <KRoWErmaessigung version=\"2026\"> -->&/' samples/krowermaessigung_2025.xml |"
         " hostsim /dev/stdin --date 20250615120000 --hints",
         0, "/dev/stdin\n  hint   Anhaenge"},
        {"sed 's/Berufsbez>/Beruf>/g' samples/krowermaessigung_2025.xml >$TMPDIR/b; cd $TMPDIR; hostsim print b", 0,
         "b.pdf lacks Hauptvordruck/Antragsteller/Beruf, which is no field of the form\nb.pdf\n"},
        // A disk that is full leaves the old file as it was, and nothing beside it.
        {"mkdir $TMPDIR/voll; echo alt >$TMPDIR/voll/x; (trap '' XFSZ; ulimit -f 1; hostsim print"
         " samples/krowermaessigung_2025.xml --output $TMPDIR/voll/x) || ls -A $TMPDIR/voll; cat $TMPDIR/voll/x",
         0,
         "/voll/x can't be written: File too large\n"
         "  [4] Aufruf der PDF-Erstellung ist gescheitert, Fehlercode = 610501004\nx\nalt\n"},
        {"echo >$TMPDIR/ziel; ln -s ziel $TMPDIR/link; hostsim print samples/krowermaessigung_2025.xml --output"
         " $TMPDIR/link && test -L $TMPDIR/link && pdftotext $TMPDIR/ziel -",
         0, "Ende des Ausdrucks"},
        {"cd $TMPDIR; cp $OLDPWD/samples/krowermaessigung_2025.xml 'x\\y.xml'; hostsim print 'x\\y.xml'", 0, "x_y.pdf"},
        // Wrong calls
        {"hostsim", 2, "hostsim: FILE is required"},
        {"hostsim lists", 2, "YEAR is required"},
        {"hostsim info 2025 2026", 2, "not expected: 2026"},
        {"hostsim write --json samples/krowermaessigung_2025.xml", 2, "not expected: --json"},
        {"hostsim samples/krowermaessigung_2025.xml --date", 2, "--date: 1 required"},
        {"hostsim samples/krowermaessigung_2025.xml --date 20250615", 2, "--date: takes YYYYMMDDhhmmss"},
        {"hostsim samples/krowermaessigung_2025.xml --date 20250615240000", 2, "--date: takes YYYYMMDDhhmmss"},
        {"hostsim print a/x.xml b/x.xml", 2, "printing b/x.xml would replace the printout of a/x.xml"},
        // A printout never replaces an application, however its path is written or linked.
        {"cd $TMPDIR; echo >q.pdf; hostsim print q.pdf", 2, "printing q.pdf would replace q.pdf"},
        {"cd $TMPDIR; echo >q; ln q hart.pdf; hostsim print hart.xml q", 2, "printing hart.xml would replace q"},
        {"cd $TMPDIR; echo >q; ln -s $PWD/q weich; hostsim print q --output '.\\weich'", 2, "would replace q"},
        {"hostsim print --output= a b", 2, "hostsim: --output= lacks its value"},
        {"hostsim print --output a.xml b.xml", 2, "would replace a.xml"},
        {"cd $TMPDIR; echo >c; echo >d; ln -s d.pdf c.pdf; hostsim print c d", 2, // no d.pdf is there yet
         "printing d would replace the printout of c"},
        {"hostsim schemas 2024 /tmp", 1, "no service for the year 2024"},
        {"hostsim schemas 2026 /dev/null", 1, "/dev/null"},
        {"hostsim print samples/*.xml --output x.pdf", 2, "would replace the printout of"},
        {"hostsim print samples/krowermaessigung_2025.xml --output ''", 1, "Dateiname kann nicht bestimmt werden"},
        {"hostsim print samples/krowermaessigung_2025.xml --output /nowhere/x", 1,
         "UNGUELTIGER_DATEI_PFAD\n  [4] /nowhere/x: No such file or directory"},
        {"hostsim print samples/krowermaessigung_2025.xml --output $TMPDIR", 1, ": Is a directory"},
        {"hostsim print samples/krowermaessigung_2025.xml --output $TMPDIR/$(printf 'M\\374ller')/x.pdf", 1,
         "\\M\374ller\\x.pdf"},
        {"ln -s fehlt $TMPDIR/x.pdf; hostsim print samples/krowermaessigung_2025.xml --output $TMPDIR/x.pdf", 1,
         "/x.pdf: No such file or directory"},
        // Files that are no submission; the next one has its turn.
        {"hostsim write nowhere.xml samples/krowermaessigung_2025.xml", 1,
         "\nsamples/krowermaessigung_2025.xml\n<Nutzdatenblock>"},
        {"hostsim nowhere.xml", 1, "nowhere.xml: No such file or directory"},
        {"hostsim samples", 1, "samples: is a folder"},
        {"hostsim write /dev/null", 1, "/dev/null: is empty"},
        {"iconv -t UTF-16 samples/krowermaessigung_2025.xml | hostsim /dev/stdin", 1, "is in UTF-16"},
        {"echo '<Tandor/>' | hostsim /dev/stdin", 1, "holds no <Nutzdaten> with a year"},
        // The plug-in's log says why it refuses a text.
        {"head -n 30 samples/krowermaessigung_2025.xml | hostsim /dev/stdin", 1, "Zeile 31 Spalte 1"},
        {"sed 's/UTF-8/\\x1B[2J\\n  [1] ok/' samples/krowermaessigung_2025.xml | hostsim /dev/stdin", 1,
         "' [2J   [1] ok'"},
        {"sed 's/ version=\"2025\">/\\n version = \"2025\">/' samples/krowermaessigung_2025.xml |"
         " hostsim /dev/stdin --date 20250615120000",
         0, "0 WABO_OK"},
        {"sed 's|</Hauptvordruck>|<Ehegatte/>&|' samples/krowermaessigung_2025.xml | hostsim /dev/stdin", 0,
         "error  Hauptvordruck  Hauptvordruck/Ehegatte[2]  (kontextLeer)\n"
         "         Der Kontext 'Hauptvordruck/Ehegatte[2]' ist leer."},
        {"sed 's|<Jahr>|<X>1</X>&|' samples/krowermaessigung_2025.xml | hostsim /dev/stdin", 0,
         "error  Hauptvordruck  Hauptvordruck/X  (feldUnbekannt)\n         Das Feld 'X' "},
        {"sed 's|<Jahr>|<X>1</X>&|' samples/krowermaessigung_2025.xml | hostsim write /dev/stdin", 1, "not modelled"},
        {"sed 's/67013432591/07613432598/' samples/krowermaessigung_2026.xml | hostsim /dev/stdin", 0,
         "(testIDNummer)"},
        {"sed 's/<Vorname>/&ж/' samples/krowermaessigung_2026.xml | hostsim /dev/stdin", 0,
         "(ZeichenNichtImZeichensatz)"},
        // Many programs write elements without content.
        {"sed 's|<EmailRueckmeldung>|<SchluesselRueckmeldung/>&|' samples/krowermaessigung_2025.xml |"
         " hostsim /dev/stdin --date 20250615120000",
         0, "0 WABO_OK"},
        // The envelope may name a namespace that the payload uses.
        {"sed 's/<Tandor /&xmlns:q=\"urn:q\" /; s|\\(</*\\)\\(Hauptvordruck>\\)|\\1q:\\2|g' "
         "samples/krowermaessigung_2025.xml |"
         " hostsim /dev/stdin --date 20250615120000",
         0, "0 WABO_OK"},
        // Nothing but JSON on the standard output, so that grep finds no other line.
        {"sed 's|application/pdf|image/png|' samples/krowermaessigung_2025.xml |"
         " hostsim --json --log /dev/stdin 2>/dev/null | tee /dev/stderr | grep -v '^{'",
         1,
         R"(]},{"kind":"error","rulePath":"/Anhaenge/Dateitypbeschraenkung_Anh_KRoWErmaessigung",)"
         R"("ruleId":"Anhaenge_16","field":"/Anhaenge[1]/Anhaenge[1]/Anhang[1]/Dateityp[1]",)"
         R"("message":"Aktuell werden nur Anhänge vom Dateityp \"application/pdf\" unterstützt.",)"},
        {"sed 's/OrdNrArt>S/OrdNrArt>O/' samples/krowermaessigung_2025.xml >$TMPDIR/$(printf 'M\\374\\tller');"
         " hostsim --json $TMPDIR/M*ller",
         0, R"(/M�\tller","code":610001002,"filingReferences":[["1113","1"]],)"},
        {"hostsim lists 2025 >/dev/full", 1, "the output can't be written"},
    };
    for (const auto& [zeile, status, text] : cases)
    {
        const Antwort antwort = type(zeile);
        EXPECT_EQ(antwort.status, status) << zeile;
        EXPECT_NE(antwort.text.find(text), std::string::npos) << zeile << '\n' << antwort.text;
    }
}
