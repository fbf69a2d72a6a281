#pragma once

#include "engine/render/assets/Image.h"
#include "engine/scene/Runtime.h"

#include <string>
#include <vector>

namespace Quenlo::Cook {

/// What to draw. Only the asset is needed; the rest has defaults that suit its kind.
struct PreviewOptions {
    std::string Asset;
    /// The template or scene that an animation clip or a timeline is shown on.
    std::string On;
    /// An object with a director to play, or a state of the first animator.
    std::string Play;
    /// Inactive objects to show.
    std::vector<std::string> Show;
    /// Seconds.
    std::vector<float> Times;
    /// As `Viewpoint::Parse` reads them.
    std::vector<std::string> Views;
    /// The width and height of each picture, in pixels.
    std::vector<int> Size;
    int QualityLevel = 2;
    std::string Language = "en";
};

/// A labelled contact sheet of a cooked asset: the sprites of an atlas, or anything that can stand in a scene, drawn by
/// the game's renderer from each view at each time. It leaves its objects in the runtime's scenes.
Engine::Image DrawPreview(Engine::Runtime& runtime, const PreviewOptions& options);

} // namespace Quenlo::Cook
