/*
 * Supplies the showcase with its items and with the places where they stand, and passes each
 * frame's time on to the items through OnUpdate.
 */
#include "screens/character_selection/CharacterSelectionStateWorldView.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "screens/character_selection/CharacterSelectionShowcaseItem.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using View = CharacterSelectionStateWorldView;

void View::Describe(FieldTable<View>& table) {
    table.Field("showcaseItemsContainer", &View::showcaseItemsContainer).Required();
    table.Field("showcaseItemTransforms", &View::showcaseItemTransforms).Required();
    table.Field("showcaseItemTemplate", &View::showcaseItemTemplate).Required();
}

void View::Update() {
    OnUpdate.Raise(Time::GetDeltaTime());
}

Ref<CharacterSelectionShowcaseItem> View::CreateShowcaseItem() {
    const Ref<CharacterSelectionShowcaseItem> item = Instantiate(showcaseItemTemplate, showcaseItemsContainer);
    // The item is subscribed as its own listener, so the view needs no list of the items it has
    // made.
    OnUpdate.Add(&*item, &CharacterSelectionShowcaseItem::OnUpdate);
    return item;
}

// With five places, -1 gives the first and 7 gives the last, so items beyond the visible row wait
// at its ends. There must be at least one place, as the clamp needs an upper bound that is not
// below zero.
const SceneObject& View::GetShowcaseTransform(int slot) const {
    return *showcaseItemTransforms.at(std::clamp(slot, 0, static_cast<int>(showcaseItemTransforms.size()) - 1));
}

} // namespace Quenlo::Vantrel
