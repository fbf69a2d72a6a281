/*
 * Runs the part of a screen's life that does not need its view types. The catalog entry becomes a
 * load result, the result becomes views, and SetViews hands those to the typed subclass. While in
 * front, the screen listens to the banner, the display obstructions and the configuration, and it
 * lets go of them when sent to the back. Loading may outlast the screen, so Unload sets
 * isUnloaded, which LoadAsync and WhenSettledOnTop check before they go on.
 */
#include "screen_base/StateController.h"

#include "core/errors/Demangle.h"
#include "core/object/ProcessWide.h"
#include "core/tasks/MainThread.h"
#include "engine/platform/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "model/config/remote/ConfigurationProvider.h"
#include "screen_base/CameraOperatorComponent.h"
#include "screen_base/Context.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/wrappers/DisplayObstructionsManager.h"
#include "shell/asset_bundles/BundleResources.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

/// Every view reports the back key. The screen that one press uncovers must not take that same press.
struct BackKey {
    int64_t LastTakenFrame = -1;

    // The exchange stores this frame and yields the last one taken. With -1 stored, a press in
    // frame 120 is taken; a second try in frame 120 finds 120 and is refused.
    bool TryTake() { return std::exchange(LastTakenFrame, Time::GetFrameCount()) != Time::GetFrameCount(); }
};

// Called while the base class is being constructed, so a null entry throws here before its Id is
// read.
const std::string& IdOf(const std::shared_ptr<const ScreenStateCatalogEntry>& entry) {
    if (!entry)
        throw ArgumentNullException("catalogEntry");
    return entry->Id;
}

} // namespace

StateControllerBase::StateControllerBase(Context& context, const std::string& id, ScreenType screenType)
    : IStateBase(id, screenType), context(context),
      catalogEntry(context.GetCatalogs().ScreenStateCatalog->GetEntry(id)) {}

// Leaves the context unset. GetContext must not be called until SetContext has been, and shared
// code tests the context before using it.
StateControllerBase::StateControllerBase(const std::shared_ptr<const ScreenStateCatalogEntry>& entry)
    : IStateBase(IdOf(entry), ScreenType::Opaque), catalogEntry(entry) {}

Context& StateControllerBase::GetContext() const {
    return *context;
}

void StateControllerBase::SetContext(Context& value) {
    context = value;
}

bool StateControllerBase::IsStateTransitionAvailable() const {
    return GetScreenMachine()->GetPendingTransitions().empty();
}

bool StateControllerBase::TakesInput() const {
    const ScreenMachine& machine = *GetScreenMachine();
    return machine.GetCurrentState().get() == this && !machine.TouchLocker.IsLocked();
}

bool StateControllerBase::PresentState(const std::shared_ptr<IStateBase>& state) {
    if (!IsStateTransitionAvailable())
        return false;
    GetScreenMachine()->PresentState(state);
    return true;
}

void StateControllerBase::PushState(const std::shared_ptr<IStateBase>& state) {
    if (IsStateTransitionAvailable())
        IStateBase::PushState(state);
}

// Posts itself to the main thread again until the screen is settled, so the action may run long
// after this call returns. Whatever the action captures must last that long.
void StateControllerBase::WhenSettledOnTop(const Callback<>& action) {
    if (isUnloaded)
        return;
    if (IsStateTransitionAvailable() && GetScreenMachine()->GetCurrentState().get() == this)
        action();
    else
        MainThread::Post(Callback<>(this, [this, action] { WhenSettledOnTop(action); }));
}

void StateControllerBase::PopWhenSettled() {
    WhenSettledOnTop([this] { PopState(); });
}

Task<> StateControllerBase::LoadAsync() {
    if (!catalogEntry)
        throw KeyNotFoundException("The screen-states catalog has no entry " + Id);
    const Task<ScreenMachineStateLoadOperationResult> load = StateLoader::LoadAsync(catalogEntry, NewLoader());
    // Until this assignment loadResult holds no scene, so an Unload that ran during the wait had
    // nothing to unload. The check below catches a scene that arrives too late and would otherwise
    // stay loaded.
    loadResult = co_await load;
    if (isUnloaded)
        UnloadWorldScene();
}

void StateControllerBase::Unload() {
    // Ends the retries of WhenSettledOnTop, and tells a load still under way to unload its scene
    // on arrival.
    isUnloaded = true;
    assetFactory.Dispose();
    // A screen that is canceled before it has views never gets to destroy them.
    if (!worldView)
        UnloadWorldScene();
}

void StateControllerBase::UnloadWorldScene() {
    // Swapping in null first means that a second call finds no scene and does nothing, so each
    // caller may call without knowing whether another already has.
    if (const Ref<Scene> scene = std::exchange(loadResult.WorldScene, nullptr))
        BundleResources::UnloadSceneAsync(catalogEntry->WorldView, scene).Detach();
}

void StateControllerBase::InstantiateViews() {
    if (loadResult.UiViewTemplate)
        uiView = Instantiate(loadResult.UiViewTemplate)->GetComponent<StateUiView>().Cast<BaseStateUiView>();
    if (loadResult.WorldView) {
        // A scene brings its view along already live, so that view is used as it is. A template
        // has to be instantiated, and the copy is what gets shown and later destroyed.
        worldView = catalogEntry->IsWorldSceneView ? loadResult.WorldView : Instantiate(loadResult.WorldView);
        worldView->SetVisible(true);
    }
    SetViews(uiView, worldView);
}

