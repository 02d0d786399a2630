#include "rules/runtime/FeldWerteIteratorWrapper.h"

#include <sstream>
#include <stdexcept>

namespace tandorrules_53_0
{

namespace
{

std::string adresse(const void* objekt)
{
    std::ostringstream text;
    text << objekt;
    return text.str();
}

} // namespace

FeldWerteIteratorWrapper::FeldWerteIteratorWrapper(ILogger& logger, std::unique_ptr<IDatenIterator> iterator)
    : m_logger(logger), m_trace(logger.isTraceEnabled()), m_iterator(std::move(iterator))
{
    if (m_trace)
        m_logger.trace("Neuer FeldWerteIteratorWrapper fuer iterator @" + adresse(m_iterator.get()));
}

const IIdentifier& FeldWerteIteratorWrapper::current() const
{
    if (!m_iterator->hasNext())
    {
        const std::string text = "Es wird versucht das aktuelle Element fuer den FeldWerteIterator @" +
                                 adresse(m_iterator.get()) + " abzufragen, aber dieser iterator ist nicht gueltig.";
        if (m_logger.isErrorEnabled())
            m_logger.error(text);
        throw std::runtime_error(text);
    }
    const IIdentifier* element = m_iterator->getIdentifier();
    if (m_trace)
        m_logger.trace("Aktuelles Element des FeldWerteIterators @" + adresse(m_iterator.get()) + " liefert <" +
                       adresse(element) + ">.");
    return *element;
}

void FeldWerteIteratorWrapper::advance()
{
    if (m_trace)
        m_logger.trace("FeldWerteIterator @" + adresse(m_iterator.get()) + " wird weitergeschaltet.");
    m_iterator->next();
}

} // namespace tandorrules_53_0
