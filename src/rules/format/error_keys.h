#pragma once

namespace tandorrules_53_0
{

/// The ids under which formal errors are reported.
struct IFormaleFehlerConstants
{
    static constexpr const char* datumFalsch = "datumFalsch";
    static constexpr const char* datumBereichDatumFalsch = "datumBereichDatumFalsch";
    static constexpr const char* datumBereichFormatFalsch = "datumBereichFormatFalsch";
    static constexpr const char* datumBereichAnfangVor1960 = "datumBereichAnfangVor1960";
    static constexpr const char* datumBereichEndeNachVZPlusEins = "datumBereichEndeNachVZPlusEins";
    static constexpr const char* datumBereichEndeVorAnfang = "datumBereichEndeVorAnfang";
    static constexpr const char* datumBereichUmfasstMehrAlsEinJahr = "datumBereichUmfasstMehrAlsEinJahr";
    static constexpr const char* datumBereichNichtGueltig = "datumBereichNichtGueltig";
    static constexpr const char* datumBereichTrennerFehlt = "datumBereichTrennerFehlt";
    static constexpr const char* datumFormatFalsch = "datumFormatFalsch";
    static constexpr const char* falscheAnzahlIndices = "falscheAnzahlIndices";
    static constexpr const char* feldJaFalsch = "feldJaFalsch";
    static constexpr const char* feldJaNeinFalsch = "feldJaNeinFalsch";
    static constexpr const char* feldLeer = "feldLeer";
    static constexpr const char* feldUnbekannt = "feldUnbekannt";
    static constexpr const char* fuehrendesBlank = "fuehrendesBlank";
    static constexpr const char* uniqueIndex = "uniqueIndex";
    static constexpr const char* keinUsbAngegeben = "keinUsbAngegeben";
    static constexpr const char* zuGrosseKontextnummer = "zuGrosseKontextnummer";
    static constexpr const char* zuKleineKontextnummer = "zuKleineKontextnummer";
    static constexpr const char* zuGrosseLfdNummer = "zuGrosseLfdNummer";
    static constexpr const char* zuKleineLfdNummer = "zuKleineLfdNummer";
    static constexpr const char* nachfolgendesBlank = "nachfolgendesBlank";
    static constexpr const char* zahlNullEnthaeltVorzeichen = "zahlNullEnthaeltVorzeichen";
    static constexpr const char* mandatoryField = "mandatoryField";
    static constexpr const char* solitaryIndex = "solitaryIndex";
    static constexpr const char* stringFalschesMuster = "stringFalschesMuster";
    static constexpr const char* stringMitNewline = "stringMitNewline";
    static constexpr const char* stringZuKurz = "stringZuKurz";
    static constexpr const char* stringZuLang = "stringZuLang";
    static constexpr const char* usbAngegebenBeiMaxUsbNull = "usbAngegebenBeiMaxUsbNull";
    static constexpr const char* zuGrosserUsb = "zuGrosserUsb";
    static constexpr const char* zuKleinerUsb = "zuKleinerUsb";
    static constexpr const char* wertZuLang = "wertZuLang";
    static constexpr const char* zahlMitPlus = "zahlMitPlus";
    static constexpr const char* zahlMitVorzeichen = "zahlMitVorzeichen";
    static constexpr const char* zahlFalscheAnzahlNachkommastellen = "zahlFalscheAnzahlNachkommastellen";
    static constexpr const char* zahlHatDezimalTrenner = "zahlHatDezimalTrenner";
    static constexpr const char* zahlHatFuehrendeNullen = "zahlHatFuehrendeNullen";
    static constexpr const char* zahlIstNull = "zahlIstNull";
    static constexpr const char* zahlHatUngueltigeZeichen = "zahlHatUngueltigeZeichen";
    static constexpr const char* zahlOhneDezimalTrenner = "zahlOhneDezimalTrenner";
    static constexpr const char* zahlZuvieleVorkommastellen = "zahlZuvieleVorkommastellen";
    static constexpr const char* zahlZuGross = "zahlZuGross";
    static constexpr const char* zahlZuKlein = "zahlZuKlein";
    static constexpr const char* zahlZuKurz = "zahlZuKurz";
    static constexpr const char* zahlZuLang = "zahlZuLang";
    static constexpr const char* zuGrosseZeile = "zuGrosseZeile";
    static constexpr const char* zuKleineZeile = "zuKleineZeile";
    static constexpr const char* formalePruefung = "formalePruefung"; // the rule path of them all
    static constexpr const char* pflichtFeldNichtVorhanden = "pflichtFeldNichtVorhanden";
    static constexpr const char* pflichtFeldPruefung = "pflichtFeldPruefung";
    static constexpr const char* stelligkeitZuLang = "stelligkeitZuLang";
    static constexpr const char* testIDNummer = "testIDNummer";
    static constexpr const char* ungueltigesDatumMMJJ = "ungueltigesDatumMMJJ";
    static constexpr const char* ungueltigesDatumTTMMJJ = "ungueltigesDatumTTMMJJ";
    static constexpr const char* ungueltigesEinheitswertAktenzeichen = "ungueltigesEinheitswertAktenzeichen";
    static constexpr const char* ungueltigesLaenderkuerzel = "ungueltigesLaenderkuerzel";
    static constexpr const char* ungueltigesStrafAktenzeichen = "ungueltigesStrafAktenzeichen";
    static constexpr const char* ungueltigeBIC = "ungueltigeBIC";
    static constexpr const char* ungueltigeBundesfinanzamtsnummer = "ungueltigeBundesfinanzamtsnummer";
    static constexpr const char* ungueltigeBundessteuernummer = "ungueltigeBundessteuernummer";
    static constexpr const char* ungueltigeDeutscheUStIDNr = "ungueltigeDeutscheUStIDNr";
    static constexpr const char* ungueltigeEmail = "ungueltigeEmail";
    static constexpr const char* ungueltigeIBAN = "ungueltigeIBAN";
    static constexpr const char* ungueltigeIBANinternational = "ungueltigeIBANinternational";
    static constexpr const char* ungueltigeIDNummer = "ungueltigeIDNummer";
    static constexpr const char* ungueltigeSteuernummer = "ungueltigeSteuernummer";
    static constexpr const char* ungueltigeUStIDNr = "ungueltigeUStIDNr";
    static constexpr const char* ungueltigeWirtschaftsIdentifikationsnummer =
        "ungueltigeWirtschaftsIdentifikationsnummer";
    static constexpr const char* ungueltigeWirtschaftsIdentifikationsnummerU =
        "ungueltigeWirtschaftsIdentifikationsnummerU";
    static constexpr const char* wertNurLeerzeichen = "wertNurLeerzeichen";
    static constexpr const char* ZeichenNichtImZeichensatz = "ZeichenNichtImZeichensatz";
};
using Key = IFormaleFehlerConstants;

} // namespace tandorrules_53_0
