/*
 * Creates an icon for each resource with a positive gain, sends the icons out of the box one by
 * one, and later sends them all to their vials at once. SetResources has to run first, since it
 * fills the list of active icons that the other steps walk through. An icon keeps its resource
 * index, which differs from its place in the rows when earlier resources gained nothing. That
 * index leads it to its vial and comes back through OnResourceInVial, upon which the layout starts
 * the vial's fill.
 */
#include "screens/rewards/deliverables/ResourceLayout.h"

#include "engine/scene/Instantiate.h"
#include "engine/ui/text/UiText.h"
#include "screens/time_machine/TimeMachineVialComponent.h"
#include "shell/timers/Timer.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

using namespace Engine;
using Timeline::TimelineDirectorExtensions::PlayWithSpeed;

namespace {

/// The canvas units that one unit of an icon's template takes up.
constexpr float IconScale = 300;

} // namespace

void ResourceComponent::Describe(FieldTable<ResourceComponent>& table) {
    table.Field("amountLabel", &ResourceComponent::amountLabel).Required();
    table.Field("flyOutOfLootBoxTimeline", &ResourceComponent::flyOutOfLootBoxTimeline).Required();
    table.Field("flyToVialTimeline", &ResourceComponent::flyToVialTimeline).Required();
    table.Field("idleTimeline", &ResourceComponent::idleTimeline).Required();
    table.Field("lootBoxTransform", &ResourceComponent::lootBoxTransform).Required();
    table.Field("outOfBoxTransform", &ResourceComponent::outOfBoxTransform).Required();
    table.Field("vialTransform", &ResourceComponent::vialTransform).Required();
    table.Field("flyingResourceTransform", &ResourceComponent::flyingResourceTransform).Required();
    table.Field("onResourceFlyToVialAudioEvent", &ResourceComponent::onResourceFlyToVialAudioEvent);
    table.Method("OnResourceEnteredVial", &ResourceComponent::OnResourceEnteredVial);
    table.Method("PlayAudioResourceToVial", &ResourceComponent::PlayAudioResourceToVial);
}

// The goal of the flight out of the box is set here, once, from the slot's position at this
// moment. The slot must therefore already stand where the icon is to land.
void ResourceComponent::Initialize(int resourceIndex, int64_t amount, const SceneObject& slot) {
    index = resourceIndex;
    amountLabel->SetText(fmt::format("+{}", amount));
    outOfBoxTransform->SetPosition(slot.GetPosition());
}

void ResourceComponent::SetSpawnTransform(const Ref<SceneObject>& spawn) {
    if (spawn)
        lootBoxTransform->SetPosition(spawn->GetPosition());
}

void ResourceComponent::PlayFlyOutOfTheBox(float speed) {
    PlayWithSpeed(*flyOutOfLootBoxTimeline, speed);
}

void ResourceComponent::PlayFlyToVial(const SceneObject& locator, float speed) {
    vialTransform->SetPosition(locator.GetPosition());
    idleTimeline->Stop();
    PlayWithSpeed(*flyToVialTimeline, speed);
}

void ResourceComponent::FastForwardFlying() {
    Land(*flyToVialTimeline, *vialTransform);
    Land(*flyOutOfLootBoxTimeline, *outOfBoxTransform);
}

// Only a flight that is playing is brought to its end, so an icon that already rests, or has not
// set off, keeps its position. The end pose is evaluated first and the goal's position set after
// it, so that the icon stands exactly on the goal.
void ResourceComponent::Land(Director& flight, const SceneObject& goal) {
    if (!flight.IsPlaying())
        return;
    flight.SetTime(flight.GetDuration());
    flight.Evaluate();
    flyingResourceTransform->SetPosition(goal.GetPosition());
}

float ResourceComponent::GetFlyToVialDuration(float speed) const {
    return static_cast<float>(flyToVialTimeline->GetDuration()) * speed;
}

void ResourceComponent::PlayAudioResourceToVial() {
    onResourceFlyToVialAudioEvent.Post(GetOwner());
}

void ResourceHorizontalLayout::Describe(FieldTable<ResourceHorizontalLayout>& table) {
    table.Field("containers", &ResourceHorizontalLayout::Containers).Required();
}

void ResourceLayout::Describe(FieldTable<ResourceLayout>& table) {
    table.Field("resourcePrefabs", &ResourceLayout::resourcePrefabs).Required();
    table.Field("horizontalLayouts", &ResourceLayout::horizontalLayouts).Required();
}

