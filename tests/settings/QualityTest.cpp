/*
 * Checks how the quality tier is chosen, kept in the preferences, and applied to the render
 * distance, shader globals and application settings.
 */
#include "engine/application/Application.h"
#include "engine/render/assets/Shader.h"
#include "settings/PerformanceSettingsHelper.h"
#include "support/ServicesTest.h"

namespace Quenlo::Vantrel {
namespace {

using namespace PerformanceSettingsHelper;
using QualityTest = ServicesTest;

TEST_F(QualityTest, EveryDeviceStartsHighAndThePlayersChoiceLastsOverARelaunch) {
    InitAndEvaluateDeviceQuality(*preferences);
    EXPECT_EQ(preferences->GetString("DeviceQualityTierEvaluator::MeasuredQuality"), "High");
    EXPECT_EQ(GetRenderDistance(), 120);
    EXPECT_FLOAT_EQ(Engine::Shader::Globals().GetVector("_AlphaBlendingParams").y, 22.6f);

    SetUserQualityTier(QualityType::Mid);
    Relaunch();
    InitAndEvaluateDeviceQuality(*preferences);
    // The measured tier was High, so level 1 can only come from the player's choice having
    // outlived the relaunch.
    EXPECT_EQ(Engine::Application::GetSettings().QualityLevel, 1);
    EXPECT_THAT(Engine::Shader::Globals().Keywords, testing::ElementsAre("_MID_QUALITY"));
}

TEST_F(QualityTest, AnUnknownNameMeansLow) {
    // Stored before the evaluation, which must use this value instead of measuring afresh; a name
    // that matches no tier falls back to low.
    preferences->Set("DeviceQualityTierEvaluator::MeasuredQuality", "Ultra");
    InitAndEvaluateDeviceQuality(*preferences);
    EXPECT_THAT(Engine::Shader::Globals().Keywords, testing::ElementsAre("_LOW_QUALITY"));
    EXPECT_EQ(Engine::Application::GetSettings().MaxShaderDetail, 400);
}

} // namespace
} // namespace Quenlo::Vantrel
