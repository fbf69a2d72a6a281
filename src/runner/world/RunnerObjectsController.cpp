/*
 * Keeps the list of a run's live objects and takes each through entering, updating and leaving. An
 * object leaves by being unlisted first and exited second; where its view goes back to the pool,
 * that is announced last. Two queues stretch this out: despawnObjects holds hidden objects that
 * have yet to exit, and objectsToRemove holds exited ones whose views are yet to be released.
 * OnUpdate drains both after the objects' own updates. Hooks can call back into the registry at
 * nearly every step, so state is settled before a hook runs.
 */
#include "runner/world/RunnerObjectsController.h"

#include "core/object/FrameEnd.h"
#include "core/object/ProcessWide.h"
#include "engine/scene/SceneObject.h"
#include "model/config/levels/Placeable.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "model/config/settings/TrackMeasures.h"
#include "model/logic/IContext.h"
#include "runner/characters/controller/CharacterRunnerModel.h"
#include "runner/placeables/PlaceableControllerFactory.h"

namespace Quenlo::Vantrel::Runner {
namespace {

// Limits the work of one frame: 8 waiting objects take three frames, as 3, 3 and 2.
constexpr int DespawnsPerFrame = 3;
/// Whatever a configuration says, this takes in what the character has hit, and what follows too soon to be avoided.
constexpr float LeastCleanRadius = 3 * TrackMeasures::RowLength;
/// From this height up, an obstacle counts as flying.
constexpr float FlyingHeight = 10;

struct CurrentRun {
    Ref<RunnerObjectsController> Registry;
};

/// A copy, so that hooks may change the list while it is walked.
template <class Predicate>
auto SelectNewestFirst(const std::vector<std::shared_ptr<RunnerObject>>& objects, Predicate isWanted) {
    // The shared pointers also keep the selected objects alive if a hook drops them from the list
    // meanwhile.
    std::vector<std::shared_ptr<RunnerObject>> selected;
    std::copy_if(objects.rbegin(), objects.rend(), std::back_inserter(selected),
                 [&](const auto& object) { return isWanted(*object); });
    return selected;
}

bool HasStaticView(const RunnerObject& object) {
    return object.PlaceableView && !object.PlaceableView->Dynamic;
}

/// An obstacle that belongs to its piece of scenery, which is pooled as a whole.
bool IsSceneryObstacle(const RunnerObject& object) {
    return object.PlaceableView && object.PlaceableView->Dynamic &&
           object.PlaceableView.As<PlaceableObstacleBehaviour>();
}

/// The controllers of the other placeables on a view that is about to go back to its pool. Left behind, they would go
/// on acting on it, and hide it along with their block, after it has been placed again.
std::vector<std::shared_ptr<RunnerObject>> FindCompanions(const RunnerObject& leaver,
                                                          const std::vector<std::shared_ptr<RunnerObject>>& objects) {
    const Ref<Placeable>& view = leaver.PlaceableView;
    // Without a pool the view is not placed again, so its companions may stay.
    if (!view || !view->PoolReference)
        return {};
    return SelectNewestFirst(objects, [&](const RunnerObject& other) {
        // Companions are different placeables on the same scene object and in the same block. A
        // second controller of the very same view is not among them.
        return other.PlaceableView && other.PlaceableView != view && other.WorldBlock == leaver.WorldBlock &&
               &other.PlaceableView->GetOwner() == &view->GetOwner();
    });
}

void HideView(const RunnerObject& object) {
    if (object.PlaceableView)
        object.PlaceableView->GetOwner().SetActive(false);
}

bool SurvivesCleanUp(const Engine::SceneObject& view) {
    const auto obstacle = view.GetComponent<PlaceableObstacleBehaviour>();
    return (obstacle && obstacle->IsIndistructible) || view.GetComponent<PlaceableGroupBehaviour>();
}

/// Height counts from the ground, so that the same things go whether or not the character is in the air.
bool IsWithin(const Vector3& position, const Vector3& centre, float squaredRadius) {
    // Only the centre's height is dropped; the object's own still counts. One that is 3 away along
    // the ground and 4 up has a squared distance of 25, and stays if the squared radius is 25, as
    // the comparison is strict.
    const Vector3 offset = position - Vector3(centre.x, 0, centre.z);
    return glm::dot(offset, offset) < squaredRadius;
}

} // namespace

RunnerObjectsController::RunnerObjectsController(const IContext& context) : context(context) {
    ProcessWide<CurrentRun>().Registry = this;
    OnRunnerEvent.Add(this, &RunnerObjectsController::OnRunnerEventListener);
}

Ref<RunnerObjectsController> RunnerObjectsController::GetInstance() {
    return ProcessWide<CurrentRun>().Registry;
}

void RunnerObjectsController::Add(std::shared_ptr<RunnerObject> object) {
    InjectDependencies(*object);
    runnerObjects.push_back(std::move(object));
}

void RunnerObjectsController::AddPlaceable(const Ref<Placeable>& view, std::shared_ptr<WorldBlock> block) {
    Add(PlaceableControllerFactory::CreateController(view, std::move(block)));
}

void RunnerObjectsController::RemovePlaceable(const Ref<Placeable>& view) {
    const auto found = std::ranges::find(runnerObjects, view, &RunnerObject::PlaceableView);
    // The null check matters although the search has run: a null view matches the first object
    // that has none, such as a director.
    if (!view || found == runnerObjects.end())
        return;
    // Unlisting erases the element that the iterator points to, so the controller needs an owner
    // of its own until it has exited.
    const std::shared_ptr<RunnerObject> controller = *found;
    Unlist(*controller);
    Exit(controller);
}

void RunnerObjectsController::RemovePlaceablesForBlock(const WorldBlock& block) {
    const auto isOfBlock = [&](const RunnerObject& object) { return object.WorldBlock.get() == &block; };
    for (const auto& object : SelectNewestFirst(runnerObjects, isOfBlock)) {
        // The exit of an object earlier in the copy may already have removed this one.
        if (!Unlist(*object))
            continue;
        if (HasStaticView(*object)) {
            // Queued newest first and taken from the back, so a block's objects exit oldest first.
            // Their views are released only after that exit.
            despawnObjects.push_back(object);
            HideView(*object);
        } else {
            Exit(object);
        }
    }
}

void RunnerObjectsController::PostopneRemovePlaceablesForBlock(const WorldBlock& block,
                                                               const std::shared_ptr<WorldBlock>& nextBlock) {
    for (const auto& object : runnerObjects)
        if (object->WorldBlock.get() == &block)
            object->WorldBlock = nextBlock;
}

void RunnerObjectsController::RemoveObjectsAroundPlayer(float distanceAhead, bool ignoreFlyingObstacles) {
    const CharacterRunnerModel& player = *RunnerModel;
    const Vector3 centre = player.Position + player.Rotation * Axis::Forward * distanceAhead;
    const float squaredRadius = GetCleanRadiusForSpeed(static_cast<float>(player.PathFollower.Speed));
    // Dereferences the view, so each use must first check that the object has one, as
    // HasStaticView and IsSceneryObstacle do.
    const auto isSwept = [&](const RunnerObject& object) {
        const Engine::SceneObject& view = object.PlaceableView->GetOwner();
        const Vector3 position = view.GetPosition();
        if (ignoreFlyingObstacles && position.y >= FlyingHeight)
            return false;
        return IsWithin(position, centre, squaredRadius) && !SurvivesCleanUp(view);
    };
    const Objects cleared = SelectNewestFirst(
        runnerObjects, [&](const RunnerObject& object) { return HasStaticView(object) && isSwept(object); });
    // These stay listed and keep their controllers; only their scene objects are switched off.
    for (const auto& object : runnerObjects)
        if (IsSceneryObstacle(*object) && isSwept(*object))
            HideView(*object);

    // All are off the list before the first hook runs, so no hook can remove one of them a second time.
    for (const auto& object : cleared) {
        Unlist(*object);
        objectsToRemove.push_back(object);
    }
    for (const auto& object : cleared)
        HideView(*object);
    for (const auto& object : cleared)
        Exit(object);

    // Raised when the cleared objects have exited. Their views are still unreleased unless a hook
    // has called FinishRemovals.
    TriggerRunnerEvent<RunnerEvent::RoadCleanupRequired>(
        CleanupParameters{.Distance = distanceAhead, .Radius = squaredRadius});
}

void RunnerObjectsController::FinishRemovals() {
    ReleaseClearedViews();
    // Loops until the queue is empty because an exit hook may take down another block and add to
    // it.
    while (!despawnObjects.empty())
        DespawnSomeObjects();
}

void RunnerObjectsController::DestroyBlockWhenEmpty(Ref<Engine::SceneObject> blockRoot) {
    destroyBlocks.push_back(std::move(blockRoot));
}

void RunnerObjectsController::RecenterEmptyingBlocks(const Vector3& offset) const {
    // A root may have been destroyed elsewhere while it waited, which leaves an empty reference.
    for (const Ref<Engine::SceneObject>& root : destroyBlocks)
        if (root)
            root->SetPosition(root->GetPosition() - offset);
}

void RunnerObjectsController::OnUpdate(float deltaTime) {
    // Runs ahead of this frame's releases, so a root that they empty waits for a later update.
    DestroyOneEmptyBlock();
    UpdateObjects(deltaTime);
    ReleaseClearedViews();
    DespawnSomeObjects();
}

void RunnerObjectsController::OnGameQuit() {
    TriggerRunnerEvent<RunnerEvent::GameQuit>();
    // Starts over from the front each time instead of iterating, so objects that exit hooks add or
    // remove are handled too. If the quit came from within an update pass, the emptied list also
    // ends that pass.
    while (!runnerObjects.empty()) {
        const std::shared_ptr<RunnerObject> object = runnerObjects.front();
        Unlist(*object);
        Exit(object);
    }
    // These were unlisted earlier but have not exited. Those in objectsToRemove have, so they are
    // not touched here.
    for (const auto& object : std::exchange(despawnObjects, {}))
        Exit(object);
    // A registry created since then may have taken over as the instance, and must not be cleared.
    if (GetInstance() == this)
        ProcessWide<CurrentRun>().Registry = nullptr;
}

void RunnerObjectsController::TriggerLevelEvent(RunnerEvent event, bool isFromCharacter) const {
    OnRunnerEvent.Raise(event, {event, isFromCharacter});
}

void RunnerObjectsController::SetStatusActive(StatusEffectType type, bool isActive) {
    // One bit for each type, not a count: switching a type off clears it however often it was
    // switched on.
    activeStatusEffects.set(static_cast<size_t>(type), isActive);
}

bool RunnerObjectsController::IsStatusActive(StatusEffectType type) const {
    return activeStatusEffects.test(static_cast<size_t>(type));
}

bool RunnerObjectsController::IsOfTypeAndBlock(const RunnerObject& object, const std::type_info& type,
                                               const WorldBlock* block) {
    // Compares the exact dynamic type, so objects of a derived class do not match. The static_cast
    // in GetControllersForBlock relies on this.
    return typeid(object) == type && (!block || object.WorldBlock.get() == block);
}

Ref<RunnerObject> RunnerObjectsController::FindLastController(const Ref<Placeable>& view) const {
    const auto found =
        std::ranges::find(runnerObjects.rbegin(), runnerObjects.rend(), view, &RunnerObject::PlaceableView);
    return view && found != runnerObjects.rend() ? found->get() : nullptr;
}

void RunnerObjectsController::OnRunnerEventListener(RunnerEvent event, const RunnerEventArgument&) {
    // Distance 0 centres the sweep on the character, and flying obstacles go as well. After a save
    // point was used, nothing is cleared.
    if (event == RunnerEvent::PlayerContinue && !RunnerModel->UsedSavePoint)
        RemoveObjectsAroundPlayer(0, false);
}

void RunnerObjectsController::InjectDependencies(RunnerObject& object) {
    // Copies the registry's references as they are now, so they must be set before an object
    // joins; later changes do not reach it.
    static_cast<RunReferences&>(object) = *this;
    object.RunnerObjectsController = this;
    object.OnEnter();
}

void RunnerObjectsController::Exit(const std::shared_ptr<RunnerObject>& object) {
    // Comes first, so that the object outlives its own hooks even if the caller held the last
    // other reference.
    ReleaseAtFrameEnd(object);
    // Subscriptions made through Listen end before OnExit runs. The exchange empties the list, so
    // none is undone twice.
    for (const auto& unsubscribe : std::exchange(object->unsubscriptions, {}))
        unsubscribe();
    object->OnExit();
}

bool RunnerObjectsController::Unlist(const RunnerObject& object) {
    const auto found = std::ranges::find_if(runnerObjects, [&](const auto& listed) { return listed.get() == &object; });
    if (found == runnerObjects.end())
        return false;
    // Erasing shifts later objects down by one. While index 2 updates, nextToUpdate is 3; if index
    // 0 leaves, the object at 3 moves to 2 and nextToUpdate follows. If index 3 leaves, nothing
    // changes, as its successor takes its place.
    if (static_cast<size_t>(found - runnerObjects.begin()) < nextToUpdate)
        --nextToUpdate;
    runnerObjects.erase(found);
    return true;
}

void RunnerObjectsController::ReleaseView(const RunnerObject& object) const {
    if (object.PlaceableView)
        OnViewReleased.Raise(object.PlaceableView);
}

float RunnerObjectsController::GetCleanRadiusForSpeed(float pathSpeed) const {
    const float radius = std::max(context.GetConfigurationProvider().GetCleanUpDistance(pathSpeed), LeastCleanRadius);
    return radius * radius;
}

void RunnerObjectsController::DestroyOneEmptyBlock() {
    // A root that is already gone counts as empty, so its entry is dropped too.
    const auto empty =
        std::ranges::find_if(destroyBlocks, [](const auto& root) { return !root || root->GetChildCount() == 0; });
    if (empty == destroyBlocks.end())
        return;
    Engine::Destroy(*empty);
    destroyBlocks.erase(empty);
}

void RunnerObjectsController::UpdateObjects(float deltaTime) {
    nextToUpdate = 0;
    while (nextToUpdate < runnerObjects.size()) {
        // Advances before the update, so that an object which unlists itself moves the index back
        // onto its successor. The copied pointer stays valid when additions reallocate the list.
        const std::shared_ptr<RunnerObject> object = runnerObjects[nextToUpdate++];
        object->OnUpdate(deltaTime);
        // Unlist fails if the object already left during its update, which prevents a second exit.
        if (object->NeedsToRemove && Unlist(*object)) {
            Exit(object);
            // Searched after the exit, so companions that its hook removed are not found. All
            // leave before the shared scene object is released, once, through the leaver's view.
            for (const auto& companion : FindCompanions(*object, runnerObjects))
                if (Unlist(*companion))
                    Exit(companion);
            ReleaseView(*object);
        }
    }
}

void RunnerObjectsController::ReleaseClearedViews() {
    // Empties the member before raising events, so a handler that clears more objects adds to a
    // fresh list.
    for (const auto& object : std::exchange(objectsToRemove, {}))
        ReleaseView(*object);
}

void RunnerObjectsController::DespawnSomeObjects() {
    for (int count = 0; count < DespawnsPerFrame && !despawnObjects.empty(); ++count) {
        // Taken off the queue before its hook runs, since the hook may add to the queue or drain
        // it.
        const std::shared_ptr<RunnerObject> object = std::move(despawnObjects.back());
        despawnObjects.pop_back();
        Exit(object);
        ReleaseView(*object);
    }
}

} // namespace Quenlo::Vantrel::Runner
