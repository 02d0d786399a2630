#include "rules/verifier/predefined_types.h"
#include "rules/verifier/vat_numbers.h"

#include <gtest/gtest.h>

namespace tandorrules_53_0
{

namespace
{

/// All Länder write their numbers "181/815/08155" and have one check-digit procedure; 92 is no Land.
class Definitionen : public IDefdatenSteuernummer, private IFormatierung, private IPruefziffernverfahrenDefinition
{
public:
    std::string verfahren = "11er-Verfahren";
    std::vector<std::pair<std::string, std::string>> negativmuster;

    const IFormatierung* getFormatierung(int landnummer) const override { return landnummer == 92 ? nullptr : this; }
    bool istBundesfinanzamtsnummerGueltig(int finanzamt) const override
    {
        return finanzamt == 9181 || finanzamt == 9281;
    }
    const IPruefziffernverfahrenDefinition* getPruefziffernverfahren(int, int, int) const override { return this; }
    std::string getLaenderkuerzel(int) const override { return "BY"; }
    const std::vector<std::pair<std::string, std::string>>& getNegativmuster(int) const override
    {
        return negativmuster;
    }
    bool istLaenderkuerzelGueltig(const std::string& laenderkuerzel) const override { return laenderkuerzel == "BY"; }
    bool istFinanzamtBekannt(int, int) const override { return false; }

private:
    int getLaengeBezirk() const override { return 3; }
    int getLaengeFinanzamt() const override { return 3; }
    int getLaengeSteuernummer() const override { return 11; }
    int getLaengeUnterscheidungsnummer() const override { return 4; }
    const std::string& getPraefix() const override { return m_leer; }
    const std::string& getTrennerNachFinanzamt() const override { return m_trenner; }
    const std::string& getTrennerNachBezirk() const override { return m_trenner; }
    const std::string& getTrennerVorPruefziffer() const override { return m_leer; }
    const std::string& getBezeichnung() const override { return verfahren; }
    const std::vector<int>& getFaktoren() const override { return m_faktoren; }
    const std::vector<int>& getSummanden() const override { return m_summanden; }

