#include "util/xml/XmlEncodingHandler.h"

#include "util/strings.h"
#include "util/utf8str.h"
#include "util/xml/transcoding.h"

namespace wabo::util::xml
{

void XmlEncodingHandler::XMLDecl(const XMLCh*, const XMLCh* encoding, const XMLCh*, const XMLCh*)
{
    if (!encoding || !*encoding)
        return;
    m_encodingDeclared = true;
    if (m_expectedEncoding.empty())
        return;
    m_encoding = toUtf8(encoding);
    if (trim(utf8str::toLower(m_encoding)) != trim(utf8str::toLower(m_expectedEncoding)))
        throw WrongEncodingException("Falsches Encoding der XML-Daten: \"" + m_encoding +
                                     "\". Erwartetes Encoding ist \"" + m_expectedEncoding + "\"");
}

} // namespace wabo::util::xml
