/*
 * Checks how the UI and world layers follow the screen stack: sorting orders, plane distances, the
 * dimmer behind pop-ups, and which canvases, objects and cameras are on. The fixture makes both
 * layers delegates of the machine's stack, so presenting, pushing or popping a sheet drives them.
 * Tests then read the canvases and cameras, after some frames where a value is updated or faded
 * over time.
 */
#include "shell/screen_stack/layers/ScreenLayers.h"

#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "shell/screen_stack/StateViews.h"
#include "shell/screen_stack/layers/LayeredComponents.h"
#include "support/PlainScreen.h"
#include "support/UiTest.h"

namespace Quenlo {
namespace {

using namespace Engine;

// A view that asks for the dimmer behind it. Sheets made with the plain `StateUiView` get none.
class DimmingView : public StateUiView, public IOverlayView {
    QN_TYPE(DimmingView, StateUiView);

    bool HasOverlayBackground() const override { return true; }
};

struct Sheet : PlainScreen {
    explicit Sheet(ScreenType type) : PlainScreen("Sheet", type) {}

    Ref<StateUiView> GetBaseUiView() const override { return UiView; }
    Ref<StateWorldView> GetBaseWorldView() const override { return WorldView; }

    Ref<StateUiView> UiView;
    Ref<StateWorldView> WorldView;
};

class ScreenLayersTest : public UiTest {
protected:
    ScreenLayersTest() {
        // The cameras and the template are filled in while the object is inactive, so the layers
        // already have them when it is activated.
        layers->SetActive(false);
        const auto ui = layers->AddComponent<ScreenUiLayerWithBackground>();
        ui->UiCamera = uiCamera;
        ui->PopupBackgroundTemplate = canvas;
        canvas->GetOwner().AddComponent<CanvasGroup>();
        const auto world = layers->AddComponent<ScreenWorldLayer>();
        world->WorldCamera = worldCamera;
        layers->SetActive(true);
        machine.GetStackDelegates() = {ui, world};
    }

    template <class View = StateUiView>
    static std::shared_ptr<Sheet> MakeSheet(ScreenType type) {
        auto sheet = std::make_shared<Sheet>(type);
        // The view sits on the same object as a canvas of its own, which `Push` later returns.
        sheet->UiView = AddCanvas(SceneObject::Create("Ui"))->GetOwner().AddComponent<View>();
        return sheet;
    }

    // Needs a current state, so a test presents a first sheet before it pushes. The canvas belongs
    // to the scene object, so the reference holds only while that object lives.
    Canvas& Push(const std::shared_ptr<Sheet>& sheet) {
        machine.GetCurrentState()->PushState(sheet);
        return *sheet->UiView->GetCanvas();
    }

