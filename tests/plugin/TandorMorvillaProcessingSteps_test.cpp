#include "hostsim/Request.h"
#include "plugin/TandorMorvillaProcessingSteps.h"
#include "util/result_codes.h"
#include "validators/jahrgaenge.h"

#include <gtest/gtest.h>

#include <random>

namespace wabo::tandormorvilla
{

TEST(TandorMorvillaProcessingSteps, RefuseWhatIsTooLargeToSend)
{
    std::mt19937 zufall(1);
    std::string unregelmaessig;
    while (unregelmaessig.size() < 3000)
        unregelmaessig += static_cast<char>(zufall());
    const std::tuple<std::string, std::uint64_t, bool> cases[] = {
        {std::string(3000, 'a'), 100, false},
        // 3,000 bytes and 23 of gzip make 4,032 characters of Base64 and 63 line breaks.
        {unregelmaessig, 4157, true},
        {unregelmaessig, 4158, false},
    };
    for (const auto& [datenTeil, limit, zuGross] : cases)
    {
        hostsim::Request request("");
        hostsim::Result result;
        request.setDatenTeil(datenTeil);
        TandorMorvillaProcessingSteps schritte(krowermaessigung::getValidator2026(), "", limit,
                                               kaz2::DataProcessingInfo({}));
        const int code = schritte.process(request, kaz2::StepContext(nullptr, nullptr), result);
        EXPECT_EQ(code == WABO_GLOBAL_DATENSATZ_ZU_GROSS, zuGross) << limit;
    }
}

} // namespace wabo::tandormorvilla
