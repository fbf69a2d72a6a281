/*
 * Describes a store's packs and builds their ids: prefix "shop" and suffix "coins" give
 * "shop.coins". Although CreateIDsForIapPacks is const, it changes the shared packs themselves.
 */
#include "services/orvane/purchases/IapPacksGroup.h"

namespace Quenlo::Orvane {

void IapPacksGroup::Describe(FieldTable<IapPacksGroup>& table) {
    table.Field("StoreIapPrefix", &IapPacksGroup::StoreIapPrefix);
    table.Field("StoreGroup", &IapPacksGroup::StoreGroup);
    table.Field("IapPacks", &IapPacksGroup::IapPacks);
}

std::vector<std::string> IapPacksGroup::CreateIDsForIapPacks() const {
    std::vector<std::string> ids;
    for (const Ref<IapPack> pack : IapPacks) {
        pack->CreateId(StoreIapPrefix);
        ids.push_back(pack->GetId());
    }
    return ids;
}

} // namespace Quenlo::Orvane
