#pragma once

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>
#include <vector>

namespace printengine
{

/// Text of each page as a reader of the PDF gets it. Some versions of pdftotext leave out a page's last line feed.
inline std::vector<std::string> readPages(const std::string& pdf)
{
    std::ofstream(std::filesystem::temp_directory_path() / "read.pdf", std::ios::binary) << pdf;
    std::vector<std::string> seiten(1);
    FILE* ausgabe = popen("pdftotext -raw -enc UTF-8 \"$TMPDIR/read.pdf\" -", "r");
    for (int c; (c = std::fgetc(ausgabe)) != EOF;)
    {
        if (c == '\f' && !seiten.back().ends_with('\n'))
            seiten.back() += '\n';
        if (c == '\f')
            seiten.emplace_back();
        else
            seiten.back() += static_cast<char>(c);
    }
    const int status = pclose(ausgabe);
    if (status != 0)
        throw std::runtime_error("pdftotext can't read the PDF");
    seiten.pop_back(); // each page ends in a form feed
    return seiten;
}

/// What is left when line breaks don't count.
inline std::string withoutBlanks(std::string text)
{
    std::erase_if(text, [](char c) { return c == ' ' || c == '\n' || c == '\r'; });
    return text;
}

} // namespace printengine
