#include "printengine/render.h"

#include "host/IProcessingOptions.h"
#include "host/print/components.h"
#include "host/print/output_names.h"
#include "printengine/Datenfeld.h"
#include "util/conversions.h"
#include "util/strings.h"
#include "util/utf8str.h"

#include <algorithm>
#include <span>

namespace printengine
{

using print2::BaseIntrusivePtr;
using print2::FormatStateVariables;

namespace
{

// References lead to texts with references of their own. No text needs so many; one that leads back to itself ends
// here.
constexpr int MAX_VERWEISE = 100;

bool istLeer(std::string_view text)
{
    return text.find_first_not_of(wabo::util::WHITESPACE) == std::string_view::npos;
}

void setVariablen(print2::SimplyTypedMap& ziel, const Variablen& variablen)
{
    for (const auto& [name, wert] : variablen)
        ziel.setStringVariable(name, wert);
}

struct Wert
{
    Platz platz;
    const iface::IPrintIdentifier* id;
    std::string inhalt;
};
using Werte = std::span<const Wert>;

/// The values in the order of print. Fields that aren't printed or have no content are left out.
std::vector<Wert> sortWerte(const Seitenbeschreibung& beschreibung, const iface::IPrintDaten& daten)
{
    std::vector<Wert> werte;
    for (const auto iterator = daten.createIterator(); iterator->hasNext(); iterator->next())
    {
        const iface::IPrintIdentifier* id = iterator->getPrintIdentifier();
        const auto feld = beschreibung.plaetze.find(id->getName());
        if (feld == beschreibung.plaetze.end())
            continue;
        std::string inhalt = iterator->getWert();
        if (istLeer(inhalt))
            continue;
        werte.push_back({feld->second, id, std::move(inhalt)});
        const std::vector<int>& indizes = id->getIndices();
        for (int& stelle : werte.back().platz)
            if (stelle < 0)
                stelle = static_cast<std::size_t>(~stelle) < indizes.size() ? indizes[~stelle] : 1;
    }
    std::ranges::stable_sort(werte, {}, &Wert::platz);
    return werte;
}

class Vordruck : public print2::FormatTemplateInstanceAbstract
{
public:
    explicit Vordruck(const std::string& name) : m_name(name) {}

    const std::string& getTemplate() const override { return m_name; }

private:
    const std::string& m_name;
};

class RenderingRun : public print2::FormatState
{
public:
    RenderingRun(const Seitenbeschreibung& beschreibung, iface::IPrintDaten& daten,
                 const print2::ObjectFactory& factory)
        : m_beschreibung(beschreibung), m_daten(daten), m_factory(factory), m_service(new DataSetService(daten))
    {
    }

    Dokument run();

    bool getVariables(BaseIntrusivePtr<FormatStateVariables>& variables, int scope) const override
    {
        variables = scope == print2::SCOPE_CONTEXT ? m_kontext : scope == print2::SCOPE_GLOBAL ? m_globale : nullptr;
        return variables != nullptr;
    }
    BaseIntrusivePtr<FormatStateVariables> getScopeVariables(int scope) const override
    {
        return scope == print2::SCOPE_CONTEXT ? m_block : scope == print2::SCOPE_GLOBAL ? m_globale : nullptr;
    }
    BaseIntrusivePtr<print2::BaseObject> getService(const std::string& name) const override
    {
        return name == print2::DataSetServiceWAbODataImpl::getDataSetServiceName() ? m_service : nullptr;
    }

private:
    /// A heading or an explanation that waits for the next field, since that completes it.
    struct Ueberschrift
    {
        const Inhalt& inhalt;
        BaseIntrusivePtr<print2::FormatContext> kontext;
    };

    template <class T>
    BaseIntrusivePtr<T> create(const std::string& klasse) const
    {
        BaseIntrusivePtr<T> objekt = m_factory.create<T>(klasse);
        if (!objekt)
            throw UnknownClass("Unbekannte Klasse: " + klasse);
        return objekt;
    }
    void createAttendants();
    void fixate();

    /// A context inside that of the block at hand.
    BaseIntrusivePtr<FormatStateVariables> createKontext(const Inhalt& inhalt);
    /// The values are those of one occurrence; their places are the same as far as the given step.
    void printDarin(const Inhalt& inhalt, Werte werte, std::size_t schritt);
    void printGruppe(const Inhalt& inhalt, Werte werte, std::size_t schritt);
    void printFeld(const Inhalt& feld, const Wert& wert);
    void announce(const Inhalt& ueberschrift);
    void printUeberschriften();

