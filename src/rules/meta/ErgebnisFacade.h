#pragma once

#include "rules/IErgebnis.h"
#include "rules/RtExternalIdentifier.h"

#include <vector>

namespace tandorrules_53_0
{

struct ErgebnisEintrag
{
    enum class Art
    {
        Fehler = 0,
        Hinweis = 1,
        Info = 2
    };

    std::string regelId;
    Art art;
    std::string regelPfad;
    std::string meldung;
    RtExternalIdentifier feld;
};

/// Keeps what is reported, in order, and counts every entry.
class ErgebnisFacade : public IErgebnis
{
public:
    void addInfo(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                 const std::string& meldung) override
    {
        m_eintraege.push_back({regelId, ErgebnisEintrag::Art::Info, regelPfad, meldung, RtExternalIdentifier(feld)});
    }
    void addHinweis(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                    const std::string& meldung) override
    {
        m_eintraege.push_back({regelId, ErgebnisEintrag::Art::Hinweis, regelPfad, meldung, RtExternalIdentifier(feld)});
    }
    void addFehler(const std::string& regelPfad, const std::string& regelId, const IIdentifier& feld,
                   const std::string& meldung) override
    {
        m_eintraege.push_back({regelId, ErgebnisEintrag::Art::Fehler, regelPfad, meldung, RtExternalIdentifier(feld)});
    }
    std::int32_t getAnzahl() const override { return static_cast<std::int32_t>(m_eintraege.size()); }
    /// Whatever the text.
    std::int32_t count(const std::string&) const { return getAnzahl(); }

    const std::vector<ErgebnisEintrag>& getEintraege() const { return m_eintraege; }

private:
    std::vector<ErgebnisEintrag> m_eintraege;
};

} // namespace tandorrules_53_0
