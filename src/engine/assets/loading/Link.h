#pragma once

#include "engine/scene/Scene.h"

#include <string>

namespace Quenlo::Engine {

/// The text with which content points at something, taken apart:
///
///     "panel/title:Text"        an object near the one that holds the link, and optionally which of its components
///     "@ui/button#label:Text"   an asset, and optionally an object and a component inside that template
///
/// Each name in an object path is the nearest object of that name below the previous one; "." stays and ".." goes up.
/// The first name is looked for below the holder, then below its parent, and so on, so a template's links still hold
/// when it is nested in another.
struct Link {
    /// What a text without "@" names.
    enum class Start { Assets, Objects };

    std::string AssetPath;
    std::string ObjectPath;
    std::string ComponentType;

    static Link Parse(std::string_view text, Start start);

    /// Follows the object path from `holder`, or from the scene's roots when it is null, and gives the object or
    /// else its first component that `type` accepts. Throws JsonException when there is none, or no single nearest.
    Object& FindIn(const Scene& scene, SceneObject* holder, const LinkType& type) const;
};

} // namespace Quenlo::Engine
