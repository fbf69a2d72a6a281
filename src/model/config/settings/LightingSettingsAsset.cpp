/*
 * Blends the gradients of the sky dome, picks ambient colours and lists the fields of a lighting
 * mood. The getters for sky, equator and ground all go through `ChooseAmbient` and differ only in
 * the colour they pass as the side, so a change there reaches all three, while the fog colour is
 * chosen apart from it.
 */
#include "model/config/settings/LightingSettingsAsset.h"

#include "core/math/Scalars.h"

namespace Quenlo::Vantrel {

// Each part is mixed on its own and neither input changes. An `OverBright` of 1 blended towards 3
// by 0.25 gives 1.5. The initializers must keep the order in which the members are declared.
DomeColorSettings DomeColorSettings::Blend(const DomeColorSettings& from, const DomeColorSettings& to, float amount) {
    return {.OverBright = Lerp(from.OverBright, to.OverBright, amount),
            .ColorStart = Lerp(from.ColorStart, to.ColorStart, amount),
            .ColorEnd = Lerp(from.ColorEnd, to.ColorEnd, amount),
            .GradientPosition = Lerp(from.GradientPosition, to.GradientPosition, amount),
            .GradientSize = Lerp(from.GradientSize, to.GradientSize, amount)};
}

void DomeColorSettings::Describe(FieldTable<DomeColorSettings>& table) {
    table.Field("overBright", &DomeColorSettings::OverBright);
    table.Field("colorStart", &DomeColorSettings::ColorStart);
    table.Field("colorEnd", &DomeColorSettings::ColorEnd);
    table.Field("gradientPosition", &DomeColorSettings::GradientPosition);
    table.Field("gradientSize", &DomeColorSettings::GradientSize);
}

Color LightingSettingsAsset::ChooseAmbient(const Color& side, bool isLowQuality) const {
    // The flat mode is tested first, so that low quality can't replace its colour. In other modes
    // low quality gives `LowSkyColor` whatever the side, so sky, equator and ground become the
    // same.
    if (AmbientMode == Engine::AmbientMode::Flat)
        return AmbientColor;
    return isLowQuality ? LowSkyColor : side;
}

void LightingSettingsAsset::Describe(FieldTable<LightingSettingsAsset>& table) {
    table.Field("blendDuration", &LightingSettingsAsset::BlendDuration);
    table.Field("blendToSkyDome", &LightingSettingsAsset::BlendToSkyDome);
    table.Field("sky", &LightingSettingsAsset::Sky);
    table.Field("ground", &LightingSettingsAsset::Ground);
    table.Field("lightRotation", &LightingSettingsAsset::LightRotation);
    table.Field("intensity", &LightingSettingsAsset::Intensity);
    table.Field("lightColor", &LightingSettingsAsset::LightColor);
    table.Field("shadowStrength", &LightingSettingsAsset::ShadowStrength);
    table.Field("enableFog", &LightingSettingsAsset::EnableFog);
    table.Field("fogColor", &LightingSettingsAsset::FogColor);
    table.Field("lowFogColor", &LightingSettingsAsset::LowFogColor);
    table.Field("fogStart", &LightingSettingsAsset::FogStart);
    table.Field("fogEnd", &LightingSettingsAsset::FogEnd);
    table.Field("ambientMode", &LightingSettingsAsset::AmbientMode);
    table.Field("skyColor", &LightingSettingsAsset::SkyColor);
    table.Field("equatorColor", &LightingSettingsAsset::EquatorColor);
    table.Field("groundColor", &LightingSettingsAsset::GroundColor);
    table.Field("ambientColor", &LightingSettingsAsset::AmbientColor);
    table.Field("lowSkyColor", &LightingSettingsAsset::LowSkyColor);
}

} // namespace Quenlo::Vantrel
