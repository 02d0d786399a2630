#include "rules/runtime/Meldung.h"

#include <stdexcept>

namespace tandorrules_53_0
{

Meldung::Meldung(const Elementverzeichnis& elemente, std::string_view text)
{
    for (std::size_t auf; (auf = text.find('{')) != std::string_view::npos;)
    {
        const std::size_t zu = text.find('}', auf);
        if (zu == std::string_view::npos)
            throw std::invalid_argument("Klammer nicht geschlossen: " + std::string(text));
        m_felder.push_back(
            {std::string(text.substr(0, auf)), &elemente.getElement(text.substr(auf + 1, zu - auf - 1))});
        text.remove_prefix(zu + 1);
    }
    m_rest = text;
}

std::string Meldung::fillMessage(const Eintrag& stand, const IDaten& daten) const
{
    std::string text;
    for (const auto& [davor, feld] : m_felder)
        text += davor + "$" + daten.getFeldPfad(RuntimeDataContext::toExternalIdentifier(*feld, stand)) + "$";
    return text + m_rest;
}

} // namespace tandorrules_53_0
