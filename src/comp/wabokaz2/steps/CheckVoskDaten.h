#pragma once

#include "comp/wabokaz2/steps/steps.h"
#include "rules/IMetaEntity.h"

#include <string>

namespace wabo::kaz2
{

/// Decides whether a data block may carry receipt data, and whether they are well formed.
class CheckVoskDaten : public INutzdatenProcessingStep
{
public:
    /// With nurFuerTestmerker only submissions with one of the test markers may carry receipt data. "|" stands between
    /// markers; an empty text stands for any marker.
    explicit CheckVoskDaten(const tandorrules_53_0::IMetaDatenartVZApp& meta, bool erlaubt = false,
                            bool nurFuerTestmerker = false, std::string testmerker = "")
        : m_meta(meta), m_erlaubt(erlaubt), m_nurFuerTestmerker(nurFuerTestmerker), m_testmerker(std::move(testmerker))
    {
    }

    int process(plugin2::iface::IProcessingOptions& options, KAZDaten& block, const StepContext& context,
                plugin2::iface::IProcessingResult& result) override;

    /// An id has 32 characters: "rc", the day of the year, a running part and a check character.
    static bool isVoskId(const std::string& id);
    /// Only version 4 is accepted; for any other text fehler says what is wrong with it.
    static bool isUuid(const std::string& id, std::string& fehler);
    static bool isInList(const std::string& testmerker, const std::string& liste);

private:
    int checkReferenzIds(KAZDaten& block) const;

    const tandorrules_53_0::IMetaDatenartVZApp& m_meta;
    bool m_erlaubt;
    bool m_nurFuerTestmerker;
    std::string m_testmerker;
};

} // namespace wabo::kaz2
