#pragma once

#include "engine/render/Light.h"

#include <optional>

namespace Quenlo::Engine {

enum class AmbientMode {
    /// The sky colour from every side.
    Flat,
    /// Sky from above, equator from the sides and ground from below.
    Gradient,
};

/// The light and the fog that all cameras see the world in.
struct Atmosphere {
    static Atmosphere& Current();

    /// Hands it all to the shaders, as global values.
    void Publish() const;

    Ref<Light> Sun;

    AmbientMode Ambient = AmbientMode::Gradient;
    Color SkyColor{0.57f, 0.6f, 0.68f};
    Color EquatorColor{0.66f, 0.63f, 0.66f};
    Color GroundColor{0.6f, 0.53f, 0.5f};

    bool Fog = false;
    Color FogColor{0.78f, 0.92f, 1};
    /// Takes its place under the horizon, where a sea lies behind the fog.
    std::optional<Color> LowerFogColor;
    /// Takes its place above the horizon, fully at the angle with the sine `UpperFogStart`.
    std::optional<Color> UpperFogColor;
    float UpperFogStart = 1;
    /// The fog grows evenly between these distances from the camera.
    float FogStart = 40;
    float FogEnd = 110;

    /// Whether things at that distance have begun to fade away.
    bool IsFar(float distance) const { return Fog && distance > (FogStart + FogEnd) / 2; }
};

} // namespace Quenlo::Engine
