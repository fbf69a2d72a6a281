/*
 * Resolves a reference to a scene object and stores it in JSON as its bare key; `Target` is not
 * written, so reading leaves it at its default.
 */
#include "engine/timeline/SceneReference.h"

#include "engine/scene/SceneObject.h"

namespace Quenlo {
namespace Engine {

SceneObject* SceneReference::GetSceneObject() const {
    return SceneObjectOf(Target.Get());
}

SceneObject* SceneObjectOf(Object* object) {
    // A null object fails both casts and gives null.
    if (auto* sceneObject = dynamic_cast<SceneObject*>(object))
        return sceneObject;
    const auto* component = dynamic_cast<Component*>(object);
    return component ? &component->GetOwner() : nullptr;
}

} // namespace Engine

Engine::SceneReference CustomValue<Engine::SceneReference>::Read(const JsonValue& json) {
    return {.Key = CustomValue<std::string>::Read(json)};
}

JsonValue CustomValue<Engine::SceneReference>::Write(const Engine::SceneReference& value) {
    return value.Key;
}

} // namespace Quenlo
