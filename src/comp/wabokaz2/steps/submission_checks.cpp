#include "comp/wabokaz2/steps/submission_checks.h"

#include "comp/wabokaz2/data/KAZNutzdatenListe.h"
#include "comp/wabokaz2/log.h"
#include "comp/wabokaz2/pdf_file_name.h"
#include "host/IFileSystemObject.h"
#include "host/factories.h"
#include "util/Deflater.h"
#include "util/Path.h"
#include "util/result_codes.h"

#include <algorithm>
#include <array>
#include <fcntl.h>
#include <set>
#include <string_view>
#include <unistd.h>
#include <zlib.h>

namespace wabo::kaz2
{

using namespace plugin2::iface;

namespace
{

/// Length of that many bytes in Base64, with a line break of two characters after every 64.
std::uint64_t base64Laenge(std::uint64_t bytes)
{
    const std::uint64_t zeichen = (bytes + 2) / 3 * 4;
    return zeichen + zeichen / 64 * 2;
}

std::uint64_t komprimierteLaenge(std::string_view daten)
{
    // Level 9 takes minutes for texts that are made for it, and gains nothing on attachments that are compressed.
    common::zip::Deflater deflater(6, 2);
    std::array<unsigned char, 32768> puffer;
    std::uint64_t laenge = 0;
    const auto compressUntil = [&](int bisStatus) {
        while (deflater.getState() != bisStatus)
            laenge += deflater.deflate(puffer.data(), 0, puffer.size());
    };

    constexpr std::size_t STUECK = 1u << 30; // the stream counts in 32 bits
    for (; !daten.empty(); daten.remove_prefix(std::min(STUECK, daten.size())))
    {
        deflater.setInput(daten.data(), 0, static_cast<std::uint32_t>(std::min(STUECK, daten.size())));
        compressUntil(common::zip::DEFLATER_NEEDS_INPUT);
    }
    deflater.finish();
    compressUntil(common::zip::DEFLATER_FINISHED);
    return laenge;
}

/// What zlib promises not to exceed, and room for the header and trailer of gzip.
std::uint64_t hoechstensKomprimiert(std::size_t laenge)
{
    return deflateBound(nullptr, laenge) + 18;
}

/// Opens an existing file for reading and writing; its content stays.
bool istBeschreibbar(const std::string& name)
{
    const int datei = ::open(util::toSystemPath(name).c_str(), O_RDWR | O_CLOEXEC);
    return datei >= 0 && ::close(datei) == 0;
}

} // namespace

int CheckCompressedSize::process(IProcessingRequest& request, const StepContext&, IProcessingResult&)
{
    const std::string_view datenTeil = request.getDatenTeil();
    if (base64Laenge(hoechstensKomprimiert(datenTeil.size())) <= m_limit)
        return WABO_OK;
    const std::uint64_t laenge = base64Laenge(komprimierteLaenge(datenTeil));
    if (laenge <= m_limit)
        return WABO_OK;
    return fail(WABO_GLOBAL_DATENSATZ_ZU_GROSS, "Die berechnete Groesse des komprimierten Datenteils ist zu gross: " +
                                                    std::to_string(laenge) + ", erlaubt: " + std::to_string(m_limit));
}

int CheckMaxNumSammeldaten::process(IProcessingRequest& request, const StepContext&, IProcessingResult& result)
{
    const KAZNutzdatenListe* liste = getNutzdatenListe(request);
    if (!liste)
        return WABO_GLOBAL_ILLEGAL_STATE;
    if (liste->getSize() == 0)
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "Inkonsistenter Zustand: Es sind keine Nutzdaten vorhanden");
    if (liste->getSize() <= m_maximum)
        return WABO_OK;
    if (m_maximum == 1)
        return WABO_IO_READER_MEHRFACHE_NUTZDATENBLOCK_ELEMENTE;
    if (m_fehlernummer == 0)
        return WABO_IO_READER_ZU_VIELE_NUTZDATENBLOCK_ELEMENTE;
    result.addBlockFehler(liste->getNutzdatenblock(m_maximum).getNutzdatenTicket(), m_fehlernummer);
    return WABO_GLOBAL_PRUEF_FEHLER;
}

int CheckNutzdatenTickets::process(IProcessingRequest& request, const StepContext&, IProcessingResult&)
{
    const KAZNutzdatenListe* liste = getNutzdatenListe(request);
    if (!liste)
        return WABO_GLOBAL_ILLEGAL_STATE;
    if (liste->getSize() == 0)
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "Interner Fehler: Es liegen keine Nutzdaten vor");
    log(LOG_ABLAUF, "NutzdatenTickets-Checks");
    std::set<std::string_view> tickets;
    for (std::size_t i = 0; i < liste->getSize(); ++i)
    {
        const std::string& ticket = liste->getNutzdatenblock(i).getNutzdatenTicket();
        if (!tickets.insert(ticket).second)
            return fail(WABO_GLOBAL_NUTZDATENTICKETS_NICHT_EINDEUTIG,
                        "Nutzdatenticket " + ticket + " kommt mehrfach vor");
        if (liste->getSize() > 1 && ticket.find_first_of(UNZULAESSIG_IN_DATEINAMEN) != std::string::npos)
            return fail(WABO_IO_READER_FORMALE_FEHLER,
                        std::string("Bei Sammeldaten duerfen die Nutzdatentickets keine Zeichen enthalten, die in "
                                    "Dateinamen nicht zulaessig sind. Unzulaessig: ") +
                            UNZULAESSIG_IN_DATEINAMEN);
    }
    return WABO_OK;
}

int CheckPrintWriteAccess::process(IProcessingRequest& request, const StepContext& context, IProcessingResult&)
{
    const IProcessingOptions& options = request.getOptions();
    if (!options.istDruckGewuenscht() || options.istOhneDatei())
        return WABO_OK;
    const KAZNutzdatenListe* liste = getNutzdatenListe(request);
    if (!liste)
        return WABO_GLOBAL_ILLEGAL_STATE;
    if (!getFactoryFuncById(IFileSystemObject::FACTORY_ID))
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "Factory fuer Dateisystemobjekt kann nicht instanziiert werden");
    const auto datei = createHostObject<IFileSystemObject>(context.getContext());
    if (!datei)
        return fail(WABO_GLOBAL_INTERNER_FEHLER, "Dateisystemobjekt kann nicht instanziiert werden");
    for (std::size_t i = 0; i < liste->getSize(); ++i)
    {
        const std::string name = getPdfFileName(
            options.getPdfDateiname(), liste->getNutzdatenblock(i).getNutzdatenTicket(), false, liste->getSize() > 1);
        if (name.empty())
            return fail(WABO_GLOBAL_INTERNER_FEHLER, "Vollstaendiger PDF-Dateiname kann nicht bestimmt werden");
        datei->setPath(name);
        if (datei->access(FILE_EXISTS))
        {
            if (!datei->access(FILE_WRITABLE) || !istBeschreibbar(name))
                return fail(WABO_PRINT_UNGUELTIGER_DATEI_PFAD,
                            "PDF-Datei fuer Ausdruck kann nicht beschrieben werden: " + name);
            continue;
        }
        if (!datei->createFile())
            return fail(WABO_PRINT_UNGUELTIGER_DATEI_PFAD,
                        "PDF-Datei fuer Ausdruck kann nicht angelegt werden: " + name);
        datei->remove();
    }
    return WABO_OK;
}

} // namespace wabo::kaz2
