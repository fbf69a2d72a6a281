#pragma once

#include "screen_base/BaseStateViews.h"

namespace Quenlo::Vantrel {

class CharacterSelectionShowcaseItem;

/// The stage on which a character's skins stand in a row.
class CharacterSelectionStateWorldView final : public BaseStateWorldView {
    QN_TYPE(CharacterSelectionStateWorldView, BaseStateWorldView);

    static constexpr int CenterSlot = 2;

    /// With the frame's scaled seconds.
    Event<float> OnUpdate;

    /// An empty item, which is updated for as long as it lives.
    Ref<CharacterSelectionShowcaseItem> CreateShowcaseItem();
    /// A number past either end means that end.
    const Engine::SceneObject& GetShowcaseTransform(int slot) const;

    static void Describe(FieldTable<CharacterSelectionStateWorldView>& table);

private:
    void Update() override;

    Ref<Engine::SceneObject> showcaseItemsContainer;
    std::vector<Ref<Engine::SceneObject>> showcaseItemTransforms;
    Ref<CharacterSelectionShowcaseItem> showcaseItemTemplate;
};

} // namespace Quenlo::Vantrel