void StateControllerBase::DestroyViews() {
    // What is destroyed is still drawn in this frame, and a world scene in the next one too.
    for (const Ref<StateView>& view : {Ref<StateView>(uiView), Ref<StateView>(worldView)})
        if (view)
            view->SetVisible(false);
    if (uiView)
        Destroy(Ref<SceneObject>(uiView->GetOwner()));
    // A view that came in a scene goes with the scene; only an instantiated one is destroyed
    // through its owner.
    if (catalogEntry->IsWorldSceneView)
        UnloadWorldScene();
    else if (worldView)
        Destroy(Ref<SceneObject>(worldView->GetOwner()));
}

void StateControllerBase::OnCreate() {
    uiView->OnBackButtonPressed.Add(this, &StateControllerBase::HandleBackButtonPress);
    if (context && context->CameraOperatorComponent)
        context->CameraOperatorComponent->UpdateCameraRigBrain();
}

void StateControllerBase::OnDestroy() {
    uiView->OnBackButtonPressed.Remove(this, &StateControllerBase::HandleBackButtonPress);
}

void StateControllerBase::ReAttachBackButton() {
    uiView->OnBackButtonPressed.Remove(this, &StateControllerBase::HandleBackButtonPress);
    uiView->OnBackButtonPressed.Add(this, &StateControllerBase::HandleBackButtonPress);
}

void StateControllerBase::OnBringToFront() {
    // A screen that popped itself while it was being created is still brought to front.
    if (!uiView || GetLifecycleState() == LifecycleState::Popped)
        return;
    const OrvaneContext& services = OrvaneContext::Get();
    if (const auto& banners = services.BannerAdManager) {
        // AddUnique keeps a single subscription even if the screen is brought to front twice
        // without being sent back in between.
        banners->OnOfflineBannerAdClicked.AddUnique(this, &StateControllerBase::OnBannerAdClick);
        banners->OnAdHeightChanged.AddUnique(this, &StateControllerBase::OnBannerHeightChanged);
        // Later changes come through the event, but a height set before the screen subscribed
        // would be missed, so the current one is applied by hand. The obstructions below are
        // treated the same way.
        OnBannerHeightChanged(banners->GetBannerHeightInPx());
    }
    if (const auto& obstructions = services.DisplayObstructionsManager) {
        obstructions->OnInfoChanged.AddUnique(this, &StateControllerBase::OnDisplayObstructionsInfoChanged);
        OnDisplayObstructionsInfoChanged(obstructions->GetInfo());
    }
    if (context)
        context->GetConfigurationProvider().OnRefreshed.AddUnique(this,
                                                                  &StateControllerBase::HandleRefreshedConfiguration);
}

void StateControllerBase::OnSendToBack() {
    const OrvaneContext& services = OrvaneContext::Get();
    if (const auto& banners = services.BannerAdManager) {
        banners->OnOfflineBannerAdClicked.RemoveAll(this);
        banners->OnAdHeightChanged.Remove(this, &StateControllerBase::OnBannerHeightChanged);
    }
    if (const auto& obstructions = services.DisplayObstructionsManager)
        obstructions->OnInfoChanged.Remove(this, &StateControllerBase::OnDisplayObstructionsInfoChanged);
    if (context)
        context->GetConfigurationProvider().OnRefreshed.RemoveAll(this);
}

void StateControllerBase::OnTransitionOutStarted() {
    if (context)
        context->AnalyticsHelper.OnStateTransitionOut(Id);
}

void StateControllerBase::OnTransitionInCompleted() {
    if (context)
        context->AnalyticsHelper.OnStateTransitionIn(Id);
}

void StateControllerBase::HandleBackButtonPress() {
    // The order matters: TryTake marks the frame as used, so a screen that may not take input has
    // to drop out first and leave the press to the top one.
    if (TakesInput() && ProcessWide<BackKey>().TryTake())
        OnBackButtonPressed();
}

void StateControllerBase::OnBannerAdClick(const std::string&) {
    if (context)
        PresentState(context->MakeOfflineBannerState(*context));
}

void StateControllerBase::HandleRefreshedConfiguration() {
    // A refresh can come in the middle of a transition, so the redraw waits until the screen has
    // settled. If the screen is unloaded first, nothing is redrawn.
    WhenSettledOnTop([this] {
        if (RedrawOffers())
            Input::PostCancel();
    });
}

void StateControllerBase::OnBannerHeightChanged(int pixels) {
    // OnBringToFront checks uiView before it subscribes this handler. The world view is optional,
    // so it is tested here.
    uiView->SetBannerHeightInPx(pixels);
    if (worldView)
        worldView->SetBannerHeightInPx(pixels);
}

void StateControllerBase::OnDisplayObstructionsInfoChanged(const Orvane::DisplayObstructionsInfo& info) {
    uiView->SetDisplayObstructionsInfo(info);
    if (worldView)
        worldView->SetDisplayObstructionsInfo(info);
}

void StateControllerBase::ThrowNoAsset(const std::type_info& type) const {
    // The message lists the assets that were loaded, to show what the entry did provide, as in
    // "[Shop, Icons] There is no asset of type X".
    std::vector<std::string_view> names;
    for (const std::shared_ptr<Object>& asset : loadResult.Assets)
        names.push_back(asset->GetName());
    throw ArgumentException(
        fmt::format("[{0}] There is no asset of type {1}", fmt::join(names, ", "), ShortTypeName(type)));
}

} // namespace Quenlo::Vantrel
