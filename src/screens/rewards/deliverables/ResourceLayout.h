#pragma once

#include "core/events/Event.h"
#include "engine/audio/SoundNames.h"
#include "engine/scene/Component.h"
#include "model/logic/time_machine/ResourceList.h"

namespace Quenlo {
class Timer;
}

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

class TimeMachineVialComponent;

/// What a reward does to one of the time machine's resources.
struct ResourceGain {
    int64_t GeneratedAmount = 0;
    /// The balance before the reward.
    int64_t CurrentAmount = 0;
    int64_t RequiredAmount = 0;

    bool IsRequired() const { return RequiredAmount > 0; }
    bool FillsVial() const { return IsRequired() && CurrentAmount + GeneratedAmount >= RequiredAmount; }
    /// Shares of the requirement, so only for a resource that is required.
    float GetShareBefore() const { return static_cast<float>(CurrentAmount) / static_cast<float>(RequiredAmount); }
    float GetShareAfter() const {
        return static_cast<float>(CurrentAmount + GeneratedAmount) / static_cast<float>(RequiredAmount);
    }
};

using ResourceGains = std::array<ResourceGain, ResourceList::Count>;

/// The icon of one resource that was won. It flies from the box to its slot, and later from there into its vial.
class ResourceComponent final : public Engine::Component {
    QN_TYPE(ResourceComponent, Component);

    /// With its index.
    Event<int> OnResourceInVial;

    void Initialize(int resourceIndex, int64_t amount, const Engine::SceneObject& slot);
    int GetIndex() const { return index; }
    /// Without one, the flight starts where the template says.
    void SetSpawnTransform(const Ref<Engine::SceneObject>& spawn);
    void PlayFlyOutOfTheBox(float speed);
    void PlayFlyToVial(const Engine::SceneObject& locator, float speed);
    void FastForwardFlying();
    float GetFlyToVialDuration(float speed) const;

    static void Describe(FieldTable<ResourceComponent>& table);

private:
    void OnResourceEnteredVial() { OnResourceInVial.Raise(index); }
    void PlayAudioResourceToVial();
    void Land(Engine::Director& flight, const Engine::SceneObject& goal);

    Ref<Engine::UiText> amountLabel;
    Ref<Engine::Director> flyOutOfLootBoxTimeline;
    Ref<Engine::Director> flyToVialTimeline;
    Ref<Engine::Director> idleTimeline;
    Ref<Engine::SceneObject> lootBoxTransform;
    Ref<Engine::SceneObject> outOfBoxTransform;
    Ref<Engine::SceneObject> vialTransform;
    Ref<Engine::SceneObject> flyingResourceTransform;
    Engine::SoundEvent onResourceFlyToVialAudioEvent;

    int index = 0;
};

/// One row of slots.
class ResourceHorizontalLayout final : public Engine::Component {
    QN_TYPE(ResourceHorizontalLayout, Component);

    std::vector<Ref<Engine::SceneObject>> Containers;

    static void Describe(FieldTable<ResourceHorizontalLayout>& table);
};

/// Lays out an icon for each resource that was won, in rows of three, and flies them. It serves one reward.
class ResourceLayout final : public Engine::Component {
    QN_TYPE(ResourceLayout, Component);

    static constexpr int HorizontalResourcesCount = 3;

    /// The icons stay hidden until they fly out.
    void SetResources(const ResourceGains& resources);
    /// One after another, `spawnDelay` seconds apart. `spawn` may be empty.
    void PlayLootBoxOpeningResources(const Ref<Engine::SceneObject>& spawn, float spawnDelay, float speed);
    /// Also ends the flights that have not begun.
    void FastForwardFlyingResources();
    /// The vials are in resource order. Returns the seconds that the flights take.
    float PlayResourcesToVials(const std::vector<Ref<TimeMachineVialComponent>>& vials, float speed);

    static void Describe(FieldTable<ResourceLayout>& table);

private:
    void HideEmptySlots();
    void PlayFill(int resourceIndex);

    std::vector<std::shared_ptr<ResourceComponent>> resourcePrefabs;
    std::vector<Ref<ResourceHorizontalLayout>> horizontalLayouts;

    ResourceGains gains;
    std::vector<Ref<ResourceComponent>> activeResources;
    std::vector<Ref<TimeMachineVialComponent>> vialComponents;
    std::vector<std::shared_ptr<Timer>> resourceSpawnTimers;
};

} // namespace Quenlo::Vantrel
