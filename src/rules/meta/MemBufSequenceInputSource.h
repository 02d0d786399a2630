#pragma once

#include <string_view>
#include <vector>
#include <xercesc/sax/InputSource.hpp>

namespace tandorrules_53_0
{

/// Feeds the parser several texts as one document without copying them together. The texts outlive the source.
class MemBufSequenceInputSource : public xercesc::InputSource
{
public:
    void addBuffer(std::string_view text) { m_texte.push_back(text); }
    xercesc::BinInputStream* makeStream() const override;

private:
    std::vector<std::string_view> m_texte;
};

} // namespace tandorrules_53_0
