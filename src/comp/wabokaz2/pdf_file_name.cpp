#include "comp/wabokaz2/pdf_file_name.h"

#include "util/Path.h"
#include "util/strings.h"

#include <algorithm>

namespace wabo::kaz2
{

bool istAlsDateinameZulaessig(const std::string& ticket)
{
    const auto istSteuerzeichen = [](unsigned char zeichen) { return zeichen < 0x20 || zeichen == 0x7F; };
    return ticket != "." && ticket != ".." && ticket.find_first_of(UNZULAESSIG_IN_DATEINAMEN) == std::string::npos &&
           std::none_of(ticket.begin(), ticket.end(), istSteuerzeichen);
}

std::string getPdfFileName(const std::string& ausgabepfad, const std::string& ticket, bool ticketNamesFile,
                           bool severalBlocks)
{
    if (ticketNamesFile)
        return ticket.empty() ? "Uebertragungsprotokoll" : ticket;
    util::Path pfad(ausgabepfad);
    if (!severalBlocks)
        return pfad.str();
    if (!istAlsDateinameZulaessig(ticket))
        return "";
    if (pfad.str().find("%t") != std::string::npos)
        return util::replaceAll(pfad.str(), "%t", ticket);

    std::string ordner;
    std::string name;
    std::string endung;
    util::splitPath(pfad, ordner, name, endung);
    pfad = ordner;
    pfad /= std::string_view(name + "_" + ticket + endung);
    return pfad.str();
}

} // namespace wabo::kaz2
