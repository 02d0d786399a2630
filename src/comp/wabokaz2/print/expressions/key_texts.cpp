// Legal forms and religions as texts, for attendants of other data kinds.
#include "comp/wabokaz2/print/expressions/BasicIteratorAttendant.h"

#include "comp/wabokaz2/log.h"
#include "util/conversions.h"
#include "util/strings.h"

#include <algorithm>

namespace wabo::print2
{

using kaz2::log;
using namespace plugin2::iface;

namespace
{

constexpr const char* SCHLUESSEL_UNBEKANNT = "Schlüssel unbekannt";

struct Rechtsform
{
    int schluessel;
    const char* text;
};
constexpr Rechtsform RECHTSFORMEN[] = {
#include "comp/wabokaz2/print/expressions/legal_forms.inc"
};

struct Religion
{
    const char* schluessel;
    int abJahr;
    const char* bis2011;
    const char* ab2012;
};
constexpr Religion RELIGIONEN[] = {
#include "comp/wabokaz2/print/expressions/religions.inc"
};
constexpr const char* SONSTIGE = "10"; // A field of its own names it.

/// The field that holds a religion without a key of its own; empty for none.
std::string getFreieReligion(const std::string& kennung)
{
    const std::string feld = kennung.substr(kennung.rfind('/') + 1);
    const int nummer = feld.size() == 7 && util::isNumeric(feld) ? util::toIntOrDefault(feld, 0) : 0;
    const int ehemann = nummer - 100400;
    const int ehefrau = nummer - 101000;
    const auto hatFeld = [](int i) { return i == 2 || (i >= 10 && i <= 21); };
    return hatFeld(ehemann) || hatFeld(ehefrau) ? "0" + std::to_string(nummer + 20) : "";
}

} // namespace

void BasicIteratorAttendant::getRechtsformText(std::string& text, const BaseIntrusivePtr<DataField>& feld)
{
    const std::string wert = feld->getValue();
    const int schluessel = util::isNumeric(wert) ? util::toIntOrDefault(wert, 0) : 0;
    const auto* rechtsform = std::ranges::find(RECHTSFORMEN, schluessel, &Rechtsform::schluessel);
    text = rechtsform == std::end(RECHTSFORMEN) ? SCHLUESSEL_UNBEKANNT : rechtsform->text;
}

void BasicIteratorAttendant::getReligionText(std::string& text, FormatState& state,
                                             const BaseIntrusivePtr<DataField>& feld, int jahr)
{
    text.clear();
    const auto service = getDataSetService(state);
    if (!service)
        return;
    log(LOG_ABLAUF, "Veranlagerungszeitraum fuer Religion: " + std::to_string(jahr));
    log(LOG_ABLAUF, "Religionskey wird ersetzt");

    const std::string schluessel = feld->getValue();
    const auto* religion = std::ranges::find(RELIGIONEN, schluessel, &Religion::schluessel);
    const char* name = religion == std::end(RELIGIONEN) || jahr < religion->abJahr ? nullptr
                       : jahr < 2012                                               ? religion->bis2011
                                                                                   : religion->ab2012;
    text = name ? name : SCHLUESSEL_UNBEKANNT;
    if (schluessel != SONSTIGE)
        return;
    log(LOG_ABLAUF, "freieReligionField gelesen.");
    BaseIntrusivePtr<DataField> freie;
    if (service->getDataField(getFreieReligion(feld->getFeldkennung()), freie))
        text = freie->getValue();
}

} // namespace wabo::print2