    bool gilt(const Komponente& bedingung);
    void print(const Formatvorlage& vorlage);
    void add(const Raender& raender, const std::vector<Textvorlage>&) { m_dokument.raender = raender; }
    void add(Laufzeile zeile, const std::vector<Textvorlage>& texte);
    void add(Festzeile zeile, const std::vector<Textvorlage>& texte);
    std::vector<Text> fill(const std::vector<Textvorlage>& texte) const;
    std::string getText(const std::string& variable) const
    {
        int verweise = MAX_VERWEISE;
        return getText(variable, verweise);
    }
    // The number says how many references may still be followed.
    std::string getText(const std::string& variable, int& verweise) const;
    std::string expand(std::string_view text, int& verweise) const;

    const Seitenbeschreibung& m_beschreibung;
    iface::IPrintDaten& m_daten;
    const print2::ObjectFactory& m_factory;
    BaseIntrusivePtr<DataSetService> m_service;
    std::vector<BaseIntrusivePtr<print2::IteratorAttendant>> m_attendants;

    int m_kontexte = 0;
    BaseIntrusivePtr<FormatStateVariables> m_exporte = new FormatStateVariables(m_kontexte++);
    BaseIntrusivePtr<FormatStateVariables> m_globale = new FormatStateVariables(m_kontexte++, m_exporte);
    BaseIntrusivePtr<FormatStateVariables> m_block = m_globale;
    BaseIntrusivePtr<FormatStateVariables> m_kontext = m_globale;