void ResourceLayout::SetResources(const ResourceGains& resources) {
    gains = resources;
    for (int index = 0; index < ResourceList::Count; ++index) {
        if (gains[index].GeneratedAmount <= 0)
            continue;
        // The place counts only icons made so far, so skipped resources leave no gaps. With three
        // slots to a row, the fourth icon has place 3 and goes to row 3 / 3 = 1, slot 3 % 3 = 0.
        // Too few rows or slots make `at` throw.
        const size_t place = activeResources.size();
        const Ref<SceneObject>& slot =
            horizontalLayouts.at(place / HorizontalResourcesCount)->Containers.at(place % HorizontalResourcesCount);
        const Ref<ResourceComponent> icon = Instantiate(resourcePrefabs.at(index), slot);
        icon->GetOwner().SetLocalScale(Vector3(IconScale));
        icon->Initialize(index, gains[index].GeneratedAmount, *slot);
        icon->GetOwner().SetActive(false);
        activeResources.push_back(icon);
    }
    HideEmptySlots();
}

// Rows are switched by the place of their first slot. With four icons and rows of three, the
// second row starts at place 3 and stays on with one slot showing, while a third row would start
// at place 6 and go off.
void ResourceLayout::HideEmptySlots() {
    size_t place = 0;
    for (const Ref<ResourceHorizontalLayout>& row : horizontalLayouts) {
        row->GetOwner().SetActive(place < activeResources.size());
        for (const Ref<SceneObject>& slot : row->Containers)
            slot->SetActive(place++ < activeResources.size());
    }
}

// The delay grows by `spawnDelay / speed` for each icon: with 0.2 seconds and a speed of 2, the
// icons leave after 0, 0.1 and 0.2 seconds. The speed must not be 0. The timers are kept so that
// FastForwardFlyingResources can bring them forward.
void ResourceLayout::PlayLootBoxOpeningResources(const Ref<SceneObject>& spawn, float spawnDelay, float speed) {
    float delay = 0;
    for (const Ref<ResourceComponent>& icon : activeResources) {
        const std::shared_ptr<Timer> timer = Timer::Create(delay, icon->GetOwner());
        timer->AddListener({icon, [icon, spawn, speed](Timer&) {
                                icon->GetOwner().SetActive(true);
                                icon->SetSpawnTransform(spawn);
                                icon->PlayFlyOutOfTheBox(speed);
                            }});
        timer->Start();
        resourceSpawnTimers.push_back(timer);
        delay += spawnDelay / speed;
    }
}

void ResourceLayout::FastForwardFlyingResources() {
    // The list is emptied as it is taken, so a second call finds no timers to handle. Firing a
    // timer that still ticks runs its listener now, which reveals the icon and starts its flight.
    // This has to happen before the loop below, because landing passes over flights that are not
    // playing.
    for (const std::shared_ptr<Timer>& timer : std::exchange(resourceSpawnTimers, {})) {
        if (timer->GetState() == TimerState::Ticking)
            timer->Fire();
        timer->Destroy();
    }
    for (const Ref<ResourceComponent>& icon : activeResources)
        icon->FastForwardFlying();
}

// The vials are stored before any flight starts, since PlayFill looks them up when an icon
// arrives. All flights start in this call, so their times do not add up, and the last icon's
// duration is returned, or 0 when nothing was won.
float ResourceLayout::PlayResourcesToVials(const std::vector<Ref<TimeMachineVialComponent>>& vials, float speed) {
    vialComponents = vials;
    for (const Ref<ResourceComponent>& icon : activeResources) {
        icon->OnResourceInVial.AddUnique(this, &ResourceLayout::PlayFill);
        icon->PlayFlyToVial(*vials.at(icon->GetIndex())->ResourceFlyInLocator, speed);
    }
    return activeResources.empty() ? 0 : activeResources.back()->GetFlyToVialDuration(speed);
}

// An icon also flies for a resource that is not required, but its arrival fills nothing: the share
// would be divided by a requirement of 0.
void ResourceLayout::PlayFill(int resourceIndex) {
    if (const ResourceGain& gain = gains.at(resourceIndex); gain.IsRequired())
        vialComponents[resourceIndex]->PlayFillLootBoxReward(gain.GetShareAfter());
}

} // namespace Quenlo::Vantrel
