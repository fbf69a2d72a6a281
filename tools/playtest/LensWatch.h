#pragma once

#include "core/json/JsonValue.h"
#include "engine/render/DrawList.h"

#include <map>

namespace Quenlo::Engine {
class Camera;
class Renderer;
} // namespace Quenlo::Engine

namespace Quenlo::Playtest {

/// Finds what comes between the player's camera and the game: things so near to it that they hide much of the picture.
class LensWatch {
public:
    /// Call after each frame.
    void Update();

    /// For each thing, the most of the picture that it has hidden since the previous call, the largest first.
    JsonValue TakeCloseUps();

private:
    struct CloseUp {
        float Share = 0;
        int Frame = 0;
        /// In how many frames it hid that much or nearly so.
        int Frames = 0;
    };

    void Measure(const Engine::Camera& camera, Engine::Renderer& renderer);

    Engine::DrawList list;
    std::map<std::string, CloseUp> closeUps;
    int frame = 0;
};

} // namespace Quenlo::Playtest
