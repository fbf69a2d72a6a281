/*
 * Arranges the drawing of the stacked screens when the stack changes. Before a change the UI
 * layers point the coming screen's canvas at the UI camera; after it they walk the stack from the
 * root, switch canvases on or off and place them by position. The shade canvas is then placed from
 * the pop-up's fresh values, and LateUpdate fades it between changes. World views are hidden by
 * the same test for an opaque cover. The UI layer reads the top screen, so the stack must not be
 * empty after a change.
 */
#include "shell/screen_stack/layers/ScreenLayers.h"

#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/canvas/CanvasGroup.h"
#include "shell/screen_stack/StateStack.h"
#include "shell/screen_stack/StateViews.h"
#include "shell/screen_stack/layers/LayeredComponents.h"

#include <algorithm>
#include <ranges>

namespace Quenlo {

using namespace Engine;

namespace {

/// As long as a dialog takes to come and go.
constexpr float FadeSeconds = 0.18f;

// A higher position is nearer to the camera and has a higher order: position 0 gets distance 400
// and order 0, position 3 gets 280 and 120. Position 10 is the last allowed; 11 throws.
void PlaceCanvas(Canvas& canvas, int position) {
    if (position > ScreenUiLayer::MaxStates)
        throw NotSupportedException("Cant stack more stats in the Screen Ui Layer");
    canvas.SetPlaneDistance(static_cast<float>((ScreenUiLayer::MaxStates - position) * ScreenUiLayer::ScreenOffset));
    canvas.SortingOrder = position * ScreenUiLayer::ScreenOffset;
    for (const auto& layered : canvas.GetOwner().GetComponentsInChildren<LayeredComponentBase>(Include::Inactive))
        layered->UpdateSortingOrder(canvas);
}

/// From the topmost down.
std::vector<Ref<IStateBase>> FindDimmingPopups(const StateStack& stack) {
    std::vector<Ref<IStateBase>> found;
    // The root is left out, as no screen lies below it to dim. The search ends at the first opaque
    // screen, which hides what is under it.
    for (const auto& state : stack.GetStates() | std::views::drop(1) | std::views::reverse) {
        if (state->GetScreenType() == ScreenType::Opaque)
            break;
        if (const auto view = state->GetBaseUiView().As<IOverlayView>(); view && view->HasOverlayBackground())
            found.push_back(state);
    }
    return found;
}

} // namespace

void ScreenLayer::OnCurrentStateWillChange(const StateStack&, IStateBase&) {
    InitializeOnce();
}

void ScreenLayer::OnCurrentStateDidChange(const StateStack& stack, IStateBase&) {
    UpdateSortOrder(stack);
}

void ScreenLayer::InitializeOnce() {
    if (!std::exchange(initialized, true))
        Initialize();
}

void ScreenUiLayer::Describe(FieldTable<ScreenUiLayer>& table) {
    table.Field("uiCamera", &ScreenUiLayer::UiCamera).Required();
}

void ScreenUiLayer::OnCurrentStateWillChange(const StateStack& stack, IStateBase& newState) {
    ScreenLayer::OnCurrentStateWillChange(stack, newState);
    ShowThroughCamera(*newState.GetBaseUiView()->GetCanvas());
}

void ScreenUiLayer::ShowThroughCamera(Canvas& canvas) const {
    canvas.SetRenderMode(RenderMode::ScreenCamera);
    canvas.SetCamera(UiCamera);
}

void ScreenUiLayer::UpdateSortOrder(const StateStack& stack) {
    const IStateBase& top = *stack.GetCurrentState();
    // Clearing only the depth keeps the colours already drawn, so that they can show behind the
    // UI.
    const bool showsSomethingBehind = top.GetBaseWorldView() || top.GetScreenType() == ScreenType::Transparent;
    UiCamera->SetEnabled(true);
    UiCamera->Clear = showsSomethingBehind ? ClearMode::Depth : ClearMode::Color;

    for (int position = 0; position < std::ssize(stack.GetStates()); ++position) {
        const IStateBase& state = *stack.GetStates()[position];
        Canvas& canvas = *state.GetBaseUiView()->GetCanvas();
        // Visibility is set before PlaceCanvas, whose layered components copy whether the canvas
        // is enabled.
        const bool isShown = !stack.IsStateCoveredByOpaqueState(state);
        for (const Ref<Canvas>& inner : canvas.GetOwner().GetComponentsInChildren<Canvas>(Include::Inactive))
            inner->SetEnabled(isShown);
        if (canvas.GetRenderMode() != RenderMode::ScreenOverlay)
            PlaceCanvas(canvas, position);
    }
}

void ScreenUiLayerWithBackground::Describe(FieldTable<ScreenUiLayerWithBackground>& table) {
    table.Field("popupBackgroundTemplate", &ScreenUiLayerWithBackground::PopupBackgroundTemplate).Required();
}

void ScreenUiLayerWithBackground::Initialize() {
    background = Instantiate(PopupBackgroundTemplate, GetOwner());
    ShowThroughCamera(*background);
    SetShade(0);
}

void ScreenUiLayerWithBackground::OnCurrentStateDidChange(const StateStack& stack, IStateBase& newState) {
    // The base call comes first, because the shade's place is computed from the canvases it
    // arranges.
    ScreenUiLayer::OnCurrentStateDidChange(stack, newState);
    // On another screen the shade would have nothing to fade from.
    if (const Ref<IStateBase> before = std::exchange(ground, stack.GetGroundState()); before != ground)
        SetShade(0);
    popups = FindDimmingPopups(stack);
    // With no pop-up to follow, the shade keeps its last place for any fade-out.
    if (popups.empty())
        return;
    constexpr int HalfwayToTheScreenBelow = ScreenOffset / 2;
    const Canvas& canvas = *popups.front()->GetBaseUiView()->GetCanvas();
    // For a pop-up at position 2, with distance 320 and order 80, the shade goes to 340 and 60,
    // between it and position 1 at 360 and 40.
    background->SetPlaneDistance(canvas.GetPlaneDistance() + HalfwayToTheScreenBelow);
    background->SortingOrder = canvas.SortingOrder - HalfwayToTheScreenBelow;
}

void ScreenUiLayerWithBackground::LateUpdate() {
    // A pop-up that leaves hands the shade down to the next.
    const bool isWanted = std::ranges::any_of(popups, [](const Ref<IStateBase>& popup) {
        return popup && popup->GetLifecycleState() != LifecycleState::Popped;
    });
    // Unscaled time keeps the fade going when game time stands still. A frame of 0.018 s moves the
    // shade by 0.1. The clamp ends on exactly 0 or 1, so the comparison below can stop the calls.
    const float change = Time::GetUnscaledDeltaTime() / FadeSeconds;
    if (shade != (isWanted ? 1 : 0))
        SetShade(std::clamp(shade + (isWanted ? change : -change), 0.f, 1.f));
}

void ScreenUiLayerWithBackground::SetShade(float value) {
    shade = value;
    background->SetEnabled(shade > 0);
    if (const Ref<CanvasGroup> group = background->GetOwner().GetComponent<CanvasGroup>()) {
        group->Alpha = shade;
        // Once the list is empty, the first step of the fade-out already stops the blocking,
        // though the shade is still visible.
        group->BlocksRaycasts = !popups.empty();
    }
}

void ScreenWorldLayer::Describe(FieldTable<ScreenWorldLayer>& table) {
    table.Field("worldCamera", &ScreenWorldLayer::WorldCamera);
}

void ScreenWorldLayer::UpdateSortOrder(const StateStack& stack) {
    const auto isShown = [&](const StateStack::StatePointer& state) {
        return state->GetBaseWorldView() && !stack.IsStateCoveredByOpaqueState(*state);
    };
    if (WorldCamera)
        WorldCamera->SetEnabled(std::ranges::any_of(stack.GetStates(), isShown));
    // Walks a copy, so that a stack change made during SetVisible cannot invalidate the loop.
    for (const StateStack::StatePointer& state : std::vector(stack.GetStates()))
        if (const Ref<StateWorldView> view = state->GetBaseWorldView())
            view->SetVisible(isShown(state));
}

} // namespace Quenlo
