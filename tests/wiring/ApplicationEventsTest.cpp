/*
 * Checks the order in which a pause and a loss of focus reach their listeners. Each listener adds
 * its word to the one string in an `Ear`, so the final text shows the order of the calls.
 */
#include "engine/application/Application.h"
#include "engine/scene/SceneObject.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "support/EngineTest.h"
#include "wiring/ApplicationEventsHandlerComponent.h"

namespace Quenlo::Vantrel {
namespace {

using namespace Engine;
using ApplicationEventsTest = EngineTest;

struct Ear : Trackable {
    Callback<> Hearing(std::string word) {
        return {this, [this, word] { Heard += word + " "; }};
    }

    std::string Heard;
};

TEST_F(ApplicationEventsTest, TheLibraryHearsFirstThenTheNewestListenerAndAFocusLossIsAPauseToo) {
    Ear ear;
    ApplicationEventsHandler& events =
        SceneObject::Create("Events")->AddComponent<ApplicationEventsHandlerComponent>()->ApplicationEventHandler;
    const Callback<> closedScreen = ear.Hearing("screen");
    events.AddListener(ApplicationEvents::Pause, ear.Hearing("save"));
    events.AddListener(ApplicationEvents::Pause, closedScreen);
    // As the newest pause listener this one runs first, and it takes "screen" out before its turn
    // comes. That is why "screen" is missing from the expected text.
    events.AddListener(ApplicationEvents::Pause, {&ear, [&] {
                                                      ear.Heard += "dialog ";
                                                      events.RemoveListener(ApplicationEvents::Pause, closedScreen);
                                                  }});
    events.AddListener(ApplicationEvents::LoseFocus, ear.Hearing("focus"));
    Orvane::LifecycleEventHandler::RegisterOnPause(ear.Hearing("timing"));
    Orvane::LifecycleEventHandler::RegisterOnPause(ear.Hearing("session"));

    Application::RequestFocus(false);
    Application::RequestPause(true);
    Frames();
    // The lost focus gives the four pause words and then "focus"; the pause request gives the four
    // pause words again.
    EXPECT_EQ(ear.Heard, "timing session dialog save focus timing session dialog save ");
}

} // namespace
} // namespace Quenlo::Vantrel
