#include "tests/applications/applications.h"

#include "validators/MetaKrowermaessigung.h"

#include <algorithm>
#include <functional>
#include <map>
#include <optional>
#include <random>
#include <stdexcept>

namespace applications
{

using namespace tandorrules_53_0;

namespace
{

// clang-format off
/// What fields may hold: each takes those that are valid for it.
const std::vector<std::string> PROBEN = {
    "1", "2", "3", "4", "5", "6", "10", "12", "14", "15", "20", "28", "30", "50", "70", "84", "100", "120", "200",
    "210", "300", "366", "408", "500", "1000", "1260", "12345", "0", "-5", "0.30", "1.70", "50.00", "100.00",
    "S", "O", "true", "false", "030", "+49", "1234567", "10117", "1113012345673",
    "67013432591", "46981023056", "89213670484", "64085138929", "0101", "3006", "3112",
    "14.03.1950", "29.02.2004", "17.01.2008", "a@b.de", "application/pdf",
    "Zoë Größmann", "Unter den Bäumen 12a", "R&D <\"x'>", "zwei\nZeilen"};
/// What most fields refuse.
const std::vector<std::string> UNGUELTIG = {
    "", " ", "x", "日本", "31.02.2018", "202513", "007", "1,5", "1.234", "99999999999999", "1113012345679",
    std::string(1001, 'x')};
// clang-format on

/// The samples, and dates around the assessment year.
std::vector<std::string> makeProben(int jahr)
{
    std::vector<std::string> proben = PROBEN;
    for (int j = jahr - 1; j <= jahr + 1; ++j)
    {
        const std::string text = std::to_string(j);
        proben.push_back(text);
        for (const char* tag : {"01.01.", "15.06.", "16.06.", "31.12."})
            proben.push_back(tag + text);
        for (const char* monat : {"01", "06", "07", "12"})
            proben.push_back(text + monat);
    }
    return proben;
}

struct Element
{
    std::string name;
    std::string wert = {};
    std::vector<Element> kinder = {};
};

class Modell
{
public:
    static const Modell& get(int jahr)
    {
        static std::map<int, Modell> modelle;
        return modelle.try_emplace(jahr, jahr).first->second;
    }

    explicit Modell(int jahr) : m_meta(jahr), m_proben(makeProben(jahr))
    {
        for (const MetaContainer* abschnitt : getAbschnitte())
            addWerte(*abschnitt);
    }

    const std::vector<const MetaContainer*>& getAbschnitte() const { return m_meta.getHauptgruppen(); }
    const DatenartSatz& getSatz() const { return m_meta.getSatz(); }
    /// Values that are valid for the field.
    const std::vector<std::string>& getWerte(const MetaFeld& feld) const { return m_werte.at(&feld); }

private:
    void addWerte(const MetaContainer& container)
    {
        for (const MetaFeld* feld : container.getFelder())
        {
            std::vector<std::string>& werte = m_werte[feld];
            const std::string& name = feld->getName();
            if (const auto* liste =
                    boost::any_cast<std::vector<std::string>>(&feld->getWert(IMetaFeld::KEY_EnumerationWerte)))
                werte = *liste;
            else if (name == "SchluesselRueckmeldung" || name == "Dateiinhalt") // takes any text, but is decoded later
                werte = {"JVBERi0xLjQKJSBCZWlzcGllbAo="};
            else
                std::copy_if(m_proben.begin(), m_proben.end(), std::back_inserter(werte), [&](const std::string& wert) {
                    return !feld->pruefeFormal(wert, m_meta.getSpeicherform(), nullptr);
                });
            if (werte.empty())
                throw std::logic_error("No sample value is valid for " + name + ": add one to PROBEN in applications.cpp");
        }
        for (const MetaContainer* kind : container.getUntergruppen())
            addWerte(*kind);
    }

