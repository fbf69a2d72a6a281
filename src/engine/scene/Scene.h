#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace Quenlo::Engine {

enum class SceneKind {
    Game,
    /// Keeps running while the application is paused, as the host's dialogs do.
    Overlay,
    /// Holds objects that exist to be copied. They are never active and run no hooks.
    Templates,
};

/// Owns a set of root objects. Live scenes belong to `Scenes`; a scene of templates belongs to whoever loaded it,
/// may be built on any thread, and takes its objects with it when it is freed.
class Scene final : public Trackable {
public:
    Scene(std::string name, SceneKind kind) : Name(std::move(name)), Kind(kind) {}
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    const std::string Name;
    const SceneKind Kind;

    bool HoldsTemplates() const { return Kind == SceneKind::Templates; }

    /// The live list: do not add, move or destroy roots while walking it.
    const SceneObject::List& GetRoots() const { return roots; }
    /// Makes an empty, active root.
    Ref<SceneObject> CreateObject(std::string name);
    /// Destroys every object at once, with its hooks.
    void Clear();

private:
    friend class SceneObject;

    SceneObject::List roots;
};

} // namespace Quenlo::Engine
