/*
 * Turns a wheel of gems towards a chosen era, one queued step at a time. SetCurrentEra must come
 * first: it builds the portal list, loads the gems and sets the wheel to angle zero.
 * RotateToCurrentEra then only queues steps, while Update turns the wheel and refills its places
 * as each step arrives. GetSelection reads the last queued step, so it runs ahead of the screen
 * while the wheel moves. Gem objects are pooled by era and moved between places.
 */
#include "screens/hub/EraWorldSelectorComponent.h"

#include "core/containers/IsListed.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "screens/hub/GoSequence.h"
#include "shell/asset_bundles/AssetLoader.h"

#include <algorithm>

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Next and Previous wrap at this count, so the order given to SetCurrentEra must hold three
// levels.
constexpr int EraCount = 3;
constexpr int PlaceCount = 5;
constexpr float DegreesPerPlace = 360.0f / PlaceCount;
constexpr int MostStepsInARow = 3;
/// Of the configured speed, for each step after the first.
constexpr float SpeedUpPerStep = 0.5f;

int Wrap(int value, int count) {
    // The remainder of a negative number is not positive in C++, hence the added count: Wrap(-1,
    // 5) gives 4 and Wrap(7, 5) gives 2.
    return (value % count + count) % count;
}

int Next(int portalIndex) {
    return Wrap(portalIndex + 1, EraCount);
}

int Previous(int portalIndex) {
    return Wrap(portalIndex - 1, EraCount);
}

} // namespace

void EraWorldSelectorComponent::Describe(FieldTable<EraWorldSelectorComponent>& table) {
    table.Field("goSequenceDirector", &EraWorldSelectorComponent::goSequenceDirector).Required();
    table.Field("portalFXParent", &EraWorldSelectorComponent::portalFXParent);
    table.Field("rotationRoot", &EraWorldSelectorComponent::rotationRoot).Required();
    table.Field("gems", &EraWorldSelectorComponent::gems).Required();
    table.Field("portalConfig", &EraWorldSelectorComponent::portalConfig).Required();
    table.Field("angularRotationSpeed", &EraWorldSelectorComponent::angularRotationSpeed);
}

EraWorldSelectorComponent::Neighbours EraWorldSelectorComponent::SetCurrentEra(int eraLevel,
                                                                               std::span<const int> erasUnlocked,
                                                                               std::span<const int> eraLevelsOrder) {
    availablePortals.clear();
    for (const int level : eraLevelsOrder) {
        const bool isUnlocked = IsListed(erasUnlocked, level);
        availablePortals.push_back({level, isUnlocked, portalConfig->PortalConfigs.at(level - 1)});
    }
    // Both calls must precede Relabel, which may make gems from the loader and reads the lastStep
    // that PutAtRest sets.
    LoadGems();
    PutAtRest(FindPortal(eraLevel));
    Relabel(lastStep);
    return GetSelection();
}

bool EraWorldSelectorComponent::RotateToCurrentEra(bool right, int portalIndex) {
    if (rotatingCount >= MostStepsInARow)
        return false;
    // Turns add up from the last queued step, not from the current angle: two right turns from
    // rest aim at -72 and then -144 degrees. A right turn brings up the previous portal, so
    // portalIndex has to be that one to match the gem already there.
    lastStep = {lastStep.Turns + (right ? -1 : 1), portalIndex};
    steps.push_back(lastStep);
    ++rotatingCount;
    return true;
}

EraWorldSelectorComponent::Neighbours EraWorldSelectorComponent::GetSelection() const {
    return {availablePortals.at(Previous(lastStep.PortalIndex)).IsUnlocked,
            availablePortals.at(Next(lastStep.PortalIndex)).IsUnlocked};
}

void EraWorldSelectorComponent::SetGoSequenceEraBinding(int eraLevel) {
    const int portalIndex = FindPortal(eraLevel);
    // At angle zero, places 0, 1 and -1, which wraps to 4, are the front and its two neighbours.
    // Places 2 and 3 stay empty here.
    PutAtRest(portalIndex);
    ClearWheel();
    PlaceGem(portalIndex, 0);
    PlaceGem(Next(portalIndex), 1);
    PlaceGem(Previous(portalIndex), -1);

    const PortalConfig::PortalConfigData& config = availablePortals.at(portalIndex).Config;
    if (portalFXParent)
        GoSequence::AddPortalEffect(config, portalFXParent);
    GoSequence::TintHead(*goSequenceDirector, config);
}

