#pragma once

#include "rules/IFormatDefinition.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/legal_characters.h"
#include "rules/runtime/RuntimeDataContext.h"
#include "rules/runtime/ValidationParameters.h"

#include <functional>
#include <map>

namespace tandorrules_53_0
{

/// The formal check of a data set: reports what is wrong with single values and stores the others for the rules.
class CheckCommand
{
public:
    CheckCommand(RuntimeDataContext& daten, IErgebnis& ergebnis, const ValidationLogger& logger,
                 const ValidationParameters& parameter);

    void runFormalCheck();
    /// Errors that tell of a test identification number; they don't keep the rules from running.
    std::int32_t getTestIdErrorCount() const { return m_testIdErrorCount; }

    // They do nothing when the caller wants no errors. The text is the one of the key unless it is given; "<fieldName>"
    // is filled.
    void reportFormalError(const IIdentifier& feld, const std::string& key, const std::string& text = "") const;
    void reportFormalErrorWithLog(const IIdentifier& feld, const std::string& key, const std::string& text = "") const;

private:
    void checkElement(const IIdentifier& id, const std::string& wert);
    void checkContainer(const Element& gruppe, const IIdentifier& id, const std::string& wert);
    void checkField(const Element& feld, const IIdentifier& id, const std::string& gegeben);
    void storeValue(const Element& feld, const IIdentifier& id, std::string_view anzeige, const std::string& text);
    template <class Operation, class... Texte>
    void store(Operation operation, const Element& element, const IIdentifier& id, const Texte&... texte);
    FormatErgebnis checkValue(const Element& feld, const IIdentifier& id, const std::string& wert) const;
    bool checkIndices(const Element& element, const IIdentifier& id) const;
    bool checkIndexCount(const Element& element, const IIdentifier& id) const;
    bool checkIndicesPositive(const IIdentifier& id) const;
    bool checkIndexLimits(const Element& element, const IIdentifier& id) const;
    bool checkRootIndex(const Element& feld, const IIdentifier& id) const;
    void addDefaultValues();
    void reportUnknownElements() const;

    RuntimeDataContext& m_daten;
    IErgebnis& m_ergebnis;
    const ValidationLogger& m_logger;
    const ValidationParameters& m_parameter;
    const IMetaDataValidierung& m_meta;
    DarstellungsInformation m_darstellung;
    LegalCharTester m_legalChars;
    bool m_reportFormalErrors;
    bool m_trace;
    std::int32_t m_testIdErrorCount = 0;
    /// The last one that was checked; the values of a field follow each other.
    const Element* m_element = nullptr;
    std::vector<std::function<void()>> m_formularinhalt;
    /// Of each unknown name the first element.
    std::map<std::string, RtExternalIdentifier> m_unbekannt;
};

} // namespace tandorrules_53_0
