#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

// Domain names and the domain part of e-mail addresses between UTF-8 and their "xn--" form (RFC 3492).
namespace wabo::util::utf8str
{

class PunycodeException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// False, with an empty result, for a text that can't be converted.
bool toPunycode(std::string_view text, std::string& result);
/// False, with the text unchanged, for one that can't be converted.
bool fromPunycode(std::string_view text, std::string& result);

std::string encodeLabel(std::string_view label);
std::string decodeLabel(std::string_view label);
/// The bare conversions of one label, without its prefix; both throw PunycodeException.
std::string punycodeEncode(std::string_view text);
std::string punycodeDecode(std::string_view text);

} // namespace wabo::util::utf8str
