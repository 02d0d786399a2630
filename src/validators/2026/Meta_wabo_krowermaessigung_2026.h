#pragma once

#include "validators/MetaKrowermaessigung.h"

namespace wabo_krowermaessigung_2026
{

/// The meta model of the assessment year 2026.
class Meta_wabo_krowermaessigung_2026 : public krowermaessigung::MetaKrowermaessigung
{
public:
    /// Built on first use, then shared by all threads.
    static const Meta_wabo_krowermaessigung_2026& getInstance();
    /// Needs no meta model.
    static boost::any getInfo(std::string_view key);

private:
    Meta_wabo_krowermaessigung_2026();
};

} // namespace wabo_krowermaessigung_2026
