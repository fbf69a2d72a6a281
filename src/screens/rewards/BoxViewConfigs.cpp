/*
 * Binds the template object of each box or pack config to its field name in the asset data, so
 * that a loaded config can hand over its model.
 */
#include "screens/rewards/BoxViewConfigs.h"

#include "screens/rewards/LootBoxObject.h"
#include "screens/rewards/albums/StickerViews.h"

namespace Quenlo::Vantrel {

void LootBoxWorldViewConfig::Describe(FieldTable<LootBoxWorldViewConfig>& table) {
    table.Field("lootBoxWorldViewObject", &LootBoxWorldViewConfig::LootBoxWorldViewObject);
}

void StickerPackWorldViewConfig::Describe(FieldTable<StickerPackWorldViewConfig>& table) {
    table.Field("stickerPackWorldViewObject", &StickerPackWorldViewConfig::StickerPackWorldViewObject);
}

} // namespace Quenlo::Vantrel
