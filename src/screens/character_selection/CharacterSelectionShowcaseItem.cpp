/*
 * Shows one skin's album, character or both at a slot of the showcase, and moves, dims and swaps
 * them. Populate hangs a view in its container and records in `looks` how its renderers were;
 * ApplyTint works from that record and Unregister restores it. SetTargetPosition sets the two ends
 * of a move, which OnUpdate carries on until the timer reaches 1. The views must be in before the
 * first SetTargetPosition, since PlaceFirst then decides which container shows.
 */
#include "screens/character_selection/CharacterSelectionShowcaseItem.h"

#include "core/math/Scalars.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshRenderer.h"
#include "runner/characters/views/parts/CharacterRig.h"
#include "runner/characters/views/screens/ScreenCharacterViews.h"
#include "screens/rewards/albums/AlbumWorldView.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;
using Item = CharacterSelectionShowcaseItem;
using Timeline::TimelineDirectorExtensions::PlayFromStart;

namespace {

const PropertyId SpecularId("_SpecColorIntensity");

void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
    for (const Ref<SceneObject>& object : objects)
        object->SetActive(active);
}

} // namespace

// The two timelines are not marked as required, so the methods that play them test for null first.
void Item::Describe(FieldTable<Item>& table) {
    table.Field("albumContainer", &Item::albumContainer).Required();
    table.Field("characterContainer", &Item::characterContainer).Required();
    table.Field("iconsLeft", &Item::iconsLeft).Required();
    table.Field("iconsRight", &Item::iconsRight).Required();
    table.Field("lockIcons", &Item::lockIcons);
    table.Field("notificationIcons", &Item::notificationIcons);
    table.Field("showcaseItemWobbleTimeline", &Item::showcaseItemWobbleTimeline);
    table.Field("swapItemTimeline", &Item::swapItemTimeline);
    table.Field("repositionTime", &Item::repositionTime);
    table.Field("repositionCurve", &Item::repositionCurve);
    table.Field("repositionLightingCurve", &Item::repositionLightingCurve);
    table.Field("backLightColor", &Item::backLightColor);
    table.Method("OnSwap", &Item::OnSwap);
}

// Copies the values, so a slot that moves later does not pull the item along. PlaceBetween writes
// the same three back, local scale included.
Item::TransformData Item::TransformData::Of(const SceneObject& slot) {
    return {slot.GetPosition(), slot.GetRotation(), slot.GetLocalScale()};
}

// Called before the member is assigned, so a throw leaves the item as it was, with its first view
// still in place.
void Item::RequireVacant(const Ref<Component>& held, const Component& wanted) const {
    if (held)
        throw InvalidOperationException(
            fmt::format("Can't populate ShowcaseItem with another {}. ShowcaseItem is already populated by {}",
                        wanted.GetOwner().Name, held->GetOwner().Name));
}

void Item::Populate(const Ref<AlbumWorldView>& album) {
    RequireVacant(albumPopulator, *album);
    albumPopulator = album;
    album->GetOwner().SetParent(albumContainer);
    // The tutorial's item leaves `looks` empty, so ApplyTint and Unregister find nothing to
    // change.
    if (IsTutorialItem)
        return;
    // Inactive renderers count too: one left out would keep its full colour in the back row once
    // it was shown.
    for (const Ref<Renderer>& renderer : album->GetOwner().GetComponentsInChildren<Renderer>(Include::Inactive))
        looks.push_back({renderer, renderer->Tint, nullptr});
}

void Item::Populate(const Ref<Runner::CharacterSelectionWorldView>& character) {
    RequireVacant(characterPopulator, *character);
    characterPopulator = character;
    character->GetOwner().SetParent(characterContainer);
    if (IsTutorialItem)
        return;

    // All bodies share one material, so each that is to lose its highlight gets a copy.
    const Runner::CharacterArmatureComponent& armature = *character->CharacterRig->CharacterArmatureComponent;
    for (const auto& renderer :
         armature.GetCharacterHead()->GetOwner().GetComponentsInChildren<Renderer>(Include::Inactive))
        looks.push_back({renderer, renderer->Tint, nullptr});
    for (const auto& renderer :
         armature.GetCharacterSkin()->GetOwner().GetComponentsInChildren<Renderer>(Include::Inactive)) {
        // Read before SetOwnMaterial replaces it, and kept in the look both to be given back and
        // as the source of the full highlight. A renderer whose material lacks the property is
        // only tinted and needs no copy.
        const std::shared_ptr<Material> material = renderer->GetSharedMaterial();
        looks.push_back({renderer, renderer->Tint, material->HasProperty(SpecularId) ? material : nullptr});
        if (looks.back().GlossyMaterial)
            renderer->SetOwnMaterial(material->Copy(material->Name));
    }
}

