#pragma once

#include <exception>
#include <string>

namespace wabo::print2
{

/// The only exception that the plug-in's print classes throw on their own.
class PrintException : public std::exception
{
public:
    PrintException(std::string message, std::string file, int line)
        : m_message(std::move(message)), m_file(std::move(file)), m_line(line)
    {
    }

    const char* what() const noexcept override { return m_message.c_str(); }
    const std::string& getMessage() const { return m_message; }
    /// The place in the sources.
    std::string getExceptionStack() const { return m_file + ":" + std::to_string(m_line); }

private:
    std::string m_message;
    std::string m_file;
    int m_line;
};

} // namespace wabo::print2