    const Ref<SceneObject> layers = SceneObject::Create("Layers");
    const Ref<Camera> uiCamera = SceneObject::Create("UiCamera")->AddComponent<Camera>();
    const Ref<Camera> worldCamera = SceneObject::Create("WorldCamera")->AddComponent<Camera>();
    ScreenMachine machine;
};

TEST_F(ScreenLayersTest, PopUpsStackOverADimmerAndAnOpaqueScreenHidesAllBelowIt) {
    const auto hub = MakeSheet(ScreenType::Opaque);
    // Only the hub gets a world view, so the world camera's state below depends on whether the hub
    // can be seen.
    hub->WorldView = SceneObject::Create("Room")->AddComponent<StateWorldView>();
    machine.PresentState(hub);
    const auto dialog = MakeSheet<DimmingView>(ScreenType::Transparent);
    const Ref<SceneObject> sparkle = SceneObject::Create("Sparkle", dialog->UiView->GetOwner());
    const Ref<Renderer> renderer = sparkle->AddComponent<MeshRenderer>();
    // The renderer's order is relative to its screen: 3 on top of the dialog's 40 gives the 43
    // expected below.
    sparkle->AddComponent<LayeredRendererComponent>()->OrderInLayer = 3;
    Push(dialog);
    const Canvas& hint = Push(MakeSheet(ScreenType::Transparent));
    const Canvas& dimmer = *layers->GetComponentInChildren<Canvas>();
    Frames();
    EXPECT_EQ(std::pair(hint.SortingOrder, hint.GetPlaneDistance()), std::pair(80, 320.f));
    // The dimmer's 20 lies below the dialog's 40 and the hint's 80. Both distances are 400 less
    // the order, so what sorts higher is also nearer to the camera.
    EXPECT_EQ(std::pair(dimmer.SortingOrder, dimmer.GetPlaneDistance()), std::pair(20, 380.f));
    EXPECT_EQ(renderer->SortingOrder, 43);
    // Clearing only depth keeps the picture of the world camera behind the UI. Once the world is
    // hidden, the UI camera has to clear the color itself.
    EXPECT_TRUE(dimmer.IsEnabled() && worldCamera->IsEnabled() && uiCamera->Clear == ClearMode::Depth);

    Push(MakeSheet(ScreenType::Opaque));
    // No frame has passed since the push, so the hiding must happen within the stack change.
    EXPECT_FALSE(dimmer.IsEnabled() || hint.IsEnabled() || sparkle->IsActiveSelf() || worldCamera->IsEnabled());
    EXPECT_FALSE(hub->WorldView->GetOwner().IsActiveSelf());
    EXPECT_EQ(uiCamera->Clear, ClearMode::Color);

    machine.GetCurrentState()->PopState();
    Frames();
    EXPECT_TRUE(dimmer.IsEnabled() && sparkle->IsActiveSelf() && hub->WorldView->GetOwner().IsActiveSelf());
}

TEST_F(ScreenLayersTest, TheShadeFadesAndNeverOutlivesTheScreenBelowIt) {
    machine.PresentState(MakeSheet(ScreenType::Opaque));
    const Canvas& dimmer = *layers->GetComponentInChildren<Canvas>();
    const CanvasGroup& group = *dimmer.GetOwner().GetComponent<CanvasGroup>();
    Push(MakeSheet<DimmingView>(ScreenType::Transparent));
    Frames();
    // One frame into the fade the shade is barely visible, and 0.3 seconds are enough to complete
    // it.
    EXPECT_TRUE(group.Alpha > 0 && group.Alpha < 0.2f) << group.Alpha;
    Seconds(0.3f);
    EXPECT_TRUE(group.Alpha == 1 && group.BlocksRaycasts);

    // It stays for the next pop-up below.
    const auto upper = MakeSheet<DimmingView>(ScreenType::Transparent);
    Push(upper);
    upper->PopState();
    // The upper pop-up leaves but the lower one still wants the shade, so no fade may begin.
    Frames();
    EXPECT_EQ(group.Alpha, 1);

    machine.GetCurrentState()->PopState();
    Frames();
    // Touches pass through as soon as the fade out begins, although the canvas stays enabled until
    // it is over.
    EXPECT_TRUE(dimmer.IsEnabled() && group.Alpha < 1 && !group.BlocksRaycasts);
    Seconds(0.3f);
    EXPECT_FALSE(dimmer.IsEnabled());

    Push(MakeSheet<DimmingView>(ScreenType::Transparent));
    Seconds(0.3f);
    // Unlike a pop, a present cuts the shade off at once, with no frame for a fade.
    machine.PresentState(MakeSheet(ScreenType::Opaque));
    EXPECT_FALSE(dimmer.IsEnabled());
}

TEST_F(ScreenLayersTest, ElevenScreensFit) {
    machine.PresentState(MakeSheet(ScreenType::Opaque));
    // The presented sheet takes position 0, so `MaxStates` more fit on top of it and the next push
    // throws.
    for (int position = 1; position <= ScreenUiLayer::MaxStates; ++position)
        Push(MakeSheet(ScreenType::Opaque));
    EXPECT_THROW(Push(MakeSheet(ScreenType::Opaque)), NotSupportedException);
}

} // namespace
} // namespace Quenlo
