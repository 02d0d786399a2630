#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"

#include <stdexcept>
#include <string>

// Data blocks of a declaration case: beside the payload they carry the case's leading data. No data kind of this
// plug-in is one, but the framework's steps know them.
namespace wabo::kaz2
{

class PrivateKennnummerFehler : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// The leading data of a declaration case.
enum class Vorsatz
{
    Unterfallart,
    OrdNrArt,
    Vorgang,
    StNr,
    ID,
    IDEhefrau,
    Zeitraum,
    Erstelldatum,
    Erstellzeit,
    AbsName,
    AbsStr,
    AbsPlz,
    AbsOrt,
    Ordnungsbegriff,
};

class KAZErklDaten : public KAZDaten
{
public:
    KAZErklDaten() : KAZDaten("") {}

    /// Names a field by its short path, "StNr/1.1".
    std::string getFeldPfad(const tandorrules_53_0::IIdentifier& feld) const override { return toKurzPfad(feld); }
    void dump() const override;

    std::string getUnterfallart() const { return getVorsatz(Vorsatz::Unterfallart); }
    std::string getOrdNrArt() const { return getVorsatz(Vorsatz::OrdNrArt); }
    std::string getVorgang() const { return getVorsatz(Vorsatz::Vorgang); }
    std::string getID() const { return getVorsatz(Vorsatz::ID); }
    std::string getIDEhefrau() const { return getVorsatz(Vorsatz::IDEhefrau); }
    std::string getZeitraum() const { return getVorsatz(Vorsatz::Zeitraum); }
    std::string getErstelldatum() const { return getVorsatz(Vorsatz::Erstelldatum); }
    std::string getErstellzeit() const { return getVorsatz(Vorsatz::Erstellzeit); }
    std::string getAbsName() const { return getVorsatz(Vorsatz::AbsName); }
    std::string getAbsStr() const { return getVorsatz(Vorsatz::AbsStr); }
    std::string getAbsPlz() const { return getVorsatz(Vorsatz::AbsPlz); }
    std::string getAbsOrt() const { return getVorsatz(Vorsatz::AbsOrt); }
    virtual std::string getStNr() const { return getVorsatz(Vorsatz::StNr); }
    void setUnterfallart(const std::string& wert) { setVorsatz(Vorsatz::Unterfallart, wert); }
    void setOrdNrArt(const std::string& wert) { setVorsatz(Vorsatz::OrdNrArt, wert); }
    void setVorgang(const std::string& wert) { setVorsatz(Vorsatz::Vorgang, wert); }
    void setStNr(const std::string& wert) { setVorsatz(Vorsatz::StNr, wert); }
    void setID(const std::string& wert) { setVorsatz(Vorsatz::ID, wert); }
    void setIDEhefrau(const std::string& wert) { setVorsatz(Vorsatz::IDEhefrau, wert); }
    void setZeitraum(const std::string& wert) { setVorsatz(Vorsatz::Zeitraum, wert); }
    void setErstelldatum(const std::string& wert) { setVorsatz(Vorsatz::Erstelldatum, wert); }
    void setErstellzeit(const std::string& wert) { setVorsatz(Vorsatz::Erstellzeit, wert); }
    void setAbsName(const std::string& wert) { setVorsatz(Vorsatz::AbsName, wert); }
    void setAbsStr(const std::string& wert) { setVorsatz(Vorsatz::AbsStr, wert); }
    void setAbsPlz(const std::string& wert) { setVorsatz(Vorsatz::AbsPlz, wert); }
    void setAbsOrt(const std::string& wert) { setVorsatz(Vorsatz::AbsOrt, wert); }

    /// The empty text for a field without one.
    virtual std::string getPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld) const;
    /// Throws PrivateKennnummerFehler for a field that has one.
    void addPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld, const std::string& kennnummer);

protected:
    /// Where the payload keeps a leading datum.
    virtual const char* getVorsatzPfad(Vorsatz vorsatz) const;
    std::string getVorsatz(Vorsatz vorsatz) const;

private:
    void setVorsatz(Vorsatz vorsatz, const std::string& wert);

    Werte m_privateKennnummern;
};

/// The variant whose payload keeps the leading data under "/Vorsatz".
class KAZEErklDaten : public KAZErklDaten
{
public:
    std::string getFeldPfad(const tandorrules_53_0::IIdentifier& feld) const override { return toFeldPfad(feld); }
    void dump() const override;
    /// The tax number counts only for cases filed under one ("S"), else the filing reference.
    std::string getStNr() const override;

protected:
    const char* getVorsatzPfad(Vorsatz vorsatz) const override;
};

} // namespace wabo::kaz2