void Item::Unregister() {
    // The list is emptied as it is taken, so a second call has nothing to undo.
    for (const Look& look : std::exchange(looks, {})) {
        look.Renderer->Tint = look.Tint;
        if (look.GlossyMaterial)
            look.Renderer->SetSharedMaterial(look.GlossyMaterial);
    }
    // Stops OnUpdate, and makes the next SetTargetPosition place the item at once.
    initialTransformSet = false;
}

void Item::SetTargetPosition(const SceneObject& from, const SceneObject& to, bool hasIconsOnLeft) {
    iconsLeft->SetActive(hasIconsOnLeft);
    iconsRight->SetActive(!hasIconsOnLeft);
    // A move starts at the given slot, not where the item happens to be, so a move that was cut
    // short resumes from `from`.
    repositionFrom = TransformData::Of(from);
    repositionTo = TransformData::Of(to);
    repositionTimer = 0;
    // In front only what is drawn takes a tap: one beside it is meant for those behind.
    GetOwner().GetComponent<BoxCollider>()->SetEnabled(!repositionTo.IsInFront());
    if (!initialTransformSet)
        PlaceFirst();
    if (!characterPopulator)
        return;
    characterPopulator->EnableSpecialAnimations(repositionTo.IsInFront());
    characterPopulator->SwapOutfit();
}

void Item::PlaceFirst() {
    initialTransformSet = true;
    // At 1 there is no move left for OnUpdate to make.
    repositionTimer = 1;
    PlaceBetween(1);
    ApplyTint(repositionTo.IsInFront() ? 1 : 0);
    albumContainer->SetActive(static_cast<bool>(albumPopulator));
    // An item with both views starts as the album, its character hidden until OnSwap.
    characterContainer->SetActive(!IsSwappable());
}

void Item::OnUpdate(float deltaTime) {
    if (!initialTransformSet)
        return;
    if (characterPopulator)
        characterPopulator->OnUpdate(deltaTime);
    if (repositionTimer < 1)
        Move(deltaTime);
}

void Item::Move(float deltaTime) {
    // With a repositionTime of 0.3, an update of 0.03 seconds adds 0.1, so a move takes about ten
    // updates. The cap at 1 has the last one evaluate the curves at their end.
    repositionTimer = std::min(repositionTimer + deltaTime / repositionTime, 1.f);
    PlaceBetween(std::clamp(repositionCurve.Evaluate(repositionTimer), 0.f, 1.f));

    // A move within the back row also sets the light, since it may have cut short a fade.
    const bool isCrossing = repositionFrom.IsInFront() != repositionTo.IsInFront();
    // A fade of 0.25 gives a light of 0.25 on the way to the front and 0.75 on the way to the
    // back. Without a crossing the fade is 1, so the light is 1 in front and 0 behind.
    const float fade = isCrossing ? std::clamp(repositionLightingCurve.Evaluate(repositionTimer), 0.f, 1.f) : 1;
    ApplyTint(repositionTo.IsInFront() ? fade : 1 - fade);
}

void Item::PlaceBetween(float progress) {
    GetOwner().SetPosition(Lerp(repositionFrom.Position, repositionTo.Position, progress));
    GetOwner().SetRotation(Slerp(repositionFrom.Rotation, repositionTo.Rotation, progress));
    GetOwner().SetLocalScale(Lerp(repositionFrom.LocalScale, repositionTo.LocalScale, progress));
}

// Works from the recorded tint and highlight, not the current ones, so repeated calls do not add
// up. A light of 0.25 leaves a quarter of the highlight.
void Item::ApplyTint(float light) const {
    for (const Look& look : looks) {
        look.Renderer->Tint = Lerp(backLightColor, look.Tint, light);
        if (look.GlossyMaterial)
            look.Renderer->GetOwnMaterial()->SetVector(SpecularId, look.GlossyMaterial->GetVector(SpecularId) * light);
    }
}

void Item::OnSelect(const Callback<>& whenCelebrated) {
    if (!characterPopulator)
        return;
    characterPopulator->Celebrate();
    characterPopulator->SubscribeToEndOfCelebrate(whenCelebrated);
}

// Bound by name in Describe. It needs a character, which it uses without a test.
void Item::OnSwap() {
    albumContainer->SetActive(false);
    characterContainer->SetActive(true);
    characterPopulator->Celebrate();
}

void Item::EnableNotificationIcons(bool enable) {
    SetAllActive(notificationIcons, enable);
}

void Item::EnableLockIcons(bool enable) {
    SetAllActive(lockIcons, enable);
}

void Item::PlayWobbleTimeline() {
    if (showcaseItemWobbleTimeline)
        PlayFromStart(*showcaseItemWobbleTimeline);
}

void Item::PlaySwapItemTimeline() {
    if (swapItemTimeline)
        PlayFromStart(*swapItemTimeline);
}

} // namespace Quenlo::Vantrel
