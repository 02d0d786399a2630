#pragma once

#include "rules/format/error_keys.h"

#include <map>
#include <string>

namespace tandorrules_53_0
{

/// Id of a text that serves every id of its error key.
inline constexpr int ERRORKEY_VERWENDET_KEINE_FEHLERIDS = -1;

/// The texts of a JSON document with one entry for each error. Throws std::runtime_error for a document that gives an
/// id twice or lacks one.
class Fehlertexte
{
public:
    explicit Fehlertexte(const std::string& dokument);

    // All throw std::runtime_error where there is no text.
    const std::string& getText(int fehlerId) const;
    /// The text of an error key of the checks that has no other one.
    const std::string& getText(const std::string& errorKey) const;
    const std::string& getText(const std::string& errorKey, int fehlerId) const;

private:
    std::map<int, std::string> m_nachId;
    std::multimap<std::string, int> m_idsNachKey;
    std::map<std::string, std::map<int, std::string>> m_nachKey;
};

/// The built-in document.
const std::string& erzeugeFehlertextDokument();

/// Looks up the built-in texts; the id 0 has the empty one.
class DefaultFehlerLookup : public IFormaleFehlerConstants
{
public:
    virtual ~DefaultFehlerLookup() = default;

    virtual std::string getFehlertextFuerErrorKey(const std::string& errorKey, int fehlerId) const;
    virtual std::string getFehlertextFuerFehlerId(int fehlerId) const;
};

std::string getFehlertext(int fehlerId);
std::string getFehlertext(const std::string& errorKey);
std::string getFehlertext(const std::string& errorKey, int fehlerId);

} // namespace tandorrules_53_0
