#pragma once

#include <algorithm>
#include <chrono>
#include <memory>
#include <string>
#include <xercesc/framework/MemBufInputSource.hpp>
#include <xercesc/sax2/DefaultHandler.hpp>
#include <xercesc/sax2/SAX2XMLReader.hpp>
#include <xercesc/sax2/XMLReaderFactory.hpp>
#include <xercesc/util/XMLUni.hpp>

/// What every reading is measured by: the parser library at work on the same bytes, and nobody listening.
inline void parseBare(const std::string& xml)
{
    xercesc::DefaultHandler handler;
    const std::unique_ptr<xercesc::SAX2XMLReader> parser(xercesc::XMLReaderFactory::createXMLReader());
    parser->setFeature(xercesc::XMLUni::fgXercesSchema, false);
    parser->setFeature(xercesc::XMLUni::fgSAX2CoreValidation, false);
    parser->setContentHandler(&handler);
    parser->setErrorHandler(&handler);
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
