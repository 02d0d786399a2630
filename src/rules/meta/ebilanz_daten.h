#pragma once

#include "rules/IDaten.h"
#include "rules/IErgebnis.h"
#include "rules/RtExternalIdentifier.h"

#include <map>

// Some data kinds have field names with "." and ":", which their rules write as "__pt" and "__co". These adapters stand
// between the two during a run: inside are the names of the rules, outside the plain ones.
namespace tandorrules_53_0
{

std::string kodiereEBilanzName(const std::string& name);
std::string dekodiereEBilanzName(const std::string& name);

/// An element under the name that the rules know; it holds the plain form.
class EBilanzIdentifier : public IIdentifier
{
public:
    explicit EBilanzIdentifier(const IIdentifier& id);

    const std::string& getName() const override { return m_name; }
    const std::vector<std::int32_t>& getIndices() const override { return m_extern.getIndices(); }
    std::int32_t getRootIndex() const override { return m_extern.getRootIndex(); }
    std::unique_ptr<IIdentifier> clone() const override { return std::make_unique<EBilanzIdentifier>(*this); }

    const RtExternalIdentifier& getExternen() const { return m_extern; }

private:
    std::string m_name;
    RtExternalIdentifier m_extern;
};

/// Translates each element of a run once and owns the results.
class EBilanzIdentifierCache
{
public:
    const EBilanzIdentifier& holeIdentifier(const IIdentifier& id);
    const IIdentifier& holeExternenIdentifier(const IIdentifier& id) { return holeIdentifier(id).getExternen(); }

private:
    std::map<RtExternalIdentifier, EBilanzIdentifier> m_identifier;
};

class EBilanzDaten : public IDaten
{
public:
    EBilanzDaten(const IDaten& daten, EBilanzIdentifierCache& cache) : m_daten(daten), m_cache(cache) {}

    std::string getWert(const IIdentifier& feld) const override
    {
        return m_daten.getWert(m_cache.holeExternenIdentifier(feld));
    }
    std::string getFeldPfad(const IIdentifier& feld) const override
    {
        return m_daten.getFeldPfad(m_cache.holeExternenIdentifier(feld));
    }
    std::unique_ptr<IDatenIterator> createIterator() const override;
    /// Throws: a run only reads.
    void addWert(const IIdentifier& feld, std::string wert) override;

private:
    const IDaten& m_daten;
    EBilanzIdentifierCache& m_cache;
};

class EBilanzErgebnis : public IErgebnis
{
public:
    EBilanzErgebnis(IErgebnis& ergebnis, EBilanzIdentifierCache& cache) : m_ergebnis(ergebnis), m_cache(cache) {}

    void addInfo(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                 const std::string& meldung) override
    {
        m_ergebnis.addInfo(regelPfad, regelId, m_cache.holeExternenIdentifier(feld), meldung);
    }
    void addHinweis(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                    const std::string& meldung) override
    {
        m_ergebnis.addHinweis(regelPfad, regelId, m_cache.holeExternenIdentifier(feld), meldung);
    }
    void addFehler(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                   const std::string& meldung) override
    {
        m_ergebnis.addFehler(regelPfad, regelId, m_cache.holeExternenIdentifier(feld), meldung);
    }
    std::int32_t getAnzahl() const override { return m_ergebnis.getAnzahl(); }

private:
    IErgebnis& m_ergebnis;
    EBilanzIdentifierCache& m_cache;
};

} // namespace tandorrules_53_0
