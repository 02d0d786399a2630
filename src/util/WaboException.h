#pragma once

#include "util/result_codes.h"

#include <cstdint>
#include <exception>
#include <string>
#include <utility>

namespace wabo::exception
{

/// A failure with a code of the host's set. Not a std::runtime_error.
class WaboException : public std::exception
{
public:
    WaboException(std::int32_t code, std::string message) : m_code(code), m_message(std::move(message)) {}
    /// A null pointer gives an empty message.
    WaboException(std::int32_t code, const char* message) : WaboException(code, std::string(message ? message : "")) {}
    explicit WaboException(std::string message) : WaboException(WABO_GLOBAL_UNKNOWN, std::move(message)) {}
    explicit WaboException(const char* message) : WaboException(WABO_GLOBAL_UNKNOWN, message) {}

    std::int32_t getCode() const { return m_code; }
    const std::string& getMessage() const { return m_message; }
    const char* what() const noexcept override { return m_message.c_str(); }

private:
    std::int32_t m_code;
    std::string m_message;
};

} // namespace wabo::exception
