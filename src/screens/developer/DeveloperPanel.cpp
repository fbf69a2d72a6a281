/*
 * Shows developer read-outs over the app: frame rate, version, safe area and banner, together with
 * the button and the view of the developer menu. The main panel is the hub: on creation it makes
 * itself reachable through GetInstance, subscribes to the banner and display services and passes
 * their pixel sizes on to the safe area widgets. Whether the read-outs are seen is governed by
 * DeveloperViewSettings, which some widgets listen to and the safe area display polls.
 */
#include "screens/developer/DeveloperPanel.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/canvas/Canvas.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/text/UiText.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/utils/BuildConfig.h"
#include "services/orvane/wrappers/DisplayObstructionsManager.h"
#include "services/pendra/AppPlugin.h"
#include "shell/asset_bundles/AssetLoader.h"
#include "toolkit/widgets/buttons/ButtonComponent.h"
#include "toolkit/widgets/fitting/SafeAreaComponent.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

// The asset is fetched from the loader and instantiated before the loader is disposed of; the
// steps depend on this order.
void PlaceDeveloperOverlay(const Engine::AssetReference& overlay) {
    const std::shared_ptr<AssetLoader> loader = AssetLoader::Create(overlay);
    loader->Load();
    Engine::Instantiate(loader->GetAsset<Engine::SceneObject>(overlay));
    loader->Dispose();
}

// One object for the whole process, so a change made through it reaches every widget that reads
// it.
DeveloperViewSettings& DeveloperViewSettings::Get() {
    return ProcessWide<DeveloperViewSettings>();
}

// Two switches lead to the same method: the one for the frame rate and version alone, and the one
// for the debug display as a whole.
void DeveloperReadOut::WhenCreated() {
    DeveloperViewSettings::Get().OnToggleFpsAndVersionVisibility.Add(this, &DeveloperReadOut::ToggleVisibility);
    DeveloperViewSettings::Get().OnToggleDebugVisibility.Add(this, &DeveloperReadOut::ToggleVisibility);
}

void FPSComponent::Describe(FieldTable<FPSComponent>& table) {
    table.Field("fpsText", &FPSComponent::fpsText).Required();
    table.Field("updateFrequency", &FPSComponent::updateFrequency);
}

// The meter yields a number only when a measurement is due, and in the frames between the last
// text stays.
void FPSComponent::LateUpdate() {
    if (const std::optional<int> fps = meter.CountFrame(updateFrequency))
        fpsText->SetText(fmt::format("{} FPS", *fps));
}

void VersionComponent::Describe(FieldTable<VersionComponent>& table) {
    table.Field("versionText", &VersionComponent::versionText).Required();
}

void VersionComponent::SetVersion(std::string_view version) {
    versionText->SetText(version);
}

void DebugSafeAreaDisplay::Describe(FieldTable<DebugSafeAreaDisplay>& table) {
    table.Field("bannerRectTransform", &DebugSafeAreaDisplay::bannerRectTransform).Required();
    table.Field("strips", &DebugSafeAreaDisplay::strips).Required();
    table.Field("leftSafeAreaRectTransform", &DebugSafeAreaDisplay::leftSafeAreaRectTransform).Required();
    table.Field("rightSafeAreaRectTransform", &DebugSafeAreaDisplay::rightSafeAreaRectTransform).Required();
    table.Field("topSafeAreaRectTransform", &DebugSafeAreaDisplay::topSafeAreaRectTransform).Required();
    table.Field("bottomSafeAreaRectTransform", &DebugSafeAreaDisplay::bottomSafeAreaRectTransform).Required();
    table.Field("showSafeArea", &DebugSafeAreaDisplay::showSafeArea);
}

// Brings the objects in line with the stored flag, whatever their state in the scene. Update
// relies on the two agreeing, since it acts only when the flag differs from the settings.
void DebugSafeAreaDisplay::WhenCreated() {
    Show(showSafeArea);
}

// Compares on each frame but touches the objects only on a change, when the opposite of the
// current flag is the wanted state.
void DebugSafeAreaDisplay::Update() {
    if (DeveloperViewSettings::Get().ShowSafeArea != showSafeArea)
        Show(!showSafeArea);
}

void DebugSafeAreaDisplay::Show(bool shown) {
    showSafeArea = shown;
    strips->SetActive(shown);
    bannerRectTransform->GetOwner().SetActive(shown);
}

// The banner and the insets arrive separately and in no fixed order. Each setter stores its own
// part and lays everything out again from both.
void DebugSafeAreaDisplay::SetBannerHeightInPx(int pixels) {
    bannerPixels = pixels;
    UpdateAreas();
}

void DebugSafeAreaDisplay::SetSafeArea(const Orvane::DisplaySafeArea& insets) {
    safeArea = insets;
    UpdateAreas();
}

