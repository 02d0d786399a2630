/*
 * Lists the checks on attachments under /Anhaenge. Each row gives a rule name, the field it
 * reports on, a condition, the message and options. The condition describes the faulty state, so a
 * message belongs to a condition that is true. Some rows look at the attachments as a whole, for
 * duplicate names, the total size or the missing feedback details, and others at the fields of a
 * single attachment. The last row is no error but a notice, marked by hinweis, that applies as
 * soon as there is an attachment.
 */
#include "validators/rules/rules.h"

namespace krowermaessigung
{

// clang-format off
Regelliste getAnhaengeRegeln()
{
    // Both size limits use a strict comparison, so a file of exactly 10485760 bytes (10 x 1024 x
    // 1024) passes. Each limit holds on its own: three such files add up to 31457280 bytes and
    // stay below 38700000, four make 41943040 and break the total although each one passes. The
    // figures are repeated in the messages, so change both together. partlyFilled is about some
    // but not all of the fields being filled: a name and a type without content are reported,
    // three empty fields are left to the other rules.
    return {"/Anhaenge", {
        {"Dateitypbeschraenkung_Anh_KRoWErmaessigung", "Dateityp",
         getString("Dateityp") != "application/pdf",
         "Aktuell werden nur Anhänge vom Dateityp \"application/pdf\" unterstützt.", {.pfad = "/Anhaenge", .id = "Anhaenge_16"}},
        {"Bezeichnung_eindeutig", "Dateibezeichnung",
         hasDuplicateValues("Dateibezeichnung"),
         "Die Bezeichnung des Anhangs muss innerhalb einer Datenlieferung eindeutig sein.", {.gruppe = "/Anhaenge/Anhaenge", .id = "Anhaenge_1"}},
        {"Mindestens_ein_Anhang", "Dateiinhalt",
         allHaveValue("/Anhaenge/Anhaenge") && allEmpty("/Anhaenge/Anhaenge/Anhang"),
         "Werden Anhänge verwendet, so müssen die vollständigen Daten zu mindestens einem Anhang angegeben werden.", {.gruppe = "/Anhaenge/Anhaenge", .id = "Anhaenge_2"}},
        {"Rueckmeldung_erforderlich", "RueckmeldungGewuenscht",
         allHaveValue("/Anhaenge/Anhaenge") && allEmpty("/Anhaenge/Anhaenge/Rueckmeldung"),
         "Die Verwendung von Anhängen erfordert Angaben zur Rückmeldung.", {.gruppe = "/Anhaenge/Anhaenge", .id = "Anhaenge_15"}},
        {"Dateigroesse_Anhaenge_Gesamt_ueberschritten", "Dateigroesse",
         sum("Dateigroesse") > 38700000,
         "Die gesamte Dateigröße aller Anhänge übersteigt die maximal zulässige gesamte Dateigröße von 38,7 MB (38.700.000 Byte).", {.gruppe = "/Anhaenge/Anhaenge", .id = "Anhaenge_11"}},
        {"Dateieigenschaften_gemeinsam_wabo", "Dateibezeichnung",
         partlyFilled("Dateibezeichnung", "Dateityp", "Dateiinhalt"),
         "Die Felder Bezeichnung, Dateityp und Inhalt müssen gemeinsam angegeben werden.", {.id = "Anhaenge_3"}},
        {"Dateigroesse_einzelner_Anhang_ueberschritten", "Dateigroesse",
         getNumber("Dateigroesse") > 10485760,
         "Die Dateigröße des Anhangs übersteigt die maximal zulässige Dateigröße von 10 MiB (10.485.760 Byte).", {.id = "Anhaenge_10"}},
        {"Verarbeitung_Anhaenge_HW", "Dateibezeichnung",
         anyHasValue("/Anhaenge/Anhaenge/Anhang"),
         "Ihre Anhänge werden auf den Servern der Finanzverwaltung automatisiert auf schadhafte Inhalte (zum Beispiel Viren, Trojaner, et cetera) geprüft. Zudem werden zum Schutz der Systeme in der Finanzverwaltung aktive Inhalte (zum Beispiel interaktive Elemente, Schaltflächen, sich selbständig aktualisierende Texte) aus allen Anhängen entfernt. Sollte einer Ihrer Anhänge bei der Prüfung als schadhaft identifiziert werden, wird dieser gelöscht und gelangt nicht zur Bearbeitung in das Finanzamt. Weitere Anhänge, die nicht als schadhaft identifiziert wurden, werden nicht gelöscht. Jede Löschung eines Anhangs wird im System der Finanzverwaltung dokumentiert und der zuständige Bearbeiter im Finanzamt erhält die Information, dass der Anhang gelöscht wurde. Die Finanzverwaltung kann daraufhin nochmals mit Ihnen in Kontakt treten und den Anhang beispielsweise postalisch anfordern. Eine Kontaktaufnahme von Ihrer Seite ist daher nicht erforderlich und führt zu keiner Beschleunigung des Prozesses. Die Löschung eines Anhangs oder die Entfernung aktiver Elemente hat keine Auswirkung auf den Inhalt des Formulars. Vermeiden Sie in den Anhängen zusätzliche Anträge zu stellen, Einspruch einzulegen oder sonstige fristwahrende Dokumente zu übermitteln, da diese wegen einer gegebenenfalls erforderlichen Löschung nicht zur Bearbeitung in das Finanzamt gelangen und daher nicht fristwahrend sein können. Eine sichere Fristwahrung kann nur erreicht werden, wenn sich der zusätzliche Antrag/Einspruch et cetera aus dem elektronischen Formular ergibt. Da digitale Dokumente änderbar sind, stellen sie lediglich ein Mittel der Glaubhaftmachung dar. Bitte verwahren Sie daher weiterhin das Original.", {.hinweis = true, .gruppe = "/Anhaenge/Anhaenge", .id = "Anhaenge_9"}},
    }};
}
// clang-format on

} // namespace krowermaessigung