    krowermaessigung::MetaKrowermaessigung m_meta;
    std::vector<std::string> m_proben;
    std::map<const MetaFeld*, std::vector<std::string>> m_werte;
};

/// Says what an application holds.
struct Auswahl
{
    std::function<int(int maximum)> getAnzahl;
    std::function<std::optional<std::string>(const MetaFeld&, int vorkommen)> getWert;
    bool mitLeerenGruppen = false;
};

void fill(Element& eltern, const MetaContainer& container, const Auswahl& auswahl)
{
    const int anzahl = auswahl.getAnzahl(container.getMaxIndices().back());
    for (int vorkommen = 1; vorkommen <= anzahl; ++vorkommen)
    {
        Element gruppe{container.getName()};
        for (const MetaFeld* feld : container.getFelder())
        {
            const std::string_view eingefuegt = feld->getMerkmale().eingefuegt;
            if (eingefuegt == "J" || eingefuegt == "P") // a submission with such a field is refused
                continue;
            if (const auto wert = auswahl.getWert(*feld, vorkommen))
                gruppe.kinder.push_back({feld->getName(), *wert});
        }
        for (const MetaContainer* kind : container.getUntergruppen())
            fill(gruppe, *kind, auswahl);
        if (!gruppe.kinder.empty() || auswahl.mitLeerenGruppen)
            eltern.kinder.push_back(std::move(gruppe));
    }
}

void write(const Element& element, std::string& xml, const std::string& attribute = "")
{
    xml += "<" + element.name + attribute + ">";
    for (const char zeichen : element.wert)
        xml += zeichen == '&' ? "&amp;" : zeichen == '<' ? "&lt;" : std::string(1, zeichen);
    for (const Element& kind : element.kinder)
        write(kind, xml);
    xml += "</" + element.name + ">\n";
}

std::string writePayload(const Modell& modell, const std::vector<Element>& abschnitte)
{
    const DatenartSatz& satz = modell.getSatz();
    Element antrag{satz.datenart};
    std::string anhaenge;
    for (const Element& abschnitt : abschnitte)
        if (abschnitt.name != "Anhaenge")
            antrag.kinder.push_back(abschnitt);
        else
            for (const Element& inhalt : abschnitt.kinder) // the outer of the two levels is never written
                write(inhalt, anhaenge,
                      " xmlns=\"" + satz.anhaengeNamespace + "\" version=\"" + satz.anhaengeVersion + "\"");
    std::string xml;
    write(antrag, xml, " xmlns=\"" + satz.dvlNamespace + "\" version=\"" + satz.appVersion + "\"");
    return xml + anhaenge;
}

struct Kopf
{
    std::string empfaenger = "<Empfaenger id=\"F\">1113</Empfaenger>";
    std::string lieferant = "Zoë Musterfrau; Unter den Bäumen 12a; 10117 Berlin";
    std::string zusatz = "";
};

std::string writeBlock(int nummer, const Kopf& kopf, const std::string& payload)
{
    return "<Nutzdatenblock>\n<NutzdatenHeader version=\"11\">\n<NutzdatenTicket>" + std::to_string(nummer) +
           "</NutzdatenTicket>\n" + kopf.empfaenger +
           "\n<Hersteller><ProduktName>Beispielprogramm</ProduktName><ProduktVersion>1.0</ProduktVersion>"
           "</Hersteller>\n<DatenLieferant>" +
           kopf.lieferant + "</DatenLieferant>\n" + kopf.zusatz + "</NutzdatenHeader>\n<Nutzdaten>\n" + payload +
           "</Nutzdaten>\n</Nutzdatenblock>\n";
}

std::string writeSubmission(const std::string& bloecke)
{
    return R"(<?xml version="1.0" encoding="UTF-8"?>
<Tandor xmlns="http://www.tandor.example/tandorxml/schema/v11">
<TransferHeader version="11">
<Verfahren>TandorMorvilla</Verfahren>
<DatenArt>KRoWErmaessigung</DatenArt>
<Vorgang>send-Auth</Vorgang>
<Empfaenger id="L"><Ziel>BE</Ziel></Empfaenger>
</TransferHeader>
<DatenTeil>
)" + bloecke +
           "</DatenTeil>\n</Tandor>\n";
}

/// Draws without std's distributions, which give other numbers with another standard library.
class Zufall
{
public:
    explicit Zufall(std::uint32_t seed) : m_quelle(seed) {}

