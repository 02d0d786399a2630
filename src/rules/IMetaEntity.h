#pragma once

#include <boost/any.hpp>
#include <cstdint>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace tandorrules_53_0
{

class DarstellungsParameter;
class IDefdatenSteuernummer;

/// An object of the meta model: it answers its attributes by key. A value is taken out with its exact type; pointers
/// are pointers to const.
class IMetaEntity
{
public:
    virtual ~IMetaEntity() = default;

    virtual const std::set<std::string>& getSchluessel() const = 0;
    virtual const std::string& getName() const = 0;
    /// Empty for a key without a value; throws SchluesselNichtDefiniertException for a key that the object lacks.
    virtual const boost::any& getWert(std::string_view key) const = 0;
    virtual boost::any getWertParams(std::string_view key, const std::vector<boost::any>& params) const = 0;
};

/// A field: its path, format and markers.
class IMetaFeld : public IMetaEntity
{
public:
    static constexpr std::string_view KEY_Name = "Name";
    static constexpr std::string_view KEY_PfadName = "PfadName";
    static constexpr std::string_view KEY_MaxZeile = "MaxZeile";
    static constexpr std::string_view KEY_MaxLaenge = "MaxLaenge";
    static constexpr std::string_view KEY_MinLaenge = "MinLaenge";
    static constexpr std::string_view KEY_Feldtyp = "Feldtyp";
    static constexpr std::string_view KEY_Fehlertext = "Fehlertext";
    static constexpr std::string_view KEY_Nachkommastellen = "Nachkommastellen";
    static constexpr std::string_view KEY_Format = "Format";
    static constexpr std::string_view KEY_WertWahr = "WertWahr";
    static constexpr std::string_view KEY_WertFalsch = "WertFalsch";
    static constexpr std::string_view KEY_EnumerationWerte = "EnumerationWerte";
    static constexpr std::string_view KEY_DezimalTrenner = "DezimalTrenner";
    static constexpr std::string_view KEY_FormatKennzeichen = "FormatKennzeichen";
    static constexpr std::string_view KEY_UniqueName = "UniqueName";
    static constexpr std::string_view KEY_Sonderdruck = "Sonderdruck";
    static constexpr std::string_view KEY_EingefuegtKennzeichen = "EingefuegtKennzeichen";
    static constexpr std::string_view KEY_VordruckZeilennummer = "VordruckZeilennummer";
    static constexpr std::string_view KEY_MaxIndices = "MaxIndices";
    static constexpr std::string_view KEY_EnumerationOberflaechenwerte = "EnumerationOberflaechenwerte";
    static constexpr std::string_view KEY_SValue = "SValue";
    static constexpr std::string_view KEY_ExplicitlyMandatory = "ExplicitlyMandatory";
    static constexpr std::string_view KEY_EnumerationCategoryValues = "EnumerationCategoryValues";
    /// getWertParams checks a single value by this key: the text and, optionally, the tax-number definitions. getWert
    /// answers the field's position among those of the year.
    static constexpr std::string_view KEY_Validierung = "Validierung";
    static constexpr std::string_view KEY_TransientField = "TransientField";
    static constexpr std::string_view KEY_SbKzRepetition1 = "SbKzRepetition1";
    static constexpr std::string_view KEY_SbKz = "SbKz";
    static constexpr std::string_view KEY_IndexFieldRequired4SbKzQuery = "IndexFieldRequired4SbKzQuery";
    static constexpr std::string_view KEY_IndexField = "IndexField";
    static constexpr std::string_view KEY_HierarchyLevel4UsbMapping = "HierarchyLevel4UsbMapping";
    static constexpr std::string_view KEY_CustomErrorMessageForRequired = "CustomErrorMessageForRequired";
    static constexpr std::string_view KEY_Annotation = "Annotation";

    /// Code of an occurrence; the empty text where the field has none.
    virtual const std::string& getSbKz(const std::vector<std::int32_t>& indices, const std::string& wert) const = 0;
    virtual const std::pair<std::string, std::string>& getSbKzEintrag(const std::vector<std::int32_t>& indices,
                                                                      const std::string& wert) const = 0;
    /// Between the form that people see and the stored form (nachAnzeige: stored to shown). Throws
    /// FormalUngueltigException for a value that is not valid in the given form; parameter and definitions may be null.
    virtual std::string konvertiere(const std::string& wert, const DarstellungsParameter* parameter, bool nachAnzeige,
                                    const IDefdatenSteuernummer* defdaten) const = 0;
};

/// A group of fields that may occur more than once.
class IMetaContainer : public IMetaEntity
{
public:
    static constexpr std::string_view KEY_Name = "Name";
    static constexpr std::string_view KEY_PfadName = "PfadName";
    static constexpr std::string_view KEY_ContainerListe = "ContainerListe";
    static constexpr std::string_view KEY_FelderListe = "FelderListe";
    static constexpr std::string_view KEY_MaxIndices = "MaxIndices";
    static constexpr std::string_view KEY_MaxIndex = "MaxIndex";
    static constexpr std::string_view KEY_MaxUSB = "MaxUSB";
    static constexpr std::string_view KEY_USBIndexFeld = "USBIndexFeld";
    static constexpr std::string_view KEY_IndexFields = "IndexFields";
    static constexpr std::string_view KEY_Annotation = "Annotation";
};

/// The data kind of one assessment year.
class IMetaDatenartVZApp : public IMetaEntity
{
public:
    // What the keys MetaFeld and MetaContainer answer, without their detours. Null for an unknown name.

    /// By path, which begins with "/", or by unique name.
    virtual const IMetaFeld* findFeld(std::string_view name) const = 0;
    virtual const IMetaContainer* findContainer(std::string_view pfad) const = 0;

    static constexpr std::string_view KEY_Datenart = "Datenart";
    static constexpr std::string_view KEY_VZ = "VZ";
    static constexpr std::string_view KEY_AppVersion = "AppVersion";
    static constexpr std::string_view KEY_Anwendung = "Anwendung";
    static constexpr std::string_view KEY_Version = "Version";
    static constexpr std::string_view KEY_BranchUrsprung = "BranchUrsprung";
    static constexpr std::string_view KEY_Dezimaltrenner = "Dezimaltrenner";
    static constexpr std::string_view KEY_VZbasiert = "VZbasiert";
    static constexpr std::string_view KEY_MetaContainer = "MetaContainer";
    static constexpr std::string_view KEY_ContainerListe = "ContainerListe";
    static constexpr std::string_view KEY_MetaFeld = "MetaFeld";
    static constexpr std::string_view KEY_XMLReader = "XMLReader";
    static constexpr std::string_view KEY_XMLWriter = "XMLWriter";
    static constexpr std::string_view KEY_IndexFields = "IndexFields";
    static constexpr std::string_view KEY_yXMLRootGroupLevelAsRoot = "yXMLRootGroupLevelAsRoot";
    static constexpr std::string_view KEY_yXMLRootElementName = "yXMLRootElementName";
    static constexpr std::string_view KEY_yXMLSchemaSpecificationVersion = "yXMLSchemaSpecificationVersion";
    static constexpr std::string_view KEY_DVLNamespace = "DVLNamespace";
    static constexpr std::string_view KEY_AnhaengeVersion = "AnhaengeVersion";
    static constexpr std::string_view KEY_AnhaengeNamespace = "AnhaengeNamespace";
    static constexpr std::string_view KEY_Q77DV = "Q77DV";
    static constexpr std::string_view KEY_Annotation = "Annotation";
    static constexpr std::string_view KEY_ALL_AnnotatedEntities = "ALL_AnnotatedEntities";
    static constexpr std::string_view KEY_MetaFeldUnique = "MetaFeldEindeutig";
};

} // namespace tandorrules_53_0
