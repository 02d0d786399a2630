#pragma once

#include "comp/wabokaz2/data/KAZDaten.h"
#include "host/INutzdaten.h"
#include "host/IProcessingRequest.h"

#include <memory>
#include <vector>

namespace wabo::kaz2
{

/// The data blocks of a submission in document order; reading leaves it with the request.
class KAZNutzdatenListe : public plugin2::iface::INutzdaten
{
public:
    std::size_t getSize() const { return m_bloecke.size(); }
    /// Throws std::out_of_range.
    KAZDaten& getNutzdatenblock(std::size_t index) const;
    void add(std::unique_ptr<KAZDaten> block) { m_bloecke.push_back(std::move(block)); }

    void dump() const override;

private:
    std::vector<std::unique_ptr<KAZDaten>> m_bloecke;
};

/// The list that reading has left with the request; null, with a line in the log, when there is none of ours.
KAZNutzdatenListe* getNutzdatenListe(plugin2::iface::IProcessingRequest& request);

} // namespace wabo::kaz2
