/*
 * Copies a whole object even when given just one of its components, then looks up the counterpart
 * of what was given.
 */
#include "engine/scene/Instantiate.h"

#include "core/log/WorkLog.h"
#include "engine/scene/Cloner.h"
#include "engine/scene/Scenes.h"

namespace Quenlo::Engine {
namespace {

const SceneObject& RootOf(const Object& original) {
    if (const auto* component = dynamic_cast<const Component*>(&original))
        return component->GetOwner();
    if (const auto* object = dynamic_cast<const SceneObject*>(&original))
        return *object;
    throw ArgumentException("Only a scene object or a component can be instantiated, not a " + original.GetType().Name);
}

} // namespace

Object& InstantiateObject(const Object& original, const Ref<SceneObject>& parent,
                          const std::optional<WorldPose>& pose) {
    const WorkLog::Note note("copy", RootOf(original).Name);
    Cloner cloner;
    SceneObject& copy = cloner.Add(RootOf(original), parent ? parent->GetScene() : Scenes::GetActive(), parent.Get());
    cloner.CopyFields();
    // The name and pose are changed after CopyFields, which would overwrite them with the
    // original's, and before Wake, so that the created and enabled hooks already see the final
    // values.
    copy.Name += CopySuffix;
    if (pose) {
        copy.SetPosition(pose->Position);
        copy.SetRotation(pose->Rotation);
    }
    cloner.Wake();
    return cloner.GetCopyOf(original);
}

} // namespace Quenlo::Engine