    std::string m_leer;
    std::string m_trenner = "/";
    std::vector<int> m_faktoren = {0, 5, 4, 3, 0, 2, 7, 6, 5, 4, 3, 2};
    std::vector<int> m_summanden = {0, 0, 9, 8, 0, 7, 6, 5, 4, 3, 2, 1, 99};
};

int verify(const char* typ, const std::string& wert, const IDefdatenSteuernummer* defdaten)
{
    return getVordefinierterFeldtyp(typ).getVerifier().verify(wert, defdaten);
}

} // namespace

TEST(PredefinedTypes, TellRightValuesFromWrongOnes)
{
    struct Fall
    {
        const char* typ;
        const char* wert;
        int fehlerId;
    };
    const Fall cases[] = {
        {"IDNr", "86142573900", 702}, // no digit twice
        {"IDNr", "11223456785", 702},
        {"IDNr", "11213145673", 702}, // one digit four times
        {"IDNr", "12345678995", 0},
        {"IDNr", "12345678996", 704},
        {"IDNr", "02123245674", 705},
        {"IDNr", "02223456789", 702},
        {"IDNr", "1234567899", 703},
        {"IDNr", "1234567899x", 701},
        {"EMail", "a.b+c@post.example.DE", 0},
        {"EMail", "a@xn--p1ai", 0},
        {"EMail", "a@com", 0},
        {"EMail", "a@localhost", 501},
        {"EMail", "a@-b.de", 501},
        {"EMail", "a@b..de", 501},
        {"EMail", "a b@c.de", 501},
        {"EMail", "a@b.de\n", 501},
        {"Bundesfinanzamtsnummer", "9181", 0},
        {"Bundesfinanzamtsnummer", "9182", 202},
        {"Bundesfinanzamtsnummer", "981", 201},
        {"Laenderkuerzel", "BY", 0},
        {"Laenderkuerzel", "by", 801},
        {"Bundessteuernummer", "9116012345688", 0},
        {"Bundessteuernummer", "9116112345678", 301},
        {"DATUM_MMJJ", "12.99", 0},
        {"DATUM_MMJJ", "13.15", 401},
        {"DATUM_MMJJ", "00.15", 401},
        {"DATUM_TTMMJJ", "29.02.00", 0},
        {"DATUM_TTMMJJ", "29.02.23", 401},
        {"DATUM_TTMMJJ", "31.04.21", 401},
        {"DATUM_TTMMJJ", "00.01.21", 401},
        {"DATUM_TTMMJJ", "1.1.21", 401},
        {"IBAN", "DE89370400440532013000", 0},
        {"IBAN", "DE88370400440532013000", 604},
        {"IBAN", "DE68370400440000000000", 603},
        {"IBAN", "US1212345", 602},
        {"IBAN", "DE89 3704", 601},
        {"IBANinternational", "US1212345", 0},
        {"IBANinternational", "US1312345", 2003},
        {"IBANinternational", "DE8937040044053201300", 2002},
        {"IBANinternational", "de89370400440532013000", 2001},
        {"BIC", "ABCDDEFF123", 0},
        {"BIC", "abcddeff", 102},
        {"BIC", "ABCDDEFF1", 101},
        {"WirtschaftsIdentifikationsnummer", "DE123456788", 0},
        {"WirtschaftsIdentifikationsnummer", "DE123456789", 1702},
        {"WirtschaftsIdentifikationsnummer", "123456788", 1701},
        {"WirtschaftsIdentifikationsnummerU", "DE123456788-00001", 0},
        {"WirtschaftsIdentifikationsnummerU", "DE123456788-00000", 1901},
        {"StrafAktenzeichen", "1234D202000001235", 0},
        {"StrafAktenzeichen", "1234D202000001234", 1802},
        {"StrafAktenzeichen", "0000D000000000001", 0},
        {"StrafAktenzeichen", "1234d202000001235", 1801},
        {"UStIdNr", "DE123456788", 0},
        {"UStIdNr", "DE12345678", 902},
        {"UStIdNr", "FR1234", 903},
        {"UStIdNr", "ATU234567890123", 904},
        {"UStIdNr", "CH123456788", 905},
        {"UStIdNr", "de123456788", 901},
        {"deutscheUStIdNr", "123456788", 0},
        {"deutscheUStIdNr", "123456789", 1103},
        {"deutscheUStIdNr", "012345678", 1102},
        {"deutscheUStIdNr", "DE123456788", 1101},
        {"EinheitswertAktenzeichen", "9102423456789012349", 0}, // one for each way to check
        {"EinheitswertAktenzeichen", "2801423456789012347", 0},
        {"EinheitswertAktenzeichen", "2313423456789012342", 0},
        {"EinheitswertAktenzeichen", "510152341612340", 0},
        {"EinheitswertAktenzeichen", "510152342612340", 1601}, // the ninth digit is 1 or 3
        {"EinheitswertAktenzeichen", "1116081508157", 0},      // BE, HB, HH and SH have tax numbers
        {"EinheitswertAktenzeichen", "2457081508156", 0},
        {"EinheitswertAktenzeichen", "2216081508152", 0},
        {"EinheitswertAktenzeichen", "2171089815085", 0},
        {"EinheitswertAktenzeichen", "2171089915071", 1601}, // in SH the district is 898 at most
        {"EinheitswertAktenzeichen", "1116081508156", 1603},
        {"EinheitswertAktenzeichen", "9102423456789012340", 1603},
        {"EinheitswertAktenzeichen", "2801423456789012340", 1603},
        {"EinheitswertAktenzeichen", "2313423456789012340", 1603},
        {"EinheitswertAktenzeichen", "510152341612341", 1603},
        {"EinheitswertAktenzeichen", "9101423456789012349", 1602},
        {"EinheitswertAktenzeichen", "9102023456789012349", 1606},
        {"EinheitswertAktenzeichen", "", 1601},
    };
    Definitionen defdaten;
    for (const auto& [typ, wert, fehlerId] : cases)
        EXPECT_EQ(verify(typ, wert, &defdaten), fehlerId) << typ << " " << wert;
}

TEST(PredefinedTypes, AnswerForAnyBytes)
{
    Definitionen defdaten;
    const std::string werte[] = {"",
                                 "\xFF",
                                 std::string("a\0b", 3),
                                 std::string(100000, '9'),
                                 "a@" + std::string(100000, '.'),
                                 std::string(100000, 'a') + "@b.de"};
    for (const char* typ : {"IDNr", "Steuernummer", "EMail", "UStIdNr", "IBAN", "EinheitswertAktenzeichen",
                            "StrafAktenzeichen", "Bundesfinanzamtsnummer", "BIC", "DATUM_TTMMJJ"})
        for (const std::string& wert : werte)
            EXPECT_NO_THROW(verify(typ, wert, &defdaten)) << typ;
}

TEST(PredefinedTypes, AcceptWithoutDefinitionsWhatOnlyTheHostKnows)
{
    for (const char* typ : {"Bundesfinanzamtsnummer", "Bundessteuernummer", "Laenderkuerzel"})
        EXPECT_EQ(verify(typ, "x", nullptr), 0) << typ;
    EXPECT_THROW(verify("EinheitswertAktenzeichen", "9102423456789012349", nullptr), std::invalid_argument);
}

TEST(SteuernummerVerifier, KnowsTheProceduresOfTheLaender)
{
    const std::pair<const char*, char> cases[] = {{"11er-Verfahren", '5'},
                                                  {"11er-Verfahren-NRW", '6'},
                                                  {"2er-Verfahren", '2'},
                                                  {"modifiziertes 11er-Verfahren", '7'}};
    Definitionen defdaten;
    for (const auto& [verfahren, pruefziffer] : cases)
    {
        defdaten.verfahren = verfahren;
        for (char ziffer = '0'; ziffer <= '9'; ++ziffer)
            EXPECT_EQ(verify("Steuernummer", std::string("918108150815") + ziffer, &defdaten),
                      ziffer == pruefziffer ? 0 : 1005)
                << verfahren << " " << ziffer;
    }
}

TEST(SteuernummerVerifier, SaysWhatIsWrong)
{
    Definitionen defdaten;
    const std::pair<const char*, int> cases[] = {{"9181181508155", 1001}, {"918108150815", 1001},
                                                 {"9182081508155", 1002}, {"9281081508155", 1002},
                                                 {"9181000008155", 1003}, {"9181099908155", 1004}};
    defdaten.negativmuster = {{"[0-9]{5}999.*", ""}};
    for (const auto& [wert, fehlerId] : cases)
        EXPECT_EQ(verify("Steuernummer", wert, &defdaten), fehlerId) << wert;
    EXPECT_EQ(verify("Steuernummer", "9181000008155", nullptr), 0);

    defdaten.negativmuster = {{"([", ""}};
    EXPECT_THROW(verify("Steuernummer", "9181081508155", &defdaten), std::runtime_error);
}

TEST(SteuernummerVerifier, ConvertsBetweenTypedAndStoredForm)
{
    const IFeldtypVordefiniert& verifier = getVordefinierterFeldtyp("Steuernummer").getVerifier();
    Definitionen defdaten;
    EXPECT_EQ(verifier.convertFromDisplay("181/815/08155@91", &defdaten).wert, "9181081508155");
    EXPECT_EQ(verifier.convertToDisplay("9181081508155", &defdaten).wert, "181/815/08155@91");
    for (const char* wert : {"181/815/08155@92", "181/815/08155@", "181-815-08155@91", "181/815/08155@x"})
        EXPECT_NE(verifier.convertFromDisplay(wert, &defdaten).meldung, "") << wert;
    EXPECT_THROW(verifier.convertFromDisplay("181/815/08155", &defdaten), std::runtime_error);
}

TEST(EWAzVerifier, ConvertsBetweenTypedAndStoredForm)
{
    const IFeldtypVordefiniert& verifier = getVordefinierterFeldtyp("EinheitswertAktenzeichen").getVerifier();
    Definitionen defdaten;
    for (const char* wert : {"102/234/5678/901/234/9@BY", "102.234.5678.901.234.9@BY", "10223456789012349@BY"})
        EXPECT_EQ(verifier.convertFromDisplay(wert, &defdaten).wert, "9102423456789012349") << wert;
    EXPECT_EQ(verifier.convertToDisplay("9102423456789012349", &defdaten).wert, "10223456789012349@BY");
    EXPECT_EQ(verifier.convertFromDisplay("102--234/5678/901/234/9@BY", &defdaten).meldung,
              "Sie haben ein ungültiges Aktenzeichen angegeben.");
    EXPECT_EQ(verifier.convertToDisplay("1", &defdaten).meldung,
              "Konvertiere nur gültige Aktenzeichen. Sie haben ein ungültiges Aktenzeichen angegeben.");
}

TEST(VatNumbers, FollowTheRulesOfTheirCountry)
{
    struct Fall
    {
        const char* land;
        const char* gueltig;
        const char* ungueltig;
    };
    const Fall cases[] = {
        {"AT", "U12345675", "u12345675"},
        {"BE", "0123456749", "2123456749"},
        {"BG", "123456786", "123456787"},
        {"BG", "7541012346", "7533012346"},
        {"CY", "10234567S", "12234567S"},
        {"CZ", "12345679", "92345679"},
        {"CZ", "535201123", "545201123"},
        {"CZ", "612345670", "612345671"},
        {"CZ", "8001011238", "8001011239"},
        {"DE", "123456788", "123456789"},
        {"DK", "12345607", "12345608"},
        {"EE", "101234568", "111234568"},
        {"EL", "123456783", "123456784"},
        {"ES", "A12345674", "I12345674"},
        {"ES", "Q1234567D", "Q1234567E"},
        {"ES", "12345678Z", "12345678z"},
        {"ES", "Y1234567X", "X1234567X"},
        {"FI", "12345671", "12345672"},
        {"FR", "32123456789", "33123456789"},
        {"FR", "0G123456789", "0O123456789"},
        {"FR", "A8123456789", "a8123456789"},
        {"GB", "123456782", "012345620"},
        {"GB", "123456727", "123456728"},
        {"GB", "123456782001", "123456782000"},
        {"GB", "GD499", "GD500"},
        {"XI", "HA500", "HA499"},
        {"HR", "12345678903", "12345678904"},
        {"HU", "12345676", "12345677"},
        {"IE", "1234567T", "1234567W"},
        {"IE", "1234567FA", "1234567FJ"},
        {"IE", "1A23456W", "1A23456V"},
        {"IT", "12345671205", "12345671015"},
        {"LT", "123456715", "123456716"},
        {"LT", "123456789011", "123456789012"},
        {"LU", "12345613", "12345614"},
        {"LV", "12345678909", "12345678908"},
        {"LV", "31129912345", "32129912345"},
        {"MT", "12345634", "10000034"},
        {"NL", "123456782B01", "123456782b01"},
        {"NL", "12+4567*9B75", "12+4567*9B76"},
        {"PL", "1234567908", "1234567909"},
        {"PT", "123456789", "123456788"},
        {"RO", "123453", "123454"},
        {"SE", "123456789701", "123456789702"},
        {"SI", "12345679", "02345679"},
        {"SK", "1222222221", "1212222221"},
        {"LT", "123456710", "123456701"}, // the second sum counts after any mismatch of the first
        // Here only the arithmetic is wrong.
        {"BE", "0123456749", "0123456748"},
        {"CY", "10234567S", "10234567T"},
        {"ES", "A12345674", "A12345675"},
        {"FR", "0G123456789", "0G123456788"},
        {"SI", "12345679", "12345678"},
        {"SK", "1222222221", "1222222222"},
    };
    for (const auto& [land, gueltig, ungueltig] : cases)
    {
        EXPECT_TRUE(istNationaleNummerGueltig(land, gueltig, 2025)) << land << " " << gueltig;
        EXPECT_FALSE(istNationaleNummerGueltig(land, ungueltig, 2025)) << land << " " << ungueltig;
    }
    EXPECT_FALSE(istNationaleNummerGueltig("GR", "123456783", 2025));
}

} // namespace tandorrules_53_0
