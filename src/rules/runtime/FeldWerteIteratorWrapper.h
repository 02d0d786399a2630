#pragma once

#include "rules/IDaten.h"
#include "rules/ILogger.h"

#include <memory>
#include <string>

namespace tandorrules_53_0
{

/// The iterator of the formal check; traces how it is used.
class FeldWerteIteratorWrapper
{
public:
    FeldWerteIteratorWrapper(ILogger& logger, std::unique_ptr<IDatenIterator> iterator);

    bool hasNext() const { return m_iterator->hasNext(); }
    /// Throws std::runtime_error behind the last element.
    const IIdentifier& current() const;
    const std::string& getWert() const { return m_iterator->getWert(); }
    void advance();

private:
    ILogger& m_logger;
    bool m_trace;
    std::unique_ptr<IDatenIterator> m_iterator;
};

} // namespace tandorrules_53_0
