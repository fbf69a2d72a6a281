/*
 * Keeps the current quality tier for the process and turns it into engine settings and shader
 * globals. At start the measured tier is looked up, or measured and stored, and then a stored user
 * choice takes precedence over it. Every change of tier ends in SetQualityLevel.
 * InitAndEvaluateDeviceQuality must run before SetUserQualityTier, which writes through the
 * preferences kept there.
 */
#include "settings/PerformanceSettingsHelper.h"

#include "core/fields/Enums.h"
#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/render/assets/Shader.h"
#include "services/orvane/preferences/IPreferences.h"

#include <array>
#include <optional>

namespace Quenlo::Vantrel::PerformanceSettingsHelper {
namespace {

constexpr std::string_view MeasuredKey = "DeviceQualityTierEvaluator::MeasuredQuality";
constexpr std::string_view UserSelectedKey = "DeviceQualityTierEvaluator::UserSelectedQuality";

/// Where see-through things fade out, in world units from the camera.
struct AlphaBlending {
    float Start;
    float End;
};

struct Tier {
    float RenderDistance;
    int MaxShaderDetail;
    std::optional<AlphaBlending> Fade;
};

// Indexed by the value of QualityType, so the rows must stay in the enum's order. Both fades end
// short of the render distance, 75 of 80 and 113 of 120, so see-through things are gone before the
// built world ends.
constexpr std::array<Tier, 3> Tiers{{
    {.RenderDistance = 80, .MaxShaderDetail = 400},
    {.RenderDistance = 80, .MaxShaderDetail = 1000, .Fade = {{70, 75}}},
    {.RenderDistance = 120, .MaxShaderDetail = 1000, .Fade = {{108, 113}}},
}};

struct State {
    Ref<Orvane::IPreferences> Preferences;
    QualityType Quality = QualityType::Low;
};

// A value outside the table throws std::out_of_range.
const Tier& GetTier(QualityType quality) {
    return Tiers.at(static_cast<size_t>(quality));
}

std::optional<QualityType> FindStoredTier(const Orvane::IPreferences& preferences, std::string_view key) {
    const std::optional<std::string> name = preferences.FindString(key);
    if (!name)
        return std::nullopt;
    // A missing key and an unknown name differ: the first gives no tier, so the caller falls back,
    // while the second counts as a stored Low.
    return ParseEnum<QualityType>(*name).value_or(QualityType::Low);
}

/// Every device that we know of manages the highest tier.
QualityType MeasureDevice(Orvane::IPreferences& preferences) {
    preferences.Set(MeasuredKey, EnumName(QualityType::High));
    return QualityType::High;
}

} // namespace

void InitAndEvaluateDeviceQuality(const Ref<Orvane::IPreferences>& preferences) {
    // Must come first, since SetUserQualityTier below stores through this reference.
    ProcessWide<State>().Preferences = preferences;
    std::optional<QualityType> measured = FindStoredTier(*preferences, MeasuredKey);
    if (!measured)
        measured = MeasureDevice(*preferences);
    if (const std::optional<QualityType> chosen = FindStoredTier(*preferences, UserSelectedKey))
        SetUserQualityTier(*chosen);
    else
        SetQualityLevel(*measured);
}

QualityType GetQualityLevel() {
    return ProcessWide<State>().Quality;
}

void SetQualityLevel(QualityType quality) {
    // Looked up before anything is changed, so an invalid tier throws and leaves the current one
    // in force.
    const Tier& tier = GetTier(quality);
    ProcessWide<State>().Quality = quality;
    Engine::ApplicationSettings& settings = Engine::Application::GetSettings();
    settings.QualityLevel = static_cast<int>(quality);
    settings.MaxShaderDetail = tier.MaxShaderDetail;

    Engine::ShaderValues& globals = Engine::Shader::Globals();
    // At most one keyword is on; the highest tier is the case with both off.
    globals.SetKeyword("_LOW_QUALITY", quality == QualityType::Low);
    globals.SetKeyword("_MID_QUALITY", quality == QualityType::Mid);
    if (tier.Fade) {
        const float width = tier.Fade->End - tier.Fade->Start;
        // Packs a straight line so that distance * x + y is 1 at Start and 0 at End. For 70 to 75
        // the width is 5, x is -0.2 and y is 15: at 70 that gives -14 + 15 = 1, at 75 it gives -15
        // + 15 = 0.
        globals.SetVector("_AlphaBlendingParams", {-1 / width, tier.Fade->End / width, 0, 0});
    }
}

void SetUserQualityTier(QualityType quality) {
    ProcessWide<State>().Preferences->Set(UserSelectedKey, EnumName(quality));
    SetQualityLevel(quality);
}

float GetRenderDistance(QualityType quality) {
    return GetTier(quality).RenderDistance;
}

} // namespace Quenlo::Vantrel::PerformanceSettingsHelper
