#pragma once

#include "rules/format/dates.h"
#include "rules/runtime/values/KAZDate.h"
#include "rules/runtime/values/KAZDateRange.h"
#include "rules/runtime/values/KAZRationalNumber.h"
#include "rules/runtime/values/KAZString.h"

#include <string>

// Values made of other values, as rules may need them.
namespace tandorrules_53_0
{

/// 1 to 4; 0 for a date without value.
KAZRationalNumber getQuarter(const KAZDate& datum);
KAZRationalNumber textLength(const KAZString& text);
/// Characters from von to before bis; none when the text is shorter.
KAZString substring(const KAZString& text, std::size_t von, std::size_t bis);

KAZDate dateFromNumbers(const KAZRationalNumber& tag, const KAZRationalNumber& monat, const KAZRationalNumber& jahr);
/// 20 and 25 make the year 2025.
KAZDate dateFromNumbers(const KAZRationalNumber& tag, const KAZRationalNumber& monat,
                        const KAZRationalNumber& jahrhundert, const KAZRationalNumber& jahr);
/// On 1 January 1970.
KAZDate timeFromNumbers(const KAZRationalNumber& stunde, const KAZRationalNumber& minute,
                        const KAZRationalNumber& sekunde);
KAZDate combineDateAndTime(const KAZDate& datum, const KAZDate& zeit);
/// Without value for a text that is no date; the year stands in for one that the pattern lacks.
KAZDate dateFromText(const std::string& text, const std::string& muster, std::uint32_t jahr);
KAZDate dateOnly(const KAZDate& datum);
KAZDate timeOnly(const KAZDate& datum);
/// The start, or the end, of the time that a partly unknown date stands for.
KAZDate partlyKnownDate(const KAZString& text, bool atEnd, const std::string& muster, std::uint32_t jahr);
/// From the start of the first to the end of the second date. Throws std::invalid_argument for texts that are no dates.
KAZDateRange datesAndFormatsToDateRange(const Datumstext& start, const Datumstext& end, std::uint32_t jahr);

} // namespace tandorrules_53_0
