/*
 * Builds and edits the tree of scene objects and searches it for objects and components. Ownership
 * runs downwards: a parent's child list or a scene's root list holds the unique pointer, while
 * `parent` and `scene` are plain back pointers that must change together with it. Edits that may
 * wake objects or put them to sleep first bring the tree and its structure versions up to date,
 * and then call `Lifecycle`.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {

// The table binds the members themselves, not the setters, so a write through it does not mark the
// world pose stale; `WhenFieldsChanged` does that. "active" is the object's own flag, not the
// state it has in the hierarchy.
void SceneObject::Describe(FieldTable<SceneObject>& table) {
    table.Field("name", &SceneObject::Name);
    table.Field("active", &SceneObject::isActiveSelf);
    table.Field("layer", &SceneObject::Layer);
    table.Field("position", &SceneObject::localPosition);
    table.Field("rotation", &SceneObject::localRotation);
    table.Field("scale", &SceneObject::localScale);
    table.Method("SetActive", &SceneObject::SetActive);
}

Ref<SceneObject> SceneObject::Create(std::string name, const Ref<SceneObject>& parent) {
    SceneObject& object = Add(std::move(name), parent ? *parent->scene : Scenes::GetActive(), parent.Get());
    object.isActiveInHierarchy = object.ShouldBeActive();
    return object;
}

// Links a new object in but leaves `isActiveInHierarchy` false, so the caller has to settle that.
// `scene` and `parent` are set first because `GetSiblings` picks the list from them. The returned
// reference survives growth of the list, which holds pointers.
SceneObject& SceneObject::Add(std::string name, Scene& scene, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject());
    object->Name = std::move(name);
    object->scene = &scene;
    object->parent = parent;
    object->NoteStructureChange();
    List& siblings = object->GetSiblings();
    return *siblings.emplace_back(std::move(object));
}

std::string SceneObject::GetPath() const {
    return parent ? parent->GetPath() + "/" + Name : Name;
}

void SceneObject::SetActive(bool active) {
    if (isActiveSelf == active)
        return;
    isActiveSelf = active;
    NoteStructureChange();
    // Under an inactive parent only the object's own flag changes: the hierarchy state was false
    // and stays false, so no refresh is needed.
    if (isActiveInHierarchy != ShouldBeActive())
        Lifecycle::Get().RefreshActivity(*this);
}

// Reads the parent's stored state instead of walking up, so a parent must be settled before its
// children.
bool SceneObject::ShouldBeActive() const {
    return isActiveSelf && !isBeingDestroyed && (parent ? parent->isActiveInHierarchy : !scene->HoldsTemplates());
}

void SceneObject::SetParent(const Ref<SceneObject>& newParent, Keep keep) {
    // `IsChildOf` is true for the object itself too, so this one test rules out every cycle.
    if (newParent && newParent->IsChildOf(*this))
        throw ArgumentException(fmt::format("\"{}\" cannot become a child of itself", GetPath()));
    MoveTo(newParent ? *newParent->scene : *scene, newParent.Get(), keep);
}

void SceneObject::MoveToScene(Scene& destination) {
    MoveTo(destination, nullptr, Keep::WorldPose);
}

void SceneObject::MoveTo(Scene& newScene, SceneObject* newParent, Keep keep) {
    // A move to the same place keeps the position among the siblings, and an object being
    // destroyed stays where it is.
    if (isBeingDestroyed || (newParent == parent && &newScene == scene))
        return;
    if (scene->HoldsTemplates() != newScene.HoldsTemplates())
        throw InvalidOperationException(fmt::format("\"{}\" cannot move into or out of a template", GetPath()));
    for (const std::unique_ptr<Component>& component : components)
        component->WhenParentChanging(keep);
    // The world pose has to be read while the old parent is still linked.
    const Vector3 position = GetPosition();
    const Quaternion rotation = GetRotation();
    const Vector3 scale = GetWorldScale();

    // `Detach` finds the old list through `parent` and `scene`, so it comes before either changes;
    // `GetSiblings` below then finds the new one. The structure versions rise along both the old
    // and the new chain of parents.
    std::unique_ptr<SceneObject> self = Detach();
    parent = newParent;
    EnterScene(newScene);
    GetSiblings().push_back(std::move(self));
    NoteStructureChange();
    MarkWorldStale();

    // Rotation goes before scale, because `SetWorldScale` measures the inherited scale along the
    // axes of the new rotation.
    if (keep == Keep::WorldPose) {
        SetPosition(position);
        SetRotation(rotation);
        SetWorldScale(scale);
    }
    Lifecycle::Get().AnnounceParentChange(*this);
    Lifecycle::Get().RefreshActivity(*this);
}

// A subtree always shares one scene, so if this object is already there, so is everything below
// it.
void SceneObject::EnterScene(Scene& newScene) {
    if (scene == &newScene)
        return;
    scene = &newScene;
    for (const std::unique_ptr<SceneObject>& child : children)
        child->EnterScene(newScene);
}

SceneObject::List& SceneObject::GetSiblings() const {
    return parent ? parent->children : scene->roots;
}

std::unique_ptr<SceneObject> SceneObject::Detach() {
    NoteStructureChange();
    List& siblings = GetSiblings();
    const auto place = siblings.begin() + GetSiblingIndex();
    std::unique_ptr<SceneObject> self = std::move(*place);
    siblings.erase(place);
    return self;
}

void SceneObject::NoteStructureChange() {
    for (SceneObject* object = this; object; object = object->parent)
        ++object->structureVersion;
}

bool SceneObject::IsChildOf(const SceneObject& ancestor) const {
    return this == &ancestor || (parent && parent->IsChildOf(ancestor));
}

// The references are a snapshot, for callers whose work may change the live list.
std::vector<Ref<SceneObject>> SceneObject::CopyChildren() const {
    std::vector<Ref<SceneObject>> copy;
    for (const std::unique_ptr<SceneObject>& child : children)
        copy.emplace_back(*child);
    return copy;
}

Ref<SceneObject> SceneObject::GetChild(int index) const {
    if (index < 0 || index >= GetChildCount())
        throw ArgumentOutOfRangeException(fmt::format("\"{}\" has no child {}", GetPath(), index));
    return *children[index];
}

// Takes one name per level: for "a/b/c" it finds the child "a" and asks it for "b/c". Only the
// first child of a given name is followed, even if a later one of the same name would hold the
// rest.
Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    if (path.empty())
        return const_cast<SceneObject*>(this);
    const size_t slash = path.find('/');
    for (const std::unique_ptr<SceneObject>& child : children)
        if (child->Name == path.substr(0, slash))
            return slash == std::string_view::npos ? *child : child->Find(path.substr(slash + 1));
    return nullptr;
}

// Depth first: everything below the first child is looked at before the second child.
Ref<SceneObject> SceneObject::FindDescendant(std::string_view name) const {
    if (Name == name)
        return const_cast<SceneObject*>(this);
    for (const std::unique_ptr<SceneObject>& child : children)
        if (Ref<SceneObject> found = child->FindDescendant(name))
            return found;
    return nullptr;
}

int SceneObject::GetSiblingIndex() const {
    const List& siblings = GetSiblings();
    return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (isBeingDestroyed)
        return;
    // The index counts places in the list without this object, which makes it the final position:
    // moving A to 2 in A B C D gives B C A D. The largest index allowed is therefore the old count
    // less one.
    std::unique_ptr<SceneObject> self = Detach();
    List& siblings = GetSiblings();
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), std::move(self));
}

void SceneObject::SetAsLastSibling() {
    SetSiblingIndex(std::numeric_limits<int>::max());
}

Component& SceneObject::Attach(std::unique_ptr<Component> component) {
    component->owner = this;
    // The component is listed and has its owner before `Wake`, so its hooks can already find it on
    // the object.
    Component& added = *components.emplace_back(std::move(component));
    NoteStructureChange();
    if (isActiveInHierarchy)
        Lifecycle::Get().Wake(added);
    return added;
}

// With `all` given, matches are only collected and the result is null, so the early returns below
// never fire and the walk covers everything in reach.
void* SceneObject::Search(Caster cast, Reach reach, Include include, std::vector<void*>* all) const {
    for (const std::unique_ptr<Component>& component : components) {
        if (void* match = cast(*component); match && all)
            all->push_back(match);
        else if (match)
            return match;
    }
    if (reach == Reach::Down) {
        // Tests the child's own flag, not its hierarchy state, so a search from an inactive object
        // or a template still finds children that are switched on.
        for (const std::unique_ptr<SceneObject>& child : children)
            if (child->isActiveSelf || include == Include::Inactive)
                if (void* match = child->Search(cast, reach, include, all))
                    return match;
    } else if (reach == Reach::Up) {
        // The nearest parent that qualifies carries on the walk from itself; an inactive one is
        // skipped without ending it.
        for (const SceneObject* above = parent; above; above = above->parent)
            if (above->isActiveInHierarchy || include == Include::Inactive)
                return above->Search(cast, reach, include, all);
    }
    return nullptr;
}

void Destroy(const Ref<SceneObject>& object) {
    Lifecycle::Get().DestroyAtFrameEnd(object);
}

void Destroy(const Ref<Component>& component) {
    Lifecycle::Get().DestroyAtFrameEnd(component);
}

void DestroyImmediate(const Ref<SceneObject>& object) {
    if (object)
        Lifecycle::Get().DestroyNow(*object);
}

void DestroyImmediate(const Ref<Component>& component) {
    if (component)
        Lifecycle::Get().DestroyNow(*component);
}

} // namespace Quenlo::Engine
