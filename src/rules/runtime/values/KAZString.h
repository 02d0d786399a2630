/*
 * Holds a text with an empty and an invalid mark and carries both through concatenation.
 */
#pragma once

#include "rules/runtime/values/KAZValue.h"

#include <string>
#include <utility>

namespace tandorrules_53_0
{

/// A text. Comparisons go by its bytes and leave the marks aside.
class KAZString final : public KAZValue
{
public:
    explicit KAZString(std::string text, bool empty = false, bool invalid = false)
        : m_text(std::move(text)), m_empty(empty), m_invalid(invalid)
    {
    }

    static const KAZString EMPTY;
    static const KAZString INVALID;

    const std::string& getValue() const { return m_text; }
    bool isInvalid() const override { return m_invalid; }
    bool isEmpty() const override { return m_empty; }
    // Goes by the text alone, so a text marked invalid can still have a value.
    bool hasValue() const override { return !m_text.empty(); }

    // EMPTY and INVALID are equal by this, and a set keeps just one of them.
    friend bool operator==(const KAZString& a, const KAZString& b) { return a.m_text == b.m_text; }
    friend bool operator<(const KAZString& a, const KAZString& b) { return a.m_text < b.m_text; }
    friend KAZString operator+(const KAZString& a, const KAZString& b)
    {
        // One part that isn't empty clears the empty mark, while one invalid part spoils the
        // whole: "A" + EMPTY is an unmarked "A".
        return KAZString(a.m_text + b.m_text, a.m_empty && b.m_empty, a.m_invalid || b.m_invalid);
    }
    friend KAZString operator+(const KAZString& a, const std::string& b)
    {
        // A plain text has no marks, so its length stands in: EMPTY + "" stays empty, EMPTY + "-"
        // does not.
        return KAZString(a.m_text + b, a.m_empty && b.empty(), a.m_invalid);
    }

private:
    std::string m_text;
    bool m_empty;
    bool m_invalid;
};

inline const KAZString KAZString::EMPTY("", true, false);
inline const KAZString KAZString::INVALID("", false, true);

} // namespace tandorrules_53_0
