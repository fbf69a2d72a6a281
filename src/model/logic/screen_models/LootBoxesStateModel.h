#pragma once

#include <memory>

namespace Quenlo::Vantrel {

class LootBoxCatalog;

/// What the loot-box screen lists.
struct LootBoxesStateModel {
    std::shared_ptr<Vantrel::LootBoxCatalog> LootBoxCatalog;
};

} // namespace Quenlo::Vantrel
