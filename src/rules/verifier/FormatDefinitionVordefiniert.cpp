#include "rules/verifier/FormatDefinitionVordefiniert.h"

#include "rules/IMetaEntity.h"
#include "rules/format/DarstellungsInformation.h"
#include "rules/format/error_texts.h"
#include "rules/format/reporting.h"
#include "rules/text.h"
#include "rules/verifier/predefined_types.h"

namespace tandorrules_53_0
{

namespace
{

constexpr int TEST_IDNUMMER = 705;

} // namespace

FormatDefinitionVordefiniert::FormatDefinitionVordefiniert(const VordefiniertParameter& parameter)
    : m_typname(parameter.typname), m_minLaenge(parameter.minLaenge), m_maxLaenge(parameter.maxLaenge)
{
    setAttribut(IMetaFeld::KEY_Feldtyp, m_typname);
    setAttribut(IMetaFeld::KEY_MinLaenge, m_minLaenge);
    setAttribut(IMetaFeld::KEY_MaxLaenge, m_maxLaenge);
}

FormatErgebnis FormatDefinitionVordefiniert::validiere(const WertPruefKontext& kontext,
                                                       const IMetaDataValidierung&) const
{
    const VordefinierterFeldtyp& typ = getVordefinierterFeldtyp(m_typname);
    const IFeldtypVordefiniert& verifier = typ.getVerifier();
    std::string wert = kontext.getWert();
    if (kontext.getDarstellung().konvertiereSteuernummer())
    {
        KonvertierungsErgebnis ergebnis = verifier.convertFromDisplay(wert, kontext.getDefdaten());
        if (!isNullOrEmpty(ergebnis.meldung))
            return meldeFehler(typ.errorKey, ergebnis.meldung, kontext);
        wert = std::move(ergebnis.wert);
    }
    if (const int fehlerId = verifier.verify(wert, kontext.getDefdaten()))
    {
        const char* errorKey = fehlerId == TEST_IDNUMMER ? Key::testIDNummer : typ.errorKey;
        return meldeFehler(errorKey, getFehlertext(errorKey, fehlerId), kontext);
    }
    return m_typname == "EMail" ? checkTextlaenge(utf8Length(wert), m_minLaenge, m_maxLaenge, kontext) : FORMAT_GUELTIG;
}

int FormatDefinitionVordefiniert::pruefeWert(const std::string& wert, const IDefdatenSteuernummer* defdaten) const
{
    return getVordefinierterFeldtyp(m_typname).getVerifier().verify(wert, defdaten) != 0;
}

std::string FormatDefinitionVordefiniert::konvertiere(const std::string& wert,
                                                      const DarstellungsInformation& darstellung, bool nachAnzeige,
                                                      const IDefdatenSteuernummer* defdaten) const
{
    if (wert.empty() || !darstellung.konvertiereSteuernummer())
        return wert;
    const IFeldtypVordefiniert& verifier = getVordefinierterFeldtyp(m_typname).getVerifier();
    return (nachAnzeige ? verifier.convertToDisplay(wert, defdaten) : verifier.convertFromDisplay(wert, defdaten)).wert;
}

} // namespace tandorrules_53_0
