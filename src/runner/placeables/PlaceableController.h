#pragma once

#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"
#include "runner/world/RunnerObjectsController.h"

#include <optional>

namespace Quenlo::Vantrel::Runner {

struct PathFollower;

/// What the controllers of all placeables have in common. Derive from `PlaceableController`, which adds the types.
class PlaceableControllerBase : public RunnerObject {
public:
    /// For the factory, once the view and the record are set.
    virtual void Bind() {}

protected:
    Engine::SceneObject& GetViewObject() const { return PlaceableView->GetOwner(); }

    /// Hears the run's events until this controller exits.
    template <class Listener, class Method>
    void ListenToRun(Method Listener::* handler) {
        Listen(RunnerObjectsController, &Runner::RunnerObjectsController::OnRunnerEvent, handler);
    }

    template <RunnerEvent Event>
    void TriggerRunnerEvent(const auto&... argument) const {
        RunnerObjectsController->TriggerRunnerEvent<Event>(argument...);
    }

    /// The place on the track where the view stood when this was first asked. It needs a block.
    PathFollower& GetPathFollower();
    /// Along the track to that place, and negative once the character has passed it. Absent when the place is in a
    /// block behind the character's, or more than two ahead.
    std::optional<float> GetDistanceFromPlayer();
    /// Whether that distance is known and below `distance`.
    bool IsPlayerWithin(float distance);

    /// Like `Remove`, but the view is hidden and struck off its block at once. The pool gets it only when the
    /// controller has left, so it cannot be placed again while this one still holds it.
    void Despawn();

private:
    std::shared_ptr<PathFollower> pathFollower;
};

template <class View>
struct RecordOf {
    using Type = PlaceableData;
};

template <class View>
    requires requires { typename View::Record; }
struct RecordOf<View> {
    using Type = typename View::Record;
};

/// The logic of one kind of placeable, for as long as one view of it is on the track. `view` and `data` are set before
/// `OnEnter`, and whatever it subscribes to through `Listen` is dropped before `OnExit`.
template <class ViewType, class BaseController = PlaceableControllerBase>
class PlaceableController : public BaseController {
public:
    using View = ViewType;
    using Record = typename RecordOf<View>::Type;

    void Bind() override {
        BaseController::Bind();
        view = this->PlaceableView.template Cast<View>();
        data = static_cast<const Record*>(this->PlaceableData.get());
    }

    const Ref<View>& GetView() const { return view; }

protected:
    /// Empty if it has been destroyed, as it may be when `OnExit` comes at the end of a run.
    Ref<View> view;
    /// The view's values when it was placed; null for a kind without a record.
    const Record* data = nullptr;
};

} // namespace Quenlo::Vantrel::Runner
