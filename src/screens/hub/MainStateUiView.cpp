/*
 * Connects the hub's buttons to the view's events and keeps the room's roulette box under a point
 * of the user interface. One static table of rows ties each main button to its field name and its
 * event; Describe, WhenCreated and GetButtonTransform all work from it. Clicks travel from a
 * button through its listener to the event with the matching row. Each frame, Update places the
 * box again through the world view and refreshes the news image.
 */
#include "screens/hub/MainStateUiView.h"

#include "engine/render/Camera.h"
#include "engine/ui/canvas/Canvas.h"
#include "screens/hub/MainStateWorldView.h"
#include "screens/hub/NewsImageComponent.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/buttons/NotificationBadges.h"
#include "toolkit/widgets/input/TouchDetectors.h"

namespace Quenlo::Vantrel {

using namespace Engine;

// Holds pointers to members, not to objects, so one constant table serves every instance of the
// view.
struct MainStateUiView::ButtonRow {
    std::string_view FieldName;
    Ref<ButtonComponent> MainStateUiView::* Button;
    Event<> MainStateUiView::* Clicked;
};

std::span<const MainStateUiView::ButtonRow> MainStateUiView::GetButtonRows() {
    using View = MainStateUiView;
    // The row order has to follow MainButtonType, because GetButtonTransform uses the enum value
    // as an index. News is 6 and so finds gridButton. Swapping two rows still compiles, but
    // SetButtonVisible would then act on the wrong button.
    static constexpr ButtonRow Rows[] = {
        {"playButton", &View::playButton, &View::OnPlayButtonClicked},
        {"settingsButton", &View::settingsButton, &View::OnSettingsButtonClicked},
        {"lootBoxesButton", &View::lootBoxesButton, &View::OnLootBoxesButtonClicked},
        {"timeMachineButton", &View::timeMachineButton, &View::OnTimeMachineButtonClicked},
        {"gameWallButton", &View::gameWallButton, &View::OnGameWallButtonClicked},
        {"videoGalleryButton", &View::videoGalleryButton, &View::OnVideoGalleryButtonClicked},
        {"gridButton", &View::gridButton, &View::OnNewsButtonClicked},
        {"shopButton", &View::shopButton, &View::OnShopButtonClicked},
    };
    return Rows;
}

void MainStateUiView::Describe(FieldTable<MainStateUiView>& table) {
    using View = MainStateUiView;
    // The rows are required since WhenCreated dereferences each button without a check.
    for (const ButtonRow& row : GetButtonRows())
        table.Field(row.FieldName, row.Button).Required();
    table.Field("newsImage", &View::newsImage).Required();
    table.Field("leftEraSelection", &View::leftEraSelection).Required();
    table.Field("rightEraSelection", &View::rightEraSelection).Required();
    table.Field("eraSelectionRoot", &View::eraSelectionRoot).Required();
    table.Field("lootBoxButtonNotificationComponent", &View::lootBoxButtonNotificationComponent).Required();
    table.Field("timeMachineButtonNotificationComponent", &View::timeMachineButtonNotificationComponent).Required();
    table.Field("gameWallButtonNotificationComponent", &View::gameWallButtonNotificationComponent).Required();
    table.Field("goButtonTutorialHandData", &View::GoButtonTutorialHandData);
    table.Field("lootBoxButtonTutorialHandData", &View::LootBoxButtonTutorialHandData);
    table.Field("timeMachineButtonTutorialHandData", &View::TimeMachineButtonTutorialHandData);
    table.Field("characterSelectionTutorialHandData", &View::CharacterSelectionTutorialHandData);
    table.Field("touchDetector", &View::TouchDetector).Required();
    table.Field("safeArea", &View::safeArea).Required();
    table.Field("goMusicState", &View::goMusicState);
    table.Field("rouletteBoxAnchor", &View::rouletteBoxAnchor).Required();
}

void MainStateUiView::WhenCreated() {
    BaseStateUiView::WhenCreated();
    // The capture binds a reference to the event inside this view, not to the loop's row, so it
    // stays valid after the loop for as long as the view lives.
    for (const ButtonRow& row : GetButtonRows())
        (this->*row.Button)->AddClickedListener({this, [&clicked = this->*row.Clicked] { clicked.Raise(); }});
    leftEraSelection->AddClickedListener({this, [this] { OnLeftRightEraSelectionClicked.Raise(false); }});
    rightEraSelection->AddClickedListener({this, [this] { OnLeftRightEraSelectionClicked.Raise(true); }});
}

void MainStateUiView::Update() {
    BaseStateUiView::Update();
    PlaceRouletteBox();
    UpdateNewsImageComponent();
}

// Places the box at once, so it need not wait for the next Update to be in line with its anchor.
void MainStateUiView::SetWorldView(const Ref<MainStateWorldView>& view) {
    worldView = view;
    PlaceRouletteBox();
}

// The anchor's position becomes a screen point through the canvas camera, and the world view then
// converts that point with its own camera. Nothing moves before SetWorldView, without a canvas
// camera, or when the hub is only passed through.
void MainStateUiView::PlaceRouletteBox() const {
    const Ref<Camera> camera = GetCanvas()->GetCamera();
    if (worldView && camera && !goDirectlyToRunner)
        worldView->SetRouletteBoxPosition(camera->WorldToScreenPoint(rouletteBoxAnchor->GetPosition()));
}

// Switches off everything below the safe area in one go; no method of this view switches it on
// again.
void MainStateUiView::HideUi() {
    safeArea->SetActive(false);
}

void MainStateUiView::EnableLootBoxNotification(bool on, bool instant) {
    lootBoxButtonNotificationComponent->EnableNotification(on, instant);
}

void MainStateUiView::EnableTimeMachineNotification(bool on, bool instant) {
    timeMachineButtonNotificationComponent->EnableNotification(on, instant);
}

void MainStateUiView::EnableGameWallNotification(bool on, bool instant) {
    gameWallButtonNotificationComponent->EnableNotification(on, instant);
}

// The index is not checked, so the type must be one of the declared enumerators.
SceneObject& MainStateUiView::GetButtonTransform(MainButtonType type) const {
    return (this->*GetButtonRows()[static_cast<size_t>(type)].Button)->GetOwner();
}

// Acts on the button's whole object, so the button disappears instead of just refusing clicks.
void MainStateUiView::SetButtonVisible(MainButtonType type, bool visible) {
    GetButtonTransform(type).SetActive(visible);
}

// Hiding wins over both flags: with left true and hideCompletely true, the root is off and the
// left arrow is disabled too. With left true, right false and no hiding, both arrows show and just
// the left one can be used.
void MainStateUiView::EnableEraSelectionButtons(bool left, bool right, bool hideCompletely) {
    eraSelectionRoot->SetActive(!hideCompletely);
    leftEraSelection->SetEnabled(left && !hideCompletely);
    rightEraSelection->SetEnabled(right && !hideCompletely);
}

void MainStateUiView::InitializeNewsImageComponent(const Orvane::ManualNewsInteraction& interaction) {
    newsImage->Initialize(interaction);
}

void MainStateUiView::UpdateNewsImageComponent() {
    newsImage->UpdateImage();
}

} // namespace Quenlo::Vantrel
