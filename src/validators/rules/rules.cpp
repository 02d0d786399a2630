#include "validators/rules/rules.h"

namespace krowermaessigung
{

std::vector<Regelliste> getRegeln()
{
    return {
        getGanzerAntragRegeln(), getHauptvordruckRegeln(),        getVereinfachtSonstigesRegeln(),
        getKinderRegeln(),       getWerbungskostenRegeln(),       getSonderausgabenagBRegeln(),
        getHAEMRegeln(),         getSteuerklassenwechselRegeln(), getELStAMRegeln(),
        getAnhaengeRegeln(),
    };
}

// clang-format off
std::vector<Schemaregel> getSchemaregeln()
{
    return {
        {"vk_vkPersonTyp_req_8",                              "PersonTyp_8",             Schemaregel::PFLICHT},
        {"vk_vkPersonTyp_req_0",                              "PersonTyp_0",             Schemaregel::PFLICHT},
        {"vk_vkRueckmeldungGewuenscht_req",                   "RueckmeldungGewuenscht",  Schemaregel::PFLICHT},
        {"vk_vkDateibezeichnung_req",                         "Dateibezeichnung",        Schemaregel::PFLICHT},
        {"vk_vkDateityp_req",                                 "Dateityp",                Schemaregel::PFLICHT},
        {"vk_vkAnhang_vk_grp_Dateibezeichnung_unq",           "Dateibezeichnung",        Schemaregel::EINDEUTIG},
        {"vk_vk_vk_grp_Werbungskosten_vk_grp_PersonTyp_unq",  "PersonTyp_8",             Schemaregel::EINDEUTIG},
        {"vk_vk_vk_grp_ELStAM_vk_grp_PersonTyp_unq",          "PersonTyp_0",             Schemaregel::EINDEUTIG},
        {"vk_vkHinzurechnungFB_vk_grp_PersonTyp_unq",         "PersonTyp_5",             Schemaregel::EINDEUTIG},
        {"vk_vkAngabeElstam_vk_grp_PersonTyp_unq",            "PersonTyp_4",             Schemaregel::EINDEUTIG},
        {"vk_vkBehinderungPB_vk_grp_PersonTyp_unq",           "PersonTyp_6",             Schemaregel::EINDEUTIG},
        {"vk_vkElstamFBAnteilig_vk_grp_PersonTyp_unq",        "PersonTyp_7",             Schemaregel::EINDEUTIG},
        {"vk_vkPersonTyp_req_5",                              "PersonTyp_5",             Schemaregel::PFLICHT},
        {"vk_vkPersonTyp_req_4",                              "PersonTyp_4",             Schemaregel::PFLICHT},
        {"vk_vkPersonTyp_req_6",                              "PersonTyp_6",             Schemaregel::PFLICHT},
        {"vk_vkPersonTyp_req_7",                              "PersonTyp_7",             Schemaregel::PFLICHT},
        {"vk_vkEinkuenfte_agB_vk_grp_PersonTyp_unq",          "PersonTyp_1",             Schemaregel::EINDEUTIG},
        {"vk_vkPersonTyp_req_1",                              "PersonTyp_1",             Schemaregel::PFLICHT},
        {"vk_vkStklWechselUnguenstig_vk_grp_PersonTyp_unq",   "PersonTyp_3",             Schemaregel::EINDEUTIG},
        {"vk_vkFaktor_vk_grp_PersonTyp_unq",                  "PersonTyp_2",             Schemaregel::EINDEUTIG},
        {"vk_vkPersonTyp_req_3",                              "PersonTyp_3",             Schemaregel::PFLICHT},
        {"vk_vkPersonTyp_req_2",                              "PersonTyp_2",             Schemaregel::PFLICHT},
    };
}
// clang-format on

} // namespace krowermaessigung
