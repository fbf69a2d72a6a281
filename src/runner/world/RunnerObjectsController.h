#pragma once

#include "core/events/Event.h"
#include "core/math/Vectors.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"
#include "runner/world/StatusEffectType.h"

#include <bitset>
#include <typeinfo>
#include <vector>

namespace Quenlo::Engine {
class SceneObject;
}

namespace Quenlo::Vantrel {
class IContext;
}

namespace Quenlo::Vantrel::Runner {

/// The registry of a run's objects, and its event bus. Any hook or handler may add and remove objects, or quit: no
/// object is skipped, updated twice or exited twice, and the memory of one that leaves lasts until the frame ends.
/// Taking a block down is spread over frames.
class RunnerObjectsController final : public RunReferences, public Trackable {
public:
    /// Becomes the instance.
    explicit RunnerObjectsController(const IContext& context);

    /// The registry of the current run; empty between runs.
    static Ref<RunnerObjectsController> GetInstance();
    const IContext& GetContext() const { return context; }

    /// Enters the object and then lists it, so whatever it adds as it enters is updated before it.
    void Add(std::shared_ptr<RunnerObject> object);
    /// Adds a controller for the view. The block may be null.
    void AddPlaceable(const Ref<Placeable>& view, std::shared_ptr<WorldBlock> block);

    /// Exits the view's first controller. The view itself is left to the caller.
    void RemovePlaceable(const Ref<Placeable>& view);
    /// Objects with a static view are hidden now, and exit a few each frame. The others exit at once.
    void RemovePlaceablesForBlock(const WorldBlock& block);
    /// Lets the objects of `block` stay until `nextBlock` goes.
    void PostopneRemovePlaceablesForBlock(const WorldBlock& block, const std::shared_ptr<WorldBlock>& nextBlock);
    /// Clears the track around a point ahead of the character, the wider the faster it runs. Groups and indestructible
    /// obstacles stay. Of the dynamic placeables only obstacles go: they are hidden until their piece is next laid.
    void RemoveObjectsAroundPlayer(float distanceAhead, bool ignoreFlyingObstacles);
    /// Does now what would be spread over the next frames: afterwards no object that has left still has a view.
    void FinishRemovals();
    /// Destroys the root of a block once all that stood on it has gone back to the pool.
    void DestroyBlockWhenEmpty(Ref<Engine::SceneObject> blockRoot);
    /// Moves what still stands on such roots, which belong to no block that could.
    void RecenterEmptyingBlocks(const Vector3& offset) const;

    /// Objects that join during the pass are updated in it.
    void OnUpdate(float deltaTime);
    /// Raises `GameQuit` and exits every object. No view is released: the pools end with the run.
    void OnGameQuit();

    template <RunnerEvent Event>
        requires std::is_void_v<ArgumentOf<Event>>
    void TriggerRunnerEvent() const {
        OnRunnerEvent.Raise(Event, {});
    }
    template <RunnerEvent Event>
    void TriggerRunnerEvent(const ArgumentOf<Event>& argument) const {
        OnRunnerEvent.Raise(Event, {Event, argument});
    }
    /// Level data may name any event, which then comes with a bool: whether it was the character that set it off.
    void TriggerLevelEvent(RunnerEvent event, bool isFromCharacter) const;

    /// The view's last controller, if that is a `T`.
    template <class T>
    Ref<T> GetControllerFor(const Ref<Placeable>& view) const {
        return FindLastController(view).As<T>();
    }

    /// The objects that are exactly a `T`, in order: those of one block, or all of them when it is null.
    template <class T>
    std::vector<Ref<T>> GetControllersForBlock(const WorldBlock* block) const {
        std::vector<Ref<T>> found;
        for (const std::shared_ptr<RunnerObject>& object : runnerObjects)
            if (IsOfTypeAndBlock(*object, typeid(T), block))
                found.emplace_back(static_cast<T*>(object.get()));
        return found;
    }

    template <class T>
    std::vector<Ref<T>> GetControllersOfType() const {
        return GetControllersForBlock<T>(nullptr);
    }

    void SetStatusActive(StatusEffectType type, bool isActive);
    bool IsStatusActive(StatusEffectType type) const;

    Event<RunnerEvent, RunnerEventArgument> OnRunnerEvent;
    /// The view's controller has left, and the view can go back to its pool.
    Event<Ref<Placeable>> OnViewReleased;

private:
    using Objects = std::vector<std::shared_ptr<RunnerObject>>;

    static constexpr size_t StatusEffectCount = static_cast<size_t>(StatusEffectType::SpeedBoost) + 1;

    static bool IsOfTypeAndBlock(const RunnerObject& object, const std::type_info& type, const WorldBlock* block);
    Ref<RunnerObject> FindLastController(const Ref<Placeable>& view) const;

    void OnRunnerEventListener(RunnerEvent event, const RunnerEventArgument& argument);
    void InjectDependencies(RunnerObject& object);
    static void Exit(const std::shared_ptr<RunnerObject>& object);
    /// False when the object has left already.
    bool Unlist(const RunnerObject& object);
    void ReleaseView(const RunnerObject& object) const;
    /// Squared.
    float GetCleanRadiusForSpeed(float pathSpeed) const;

    void DestroyOneEmptyBlock();
    void UpdateObjects(float deltaTime);
    void ReleaseClearedViews();
    void DespawnSomeObjects();

    const IContext& context;
    Objects runnerObjects;
    /// Where the frame's pass goes on; it follows its object when earlier ones leave.
    size_t nextToUpdate = 0;
    /// Of blocks that have gone; yet to exit.
    Objects despawnObjects;
    /// Cleared around the character; they have exited, but still have their views.
    Objects objectsToRemove;
    std::vector<Ref<Engine::SceneObject>> destroyBlocks;
    std::bitset<StatusEffectCount> activeStatusEffects;
};

} // namespace Quenlo::Vantrel::Runner
