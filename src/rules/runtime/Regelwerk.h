#pragma once

#include "rules/runtime/IValidatorIntern.h"
#include "rules/runtime/rule_vocabulary.h"

#include <cstdint>
#include <string>
#include <vector>

// The rules of a data kind: rows of tables, and what a rule set makes of them once for all runs.
namespace tandorrules_53_0::regeln
{

/// What few rules have.
struct Regelmerkmale
{
    /// The first and the last assessment year that the rule holds for.
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
    bool hinweis = false;
    /// The group that the rule is about, where it isn't the one that the reported field stands in.
    const char* gruppe = "";
    /// The rule's path names this instead of that group.
    const char* pfad = "";
    /// The id of findings, where it isn't the name without its middle part.
    const char* id = "";
};

/// A rule. It goes through all entries of the repeated groups on the path of its group, and reports each for which the
/// condition holds on the field. Meldung.h tells what stands in braces in the message.
struct Regel
{
    std::string name;
    std::string feld;
    Bedingung bedingung;
    std::string meldung;
    Regelmerkmale merkmale = {};
};

/// Rules in the order in which they run. The list runs for each entry of its section, or once when it names none.
struct Regelliste
{
    std::string abschnitt;
    std::vector<Regel> regeln;
};

/// A rule that follows from the payload's schema: the field's group can't do without it, or no two entries of the group
/// below the same parent may have the same value.
struct Schemaregel
{
    enum Art
    {
        PFLICHT,
        EINDEUTIG
    };
    std::string name;
    std::string feld;
    Art art;
    /// Of the same group: all of them missing, or all of them alike, breaks the rule.
    std::vector<std::string> weitereFelder = {};
    std::int32_t ab = 0;
    std::int32_t bis = 9999;
};

/// The rules of one data kind, bound to it. The constructor throws std::invalid_argument for a rule that doesn't fit
/// the data kind, for a name that two rules have, and for a rule in the list of another section.
class Regelwerk : public IValidatorIntern
{
public:
    Regelwerk(const Elementverzeichnis& elemente, const std::vector<Regelliste>& listen,
              const std::vector<Schemaregel>& schemaregeln);
    ~Regelwerk() override;

    void pruefeVkRegeln(MainValidatorController& controller) const override;
    void pruefeRegelart(MainValidatorController& controller, const ValidationParameters& parameter) const override;

private:
    struct GebundeneRegel;
    struct GebundeneListe;
    struct GebundeneSchemaregel;

    static GebundeneRegel bind(const Regel& regel, const Elementverzeichnis& elemente, const std::string& abschnitt);
    static GebundeneSchemaregel bind(const Schemaregel& regel, const Elementverzeichnis& elemente);

    std::vector<GebundeneListe> m_listen;
    std::vector<GebundeneSchemaregel> m_schemaregeln;
};

} // namespace tandorrules_53_0::regeln
