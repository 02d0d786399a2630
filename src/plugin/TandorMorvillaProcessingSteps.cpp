#include "plugin/TandorMorvillaProcessingSteps.h"

#include "comp/wabokaz2/meta_values.h"
#include "comp/wabokaz2/steps/CheckVoskDaten.h"
#include "comp/wabokaz2/steps/attachment_checks.h"
#include "comp/wabokaz2/steps/header_checks.h"
#include "comp/wabokaz2/steps/submission_checks.h"
#include "comp/wabokaz2/validation/KazValidator.h"
#include "util/strings.h"

namespace wabo::tandormorvilla
{

using namespace kaz2;
using std::make_unique;

TandorMorvillaProcessingSteps::TandorMorvillaProcessingSteps(const tandorrules_53_0::IERValidator& validator,
                                                             const std::string& attachmentsPath,
                                                             std::uint64_t maxCompressedSize,
                                                             const DataProcessingInfo& info)
{
    const tandorrules_53_0::IMetaDatenartVZApp& meta = validator.getMeta();

    auto block = make_unique<NutzdatenProcessingSteps>();
    block->add(make_unique<CheckNdhZusatzInfo>());
    block->add(make_unique<CheckEmpfaenger>(info));
    block->add(make_unique<CheckEingefuegtKennzeichen>(meta));
    block->add(make_unique<CheckVoskDaten>(meta));
    block->add(make_unique<CheckAnhaengeVersion>(
        getMetaWert(meta, tandorrules_53_0::IMetaDatenartVZApp::KEY_AnhaengeVersion, std::string())));
    block->add(make_unique<CheckAnhaengeSchluesselRueckmeldung>());
    block->add(make_unique<AnreichernAnhaengeDateigroesse>(attachmentsPath));
    block->add(
        make_unique<AnreichernContent>(&KAZDaten::getEmpfaenger, makeIdentifier("Bundesfinanzamtsnummer", meta)));
    block->add(make_unique<KazValidator>(validator));
    block->add(make_unique<AnreichernOrdnungsbegriff>(make_unique<TandorMorvillaOrdnungsmerkmal>(meta)));

    m_steps.add(make_unique<CheckCompressedSize>(maxCompressedSize));
    m_steps.add(make_unique<CheckMaxNumSammeldaten>(info));
    m_steps.add(make_unique<CheckNutzdatenTickets>());
    m_steps.add(make_unique<CheckPrintWriteAccess>());
    m_steps.add(make_unique<LoopNutzdaten>(std::move(block)));
    m_steps.add(make_unique<AnreichernEmpfaenger>());
}

std::string TandorMorvillaOrdnungsmerkmal::getOrdnungsbegriff(const plugin2::iface::IProcessingOptions&,
                                                              const KAZDaten& block, const StepContext&) const
{
    return block.getWert(m_ordNrArt) == "O" ? util::trim(block.getEmpfaenger()) : "";
}

} // namespace wabo::tandormorvilla
