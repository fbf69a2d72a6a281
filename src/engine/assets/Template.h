#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Scene.h"

namespace Quenlo::Engine {

/// Owns scene objects that exist to be copied. Links and loads never give the template itself, but its one root.
class Template : public Asset {
    QN_TYPE(Template, Asset);

    explicit Template(std::string name) : Objects(std::move(name), SceneKind::Templates) {}

    Scene Objects;

    /// Every scene object and component, parents first.
    std::vector<Object*> ListParts() const;
};

/// A whole scene, with any number of roots, as `Scenes::Load` copies it.
class SceneAsset final : public Template {
    QN_TYPE(SceneAsset, Template);

    using Template::Template;
};

} // namespace Quenlo::Engine
