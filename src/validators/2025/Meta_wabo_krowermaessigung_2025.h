#pragma once

#include "validators/MetaKrowermaessigung.h"

namespace wabo_krowermaessigung_2025
{

/// The meta model of the assessment year 2025.
class Meta_wabo_krowermaessigung_2025 : public krowermaessigung::MetaKrowermaessigung
{
public:
    /// Built on first use, then shared by all threads.
    static const Meta_wabo_krowermaessigung_2025& getInstance();
    /// Needs no meta model.
    static boost::any getInfo(std::string_view key);

private:
    Meta_wabo_krowermaessigung_2025();
};

} // namespace wabo_krowermaessigung_2025