void EraWorldSelectorComponent::Update() {
    if (steps.empty())
        return;
    const float target = steps.front().Turns * DegreesPerPlace;
    // The count holds until the queue is empty, so three requests run at 1 + 2 * 0.5, twice the
    // configured speed, through the last step.
    const float reach = Time::GetDeltaTime() * angularRotationSpeed * (1 + (rotatingCount - 1) * SpeedUpPerStep);
    // Clamping yields the target itself once it is within reach, so the wheel cannot overshoot and
    // the exact comparison below works.
    SetAngle(std::clamp(target, angle - reach, angle + reach));
    if (angle != target)
        return;

    Relabel(steps.front());
    steps.pop_front();
    if (steps.empty())
        rotatingCount = 0;
}

void EraWorldSelectorComponent::WhenDestroyed() {
    if (gemLoader)
        gemLoader->Dispose();
}

int EraWorldSelectorComponent::FindPortal(int eraLevel) const {
    const auto found = std::ranges::find(availablePortals, eraLevel, &Portal::EraLevel);
    return found == availablePortals.end() ? 0 : static_cast<int>(found - availablePortals.begin());
}

void EraWorldSelectorComponent::LoadGems() {
    // One load covers every configured era, so a later SetCurrentEra with another order needs no
    // new one.
    if (gemLoader)
        return;
    gemLoader = AssetLoader::Create();
    for (const PortalConfig::PortalConfigData& config : portalConfig->PortalConfigs)
        gemLoader->AddAssetReference(config.EraGem);
    gemLoader->Load();
}

void EraWorldSelectorComponent::PutAtRest(int portalIndex) {
    steps.clear();
    rotatingCount = 0;
    lastStep = {0, portalIndex};
    SetAngle(0);
}

void EraWorldSelectorComponent::SetAngle(float degrees) {
    angle = degrees;
    rotationRoot->SetLocalEulerAngles({0, 0, degrees});
    // Like the cabins of a big wheel, the places stay upright.
    for (const Ref<SceneObject>& place : gems)
        place->SetRotation(GetOwner().GetRotation());
}

void EraWorldSelectorComponent::ClearWheel() {
    for (Gem& gem : gemPool) {
        gem.IsPlaced = false;
        gem.Object->SetActive(false);
    }
}

void EraWorldSelectorComponent::Relabel(const Step& step) {
    ClearWheel();
    PlaceGem(step.PortalIndex, step.Turns);
    // Offset 4 is the place just before the front, so it gets the previous era. Offset 2 gets it
    // too, because among three eras two steps on equals one step back.
    for (int offset = 1; offset < PlaceCount; ++offset)
        PlaceGem(offset % 2 == 1 ? Next(step.PortalIndex) : Previous(step.PortalIndex), step.Turns + offset);
}

void EraWorldSelectorComponent::PlaceGem(int portalIndex, int place) {
    const Portal& portal = availablePortals.at(portalIndex);
    const Ref<SceneObject>& holder = gems.at(Wrap(place, PlaceCount));
    // Only gems freed by ClearWheel are taken. A full wheel shows the front era once and the other
    // two twice, so an era can need two gems.
    auto gem = std::ranges::find_if(
        gemPool, [&](const Gem& pooled) { return pooled.EraLevel == portal.EraLevel && !pooled.IsPlaced; });
    if (gem == gemPool.end()) {
        const Ref<SceneObject> made = Instantiate(gemLoader->GetAsset<SceneObject>(portal.Config.EraGem), holder);
        // Inserting may move the pool's storage, so the returned iterator replaces the old one.
        gem = gemPool.insert(gem, {portal.EraLevel, made});
    }
    gem->IsPlaced = true;
    gem->Object->SetParent(holder);
    // A locked era's gem still takes its place but stays hidden.
    gem->Object->SetActive(portal.IsUnlocked);
}

} // namespace Quenlo::Vantrel
