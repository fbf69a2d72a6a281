/*
 * Copies object trees by way of a map from each original to its counterpart. Add may be called for
 * several trees; CopyFields and then Wake follow once for them all.
 */
#include "engine/scene/Cloner.h"

#include "engine/scene/Lifecycle.h"

namespace Quenlo::Engine {

SceneObject& Cloner::Add(const SceneObject& original, Scene& scene, SceneObject* parent) {
    if (parent && parent->IsChildOf(original))
        throw ArgumentException("\"" + original.GetPath() + "\" cannot be copied into itself");
    return *roots.emplace_back(&AddTree(original, scene, parent));
}

SceneObject& Cloner::AddTree(const SceneObject& original, Scene& scene, SceneObject* parent) {
    SceneObject& copy = SceneObject::Add({}, scene, parent);
    copies.emplace(&original, &copy);
    for (const std::unique_ptr<Component>& component : original.components)
        copies.emplace(component.get(), &copy.Attach(component->GetType().Create<Component>()));
    for (const std::unique_ptr<SceneObject>& child : original.children)
        AddTree(*child, scene, &copy);
    return copy;
}

void Cloner::CopyFields() {
    // The map must be complete by now: a field of the first object may refer to a component of the
    // last child.
    for (const auto& [original, copy] : copies)
        CopyValue(copy->AsValue(), original->AsValue(), copies);
}

void Cloner::Wake() {
    Lifecycle::Get().RefreshActivity(roots);
}

} // namespace Quenlo::Engine
