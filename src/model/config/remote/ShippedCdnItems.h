#pragma once

#include "model/config/remote/CdnItems.h"
#include "services/orvane/cdn/CdnConfigurations.h"

namespace Quenlo::Vantrel {

/// The game's three default lists. They are the last resort, so `cook` holds them to everything that the tutorial, the
/// boxes and the screens assume.
class ShippedCdnItems final : public Orvane::CdnConfigurations {
    QN_TYPE(ShippedCdnItems, Orvane::CdnConfigurations);

    static void Describe(FieldTable<ShippedCdnItems>& table);

private:
    const std::string& GetJson(CdnItems item) const;

    /// A fault names its list.
    void CheckLists() const;
    void CheckLevels() const;
    void CheckRewards() const;
    void CheckStickers() const;
};

} // namespace Quenlo::Vantrel
