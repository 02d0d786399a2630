#include "plugin/TandorMorvillaDataProcessingService.h"

#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/data/read_nutzdaten.h"
#include "comp/wabokaz2/data/write_nutzdaten.h"
#include "comp/wabokaz2/host_call.h"
#include "comp/wabokaz2/print/expressions/BasicIteratorAttendant.h"
#include "comp/wabokaz2/print/expressions/BlockVariableAttendant.h"
#include "comp/wabokaz2/print/expressions/PropertyPublisherAttendant.h"
#include "comp/wabokaz2/print/expressions/conditions.h"
#include "plugin/TandorMorvillaProcessingSteps.h"
#include "plugin/TandorMorvillaVorbereitung.h"
#include "util/result_codes.h"

namespace wabo::tandormorvilla
{

using namespace kaz2;
using namespace plugin2::iface;
using namespace tandorrules_53_0;

int TandorMorvillaDataProcessingService::readNutzdaten(IProcessingRequest* request)
{
    return hostCall("readNutzdaten", WABO_GLOBAL_UNKNOWN, [&] {
        const auto* reader =
            boost::any_cast<const IXMLReader*>(m_validator.getMeta().getWert(IMetaDatenartVZApp::KEY_XMLReader));
        const int code = kaz2::readNutzdaten(getContext(), *request, reader);
        return code == WABO_OK ? code : fail(code, "Fehler beim Einlesen der Nutzdaten");
    });
}

int TandorMorvillaDataProcessingService::unsupported()
{
    return WABO_GLOBAL_FUNKTION_NICHT_UNTERSTUETZT;
}

int TandorMorvillaDataProcessingService::writeNutzdaten(IProcessingRequest* request)
{
    return hostCall("writeNutzdaten", WABO_GLOBAL_UNKNOWN, [&] {
        std::string xml;
        const int code = kaz2::writeNutzdaten(getContext(), m_validator.getMeta(),
                                              dynamic_cast<KAZNutzdatenListe*>(request->getNutzdaten()), xml);
        if (code == WABO_OK)
            request->setXml(xml);
        return code;
    });
}

int TandorMorvillaDataProcessingService::process(IProcessingRequest* request, IDefdatenProvider* defdaten,
                                                 IProcessingResult* result)
{
    return hostCall("process", WABO_GLOBAL_UNKNOWN, [&] {
        TandorMorvillaProcessingSteps steps(m_validator, getAttachmentsPath(request->getOptions()), m_maxCompressedSize,
                                            getProcessingInfo());
        return steps.process(*request, StepContext(getContext(), defdaten), *result);
    });
}

int TandorMorvillaDataProcessingService::print(IProcessingRequest* request, IDefdatenProvider* defdaten,
                                               IPrintEngine* engine)
{
    return hostCall("print", WABO_GLOBAL_UNKNOWN, [&] {
        using namespace print2;
        ObjectFactory factory;
        registerClass<TandorMorvillaVorbereitung>(factory, "TandorMorvillaVorbereitung");
        registerClass<BasicIteratorAttendant>(factory, "BasicIteratorAttendant");
        registerClass<PropertyPublisherAttendant>(factory, "PropertyPublisherAttendant");
        registerClass<Bedingung_nichtFuerFABestimmt>(factory, "Bedingung_nichtFuerFABestimmt");
        registerClass<Bedingung_istVorschau>(factory, "Bedingung_istVorschau");
        registerClass<BlockVariableAttendant>(factory, "BlockVariableAttendant");
        return PrintUtils::createPdf(getContext(), *request, *engine, factory, defdaten, getProcessingInfo(),
                                     m_getDruckvorlage, m_validator);
    });
}

} // namespace wabo::tandormorvilla
