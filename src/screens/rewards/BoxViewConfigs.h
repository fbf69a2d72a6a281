#pragma once

#include "engine/assets/Asset.h"

// The models that the box-opening screen takes. The objects are templates.
namespace Quenlo::Vantrel {

class LootBoxObject;
class StickerPackObject;

/// The loot box that is opened in the world.
class LootBoxWorldViewConfig final : public Engine::Asset {
    QN_TYPE(LootBoxWorldViewConfig, Asset);

    std::shared_ptr<LootBoxObject> LootBoxWorldViewObject;

    static void Describe(FieldTable<LootBoxWorldViewConfig>& table);
};

/// The sticker pack that is opened in the world.
class StickerPackWorldViewConfig final : public Engine::Asset {
    QN_TYPE(StickerPackWorldViewConfig, Asset);

    std::shared_ptr<StickerPackObject> StickerPackWorldViewObject;

    static void Describe(FieldTable<StickerPackWorldViewConfig>& table);
};

} // namespace Quenlo::Vantrel
