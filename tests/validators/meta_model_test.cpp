#include "rules/format/DarstellungsInformation.h"
#include "rules/meta/DatenImpl.h"
#include "rules/meta/LoggerImpl.h"
#include "validators/2025/wabo_krowermaessigung_2025.h"
#include "validators/2026/wabo_krowermaessigung_2026.h"
#include "validators/jahrgaenge.h"

#include <ctime>
#include <gtest/gtest.h>
#include <map>
#include <set>

namespace krowermaessigung
{

using namespace tandorrules_53_0;

namespace
{

using Meta2025 = wabo_krowermaessigung_2025::Meta_wabo_krowermaessigung_2025;
using Meta2026 = wabo_krowermaessigung_2026::Meta_wabo_krowermaessigung_2026;

template <class T>
T wertVon(const IMetaEntity& entity, std::string_view key)
{
    return boost::any_cast<T>(entity.getWert(key));
}

class Steuerung : public ISteuerungsInformation
{
public:
    std::string getNutzdatenArt() const override { return m_art; }
    std::string getNutzdatenVersion() const override { return m_version; }
    void setNutzdatenArt(const std::string& art) override { m_art = art; }
    void setNutzdatenVersion(const std::string& version) override { m_version = version; }
    const std::string& getNutzdatenAnhaengeVersion() const override { return m_anhaengeVersion; }
    void setNutzdatenAnhaengeVersion(const std::string& version) override { m_anhaengeVersion = version; }

private:
    std::string m_art;
    std::string m_version;
    std::string m_anhaengeVersion;
};

} // namespace

// A row that changes with a year ends where its successor begins. Where two hold, the year can't be built; where none
// does, the field or rule is lost.
TEST(MetaKrowermaessigung, HasOneRowForEachNameInEveryYear)
{
    std::map<std::string, std::map<std::int32_t, std::int32_t>> zeiten;
    const auto add = [&](const std::string& name, const auto& merkmale) {
        EXPECT_TRUE(zeiten[name].try_emplace(merkmale.ab, merkmale.bis).second) << name;
#define ODER_GILT(jahr, version) || gilt(merkmale, jahr)
        EXPECT_TRUE(false JAHRGAENGE(ODER_GILT)) << name << " holds in no year";
    };
    for (const ContainerSatz& satz : getContainerTabelle())
        add(satz.pfad, satz.merkmale);
    for (const FeldSatz& satz : getFeldTabelle())
    {
        add(satz.uniqueName, satz.merkmale);
        add(satz.pfad, satz.merkmale);
    }
    for (const regeln::Regelliste& liste : getRegeln())
        for (const regeln::Regel& regel : liste.regeln)
        {
            add(regel.name, regel.merkmale);
            EXPECT_NE(regel.meldung, "") << regel.name;
        }
    for (const auto& [name, jahre] : zeiten)
        for (auto folgende = std::next(jahre.begin()); folgende != jahre.end(); ++folgende)
            EXPECT_EQ(std::prev(folgende)->second + 1, folgende->first) << name;
}

TEST(MetaKrowermaessigung, AnswersForFieldsAndGroups)
{
    const IMetaDataValidierung& alt = Meta2025::getInstance().getValidierung();
    const IMetaDataValidierung& neu = Meta2026::getInstance().getValidierung();

    EXPECT_EQ(neu.getPfadName("Stnr_2"), "/Hauptvordruck/Stnr");
    EXPECT_EQ(neu.getUniqueName("/Hauptvordruck/Stnr"), "Stnr_2");
    EXPECT_EQ(alt.getPfadName("WhgGemeldetSeit"), "/Kinder/KindElstam/Entlastungsbetrag/WhgGemeldetSeit");
    EXPECT_EQ(neu.getPfadName("WhgGemeldetSeit"), "/Kinder/Entlastungsbetrag/WhgGemeldetSeit");
    EXPECT_EQ(neu.getValidierung("AnredeId_0"), neu.getValidierung("PersIdNr_2") + 1);
    EXPECT_EQ(neu.getMaxIndices("Dateiinhalt"), (std::vector<std::int32_t>{1, 1, 20, 1}));
    EXPECT_EQ(alt.getMaxIndicesContainer("/Werbungskosten/DoppeltHH"), (std::vector<std::int32_t>{2, 1}));
    EXPECT_EQ(neu.getMaxIndicesContainer("/Werbungskosten/DoppeltHH"), (std::vector<std::int32_t>{2, 4}));
    EXPECT_EQ(neu.getIndexFields("/ELStAM")->front(), neu.getMetaFeld("/ELStAM/PersonTyp"));
    EXPECT_EQ(neu.getVZJahr(), 2026u);
    EXPECT_EQ(Meta2025::getInstance().getName(), "wabo_KRoWErmaessigung_2025_53.1.0");
    EXPECT_EQ(boost::any_cast<std::string>(getInfo(2026, "Version")), "2.1");
}

// A check that tries every split of the digits, or moves the rest of the text at each line break, takes many seconds.
TEST(MetaKrowermaessigung, JudgesLongValuesAtOnce)
{
    std::string zeilen;
    for (int i = 0; i < 100000; ++i)
        zeilen += "\r\n";
    const MetaDatenartVZApp& meta = Meta2026::getInstance();
    const DarstellungsInformation darstellung('.', {}, 2026);
    std::set<FormatParameter> formate;
    const std::clock_t anfang = std::clock();
    for (const FeldSatz& satz : getFeldTabelle())
        if (const MetaFeld* feld = meta.findFeld(satz.uniqueName); feld && formate.insert(satz.format).second)
            for (const std::string& wert : {std::string(200000, '1') + "x", zeilen})
                feld->pruefeFormal(wert, darstellung, nullptr);
    EXPECT_LT(std::clock() - anfang, 3 * CLOCKS_PER_SEC);
}

TEST(MetaKrowermaessigung, WritesAPayloadThatReadsBackToTheSameData)
{
    const std::string gruppe2025 = "/Kinder/KindElstam/AbgeltungAusbildg/AusbildgAuswaertig/";
    const std::string gruppe2026 = "/Kinder/AbgeltungAusbildg/AusbildgAuswaertig/";
    const std::tuple<const MetaDatenartVZApp&, std::string, std::vector<std::int32_t>> cases[] = {
        {Meta2025::getInstance(), gruppe2025, {2, 1, 1, 2, 1}}, {Meta2026::getInstance(), gruppe2026, {2, 1, 2, 1}}};
    for (const auto& [meta, gruppe, zweite] : cases)
    {
        std::vector<std::int32_t> erste = zweite;
        erste[erste.size() - 2] = 1;
        DatenImpl daten;
        daten.addWert(RtExternalIdentifier("/Kinder/AllgAngaben/Vorname", {1, 1, 1}), "Zoë <&>");
        daten.addWert(RtExternalIdentifier(gruppe + "Adresse", zweite), "  a\r\nb ");
        daten.addWert(RtExternalIdentifier(gruppe + "StaatId", erste), "");
        daten.addWert(RtExternalIdentifier("/Anhaenge/Anhaenge/Anhang/Dateityp", {1, 1, 1, 1}), "pdf");

        LoggerImpl logger;
        const auto* writer = wertVon<const IXMLWriter*>(meta, IMetaDatenartVZApp::KEY_XMLWriter);
        const auto* reader = wertVon<const IXMLReader*>(meta, IMetaDatenartVZApp::KEY_XMLReader);
        Steuerung steuerung;
        DatenImpl gelesen;
        XMLReaderKontext kontext{steuerung, gelesen};
        XMLReaderFehler fehler;
        reader->read(writer->write(daten, {}, nullptr, {}, logger), kontext, logger, fehler);

        EXPECT_TRUE(fehler.empty());
        EXPECT_EQ(steuerung.getNutzdatenVersion(), wertVon<std::string>(meta, IMetaDatenartVZApp::KEY_AppVersion));
        const auto a = daten.createIterator();
        const auto b = gelesen.createIterator();
        for (; a->hasNext() && b->hasNext(); a->next(), b->next())
        {
            EXPECT_EQ(daten.getFeldPfad(*a->getIdentifier()), daten.getFeldPfad(*b->getIdentifier()));
            EXPECT_EQ(a->getWert(), b->getWert());
        }
        EXPECT_FALSE(a->hasNext() || b->hasNext());
    }
}

} // namespace krowermaessigung
