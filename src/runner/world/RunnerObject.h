#pragma once

#include "core/events/Event.h"

#include <functional>
#include <memory>
#include <vector>

namespace Quenlo::Vantrel {
class Placeable;
class PlaceableData;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerController;
class CharacterRunnerModel;
class RunnerCameraController;
class RunnerObjectsController;
class RunnerStateUiView;
class RunnerWorldGenerator;
class WorldBlock;

/// The main parts of a run. The runner screen gives them to the registry, which passes them to each object that joins.
struct RunReferences {
    Ref<CharacterRunnerModel> RunnerModel;
    Ref<CharacterRunnerController> CharacterController;
    Ref<RunnerCameraController> CameraController;
    Ref<RunnerStateUiView> UiView;
    Ref<RunnerWorldGenerator> WorldGenerator;
};

/// A piece of logic that lives in a run: a director, a status effect, the controller of a placeable.
/// The registry enters it once, updates it every frame, and exits it once, however it leaves.
class RunnerObject : public RunReferences, public Trackable {
public:
    Ref<Runner::RunnerObjectsController> RunnerObjectsController;

    /// Only the controller of a placeable has these three. It leaves when its block, if it has one, goes.
    Ref<Placeable> PlaceableView;
    std::shared_ptr<Vantrel::PlaceableData> PlaceableData;
    std::shared_ptr<Runner::WorldBlock> WorldBlock;

    bool NeedsToRemove = false;

    /// Leaves after its update: the one that is running, or else the next.
    void Remove() { NeedsToRemove = true; }

    /// The references are set, but the object is not yet listed.
    virtual void OnEnter() {}
    /// `deltaTime` is in seconds of the run's scaled time.
    virtual void OnUpdate(float /*deltaTime*/) {}
    /// The object is no longer listed. An event that is already being delivered may still reach it.
    virtual void OnExit() {}

protected:
    /// Subscribes one of this object's methods until it exits: `Listen(view, &PlaceableBell::OnRung, &Ringer::Hear)`.
    /// The source may be destroyed first.
    template <class Source, class Publisher, class... Args, class Listener, class Method>
    void Listen(const Ref<Source>& source, Event<Args...> Publisher::* event, Method Listener::* handler) {
        ((*source).*event).Add(static_cast<Listener*>(this), handler);
        unsubscriptions.push_back([this, source, event] {
            if (source)
                ((*source).*event).RemoveAll(this);
        });
    }

private:
    friend class Runner::RunnerObjectsController;

    std::vector<std::function<void()>> unsubscriptions;
};

} // namespace Quenlo::Vantrel::Runner
