#pragma once

#include "core/object/Ref.h"
#include "model/config/QualityType.h"

namespace Quenlo::Orvane {
class IPreferences;
}

/// The quality tier: which one it is, and what it means for drawing.
namespace Quenlo::Vantrel::PerformanceSettingsHelper {

/// Applies the tier that the player chose, or else the one measured at the first start.
void InitAndEvaluateDeviceQuality(const Ref<Orvane::IPreferences>& preferences);

QualityType GetQualityLevel();
void SetQualityLevel(QualityType quality);
/// Also stores it, so that it wins at every later start.
void SetUserQualityTier(QualityType quality);

/// How far ahead the world is built, in world units.
float GetRenderDistance(QualityType quality = GetQualityLevel());

} // namespace Quenlo::Vantrel::PerformanceSettingsHelper
