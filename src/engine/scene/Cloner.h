#pragma once

#include "engine/scene/Scene.h"

#include <vector>

namespace Quenlo::Engine {

/// Copies trees of objects in three steps, so that references can point forwards and no hook sees half a copy.
class Cloner {
public:
    /// Builds blank objects and components in the shape of `original`.
    SceneObject& Add(const SceneObject& original, Scene& scene, SceneObject* parent);
    /// Fills them in, pointing references inside the originals at their counterparts.
    void CopyFields();
    /// Runs the created, then the enabled hooks.
    void Wake();

    Object& GetCopyOf(const Object& original) const { return *copies.at(&original); }

private:
    SceneObject& AddTree(const SceneObject& original, Scene& scene, SceneObject* parent);

    ObjectMap copies;
    std::vector<SceneObject*> roots;
};

} // namespace Quenlo::Engine
