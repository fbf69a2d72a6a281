/*
 * Checks the order in which the engine's systems act within one frame. Callbacks and a witness
 * component append words to one shared string, and the test compares the whole string after a
 * single frame. The work is requested in roughly the opposite order to the one expected, so the
 * result cannot come from the order of the requests.
 */
#include "core/tasks/MainThread.h"
#include "engine/animation/Animator.h"
#include "engine/application/NativeBridge.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/input/PointerHandlers.h"
#include "engine/ui/layout/LayoutController.h"
#include "support/UiTest.h"

namespace Quenlo::Engine {
namespace {

std::string story;

/// Writes into the story whenever the engine calls it.
class Witness : public LayoutController, public ITriggerListener, public IPressHandler {
    QN_TYPE(Witness, LayoutController);

    void Tell(const std::string& word) { story += word + " "; }

    void WhenTriggerEntered(BoxCollider&) override { Tell("trigger"); }
    void WhenPressed(const PointerEvent&) override { Tell("touch"); }
    // A layout pass handles the two axes separately; answering to one of them keeps it to one
    // word.
    void Arrange(RectAxis axis) override {
        if (axis == Horizontal)
            Tell("layout");
    }

    // Registering the method by name lets the animation event and the native message below reach
    // it with a text argument.
    static void Describe(FieldTable<Witness>& table) { table.Method("Tell", &Witness::Tell); }

private:
    void Update() override { Tell("update"); }
    void LateUpdate() override { Tell("late"); }
    void WhenDestroyed() override { Tell("destroyed"); }
};

class FrameOrderTest : public UiTest {
protected:
    // The string outlives each test, so it is emptied before the next one writes.
    FrameOrderTest() { story.clear(); }

    void EnterTrigger() {
        Physics::SetFiredLayers(0, AllLayers);
        object->AddComponent<BoxCollider>()->IsTrigger = true;
        SceneObject::Create("Visitor", object)->AddComponent<BoxCollider>();
    }

    void StartAnimator() {
        const auto clip = std::make_shared<AnimationClip>();
        // The event's argument is the word that Tell writes, so "animator" marks the animator's
        // turn.
        clip->Events = {{.Method = "Tell", .Argument = "animator"}};
        const auto controller = std::make_shared<AnimatorController>();
        controller->Layers.emplace_back().States.emplace_back().Clip = clip;
        object->AddComponent<Animator>()->SetController(controller);
    }

    void StartEmptyTimeline() {
        const Ref<Director> director = object->AddComponent<Director>();
        // A timeline without tracks has no length, so the director stops in its first update and
        // OnStopped marks its turn.
        director->Timeline = std::make_shared<TimelineAsset>();
        director->OnStopped.Add([](Director&) { story += "director "; });
        director->Play();
    }

    Ref<SceneObject> object = AddImage({0, 0, 100, 100})->GetOwner();
};

TEST_F(FrameOrderTest, EverySystemTakesItsTurnWhicheverWasAskedFirst) {
    // SendMessage finds its receiver by this name.
    object->Name = "Witness";
    object->AddComponent<Witness>();

    OnPhase(FramePhase::Commit).Add([] { story += "commit "; });
    // Destruction is asked for before the other components are even added, yet the object must
    // live through the whole frame and go only after drawing.
    Destroy(object);
    Rendering::SetEnabled(true);
    Rendering::OnCollectOverlay().Add([](DrawList&) { story += "drawing "; });
    StartEmptyTimeline();
    StartAnimator();
    const Task<> delay = Time::Delay(0);
    delay.WhenDone([] { story += "task "; });
    Input::PostTouch(0, TouchPhase::Began, {50, 50});
    EnterTrigger();
    MainThread::Post([] { story += "post "; });
    NativeBridge::SendMessage("Witness", "Tell", "message");

    Frames();
    // The message was sent last but is heard first, and "commit" was registered first but closes
    // the frame.
    EXPECT_EQ(story, "message post trigger touch update task animator director late layout drawing destroyed commit ");
}

} // namespace
} // namespace Quenlo::Engine
