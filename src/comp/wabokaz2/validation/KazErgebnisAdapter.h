#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "host/IProcessingOptions.h"
#include "host/IProcessingResult.h"
#include "rules/IErgebnis.h"
#include "rules/IMetaEntity.h"

#include <cstdint>
#include <string>

namespace wabo::kaz2
{

/// Carries the findings of one data block to the host, with what people need to find the place: form line, indices and
/// the key fields of the groups around it. Infos are dropped, and so is the error on test identification numbers in a
/// test case.
class KazErgebnisAdapter : public tandorrules_53_0::IErgebnis
{
public:
    KazErgebnisAdapter(const plugin2::iface::IProcessingOptions& options, const KAZDaten& block,
                       const tandorrules_53_0::IMetaDatenartVZApp& meta, plugin2::iface::IProcessingResult& result);

    void addInfo(const std::string&, const std::string&, const tandorrules_53_0::IIdentifier&,
                 const std::string&) override
    {
    }
    void addHinweis(const std::string& regelPfad, const std::string& regelId, const tandorrules_53_0::IIdentifier& feld,
                    const std::string& meldung) override;
    void addFehler(const std::string& regelPfad, const std::string& regelId, const tandorrules_53_0::IIdentifier& feld,
                   const std::string& meldung) override;
    /// The further text is dropped.
    void addHinweisMitText(const std::string& regelPfad, const std::string& regelId,
                           const tandorrules_53_0::IIdentifier& feld, const std::string&, const std::string& meldung)
    {
        addHinweis(regelPfad, regelId, feld, meldung);
    }
    void addFehlerMitText(const std::string& regelPfad, const std::string& regelId,
                          const tandorrules_53_0::IIdentifier& feld, const std::string&, const std::string& meldung)
    {
        addFehler(regelPfad, regelId, feld, meldung);
    }
    /// Measures the texts of a finding; for those that don't go through this object, its owner calls it. Throws
    /// std::length_error when all together are more than an application can give.
    void addUmfang(const std::string& meldung);
    /// Counts only the errors that went to the host.
    std::int32_t getAnzahl() const override { return m_anzahlFehler; }
    std::int32_t getAnzahlHinweise() const { return m_anzahlHinweise; }

private:
    void fillEntry(plugin2::iface::IResultEntry& entry, const std::string& regelPfad, const std::string& regelId,
                   const tandorrules_53_0::IIdentifier& feld, const std::string& meldung);
    plugin2::iface::IndexFelder collectIndexFields(const tandorrules_53_0::IIdentifier& feld) const;

    const KAZDaten& m_block;
    const tandorrules_53_0::IMetaDatenartVZApp& m_meta;
    plugin2::iface::IProcessingResult& m_result;
    bool m_istDvModell;
    bool m_istTestfall;
    std::size_t m_umfang = 0;
    std::int32_t m_anzahlHinweise = 0;
    std::int32_t m_anzahlFehler = 0;
};

} // namespace wabo::kaz2
