#pragma once

#include "core/fields/CustomValue.h"
#include "core/object/Object.h"
#include "core/object/Ref.h"

#include <string>

namespace Quenlo {
namespace Engine {

class SceneObject;

/// How a clip, which is shared, points into the scene: by a key into the table of the director that plays it.
/// In a graph's copy of the clip `Target` is what the director filed under the key, if it filed anything; code may also
/// set `Target` on the timeline's own clip, for every director that has not. Content writes the key.
struct SceneReference {
    std::string Key;
    Ref<Object> Target;

    /// The target, or the object that it is a component of. Null without one.
    SceneObject* GetSceneObject() const;
};

/// The object itself, or the one that a component is attached to. Null for anything else.
SceneObject* SceneObjectOf(Object* object);

} // namespace Engine

QN_CUSTOM_VALUE(Engine::SceneReference);

} // namespace Quenlo
