/*
 * Turns changes of activity, enabling and destruction into component hooks. Changes to a tree
 * first settle the flags, gather the components concerned and only then call hooks, so a hook
 * never runs in the middle of a walk over the tree. Synchronize compares what a component should
 * be doing with `isRunning` and moves it in or out of the lists that the frame's Run methods
 * visit. Hooks may call back into this class, so state is updated before the hook that announces
 * it.
 */
#include "engine/scene/Lifecycle.h"

#include "core/object/FrameEnd.h"
#include "core/object/ProcessWide.h"

#include <algorithm>

namespace Quenlo::Engine {

/// The components gathered since it was made. They stay in memory until the frame ends, so hooks may destroy them.
class Lifecycle::Batch {
public:
    explicit Batch(std::vector<Component*>& stack) : stack(stack), first(stack.size()) {}
    ~Batch() { stack.resize(first); }

    template <class Visitor>
    void ForEach(Visitor&& visit) const {
        // Goes by index because a nested call may grow the vector and move its contents. If this
        // batch holds entries 0 to 2, a nested one starts at 3 and cuts the vector back to 3 when
        // it ends, so the size marks the end of this batch again.
        for (size_t index = first; index < stack.size(); ++index)
            visit(*stack[index]);
    }

private:
    std::vector<Component*>& stack;
    size_t first;
};

Lifecycle& Lifecycle::Get() {
    return ProcessWide<Lifecycle>();
}

void Lifecycle::RefreshActivity(SceneObject& root) {
    SceneObject* const roots[] = {&root};
    RefreshActivity(roots);
}

void Lifecycle::RefreshActivity(std::span<SceneObject* const> roots) {
    const Batch batch(gathered);
    for (SceneObject* root : roots)
        UpdateFlags(*root);
    // Whatever was active has been created, so this reaches only what is waking: even if a hook puts it back to sleep.
    batch.ForEach([this](Component& component) { Create(component); });
    batch.ForEach([this](Component& component) { Synchronize(component); });
}

void Lifecycle::UpdateFlags(SceneObject& object) {
    // An object whose flag is already right ends the descent, and its children are left alone.
    if (object.isActiveInHierarchy == object.ShouldBeActive())
        return;
    object.isActiveInHierarchy = !object.isActiveInHierarchy;
    // On the way to sleep, components that were never created have no hook to receive and are left
    // out.
    for (const std::unique_ptr<Component>& component : object.components)
        if (object.isActiveInHierarchy || component->isCreated)
            gathered.push_back(component.get());
    for (const std::unique_ptr<SceneObject>& child : object.children)
        UpdateFlags(*child);
}

void Lifecycle::Gather(const SceneObject& object) {
    for (const std::unique_ptr<Component>& component : object.components)
        gathered.push_back(component.get());
    for (const std::unique_ptr<SceneObject>& child : object.children)
        Gather(*child);
}

void Lifecycle::Wake(Component& component) {
    Create(component);
    Synchronize(component);
}

void Lifecycle::Create(Component& component) {
    if (component.isCreated || component.isBeingDestroyed)
        return;
    // Set before the hook, so that a nested call cannot create the component twice.
    component.isCreated = true;
    Guarded([&] { component.WhenCreated(); });
}

void Lifecycle::Synchronize(Component& component) {
    const bool shouldRun = component.isCreated && component.isEnabled && !component.isBeingDestroyed &&
                           component.owner->isActiveInHierarchy;
    if (shouldRun == component.isRunning)
        return;
    component.isRunning = shouldRun;
    component.owner->NoteStructureChange();
    if (shouldRun) {
        // Listed before the hook runs: if WhenEnabled disables the component, the nested
        // Synchronize finds it in the lists and removes it.
        Schedule(component);
        Guarded([&] { component.WhenEnabled(); });
    } else {
        starting.Remove(component);
        updating.Remove(component);
        lateUpdating.Remove(component);
        Guarded([&] { component.WhenDisabled(); });
    }
}

void Lifecycle::Schedule(Component& component) {
    // An unstarted component waits in this list alone; RunStarts calls Schedule again to pass it
    // on to the update lists.
    if (!component.isStarted)
        return starting.Add(component);
    if (component.wantsUpdate)
        updating.Add(component);
    if (component.wantsLateUpdate)
        lateUpdating.Add(component);
}

void Lifecycle::AnnounceParentChange(SceneObject& root) {
    const Batch batch(gathered);
    Gather(root);
    batch.ForEach([](Component& component) {
        if (component.isCreated && !component.isBeingDestroyed)
            Guarded([&] { component.WhenParentChanged(); });
    });
}

void Lifecycle::RunStarts() {
    // A start hook may enable an older component, which the pass has already gone by.
    for (bool hasStartedAny = true; hasStartedAny;) {
        hasStartedAny = false;
        starting.ForEach([&](Component& component) {
            hasStartedAny = true;
            // All the bookkeeping precedes the hook, so a start that throws is not repeated, and
            // one that disables its component takes it off the update lists as well.
            starting.Remove(component);
            component.isStarted = true;
            Schedule(component);
            component.WhenStarted();
        });
    }
}

void Lifecycle::RunUpdates() {
    updating.ForEach([this](Component& component) {
        component.Update();
        // An Update that throws skips this check, so its component stays listed for the next
        // frame.
        if (!component.wantsUpdate)
            updating.Remove(component);
    });
}

void Lifecycle::RunLateUpdates() {
    lateUpdating.ForEach([this](Component& component) {
        component.LateUpdate();
        if (!component.wantsLateUpdate)
            lateUpdating.Remove(component);
    });
}

void Lifecycle::DestroyAtFrameEnd(const Ref<Object>& objectOrComponent) {
    if (objectOrComponent)
        doomed.push_back(objectOrComponent);
}

void Lifecycle::RunDestruction() {
    // Destruction hooks may doom more objects, which are appended and handled in this same pass.
    // An entry that yields null matches neither cast and is passed over.
    for (size_t index = 0; index < doomed.size(); ++index) {
        Object* next = doomed[index].Get();
        if (auto* object = dynamic_cast<SceneObject*>(next))
            DestroyNow(*object);
        else if (auto* component = dynamic_cast<Component*>(next))
            DestroyNow(*component);
    }
    doomed.clear();
}

void Lifecycle::DestroyNow(SceneObject& object) {
    if (object.isBeingDestroyed)
        return;
    // With the marks set first, Create ignores these components and Synchronize can only switch
    // them off, whatever the hooks below try.
    MarkDying(object);
    RefreshActivity(object);
    {
        const Batch batch(gathered);
        // Gathered anew, because RefreshActivity visits only objects whose flag changes, while
        // components of inactive objects may still be owed WhenDestroyed.
        Gather(object);
        batch.ForEach([this](Component& component) { Finish(component); });
    }
    ExpireTree(object);
    ReleaseAtFrameEnd(object.Detach());
}

void Lifecycle::DestroyNow(Component& component) {
    if (component.isBeingDestroyed)
        return;
    component.isBeingDestroyed = true;
    Finish(component);
    component.Expire();
    std::vector<std::unique_ptr<Component>>& siblings = component.owner->components;
    // Searched for only after the hooks, which may have added or removed siblings and so moved the
    // entries.
    const auto place = std::ranges::find(siblings, &component, &std::unique_ptr<Component>::get);
    ReleaseAtFrameEnd(std::move(*place));
    siblings.erase(place);
    component.owner->NoteStructureChange();
}

void Lifecycle::Finish(Component& component) {
    Synchronize(component);
    // Clearing the flag as it is read limits WhenDestroyed to components that had WhenCreated, and
    // to one call.
    if (std::exchange(component.isCreated, false))
        Guarded([&] { component.WhenDestroyed(); });
}

void Lifecycle::MarkDying(SceneObject& object) {
    object.isBeingDestroyed = true;
    for (const std::unique_ptr<Component>& component : object.components)
        component->isBeingDestroyed = true;
    for (const std::unique_ptr<SceneObject>& child : object.children)
        MarkDying(*child);
}

void Lifecycle::ExpireTree(SceneObject& object) {
    object.Expire();
    for (const std::unique_ptr<Component>& component : object.components)
        component->Expire();
    for (const std::unique_ptr<SceneObject>& child : object.children)
        ExpireTree(*child);
}

} // namespace Quenlo::Engine
