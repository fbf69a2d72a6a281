/*
 * Turns the process's one set of light and fog settings into global shader values. Publish copies
 * the fields as they are at that moment, so a later change needs another call. The sun's values
 * are read from the light that Light::GetShining returns.
 */
#include "engine/render/Atmosphere.h"

#include "core/object/ProcessWide.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {
namespace {

constexpr float ThinnestFog = 0.001f;

const PropertyId SunDirectionId = "_SunDirection";
const PropertyId SunColorId = "_SunColor";
const PropertyId SunShadowStrengthId = "_SunShadowStrength";
const PropertyId AmbientSkyId = "_AmbientSky";
const PropertyId AmbientEquatorId = "_AmbientEquator";
const PropertyId AmbientGroundId = "_AmbientGround";
const PropertyId FogColorId = "_FogColor";
const PropertyId LowerFogColorId = "_LowerFogColor";
const PropertyId UpperFogColorId = "_UpperFogColor";
const PropertyId UpperFogStartId = "_UpperFogStart";
const PropertyId FogRampId = "_FogRamp";

} // namespace

Atmosphere& Atmosphere::Current() {
    return ProcessWide<Atmosphere>();
}

void Atmosphere::Publish() const {
    ShaderValues& globals = Shader::Globals();

    const Light* sun = Light::GetShining();
    // Points towards the sun, against the way its light travels. Without a sun it is straight up,
    // and the colour is black.
    globals.SetVector(SunDirectionId, {sun ? -sun->GetOwner().GetForward() : Axis::Up, 0});
    globals.SetColor(SunColorId, sun ? sun->Tint * sun->Intensity : Color::Black);
    globals.SetFloat(SunShadowStrengthId, sun ? sun->ShadowStrength : 0);

    // Flat is written as a gradient of three equal colours.
    const bool isFlat = Ambient == AmbientMode::Flat;
    globals.SetColor(AmbientSkyId, SkyColor);
    globals.SetColor(AmbientEquatorId, isFlat ? SkyColor : EquatorColor);
    globals.SetColor(AmbientGroundId, isFlat ? SkyColor : GroundColor);

    // The lower bound keeps the division valid when FogEnd is not beyond FogStart. Without fog the
    // slope is 0.
    const float fogPerUnit = Fog ? 1 / std::max(FogEnd - FogStart, ThinnestFog) : 0;
    globals.SetColor(FogColorId, FogColor);
    globals.SetColor(LowerFogColorId, LowerFogColor.value_or(FogColor));
    globals.SetColor(UpperFogColorId, UpperFogColor.value_or(FogColor));
    globals.SetFloat(UpperFogStartId, UpperFogStart);
    // Distance * x + y is 0 at FogStart and 1 at FogEnd. From 40 to 110, x is 1/70 and y is -4/7,
    // so a distance of 75 gives 0.5.
    globals.SetVector(FogRampId, {fogPerUnit, -FogStart * fogPerUnit, 0, 0});
}

} // namespace Quenlo::Engine