    int m_vordrucke = 0;
    std::vector<Ueberschrift> m_ueberschriften;
    /// Its place in the description and its text.
    std::pair<const Inhalt*, std::string> m_letzteUeberschrift;
    int m_letzteUeberschriftzeile = -1;
    /// The lines with the headings of the open blocks.
    std::vector<int> m_ueberschriftzeilen;
    std::string m_kopftitel;
    Dokument m_dokument;
};

Dokument RenderingRun::run()
{
    createAttendants();
    fixate();
    m_dokument.titel = getText("k_vordruckname");
    for (const Formatvorlage* vorlage : m_beschreibung.ausgabe)
        print(*vorlage);
    const std::vector<Wert> werte = sortWerte(m_beschreibung, m_daten);
    printDarin(m_beschreibung.laufdaten, werte, 0);
    return std::move(m_dokument);
}

void RenderingRun::createAttendants()
{
    for (const Komponente& komponente : m_beschreibung.attendants)
    {
        m_attendants.push_back(create<print2::IteratorAttendant>(komponente.klasse));
        setVariablen(m_attendants.back()->getConfiguration(), komponente.variablen);
        m_attendants.back()->initialize();
    }
}

void RenderingRun::fixate()
{
    const iface::IProcessingOptions* optionen = m_daten.getDruckParameter();
    setVariablen(*m_globale, m_beschreibung.globale);
    m_globale->setIntVariable(print2::getWABOPRINT2_CONTEXT_PRINT_MODE(),
                              optionen && optionen->istVorschau() ? print2::PRINT_PREVIEW : print2::PRINT_LIVE);
    m_globale->setStringVariable("wabo.betriebsmodus", "2"); // a client
    m_globale->setStringVariable("wabo.print.waboPrintVersion", "1, 0, 0");
    if (m_beschreibung.fixierung.klasse.empty())
        return;
    const BaseIntrusivePtr<print2::SimplyTypedMap> fixierung = new print2::SimplyTypedMap;
    setVariablen(*fixierung, m_beschreibung.fixierung.variablen);
    create<print2::FormatFixationExternalClass>(m_beschreibung.fixierung.klasse)
        ->fixate(this, {}, fixierung.get(), m_exporte.get());
}

BaseIntrusivePtr<FormatStateVariables> RenderingRun::createKontext(const Inhalt& inhalt)
{
    const BaseIntrusivePtr<FormatStateVariables> kontext = new FormatStateVariables(m_kontexte++, m_block);
    setVariablen(*kontext, inhalt.variablen);
    return kontext;
}

void RenderingRun::printDarin(const Inhalt& inhalt, Werte werte, std::size_t schritt)
{
    for (std::size_t i = 0; i < inhalt.darin.size(); ++i)
    {
        const Inhalt& teil = inhalt.darin[i];
        if (teil.art == Inhalt::STATISCH)
            announce(teil);
        if (teil.art == Inhalt::HINWEISTEXT)
        {
            m_kontext = createKontext(teil);
            print(*teil.vorlage);
            m_kontext = m_block;
        }
        while (!werte.empty() && werte.front().platz[schritt] == static_cast<int>(i))
        {
            const std::size_t naechster = schritt + 1 + teil.tiefe - inhalt.tiefe;
            const auto anfang = werte.front().platz.begin() + schritt;
            const auto grenze = werte.front().platz.begin() + naechster;
            const auto ende = std::ranges::find_if(werte, [&](const Wert& wert) {
                return std::mismatch(anfang, grenze, wert.platz.begin() + schritt, wert.platz.end()).first != grenze;
            });
            const Werte vorkommen(werte.begin(), ende);
            if (teil.art == Inhalt::FELD)
                for (const Wert& wert : vorkommen)
                    printFeld(teil, wert);
            else
                printGruppe(teil, vorkommen, naechster);
            werte = werte.subspan(vorkommen.size());
        }
    }
}

void RenderingRun::printGruppe(const Inhalt& inhalt, Werte werte, std::size_t schritt)
{
    const auto aussen = m_block;
    const std::size_t ersteZeile = m_dokument.laufzeilen.size();
    const std::size_t ueberschriften = m_ueberschriftzeilen.size() + m_ueberschriften.size();
    m_kontext = m_block = createKontext(inhalt);
    if (inhalt.art == Inhalt::VORDRUCK)
        ++m_vordrucke;
    for (const auto& attendant : m_attendants)
        if (inhalt.art == Inhalt::VORDRUCK)
            attendant->beginVordruck(*this, Vordruck(inhalt.name), m_vordrucke);
        else
            attendant->beginBlock(*this);

    printDarin(inhalt, werte, schritt);

    printUeberschriften(); // an explanation may stand behind the last field
    m_ueberschriftzeilen.resize(ueberschriften);
    // Only the blocks of repeated groups have a context.
    if (inhalt.variablen.contains("kontext"))
        m_dokument.eintraege.emplace_back(ersteZeile, m_dokument.laufzeilen.size());
    if (std::ranges::any_of(inhalt.darin, &Inhalt::istKopftitel))
        m_kopftitel.clear();
    m_kontext = m_block = aussen;
    // What follows in the outer block stands apart from the inner one, like that block's first field.
    if (inhalt.art == Inhalt::BLOCK)
        for (const auto& attendant : m_attendants)
            attendant->beginBlock(*this);
}

void RenderingRun::printFeld(const Inhalt& feld, const Wert& wert)
{
    m_kontext = createKontext(feld);
    const BaseIntrusivePtr<Datenfeld> datenfeld = new Datenfeld(m_daten, *wert.id, wert.inhalt);
    for (const auto& attendant : m_attendants)
        attendant->processDataField(*this, *datenfeld);
    printUeberschriften();
    print(*feld.vorlage);
    m_kontext = m_block;
}

void RenderingRun::announce(const Inhalt& ueberschrift)
{
    m_ueberschriften.push_back({ueberschrift, createKontext(ueberschrift)});
    for (const auto& attendant : m_attendants)
        attendant->registerFormatContext(m_ueberschriften.back().kontext);
}

void RenderingRun::printUeberschriften()
{
    const auto kontext = m_kontext;
    for (const Ueberschrift& ueberschrift : m_ueberschriften)
    {
        m_kontext = ueberschrift.kontext;
        std::string text;
        m_kontext->getStringVariable("block.text", text);
        if (ueberschrift.inhalt.ersetzen)
        {
            // Parentheses whose variable has no value would show its name.
            const std::string& vorlage = ueberschrift.inhalt.variablen.at("block.text");
            const std::size_t klammer = vorlage.rfind(" (");
            if (klammer != std::string::npos && text.ends_with(std::string_view(vorlage).substr(klammer)))
                text.resize(text.size() - (vorlage.size() - klammer));
            m_kontext->setStringVariable("block.text", text);
        }
        if (ueberschrift.inhalt.istKopftitel)
            m_kopftitel.clear(); // it doesn't stand above itself
        // Entries of a repeated group follow each other under one heading; the gap before a block sets them apart.
        if (const std::pair diese(&ueberschrift.inhalt, text); std::exchange(m_letzteUeberschrift, diese) != diese)
        {
            print(*ueberschrift.inhalt.vorlage);
            m_letzteUeberschriftzeile = static_cast<int>(m_dokument.laufzeilen.size()) - 1;
        }
        m_ueberschriftzeilen.push_back(m_letzteUeberschriftzeile);
        if (ueberschrift.inhalt.istKopftitel)
            m_kopftitel = wabo::util::utf8str::left(text, 200); // each line keeps it, and data can make it long
    }
    m_ueberschriften.clear();
    m_kontext = kontext;
}

bool RenderingRun::gilt(const Komponente& bedingung)
{
    if (bedingung.klasse == "Bedingung_istWahr")
        return true;
    const auto getParameter = [&](const char* name) {
        const auto wert = bedingung.variablen.find(name);
        return wert == bedingung.variablen.end() ? "" : wert->second;
    };
    if (bedingung.klasse == "Bedingung_istGesetzt")
        return m_kontext->hasVariable(getParameter("varname"));
    if (bedingung.klasse == "Bedingung_variablenWert")
        return getText(getParameter("varname")) == getParameter("varstringwert");
    const auto klasse = create<print2::formatting::finder::FormatConditionalAssignmentPredicate>(bedingung.klasse);
    klasse->setParameters({bedingung.variablen.begin(), bedingung.variablen.end()});
    return klasse->evaluate(this);
}

void RenderingRun::print(const Formatvorlage& vorlage)
{
    const auto alternative = std::ranges::find_if(vorlage, [this](const Alternative& a) { return gilt(a.bedingung); });
    if (alternative == vorlage.end())
        return;
    for (const Druckelement& element : alternative->elemente)
        std::visit([&](const auto& muster) { add(muster, element.texte); }, element.muster);
}

void RenderingRun::add(Laufzeile zeile, const std::vector<Textvorlage>& texte)
{
    zeile.texte = fill(texte);
    if (zeile.texte.empty())
        return;
    if (std::string platz; m_kontext->getStringVariable("haru.platzDavor", platz))
        zeile.platzDavor = wabo::util::toDoubleOrDefault(platz, zeile.platzDavor);
    zeile.kopftitel = m_kopftitel;
    zeile.ueberschrift = m_ueberschriftzeilen.empty() ? -1 : m_ueberschriftzeilen.back();
    m_dokument.laufzeilen.push_back(std::move(zeile));
}

void RenderingRun::add(Festzeile zeile, const std::vector<Textvorlage>& texte)
{
    zeile.texte = fill(texte);
    if (!zeile.texte.empty())
        m_dokument.festes.push_back(std::move(zeile));
}

std::vector<Text> RenderingRun::fill(const std::vector<Textvorlage>& vorlagen) const
{
    std::vector<Text> texte;
    texte.reserve(vorlagen.size());
    for (const Textvorlage& vorlage : vorlagen)
    {
        std::string inhalt = getText(vorlage.variable);
        if (vorlage.ignoriereKeinInhalt && !vorlage.layout.istKopftitel && istLeer(inhalt))
            continue;
        texte.push_back(vorlage.layout);
        texte.back().inhalt = std::move(inhalt);
    }
    return texte;
}

std::string RenderingRun::getText(const std::string& variable, int& verweise) const
{
    std::string text;
    m_kontext->getStringVariable(variable, text);
    // References stand only in the description's own texts; what came from the data may look like one.
    const auto eigener = m_beschreibung.globale.find(variable);
    const bool istEigener = eigener != m_beschreibung.globale.end() && eigener->second == text;
    return istEigener ? expand(text, verweise) : text;
}

std::string RenderingRun::expand(std::string_view text, int& verweise) const
{
    std::string ergebnis;
    while (true)
    {
        const std::size_t anfang = text.find("${");
        const std::size_t ende = text.find('}', anfang);
        if (anfang == std::string_view::npos || ende == std::string_view::npos)
            return ergebnis.append(text);
        if (anfang > 0 && text[anfang - 1] == '\\') // waits for the page numbers
            ergebnis += text.substr(0, ende + 1);
        else
        {
            ergebnis += text.substr(0, anfang);
            if (verweise-- > 0)
                ergebnis += getText(std::string(text.substr(anfang + 2, ende - anfang - 2)), verweise);
        }
        text.remove_prefix(ende + 1);
    }
}

} // namespace

Dokument render(const Seitenbeschreibung& beschreibung, iface::IPrintDaten& daten, const print2::ObjectFactory& factory)
{
    return RenderingRun(beschreibung, daten, factory).run();
}

} // namespace printengine
