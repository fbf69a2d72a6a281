#pragma once

#include "services/orvane/purchases/IapPack.h"
#include "services/pendra/Publishing.h"

namespace Quenlo::Orvane {

/// The packs that one store sells, in the order they are shown.
class IapPacksGroup : public Engine::Asset {
    QN_TYPE(IapPacksGroup, Engine::Asset);

    std::string StoreIapPrefix;
    Pendra::StoreGroup StoreGroup = Pendra::StoreGroup::None;
    std::vector<std::shared_ptr<IapPack>> IapPacks;

    /// Gives each pack its store id, and returns those in order.
    std::vector<std::string> CreateIDsForIapPacks() const;

    static void Describe(FieldTable<IapPacksGroup>& table);
};

} // namespace Quenlo::Orvane
