/*
 * Taps a slider on a real canvas and checks both directions of its logarithmic scale. The tap at
 * 100 of 200 gives 0.5, whose fourth power is 1/16, so the range 1 to 10001 yields 1 + 10000 / 16
 * = 626. Setting 626 leads back to 0.5, and a value below the range stops at 0.
 */
#include "screens/developer/DebugWidgets.h"

#include "support/UiTest.h"

namespace Quenlo::Vantrel {

using DebugWidgetsTest = UiTest;

TEST_F(DebugWidgetsTest, ALogarithmicSliderGivesHalfOfItsWayToASixteenthOfItsRange) {
    const Ref<Engine::SceneObject> track = AddImage({0, 0, 200, 40})->GetOwner();
    const Ref<Engine::UiText> label = AddText({0, 50, 200, 40}, "", {}, track);
    const Ref<DebugSlider> slider = track->AddComponent<DebugSlider>();
    float reported = 0;
    slider->SetLogarithmic(1, 10001);
    slider->SetText("Gold");
    slider->AddAction([&](float value) { reported = value; });

    Tap({100, 20});
    EXPECT_EQ(reported, 626);
    EXPECT_EQ(label->GetText(), "Gold:\n626");

    slider->SetChosenValue(-5);
    EXPECT_EQ(slider->GetValue(), 0);
    slider->SetChosenValue(626);
    EXPECT_FLOAT_EQ(slider->GetValue(), 0.5f);
}

} // namespace Quenlo::Vantrel
