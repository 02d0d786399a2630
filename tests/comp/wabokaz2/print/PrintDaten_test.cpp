#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/print/PrintDaten.h"
#include "comp/wabokaz2/print/PrintUtils.h"
#include "hostsim/Host.h"
#include "hostsim/Request.h"
#include "util/result_codes.h"
#include "validators/jahrgaenge.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace wabo::kaz2
{

using namespace plugin2::iface;

namespace
{

constexpr auto getValidator = krowermaessigung::getValidator2026;

KAZDaten makeBlock(const std::vector<std::pair<KAZIdentifier, std::string>>& werte)
{
    KAZDaten block("");
    for (const auto& [feld, wert] : werte)
        block.addWert(feld, wert);
    return block;
}

const std::string& getVorlage()
{
    static const std::string vorlage = "abc";
    return vorlage;
}

std::string getWerte(const IPrintDaten& daten)
{
    std::string text;
    for (const auto werte = daten.createIterator(); werte->hasNext(); werte->next())
        text += daten.getPfad(werte->getPrintIdentifier()) + " = " + werte->getWert() +
                daten.getVoskWert(werte->getPrintIdentifier()) + "\n";
    return text;
}

/// Answers the codes one after the other; a code below 0 is an exception.
struct TestEngine : IPrintEngine
{
    std::vector<int> codes;
    std::vector<std::string> dateien;
    int renderPdf(IProcessingRequest*, IPrintDaten* daten, print2::ObjectFactory&,
                  const std::map<std::string, std::string>& information, const std::string& druckvorlage,
                  bool mehrereBloecke, void*, bool) override
    {
        EXPECT_TRUE(information.contains("datenArt") && druckvorlage == getVorlage() && mehrereBloecke);
        dateien.push_back(daten->getAusgabedatei());
        const int code = codes.at(dateien.size() - 1);
        if (code < 0)
            throw print2::PrintException("Tinte leer", "", 0);
        return code;
    }
};

} // namespace

TEST(PrintDaten, OrdersGroupsAsTheFormNamesThem)
{
    const std::string person = "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam/PersonTyp";
    const std::string betrag = "/Vereinfacht_Sonstiges/AntragEinfach/AngabeElstam/Jahresbetrag/JahresbetragNeu";
    const auto zwei = [&](const char* erste, const char* zweite) {
        KAZDaten block = makeBlock({{{person, {1, 1, 1, 1}}, erste},
                                    {{betrag, {1, 1, 1, 1, 1}}, "10"},
                                    {{person, {1, 1, 2, 1}}, zweite},
                                    {{betrag, {1, 1, 2, 1, 1}}, "20"}});
        block.getVoskDaten().setReferenzId(KAZIdentifier(betrag, {1, 1, 2, 1, 1}), " (r)");
        return getWerte(PrintDaten(block, 0, 1, &getValidator(), nullptr, "", nullptr));
    };
    const auto geordnet = [](const std::string& erste, const std::string& zweite) {
        const std::string gruppe = "/Vereinfacht_Sonstiges[1]/AntragEinfach[1]/AngabeElstam";
        return gruppe + "[1]/Jahresbetrag[1]/JahresbetragNeu[1] = 20 (r)\n" + gruppe +
               "[2]/Jahresbetrag[1]/JahresbetragNeu[1] = 10\n" + gruppe + "[1]/PersonTyp[1] = " + erste + "\n" +
               gruppe + "[2]/PersonTyp[1] = " + zweite + "\n";
    };
    EXPECT_EQ(zwei("2", "1"), geordnet("1", "2"));
    // Nobody loses a value: who comes too late takes the next free place.
    EXPECT_EQ(zwei("2", "2"), geordnet("2", "2"));
    EXPECT_EQ(zwei("9", "1"), geordnet("1", "9"));
}

TEST(PrintDaten, AnswersWhatTheEngineAsks)
{
    const std::string anrede = "/Hauptvordruck/Antragsteller/AnredeId";
    KAZDaten block = makeBlock({{{anrede, {1, 1, 1}}, "1"}, {{"/Kinder/AllgAngaben/Vorname", {2, 1, 1}}, "Mia"}});
    const PrintDaten daten(block, 0, 1, &getValidator(), nullptr, "a.pdf", nullptr);
    const auto werte = daten.createIterator();
    const IPrintIdentifier* id = werte->getPrintIdentifier();
    EXPECT_EQ(daten.getWert(id), "1");
    EXPECT_EQ(daten.getFeldtyp(id), "Enumeration");
    EXPECT_EQ(daten.getNachkommastellen(id), -1);
    EXPECT_EQ(daten.getOberflaechenwert(anrede, "1"), getValidator().getMeta().findFeld(anrede)->konvertiere(
                                                          "1",
                                                          [] {
                                                              static tandorrules_53_0::DarstellungsParameter p;
                                                              p.add("KonvertiereEnumerationen", "", "j");
                                                              return &p;
                                                          }(),
                                                          true, nullptr));
    EXPECT_EQ(daten.getOberflaechenwert(anrede, "77"), "77");
    EXPECT_TRUE(daten.istFeldVorhanden(anrede));
    EXPECT_FALSE(daten.istFeldVorhanden("/Kinder/AllgAngaben/Vorname")); // only the second child has one
    EXPECT_EQ(daten.getEindeutigenWert(anrede), "1");
    EXPECT_THROW(daten.getEindeutigenWert("/Unbekannt"), print2::AbortPrintException);
}

TEST(PrintDaten, LeavesInvalidValuesUnformatted)
{
    const struct
    {
        std::string feld;
        const char* wert;
        const char* feldtyp;
    } cases[] = {
        {"/Werbungskosten/Summe/SumWkGesamt", "1234", "GeldBetragOhneCent"},
        {"/Werbungskosten/Summe/SumWkGesamt", "1.234,50", "String"},
        {"/Kinder/KindElstam/KindUnter18/ELStAMUnter18", "nein", "String"},
        {"/Anhaenge/Anhaenge/Rueckmeldung/EmailRueckmeldung", "zoe@xn--bcher-kva.de", "EMail"},
        {"/Werbungskosten/PersonTyp", "9", "Enumeration"},
    };
    for (const auto& [feld, wert, feldtyp] : cases)
    {
        KAZDaten block = makeBlock({{makeIdentifier(feld, getValidator().getMeta()), wert}});
        const PrintDaten daten(block, 0, 1, &getValidator(), nullptr, "", nullptr);
        EXPECT_EQ(daten.getFeldtyp(daten.createIterator()->getPrintIdentifier()), feldtyp) << feld << ' ' << wert;
    }
}

TEST(CreatePdf, RendersBlocksUntilOneFailsAndLeavesTheRequestAsItWas)
{
    const auto print = [](const std::vector<int>& codes, const std::string& datei) {
        hostsim::Request request("");
        request.options.pdfDateiname = datei;
        auto liste = std::make_unique<KAZNutzdatenListe>();
        for (const char* ticket : {"A", "B", "C"})
        {
            auto block = std::make_unique<KAZDaten>(makeBlock(
                {{{"/Werbungskosten/PersonTyp", {1, 1}}, "2"}, {{"/Werbungskosten/PersonTyp", {2, 1}}, "1"}}));
            block->setNutzdatenTicket(ticket);
            liste->add(std::move(block));
        }
        const KAZDaten& block = liste->getNutzdatenblock(0);
        request.setNutzdaten(std::move(liste));
        TestEngine engine;
        engine.codes = codes;
        print2::ObjectFactory factory;
        const int code =
            PrintUtils::createPdf(nullptr, request, engine, factory, nullptr,
                                  DataProcessingInfo(PropertyList{{"datenArt", "K"}}), getVorlage, getValidator());
        EXPECT_EQ(block.getWert(KAZIdentifier("/Werbungskosten/PersonTyp", {1, 1})), "2");
        return std::pair(code, engine.dateien);
    };
    using Dateien = std::vector<std::string>;
    EXPECT_EQ(print({0, 0, 0}, "/tmp/x.pdf"),
              std::pair(0, Dateien({"\\tmp\\x_A.pdf", "\\tmp\\x_B.pdf", "\\tmp\\x_C.pdf"})));
    EXPECT_EQ(print({0, 610501004}, "%t.pdf"), std::pair(610501004, Dateien({"A.pdf", "B.pdf"})));
    EXPECT_EQ(print({-1}, "%t.pdf"), std::pair(int(WABO_GLOBAL_UNKNOWN), Dateien({"A.pdf"})));

    // A Druckvorlage that can't be looked for ends the print in the same way.
    const auto kreis = std::filesystem::temp_directory_path() / "link_to_itself";
    std::filesystem::create_symlink(kreis, kreis);
    hostsim::host().settings.texte[setting::DRUCKVORLAGE] = kreis;
    hostsim::host().log.keepFrom(LOG_WARNUNG);
    EXPECT_EQ(print({}, "%t.pdf"), std::pair(int(WABO_GLOBAL_UNKNOWN), Dateien()));
    const auto zeilen = hostsim::host().log.take();
    ASSERT_EQ(zeilen.size(), 2);
    EXPECT_TRUE(zeilen[0].second.starts_with("Es wurde eine Ausnahme beim Druck erzeugt und gefangen: "));
    EXPECT_EQ(zeilen[1].second, "Beende PDF-Erstellung: Fehler sind aufgetreten");
    hostsim::host().log.keepFrom(LOG_FEHLER + 1);
    hostsim::host().settings.texte.erase(setting::DRUCKVORLAGE);
}

TEST(Druckvorlage, IsTheHostsTextOrFileOrTheEmbeddedOne)
{
    const auto lies = [](const std::string& einstellung, PrintUtils::DruckvorlageGetter vorlage = getVorlage) {
        hostsim::host().settings.texte[setting::DRUCKVORLAGE] = einstellung;
        std::string text;
        const bool gelesen = PrintUtils::getPageDescription(nullptr, vorlage, text);
        hostsim::host().settings.texte.erase(setting::DRUCKVORLAGE);
        return std::pair(gelesen, text);
    };
    EXPECT_EQ(lies("", []() -> const std::string& { throw std::runtime_error("damaged"); }),
              std::pair(false, std::string()));
    EXPECT_EQ(lies(""), std::pair(true, std::string("abc")));
    EXPECT_EQ(lies("x<?xml"), std::pair(true, std::string("x<?xml")));
    EXPECT_EQ(lies("samples"), std::pair(true, std::string("samples")));
    EXPECT_EQ(lies(".gitignore"), std::pair(true, std::string("/build/\n")));
}

} // namespace wabo::kaz2
