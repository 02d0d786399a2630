#pragma once

#include "util/xml/parser.h"

#include <algorithm>
#include <chrono>
#include <string>
#include <xercesc/framework/MemBufInputSource.hpp>

/// What every reading is measured by: the parser at work on the same bytes, and nobody listening.
inline void parseBare(const std::string& xml)
{
    wabo::util::xml::ParserHandler handler;
    const auto parser = wabo::util::xml::createParser(handler);
    xercesc::MemBufInputSource source(reinterpret_cast<const XMLByte*>(xml.data()), xml.size(), u"XML");
    source.setCopyBufToStream(false);
    parser->parse(source);
}

/// Best time of several rounds, so that a busy machine matters little.
template <class Work>
double seconds(int rounds, int repeats, Work work)
{
    double best = 1e9;
    for (int round = 0; round < rounds; ++round)
    {
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < repeats; ++i)
            work();
        best = std::min(best, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
    return best;
}