// The sizes come in screen pixels while the layout works in canvas units, so each is divided by
// the canvas's scale: an inset of 90 pixels at a scale of 3 becomes 30 units. Without a canvas the
// pixels are used as they are.
void DebugSafeAreaDisplay::UpdateAreas() {
    const Ref<Engine::Canvas> canvas = GetOwner().GetComponentInParent<Engine::Canvas>();
    const auto units = [&](int pixels) { return static_cast<float>(pixels) / (canvas ? canvas->GetScaleFactor() : 1); };
    leftSafeAreaRectTransform->SetLength(Engine::Horizontal, units(safeArea.Left));
    rightSafeAreaRectTransform->SetLength(Engine::Horizontal, units(safeArea.Right));
    topSafeAreaRectTransform->SetLength(Engine::Vertical, units(safeArea.Top));
    bottomSafeAreaRectTransform->SetLength(Engine::Vertical, units(safeArea.Bottom));
    // The banner strip starts where the top inset ends. At a scale of 3, a top inset of 90 pixels
    // and a banner of 150 give an offset of 30 and a length of 50.
    bannerRectTransform->PlaceFromStart(Engine::Vertical, units(safeArea.Top), units(bannerPixels));
}

// WhenCreated of the panel fills this reference, so callers have to come after it. A panel created
// later takes the place of the earlier one.
Ref<DeveloperMainPanelController> DeveloperMainPanelController::GetInstance() {
    return ProcessWide<Ref<DeveloperMainPanelController>>();
}

void DeveloperMainPanelController::Describe(FieldTable<DeveloperMainPanelController>& table) {
    table.Field("versionComponent", &DeveloperMainPanelController::versionComponent).Required();
    table.Field("safeAreaComponent", &DeveloperMainPanelController::safeAreaComponent);
    table.Field("debugSafeAreaDisplay", &DeveloperMainPanelController::debugSafeAreaDisplay).Required();
    table.Field("dbgButton", &DeveloperMainPanelController::dbgButton).Required();
}

void DeveloperMainPanelController::WhenCreated() {
    ProcessWide<Ref<DeveloperMainPanelController>>() = this;
    // The letter follows the version in brackets, so a development build of 1.2 reads "1.2 [D]".
    const char buildLetter = Orvane::BuildConfig::IsDevel ? 'D' : 'P';
    versionComponent->SetVersion(fmt::format("{} [{}]", Pendra::AppPlugin::GetAppVersion(), buildLetter));
    dbgButton->OnClicked.Add(this, [this] { OnClicked.Raise(); });

    const OrvaneContext& services = OrvaneContext::Get();
    services.BannerAdManager->OnAdHeightChanged.Add(this, &DeveloperMainPanelController::SetBannerHeight);
    // The event tells only of later changes. Without this call, a banner that is already up would
    // go unnoticed until its height changed; the obstructions below are read at once for the same
    // reason.
    SetBannerHeight(services.BannerAdManager->GetBannerHeightInPx());
    services.DisplayObstructionsManager->OnInfoChanged.Add(this, &DeveloperMainPanelController::SetObstructions);
    SetObstructions(services.DisplayObstructionsManager->GetInfo());
}

void DeveloperMainPanelController::ShowDebugButton(bool show) {
    dbgButton->GetOwner().SetActive(show);
}

// The safe area component is optional and is skipped when it is not assigned, while the debug
// display is required and always gets the value.
void DeveloperMainPanelController::SetBannerHeight(int pixels) {
    if (safeAreaComponent)
        safeAreaComponent->SetBannerHeightInPx(pixels);
    debugSafeAreaDisplay->SetBannerHeightInPx(pixels);
}

// The info must carry a safe area, as value() throws on an empty optional.
void DeveloperMainPanelController::SetObstructions(const Orvane::DisplayObstructionsInfo& info) {
    if (safeAreaComponent)
        safeAreaComponent->SetSafeArea(info.SafeArea.value());
    debugSafeAreaDisplay->SetSafeArea(info.SafeArea.value());
}

// The names in quotes are the keys of the stored fields and are independent of the members:
// "contentLayoutGroup" fills ContentMenuTransform. Renaming a member must leave its key alone.
void DeveloperMenuStateUiView::Describe(FieldTable<DeveloperMenuStateUiView>& table) {
    table.Field("contentLayoutGroup", &DeveloperMenuStateUiView::ContentMenuTransform).Required();
    table.Field("backButton", &DeveloperMenuStateUiView::backButton).Required();
    table.Field("pathPathText", &DeveloperMenuStateUiView::pathPathText).Required();
}

// The view can be enabled again after use, so the path goes back to the root each time.
void DeveloperMenuStateUiView::WhenEnabled() {
    PopupStateUiView::WhenEnabled();
    SetPath("/");
}

void DeveloperMenuStateUiView::RegisterButtons() {
    backButton->AddClickedListener({this, &DeveloperMenuStateUiView::GoBack});
}

// Takes off only the listener that RegisterButtons added, found by the same object and method, so
// the two must name the same pair. Other listeners on the button stay.
void DeveloperMenuStateUiView::UnregisterButtons() {
    backButton->RemoveClickedListener({this, &DeveloperMenuStateUiView::GoBack});
}

void DeveloperMenuStateUiView::SetPath(std::string_view path) {
    pathPathText->SetText(path);
}

} // namespace Quenlo::Vantrel
