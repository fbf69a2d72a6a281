/*
 * Passes banner heights and display obstructions on to a screen's safe area, and turns key
 * releases and close clicks into events. World views also share one process-wide slot: a view puts
 * itself there when it is created, and whoever is waiting for it polls `IsRootObjectReady` and
 * then takes it with `GetPendingRootObject`. A view without a safe area component ignores the
 * layout calls.
 */
#include "screen_base/BaseStateViews.h"

#include "core/object/ProcessWide.h"
#include "engine/platform/Input.h"
#include "engine/render/Light.h"
#include "engine/ui/canvas/Canvas.h"
#include "services/orvane/wrappers/DisplayObstructionsInfo.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/fitting/SafeAreaComponent.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

// Returned by reference, so that callers can fill and empty the slot as well as read it.
Ref<BaseStateWorldView>& PendingRootObject() {
    return ProcessWide<Ref<BaseStateWorldView>>();
}

void ApplyBanner(const Ref<SafeAreaComponent>& safeArea, int pixels) {
    if (safeArea)
        safeArea->SetBannerHeightInPx(pixels);
}

void ApplyObstructions(const Ref<SafeAreaComponent>& safeArea, const Orvane::DisplayObstructionsInfo& info) {
    // When no safe area is reported, the default one replaces whatever was set before.
    if (safeArea)
        safeArea->SetSafeArea(info.SafeArea.value_or(Orvane::DisplaySafeArea()));
}

} // namespace

void BaseStateUiView::SetBannerHeightInPx(int pixels) {
    ApplyBanner(safeAreaComponent, pixels);
}

void BaseStateUiView::SetDisplayObstructionsInfo(const Orvane::DisplayObstructionsInfo& info) {
    ApplyObstructions(safeAreaComponent, info);
}

void BaseStateUiView::WhenCreated() {
    safeAreaComponent = GetOwner().GetComponentInChildren<SafeAreaComponent>();
}

void BaseStateUiView::Update() {
    // Acting on the release gives one event for a key press, however long the key is held.
    if (Input::WasReleased(Key::Escape))
        OnBackButtonPressed.Raise();
    if (Input::WasReleased(Key::E))
        OnEmptyButtonPressed.Raise();
}

void BaseStateWorldView::Describe(FieldTable<BaseStateWorldView>& table) {
    table.Field("directionalLight", &BaseStateWorldView::DirectionalLight);
    table.Field("canvas", &BaseStateWorldView::Canvas);
}

bool BaseStateWorldView::IsRootObjectReady() {
    return static_cast<bool>(PendingRootObject());
}

Ref<BaseStateWorldView> BaseStateWorldView::GetPendingRootObject() {
    // Taking the view empties the slot, so `IsRootObjectReady` is false again until another view
    // is created.
    return std::exchange(PendingRootObject(), nullptr);
}

void BaseStateWorldView::SetBannerHeightInPx(int pixels) {
    ApplyBanner(safeAreaComponent, pixels);
}

void BaseStateWorldView::SetDisplayObstructionsInfo(const Orvane::DisplayObstructionsInfo& info) {
    ApplyObstructions(safeAreaComponent, info);
}

void BaseStateWorldView::WhenCreated() {
    PendingRootObject() = this;
    // The canvas is an optional field, and the search starts from its object, not from this one.
    if (Canvas)
        safeAreaComponent = Canvas->GetOwner().GetComponentInChildren<SafeAreaComponent>();
    // The view is hidden after it has put itself in the slot, so whoever takes it has to activate
    // it.
    GetOwner().SetActive(false);
}

void PopupStateUiView::Describe(FieldTable<PopupStateUiView>& table) {
    table.Field("closeButton", &PopupStateUiView::closeButton).Required();
}

void PopupStateUiView::WhenEnabled() {
    // Added on enabling and removed on disabling with the same object and method, so that showing
    // a dialog again does not make one click count twice.
    closeButton->AddClickedListener({this, &PopupStateUiView::FireCloseButtonClickedEvent});
}

void PopupStateUiView::WhenDisabled() {
    closeButton->RemoveClickedListener({this, &PopupStateUiView::FireCloseButtonClickedEvent});
}

} // namespace Quenlo::Vantrel
