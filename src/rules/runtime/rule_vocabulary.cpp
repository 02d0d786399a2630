#include "rules/runtime/rule_vocabulary.h"

#include "rules/IMetaDataValidierung.h"

#include <algorithm>
#include <stdexcept>

namespace tandorrules_53_0::regeln
{

namespace
{

using Controller = MainValidatorController;

using Teile = std::vector<Auswertung<bool>>;

Teile bind(const Bedingung& bedingung, Regelbindung& bindung)
{
    Teile teile;
    for (const Ausdruck<bool>& teil : bedingung.teile)
        teile.push_back(teil.bind(bindung));
    return teile;
}

bool gelten(const Teile& teile, const Controller& controller, const Stand& stand)
{
    return std::all_of(teile.begin(), teile.end(), [&](const auto& teil) { return teil(controller, stand); });
}

/// Names all that a word can read there.
std::string getArt(const FieldReference& feld)
{
    const Element& element = feld.getElement();
    return !element.istFeld()             ? "Gruppe"
           : !feld.getKategorie().empty() ? "Feld mit Text oder Zahl"
           : element.istZahl              ? "Feld mit Zahl"
           : element.datumsformat         ? "Feld mit Datum"
                                          : "Feld mit Text";
}

} // namespace

Name::Name(const std::string& name, const Bedingung& bedingung)
    : name(name), bedingung(std::make_shared<const Bedingung>(bedingung))
{
}

FieldReference Regelbindung::getFeld(const std::string& name, const char* art)
{
    FieldReference feld = getFelder({name}, art).front();
    if (feld.isRepeatable())
        throw std::invalid_argument("'" + name + "' steht hier fuer mehrere Werte");
    return feld;
}

std::vector<FieldReference> Regelbindung::getFelder(const std::vector<Name>& namen, const char* art)
{
    if (namen.empty())
        throw std::invalid_argument("Eine Liste von Feldern ist leer");
    std::vector<FieldReference> felder;
    for (const Name& name : namen)
    {
        felder.emplace_back(m_elemente, name.name, m_gruppe);
        if (const std::string ist = getArt(felder.back()); ist.find(art) == ist.npos)
            throw std::invalid_argument("'" + name.name + "': " + ist + " statt " + art);
        m_tiefe = std::max(m_tiefe, felder.back().getTiefe());
        if (!name.bedingung)
            continue;
        Regelbindung innen(m_elemente, *felder.back().getElement().gruppe, this);
        innen.m_istEintragVonAussen = &innen.m_gruppe == &m_gruppe && felder.back().getSchritte().empty();
        felder.back().setFilter([teile = regeln::bind(*name.bedingung, innen)](
                                    const RuntimeController& controller, const Eintrag& eintrag, const Eintrag& stand) {
            // Only a run's controller has rules to ask.
            return gelten(teile, static_cast<const Controller&>(controller), {eintrag, &stand});
        });
    }
    return felder;
}

Regelbindung Regelbindung::getAussen() const
{
    if (!m_aussen)
        throw std::invalid_argument("outer steht nicht in der Bedingung eines Namens");
    if (m_istEintragVonAussen)
        throw std::invalid_argument("outer meint denselben Eintrag; fuer alle der Liste steht [*] hinter ihrem Pfad");
    m_aussen->brauchtAlles();
    return {m_elemente, m_aussen->m_gruppe};
}

void Regelbindung::brauchtAlles()
{
    m_tiefe = m_gruppe.tiefe;
    if (m_aussen)
        m_aussen->brauchtAlles();
}

Bedingung operator&&(Bedingung a, const Bedingung& b)
{
    a.teile.insert(a.teile.end(), b.teile.begin(), b.teile.end());
    return a;
}

Bedingung operator||(const Bedingung& a, const Bedingung& b)
{
    return Ausdruck<bool>([=](Regelbindung& bindung) -> Auswertung<bool> {
        return [a = bind(a, bindung), b = bind(b, bindung)](const Controller& controller, const Stand& stand) {
            return gelten(a, controller, stand) || gelten(b, controller, stand);
        };
    });
}

Zahl roundUp(const Zahl& zahl, int kommastellen)
{
    return compute([=](const KAZRationalNumber& x) { return x.roundUp(kommastellen); }, zahl);
}

Bedingung vergleiche(Vergleich vergleich, const Zahl& a, const Zahl& b)
{
    return compute([=](const auto& x, const auto& y) { return compareNumbers(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Datum& a, const Datum& b)
{
    return compute([=](const auto& x, const auto& y) { return compareDates(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Text& a, const Text& b)
{
    return compute([=](const auto& x, const auto& y) { return compareStrings(vergleich, x, y); }, a, b);
}
Bedingung vergleiche(Vergleich vergleich, const Datumsbereich& a, const Datumsbereich& b)
{
    return compute([=](const auto& x, const auto& y) { return compareDateRanges(vergleich, x, y); }, a, b);
}

Datum getModelDate()
{
    return Datum([](Regelbindung& b) { return Datum(KAZDate(b.getMeta().getModellDatum())).bind(b); });
}
Zahl getVZ()
{
    return Zahl([](Regelbindung& b) { return Zahl(b.getMeta().getVZJahr()).bind(b); });
}

Zahl sumOfProducts(const Name& a, const std::string& b)
{
    return Zahl([=](Regelbindung& bindung) {
        const std::vector<FieldReference> felder = bindung.getFelder({a, b}, "Zahl");
        if (felder.front().getElement().gruppe != felder.back().getElement().gruppe || b.find('[') != b.npos)
            throw std::invalid_argument("'" + b + "' steht nicht ohne Klammern in der Gruppe von '" + a.name + "'");
        return [felder](const Controller& c, const Eintrag& stand) { return c.sumOfProducts(stand, felder); };
    });
}

Bedingung checkApplikationsbedingung(const std::string& name, const std::string& feld)
{
    return Ausdruck<bool>([=](Regelbindung& bindung) {
        bindung.brauchtAlles();
        return [name, feld = bindung.getFeld(feld)](const Controller& c, const Eintrag& stand) {
            const Vorkommen v = c.getErstes(stand, feld);
            return alsErgebnis(c.checkApplikationsbedingung(name, v.element, v.eintrag));
        };
    });
}

} // namespace tandorrules_53_0::regeln
