#pragma once

#include "cook/preview/ContactSheet.h"
#include "core/math/Bounds.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"

namespace Quenlo::Cook {

/// Takes smooth pictures of whatever is in the running scenes, adding a camera and, where there is none, a light.
class Studio {
public:
    /// Whether the scenes say themselves how they are seen: by a camera, or as a screen's canvas.
    static bool HasOwnView();

    /// A subject that moves is given more room. Its size is measured once, at the first picture.
    Studio(glm::ivec2 pictureSize, bool isMoving);

    /// From "own" or a `Viewpoint`. The label tells the view and what drawing it cost.
    Tile Shoot(const std::string& view);

private:
    void Aim(const std::string& view);
    const Bounds& GetSubjectBounds();

    float margin;
    std::optional<Bounds> subjectBounds;
    std::vector<Ref<Engine::Camera>> ownCameras;
    Ref<Engine::Camera> camera;
    Ref<Engine::Light> light;
};

} // namespace Quenlo::Cook
