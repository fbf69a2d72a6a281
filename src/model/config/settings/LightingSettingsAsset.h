#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"
#include "engine/render/Atmosphere.h"

namespace Quenlo::Vantrel {

/// The gradient of one half of the sky dome.
struct DomeColorSettings {
    float OverBright = 0;
    Color ColorStart;
    Color ColorEnd;
    float GradientPosition = 0;
    float GradientSize = 0;

    /// `amount` is held to 0..1.
    static DomeColorSettings Blend(const DomeColorSettings& from, const DomeColorSettings& to, float amount);

    static void Describe(FieldTable<DomeColorSettings>& table);
};

/// A lighting mood, of a screen or of a piece of scenery.
class LightingSettingsAsset final : public Engine::Asset {
    QN_TYPE(LightingSettingsAsset, Engine::Asset);

    /// Seconds.
    float BlendDuration = 0;
    bool BlendToSkyDome = false;
    DomeColorSettings Sky;
    DomeColorSettings Ground;

    /// Euler angles of the main light, in degrees.
    Vector3 LightRotation{0};
    float Intensity = 0;
    Color LightColor;
    float ShadowStrength = 0;

    bool EnableFog = false;
    Color FogColor;
    Color LowFogColor;
    float FogStart = 0;
    float FogEnd = 0;

    Engine::AmbientMode AmbientMode = Engine::AmbientMode::Gradient;
    Color SkyColor;
    Color EquatorColor;
    Color GroundColor;
    Color AmbientColor;
    Color LowSkyColor;

    /// The flat mode has one colour for all three sides, and so has low quality.
    Color GetSkyColor(bool isLowQuality) const { return ChooseAmbient(SkyColor, isLowQuality); }
    Color GetEquatorColor(bool isLowQuality) const { return ChooseAmbient(EquatorColor, isLowQuality); }
    Color GetGroundColor(bool isLowQuality) const { return ChooseAmbient(GroundColor, isLowQuality); }
    Color GetFogColor(bool isLowQuality) const { return isLowQuality ? LowFogColor : FogColor; }

    static void Describe(FieldTable<LightingSettingsAsset>& table);

private:
    Color ChooseAmbient(const Color& side, bool isLowQuality) const;
};

} // namespace Quenlo::Vantrel
