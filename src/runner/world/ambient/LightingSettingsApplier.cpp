/*
 * Turns lighting moods into the values of the current atmosphere, its sun and the sky dome.
 * Current is the mood shown in full and Final the one being led to: BlendNewRenderSettings sets
 * Final, BlendAppliedRenderSettings shows a mix of both, and SetRenderSettingsPostBlending makes
 * Final the current one. A single mood takes the same path, mixed with itself. The state is
 * process-wide, and ApplyToRenderSettings sets it up for a screen.
 */
#include "runner/world/ambient/LightingSettingsApplier.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/scene/SceneObject.h"
#include "model/config/settings/LightingSettingsAsset.h"
#include "runner/world/ambient/SkyDomeView.h"
#include "settings/PerformanceSettingsHelper.h"

#include <optional>

namespace Quenlo::Vantrel::Runner::LightingSettingsApplier {

using namespace Engine;

namespace {

// The draw distance that the moods' FogEnd values are measured against; GetFogEndDistance shifts
// them by the difference from the actual one.
constexpr float AuthoredDrawDistance = 120;
constexpr float DrawDistanceShortOfRenderDistance = 4;
constexpr float ThinnestFog = 10;
constexpr float ThinFogShortOfDrawDistance = 5;

struct Lighting {
    Mood Current;
    Mood Final;
    Ref<SkyDomeView> SkyDome;
    // Empty until SetCurrentDrawDistance is called; the distance then comes from the performance
    // settings.
    std::optional<float> DrawDistance;
    /// The sun's Euler angles, before the runner's heading is added.
    Vector3 LightRotation;
    // Kept so that a blend can place the sun again without being given the runner's rotation.
    Quaternion RunnerRotation;
};

Lighting& State() {
    return ProcessWide<Lighting>();
}

bool IsLowQuality() {
    return PerformanceSettingsHelper::GetQualityLevel() == QualityType::Low;
}

/// Turns the direction evenly, and changes the length evenly.
Vector3 SlerpVectors(const Vector3& from, const Vector3& to, float fraction) {
    // Equal vectors need no turn and a zero vector has no direction to turn from, so these are
    // mixed plainly: (0, 0, 0) to (50, 0, 0) at 0.5 gives (25, 0, 0).
    if (from == to || Normalized(from) == Vector3(0) || Normalized(to) == Vector3(0))
        return Lerp(from, to, fraction);
    // From (2, 0, 0) to (0, 4, 0) at 0.5, the result points midway between the two and has length
    // 3.
    const Quaternion turn = Slerp(Quaternion(), FromToRotation(from, to), fraction);
    return turn * Normalized(from) * Lerp(glm::length(from), glm::length(to), fraction);
}

void UpdateSunRotation() {
    // Only the heading is added, so the sun keeps the height its mood gives it: angles of (50, 30,
    // 0) with a heading of 90 become (50, 120, 0).
    if (const Ref<Light>& sun = Atmosphere::Current().Sun)
        sun->GetOwner().SetEulerAngles(State().LightRotation + Axis::Up * ToEuler(State().RunnerRotation).y);
}

void ShowAir(const LightingSettingsAsset& from, const LightingSettingsAsset& to, float fraction) {
    const bool low = IsLowQuality();
    Atmosphere& air = Atmosphere::Current();
    air.SkyColor = Lerp(from.GetSkyColor(low), to.GetSkyColor(low), fraction);
    air.EquatorColor = Lerp(from.GetEquatorColor(low), to.GetEquatorColor(low), fraction);
    air.GroundColor = Lerp(from.GetGroundColor(low), to.GetGroundColor(low), fraction);
    air.FogColor = Lerp(from.GetFogColor(low), to.GetFogColor(low), fraction);
    // Only ShowDome sets these two colours, so without the reset they would outlast a mood that
    // uses the dome.
    air.LowerFogColor.reset();
    air.UpperFogColor.reset();
    air.FogStart = Lerp(from.FogStart, to.FogStart, fraction);
    // Each end is fitted to the draw distance before the two are mixed.
    air.FogEnd = Lerp(GetFogEndDistance(from), GetFogEndDistance(to), fraction);
}

void ShowSun(const LightingSettingsAsset& from, const LightingSettingsAsset& to, float fraction) {
    // Stored even when there is no sun, and read again whenever the runner's heading changes.
    State().LightRotation = SlerpVectors(from.LightRotation, to.LightRotation, fraction);
    UpdateSunRotation();
    if (const Ref<Light>& sun = Atmosphere::Current().Sun) {
        sun->Tint = Lerp(from.LightColor, to.LightColor, fraction);
        sun->Intensity = Lerp(from.Intensity, to.Intensity, fraction);
        sun->ShadowStrength = Lerp(from.ShadowStrength, to.ShadowStrength, fraction);
    }
}

void ShowDome(const LightingSettingsAsset& from, const LightingSettingsAsset& to, float fraction) {
    const DomeColorSettings sky = DomeColorSettings::Blend(from.Sky, to.Sky, fraction);
    const DomeColorSettings ground = DomeColorSettings::Blend(from.Ground, to.Ground, fraction);
    State().SkyDome->SetSkySettings(sky);
    State().SkyDome->SetGroundSettings(ground);

    Atmosphere& air = Atmosphere::Current();
    air.LowerFogColor = ground.ColorStart;
    air.UpperFogColor = sky.ColorStart;
    air.UpperFogStart = sky.GradientSize;
}

void Show(const LightingSettingsAsset& from, const LightingSettingsAsset& to, float fraction) {
    // The air goes first, because it clears the fog colours that the dome then sets.
    ShowAir(from, to, fraction);
    ShowSun(from, to, fraction);
    if (IsSkyDomeEnabled())
        ShowDome(from, to, fraction);
}

} // namespace

void ApplyToRenderSettings(Mood mood, const Ref<Light>& sun) {
    if (!mood)
        throw ArgumentNullException("mood");
    // The sun, the draw distance and the mood all have to be in place before the last call, which
    // reads them to show the lighting.
    Atmosphere::Current().Sun = sun;
    Atmosphere::Current().Ambient = mood->AmbientMode;
    // A new screen owes nothing to the run before it.
    State().RunnerRotation = Quaternion();
    State().DrawDistance.reset();
    State().Current = std::move(mood);
    ApplyCurrentLightingSettings();
}

void ResetRenderSettings() {
    Atmosphere& air = Atmosphere::Current();
    air.Fog = false;
    air.Sun = nullptr;
    air.Ambient = AmbientMode::Flat;
}

void ApplyCurrentLightingSettings() {
    if (const Mood& mood = State().Current) {
        Atmosphere::Current().Fog = mood->EnableFog;
        // Both ends are the same mood, so the fraction makes no difference.
        Show(*mood, *mood, 0);
    }
}

void BlendNewRenderSettings(Mood mood) {
    if (!mood)
        throw ArgumentNullException("mood");
    // A mode cannot be mixed, so it switches as the blend begins, while colours and distances
    // follow with the factor.
    Atmosphere::Current().Ambient = mood->AmbientMode;
    State().Final = std::move(mood);
}

void BlendAppliedRenderSettings(float blendFactor) {
    if (State().Current && State().Final)
        Show(*State().Current, *State().Final, blendFactor);
}

void SetRenderSettingsPostBlending() {
    // Final has to be set by now, since an empty one would leave no current mood. Applying the
    // mood afterwards also switches its fog on or off, which the blend itself does not do.
    State().Current = State().Final;
    ApplyCurrentLightingSettings();
}

void RotateLightWithRunnerDirection(const Quaternion& runnerRotation) {
    // Until a mood is applied there are no sun angles to add a heading to.
    if (!State().Current)
        return;
    State().RunnerRotation = runnerRotation;
    UpdateSunRotation();
}

void OnWorldRecenter() {
    // Restores the current mood's own angles; the sun itself moves at the next rotation or blend.
    if (const Mood& mood = State().Current)
        State().LightRotation = mood->LightRotation;
}

void SetCurrentSkyDomeShaderPropertiesToLightingSettings(SkyDomeView& dome) {
    State().SkyDome = dome;
    // A dome that arrives after the mood was applied would otherwise keep its own look until the
    // next change.
    if (const Mood& mood = State().Current)
        ShowDome(*mood, *mood, 0);
}

bool IsSkyDomeEnabled() {
    // The current mood decides, so during a blend the dome follows the mood being left.
    return State().Current && State().Current->BlendToSkyDome && State().SkyDome;
}

float GetFogEndDistance(const LightingSettingsAsset& mood) {
    const float drawDistance = GetCurrentDrawDistance();
    // At a draw distance of 100, a FogEnd of 110 becomes 90. With a FogStart of 85 that leaves a
    // band of 5, thinner than 10, so the fog ends at 95 instead.
    const float end = drawDistance - (AuthoredDrawDistance - mood.FogEnd);
    return std::abs(end - mood.FogStart) < ThinnestFog ? drawDistance - ThinFogShortOfDrawDistance : end;
}

float GetCurrentDrawDistance() {
    // A render distance of 100 gives 96.
    return State().DrawDistance.value_or(PerformanceSettingsHelper::GetRenderDistance() -
                                         DrawDistanceShortOfRenderDistance);
}

void SetCurrentDrawDistance(float distance) {
    // Nothing is redrawn here; the fog takes up the distance when lighting is next shown.
    State().DrawDistance = distance;
}

} // namespace Quenlo::Vantrel::Runner::LightingSettingsApplier
