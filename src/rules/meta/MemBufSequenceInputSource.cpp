#include "rules/meta/MemBufSequenceInputSource.h"

#include <algorithm>
#include <xercesc/util/BinInputStream.hpp>

namespace tandorrules_53_0
{

namespace
{

class BinMemSequenceInputStream : public xercesc::BinInputStream
{
public:
    explicit BinMemSequenceInputStream(std::vector<std::string_view> texte) : m_texte(std::move(texte)) {}

    XMLFilePos curPos() const override { return m_position; }
    const XMLCh* getContentType() const override { return nullptr; }

    XMLSize_t readBytes(XMLByte* const ziel, const XMLSize_t anzahl) override
    {
        XMLSize_t gelesen = 0;
        while (gelesen < anzahl && m_aktuell < m_texte.size())
        {
            std::string_view& text = m_texte[m_aktuell];
            const XMLSize_t stueck = std::min<XMLSize_t>(anzahl - gelesen, text.size());
            std::copy_n(text.data(), stueck, ziel + gelesen);
            gelesen += stueck;
            text.remove_prefix(stueck);
            if (text.empty())
                ++m_aktuell;
        }
        m_position += gelesen;
        return gelesen;
    }

private:
    /// What is left of each text.
    std::vector<std::string_view> m_texte;
    std::size_t m_aktuell = 0;
    XMLFilePos m_position = 0;
};

} // namespace

xercesc::BinInputStream* MemBufSequenceInputSource::makeStream() const
{
    return new (getMemoryManager()) BinMemSequenceInputStream(m_texte);
}

} // namespace tandorrules_53_0
