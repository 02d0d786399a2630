#include "comp/wabokaz2/services/TandorDataProcessingService.h"

#include <algorithm>

namespace wabo::kaz2
{

std::string getAttachmentsPath(const plugin2::iface::IProcessingOptions& options)
{
    static constexpr const char* DATENARTEN[] = {"KRoWAntragELStAM", "KRoWErmaessigung", "KRoWGetrenntlebend",
                                                 "KRoWSteuerklassenwechsel", "KRoWWiederaufnahmeEhe"};
    const std::string& datenart = options.getHerstellerInfo().getDatenart();
    const bool bekannt = std::find(std::begin(DATENARTEN), std::end(DATENARTEN), datenart) != std::end(DATENARTEN);
    return bekannt ? "/Anhaenge/Anhaenge/Anhang/" : "";
}

} // namespace wabo::kaz2
