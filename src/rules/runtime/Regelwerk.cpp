#include "rules/runtime/Regelwerk.h"

#include "rules/IMetaDataValidierung.h"
#include "rules/format/error_keys.h"
#include "rules/meta/meta_tables.h"
#include "rules/pfad.h"
#include "rules/text.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace tandorrules_53_0::regeln
{

namespace
{

using Gruppen = std::vector<const Wiederholgruppe*>;

/// What reports and the log need of a rule.
struct Kopf
{
    std::string name;
    std::string pfad;
    std::string id;
    ValidationResultType art;
    const Element& feld;
};

/// The groups that lead to the entries of the last one, outermost first.
Gruppen getWeg(const Wiederholgruppe* gruppe)
{
    Gruppen weg;
    for (; gruppe->eltern; gruppe = gruppe->eltern)
        weg.insert(weg.begin(), gruppe);
    return weg;
}

/// "Ermaessigung_002" for "Ermaessigung_20_002"
std::string getRegelId(const std::string& name)
{
    const std::size_t mitte = name.find('_');
    const std::size_t ende = name.find('_', mitte + 1);
    return ende == name.npos ? name : name.substr(0, mitte) + name.substr(ende);
}

/// The group that a rule on the field is about. A total stands in a group of its own, but belongs to the one around it.
/// A rule on a group is about that one itself.
const Element& getGruppe(const Element& feld)
{
    if (!feld.istFeld())
        return feld;
    return feld.eltern->pfad.ends_with("/Summe") ? *feld.eltern->eltern : *feld.eltern;
}

/// Calls f for every entry of the last group that the data have.
template <class F>
void forEachGiven(const Eintrag& eintrag, std::span<const Wiederholgruppe* const> gruppen, const F& f)
{
    if (gruppen.empty())
        return f(eintrag);
    for (const Eintrag* kind : eintrag.getEintraege(*gruppen.front()))
        if (kind && kind->istGegeben())
            forEachGiven(*kind, gruppen.subspan(1), f);
}

/// Runs rules one after the other. An exception in one of them is reported for its first entry and ends this rule
/// alone.
template <class Regel, class F>
void checkEach(const std::vector<Regel>& regeln, MainValidatorController& controller, const Eintrag& stand,
               std::int32_t vorkommen, const F& check)
{
    const ValidationLogger& logger = controller.getLogger();
    const bool trace = logger.isTraceEnabled();
    ValidationLogger::Startzeit start;
    for (const Regel& regel : regeln)
    {
        if (trace)
            start = logger.startTimer();
        controller.setCurrentRule(regel.kopf.pfad, regel.kopf.art);
        try
        {
            check(regel);
        }
        catch (const std::runtime_error& fehler)
        {
            controller.reportEvaluationError(regel.kopf.feld, stand, regel.kopf.id, fehler);
        }
        if (trace)
            logger.logRuleTiming("mvk_" + regel.kopf.name, vorkommen, start);
    }
}

} // namespace

/// Goes through the entries of its groups. The parts of its condition are sorted by the depth of the entry that they
/// look at.
struct Regelwerk::GebundeneRegel
{
    struct Teil
    {
        std::size_t tiefe;
        Auswertung<bool> gilt;
    };

    void check(const MainValidatorController& controller, const Eintrag& stand, std::size_t teil = 0) const;

    Kopf kopf;
    Meldung meldung;
    Gruppen gruppen;
    std::vector<Teil> teile;
};

/// A list without a section runs once; any other one for each entry at the end of its way.
struct Regelwerk::GebundeneListe
{
    const Element* abschnitt = nullptr;
    Gruppen weg;
    std::vector<GebundeneRegel> fehler;
    std::vector<GebundeneRegel> hinweise;
};

/// Its way leads to the entries of the group, or to their parents where the rule compares them.
struct Regelwerk::GebundeneSchemaregel
{
    void check(MainValidatorController& controller) const;

    Kopf kopf;
    Schemaregel::Art art;
    std::vector<FieldReference> felder;
    const Element& gruppe;
    Gruppen weg;
};

/// Goes on from an entry, whose parents have been checked: to the entries below it, or to the report. The first entry
/// of a group is always visited, since some conditions ask for what is missing.
void Regelwerk::GebundeneRegel::check(const MainValidatorController& controller, const Eintrag& stand,
                                      std::size_t teil) const
{
    const std::size_t tiefe = stand.getGruppe().tiefe;
    for (; teil < teile.size() && teile[teil].tiefe <= tiefe; ++teil)
        if (!teile[teil].gilt(controller, stand))
            return;
    if (tiefe == gruppen.size())
        return controller.reportViolation(kopf.feld, stand, kopf.id, meldung);

    const Wiederholgruppe& gruppe = *gruppen[tiefe];
    const std::span<Eintrag* const> eintraege = stand.getEintraege(gruppe);
    if (eintraege.empty() || !eintraege.front())
        check(controller, Eintrag(gruppe, &stand, 1), teil);
    for (const Eintrag* eintrag : eintraege)
        if (eintrag && (eintrag->istGegeben() || eintrag->getIndex() == 1))
            check(controller, *eintrag, teil);
}

void Regelwerk::GebundeneSchemaregel::check(MainValidatorController& controller) const
{
    const Eintrag& wurzel = controller.getDataContext().getWurzel();
    if (art == Schemaregel::PFLICHT)
        forEachGiven(wurzel, weg, [&](const Eintrag& eintrag) {
            if (eintrag.getZelle(gruppe).gegeben &&
                controller.allEmpty(eintrag, felder) != ConditionResult::NotFulfilled)
                controller.reportOccurrenceViolation(kopf.feld, eintrag, Key::mandatoryField);
        });
    else
        forEachGiven(wurzel, weg, [&](const Eintrag& eltern) {
            for (const Eintrag* eintrag : controller.checkRepetitionUnique(eltern, felder))
                controller.reportOccurrenceViolation(kopf.feld, *eintrag, Key::uniqueIndex);
        });
}

Regelwerk::GebundeneRegel Regelwerk::bind(const Regel& regel, const Elementverzeichnis& elemente,
                                          const std::string& abschnitt)
try
{
    const Regelmerkmale& merkmale = regel.merkmale;
    const Element& feld = elemente.getElement(regel.feld);
    const Element& gruppe = *merkmale.gruppe ? elemente.getElement(merkmale.gruppe) : getGruppe(feld);
    if (!abschnitt.empty() && !stehtIn(&gruppe, &elemente.getElement(abschnitt)))
        throw std::invalid_argument("steht im falschen Abschnitt");
    const Element& genannte = *merkmale.pfad ? elemente.getElement(merkmale.pfad) : gruppe;
    GebundeneRegel gebunden{{.name = regel.name,
                             .pfad = genannte.pfad + "/" + regel.name,
                             .id = *merkmale.id ? merkmale.id : getRegelId(regel.name),
                             .art = merkmale.hinweis ? ValidationResultType::Hinweis : ValidationResultType::Fehler,
                             .feld = feld},
                            Meldung(elemente, *gruppe.gruppe, regel.meldung),
                            getWeg(gruppe.gruppe),
                            {}};
    Regelbindung bindung(elemente, *gruppe.gruppe);
    for (const Ausdruck<bool>& teil : regel.bedingung.teile)
    {
        Auswertung<bool> gilt = teil.bind(bindung);
        gebunden.teile.push_back({bindung.takeTiefe(), std::move(gilt)});
    }
    std::stable_sort(gebunden.teile.begin(), gebunden.teile.end(),
                     [](const auto& a, const auto& b) { return a.tiefe < b.tiefe; });
    return gebunden;
}
catch (const std::invalid_argument& fehler)
{
    throw std::invalid_argument("Regel " + regel.name + ": " + fehler.what());
}

Regelwerk::GebundeneSchemaregel Regelwerk::bind(const Schemaregel& regel, const Elementverzeichnis& elemente)
try
{
    const Element& feld = elemente.getElement(regel.feld);
    const bool istPflicht = regel.art == Schemaregel::PFLICHT;
    if (!feld.istFeld() || (!istPflicht && !feld.eltern->gruppe->eltern))
        throw std::invalid_argument("'" + regel.feld + "' ist kein Feld einer wiederholten Gruppe");
    const Element& gruppe = *feld.eltern;
    const std::string elternPfad = bestimmeElternPfad(gruppe.pfad);
    const std::string& pfad = istPflicht || elternPfad.empty() ? gruppe.pfad : elternPfad;
    std::vector<FieldReference> felder{{elemente, regel.feld, *gruppe.gruppe}};
    for (const std::string& weiteres : regel.weitereFelder)
        if (felder.emplace_back(elemente, weiteres, *gruppe.gruppe).getElement().eltern != &gruppe)
            throw std::invalid_argument("'" + weiteres + "' steht nicht in der Gruppe von '" + regel.feld + "'");
    // Made here, since the compiler would destroy the texts below twice when it threw among them.
    Gruppen weg = getWeg(istPflicht ? gruppe.gruppe : gruppe.gruppe->eltern);
    return {{.name = regel.name,
             .pfad = pfad + "/" + trimRight(trimRight(regel.name, "0123456789"), "_"),
             .id = istPflicht ? "mandatoryField" : "uniqueField",
             .art = ValidationResultType::Fehler,
             .feld = feld},
            regel.art,
            std::move(felder),
            gruppe,
            std::move(weg)};
}
catch (const std::invalid_argument& fehler)
{
    throw std::invalid_argument("Regel " + regel.name + ": " + fehler.what());
}

Regelwerk::Regelwerk(const Elementverzeichnis& elemente, const std::vector<Regelliste>& listen,
                     const std::vector<Schemaregel>& schemaregeln)
try
{
    const std::int32_t jahr = elemente.getMeta().getModellDatum().date().year();
    std::set<std::string> namen;
    for (const Regelliste& liste : listen)
    {
        GebundeneListe gebunden;
        for (const Regel& regel : liste.regeln)
        {
            if (!gilt(regel.merkmale, jahr))
                continue;
            if (!namen.insert(regel.name).second)
                throw std::invalid_argument("Zwei Regeln heissen " + regel.name);
            (regel.merkmale.hinweis ? gebunden.hinweise : gebunden.fehler)
                .push_back(bind(regel, elemente, liste.abschnitt));
        }
        if (gebunden.fehler.empty() && gebunden.hinweise.empty())
            continue; // the section may be one of another year
        gebunden.abschnitt = liste.abschnitt.empty() ? nullptr : &elemente.getElement(liste.abschnitt);
        gebunden.weg = getWeg(gebunden.abschnitt ? gebunden.abschnitt->gruppe : &elemente.getWurzel());
        m_listen.push_back(std::move(gebunden));
    }
    for (const Schemaregel& regel : schemaregeln)
        if (gilt(regel, jahr))
            m_schemaregeln.push_back(bind(regel, elemente));
}
catch (const std::invalid_argument& fehler)
{
    // A rule may fit the tables of one year and not those of another.
    throw std::invalid_argument(elemente.getMeta().getAppVersion() + ": " + fehler.what());
}

Regelwerk::~Regelwerk() = default;

void Regelwerk::pruefeVkRegeln(MainValidatorController& controller) const
{
    checkEach(m_schemaregeln, controller, controller.getDataContext().getWurzel(), 0,
              [&](const GebundeneSchemaregel& regel) { regel.check(controller); });
}

void Regelwerk::pruefeRegelart(MainValidatorController& controller, const ValidationParameters& parameter) const
{
    if (parameter.regelart > 3)
        throw std::runtime_error("Regelart " + std::to_string(static_cast<std::int32_t>(parameter.regelart)) +
                                 " wird nicht unterstuetzt.");
    for (const GebundeneListe& liste : m_listen)
    {
        const auto check = [&](const Eintrag& stand) {
            if (liste.abschnitt && !stand.getZelle(*liste.abschnitt).gegeben)
                return;
            const std::int32_t vorkommen = liste.abschnitt ? stand.getIndex() : 0;
            const auto checkRegel = [&](const GebundeneRegel& regel) { regel.check(controller, stand); };
            if (parameter.mitFehlern())
                checkEach(liste.fehler, controller, stand, vorkommen, checkRegel);
            if (parameter.mitHinweisen())
                checkEach(liste.hinweise, controller, stand, vorkommen, checkRegel);
        };
        forEachGiven(controller.getDataContext().getWurzel(), liste.weg, check);
    }
}

} // namespace tandorrules_53_0::regeln
