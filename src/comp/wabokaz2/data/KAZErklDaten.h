#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"

#include <stdexcept>
#include <string>

// Data blocks of a declaration case: beside the payload they carry the case's leading data. No data kind of this
// plug-in is one: nobody calls readNutzdaten with declarationCase.
namespace wabo::kaz2
{

class PrivateKennnummerFehler : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

class KAZErklDaten : public KAZDaten
{
public:
    KAZErklDaten() : KAZDaten("") {}

    /// Names a field by its short path, "StNr/1.1".
    std::string getFeldPfad(const tandorrules_53_0::IIdentifier& feld) const override { return toKurzPfad(feld); }
    void dump() const override;

    std::string getUnterfallart() const { return getVorsatz("unterfallart"); }
    std::string getOrdNrArt() const { return getVorsatz("ordNrArt"); }
    std::string getVorgang() const { return getVorsatz("vorgang"); }
    std::string getID() const { return getVorsatz("ID"); }
    std::string getIDEhefrau() const { return getVorsatz("IDEhefrau"); }
    std::string getZeitraum() const { return getVorsatz("Zeitraum"); }
    std::string getErstelldatum() const { return getVorsatz("Erstelldatum"); }
    std::string getErstellzeit() const { return getVorsatz("Erstellzeit"); }
    std::string getAbsName() const { return getVorsatz("AbsName"); }
    std::string getAbsStr() const { return getVorsatz("AbsStr"); }
    std::string getAbsPlz() const { return getVorsatz("AbsPlz"); }
    std::string getAbsOrt() const { return getVorsatz("AbsOrt"); }
    virtual std::string getStNr() const { return getVorsatz("StNr"); }
    void setUnterfallart(const std::string& wert) { setVorsatz("unterfallart", wert); }
    void setOrdNrArt(const std::string& wert) { setVorsatz("ordNrArt", wert); }
    void setVorgang(const std::string& wert) { setVorsatz("vorgang", wert); }
    void setStNr(const std::string& wert) { setVorsatz("StNr", wert); }
    void setID(const std::string& wert) { setVorsatz("ID", wert); }
    void setIDEhefrau(const std::string& wert) { setVorsatz("IDEhefrau", wert); }
    void setZeitraum(const std::string& wert) { setVorsatz("Zeitraum", wert); }
    void setErstelldatum(const std::string& wert) { setVorsatz("Erstelldatum", wert); }
    void setErstellzeit(const std::string& wert) { setVorsatz("Erstellzeit", wert); }
    void setAbsName(const std::string& wert) { setVorsatz("AbsName", wert); }
    void setAbsStr(const std::string& wert) { setVorsatz("AbsStr", wert); }
    void setAbsPlz(const std::string& wert) { setVorsatz("AbsPlz", wert); }
    void setAbsOrt(const std::string& wert) { setVorsatz("AbsOrt", wert); }

    /// The empty text for a field without one.
    virtual std::string getPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld) const;
    /// Throws PrivateKennnummerFehler for a field that has one.
    void addPrivateKennnummer(const tandorrules_53_0::IIdentifier& feld, const std::string& kennnummer);

protected:
    /// Where the payload keeps a leading datum.
    virtual std::string getVorsatzPfad(const std::string& name) const { return "/Vorsatzdat/Vorsatzdaten/" + name; }
    std::string getVorsatz(const std::string& name) const;

private:
    void setVorsatz(const std::string& name, const std::string& wert);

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
    /// There all names begin with a capital letter.
    std::string getVorsatzPfad(const std::string& name) const override;
};

} // namespace wabo::kaz2
