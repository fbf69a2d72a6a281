#pragma once

#include "engine/scene/ActiveList.h"
#include "engine/scene/SceneObject.h"

#include <span>
#include <vector>

namespace Quenlo::Engine {

/// Calls every component hook, in the promised order, whatever the hooks themselves do to the scene.
/// It serves the scene classes and the frame loop; game code never needs it.
class Lifecycle {
public:
    static Lifecycle& Get();

    /// Brings the activity of whole trees up to date: first every flag, then the created hooks, then the others.
    void RefreshActivity(std::span<SceneObject* const> roots);
    void RefreshActivity(SceneObject& root);
    /// For a component that has just been added to an active object.
    void Wake(Component& component);
    /// Calls the enabled or disabled hook if the component's state calls for one.
    void Synchronize(Component& component);
    void AnnounceParentChange(SceneObject& root);

    void DestroyAtFrameEnd(const Ref<Object>& objectOrComponent);
    void DestroyNow(SceneObject& object);
    void DestroyNow(Component& component);

    void RunStarts();
    void RunUpdates();
    void RunLateUpdates();
    void RunDestruction();

private:
    class Batch;

    void UpdateFlags(SceneObject& object);
    void Gather(const SceneObject& object);
    void Create(Component& component);
    void Finish(Component& component);
    void Schedule(Component& component);
    static void MarkDying(SceneObject& object);
    static void ExpireTree(SceneObject& object);

    /// The components that the calls in progress still have to visit; nested calls stack theirs on top.
    std::vector<Component*> gathered;
    ActiveList<Component> starting;
    ActiveList<Component> updating;
    ActiveList<Component> lateUpdating;
    std::vector<Ref<Object>> doomed;
};

} // namespace Quenlo::Engine
