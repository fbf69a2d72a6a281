#pragma once

#include "core/math/Vectors.h"
#include "core/object/Ref.h"

#include <memory>

namespace Quenlo::Engine {
class Light;
}

namespace Quenlo::Vantrel {
class LightingSettingsAsset;
}

namespace Quenlo::Vantrel::Runner {
class SkyDomeView;
}

/// The mood that the whole process is lit by: ambient light, fog, sun and sky dome. One mood is current, and a blend
/// leads from it to a final one. A sun or a dome that is absent or destroyed is skipped.
namespace Quenlo::Vantrel::Runner::LightingSettingsApplier {

using Mood = std::shared_ptr<const LightingSettingsAsset>;

/// What a screen with a world calls when it comes to the front. Nothing is left of the heading and the draw distance of
/// a run before it.
void ApplyToRenderSettings(Mood mood, const Ref<Engine::Light>& sun);
/// No fog, no sun, flat ambient light.
void ResetRenderSettings();
/// Leaves the ambient mode as it is.
void ApplyCurrentLightingSettings();

/// Makes it the final mood. Only its ambient mode acts at once.
void BlendNewRenderSettings(Mood mood);
/// Shows the current mood at 0 and the final one at 1.
void BlendAppliedRenderSettings(float blendFactor);
/// Makes the final mood the current one.
void SetRenderSettingsPostBlending();

/// The sun keeps its angle to the direction of running.
void RotateLightWithRunnerDirection(const Quaternion& runnerRotation);
void OnWorldRecenter();

/// The dome gets the current mood's colours now, and later those of every mood that asks for it.
void SetCurrentSkyDomeShaderPropertiesToLightingSettings(SkyDomeView& dome);
bool IsSkyDomeEnabled();

/// Moods are authored for a draw distance of 120; their fog ends as far short of the real one.
float GetFogEndDistance(const LightingSettingsAsset& mood);
/// Until it is set, it follows the quality tier.
float GetCurrentDrawDistance();
void SetCurrentDrawDistance(float distance);

} // namespace Quenlo::Vantrel::Runner::LightingSettingsApplier