    std::size_t unter(std::size_t grenze) { return m_quelle() % grenze; }
    bool prozent(std::size_t anteil) { return unter(100) < anteil; }
    const auto& aus(const auto& liste) { return liste[unter(std::size(liste))]; }

private:
    std::mt19937 m_quelle;
};

/// Makes about half of the totals match what they sum up. Answers what the group contributes to the total above it.
long add(Element& gruppe, Zufall& zufall)
{
    long summe = 0;
    std::vector<Element*> summen;
    for (Element& kind : gruppe.kinder)
        if (kind.name == "Summe")
            for (Element& enkel : kind.kinder)
                summen.push_back(&enkel);
        else if (kind.name.find("Sum") != std::string::npos)
            summen.push_back(&kind);
        else if (!kind.kinder.empty())
            summe += add(kind, zufall);
        else if (kind.wert.size() < 6)
        {
            const bool wirdAbgezogen =
                kind.name.find("Kuerzung") != std::string::npos || kind.name.find("Ersatz") != std::string::npos;
            summe += std::atol(kind.wert.c_str()) * (wirdAbgezogen ? -1 : 1);
        }
    constexpr int ABWEICHUNGEN[] = {0, 0, 0, 1, -7};
    for (Element* element : summen)
        if (zufall.prozent(70))
            element->wert = std::to_string(std::max(0L, summe + zufall.aus(ABWEICHUNGEN)));
    return summe;
}

std::vector<Element> makeAbschnitte(const Modell& modell, Zufall& zufall)
{
    // A single field missing in a full group tells as much as a single one given in an empty one.
    constexpr std::size_t DICHTEN[] = {5, 20, 50, 80, 95, 100};
    const std::size_t dichteAbschnitte = zufall.aus(DICHTEN);
    const bool formalRichtig = zufall.prozent(50);
    std::size_t dichte = 0;
    const auto getAnzahl = [&](int maximum) -> int {
        if (!zufall.prozent(50 + dichte / 2))
            return 0;
        int anzahl = 1;
        while (maximum > 1 && anzahl < maximum + !formalRichtig && zufall.prozent(40))
            ++anzahl;
        return anzahl;
    };
    const auto getWert = [&](const MetaFeld& feld, int vorkommen) -> std::optional<std::string> {
        const bool istSchluessel = feld.getMerkmale().indexFeld;
        if (!zufall.prozent(istSchluessel ? 95 : dichte))
            return {};
        if (!formalRichtig && zufall.prozent(5))
            return zufall.aus(UNGUELTIG);
        const std::vector<std::string>& werte = modell.getWerte(feld);
        if (!istSchluessel)
            return zufall.aus(werte);
        const int index = zufall.prozent(95) ? vorkommen - 1 : 0; // keys mostly tell the entries apart
        return werte[static_cast<std::size_t>(index) % werte.size()];
    };
    const Auswahl auswahl{getAnzahl, getWert, !formalRichtig};

    Element antrag;
    for (const MetaContainer* abschnitt : modell.getAbschnitte())
        if (zufall.prozent(abschnitt->getName() == "Hauptvordruck" ? 98 : dichteAbschnitte))
        {
            dichte = zufall.aus(DICHTEN);
            fill(antrag, *abschnitt, auswahl);
        }
    for (Element& abschnitt : antrag.kinder)
        add(abschnitt, zufall);
    if (antrag.kinder.size() > 1 && zufall.prozent(10))
        std::swap(antrag.kinder.front(), antrag.kinder.back());
    return antrag.kinder;
}

} // namespace

std::string makeLargest(int jahr)
{
    const Modell& modell = Modell::get(jahr);
    const auto getAnzahl = [](int maximum) { return maximum; };
    const auto getWert = [&](const MetaFeld& feld, int vorkommen) {
        const std::vector<std::string>& werte = modell.getWerte(feld);
        return werte[static_cast<std::size_t>(vorkommen - 1) % werte.size()];
    };
    Element antrag;
    for (const MetaContainer* abschnitt : modell.getAbschnitte())
        fill(antrag, *abschnitt, {getAnzahl, getWert});
    return writeSubmission(writeBlock(1, {}, writePayload(modell, antrag.kinder)));
}

std::string makeRandom(int jahr, std::uint32_t seed)
{
    const Modell& modell = Modell::get(jahr);
    Zufall zufall(seed);
    std::string bloecke;
    int nummer = 0;
    do
    {
        Kopf kopf;
        if (zufall.prozent(1))
            kopf.empfaenger = "<Empfaenger id=\"L\">BE</Empfaenger>";
        if (zufall.prozent(1))
            kopf.lieferant = " ";
        if (zufall.prozent(5))
            kopf.zusatz = "<Zusatz><Info>Hinweis</Info></Zusatz>\n";
        bloecke += writeBlock(++nummer, kopf, writePayload(modell, makeAbschnitte(modell, zufall)));
    } while (zufall.prozent(1));
    return writeSubmission(bloecke);
}

} // namespace applications
