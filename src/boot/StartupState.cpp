/*
 * Brings the game up behind the loading bar. One detached routine, InitializeAppContext, starts
 * the loads, polls them while the bar creeps, and builds each part once the parts it needs are
 * there: engine settings, services, the context, the screen delegates, the characters and finally
 * the first screen. What must outlast the loading screen is kept in a process-wide LastingObjects,
 * not in the controller.
 */
#include "boot/StartupState.h"

#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/audio/Audio.h"
#include "engine/platform/Heap.h"
#include "engine/render/assets/Shader.h"
#include "model/config/catalogs/ScreenStatesCatalog.h"
#include "model/config/settings/StateConfigs.h"
#include "model/logic/ApplicationEventsHandler.h"
#include "model/logic/UserContext.h"
#include "model/logic/characters/CharacterManager.h"
#include "model/logic/characters/SkinManager.h"
#include "model/logic/notifications/NotificationManager.h"
#include "model/logic/time_machine/TimeMachine.h"
#include "runner/characters/views/CharacterFactory.h"
#include "screen_base/Context.h"
#include "screen_base/MusicStateMachine.h"
#include "screen_base/ResourceController.h"
#include "screen_base/hints/TutorialHelperController.h"
#include "screens/ScreenFactories.h"
#include "screens/auto_open/AutoOpenSchedule.h"
#include "screens/developer/DeveloperPanel.h"
#include "services/orvane/ads/BannerAdManager.h"
#include "services/orvane/performance/PerformanceTracker.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/orvane/timers/AppSession.h"
#include "services/orvane/utils/BuildConfig.h"
#include "services/orvane/wrappers/LocalNotificationManager.h"
#include "services/orvane/wrappers/PushManager.h"
#include "services/pendra/AppPlugin.h"
#include "services/pendra/PendraContext.h"
#include "settings/AudioController.h"
#include "settings/PerformanceSettingsHelper.h"
#include "shell/localization/L10n.h"
#include "shell/localization/LanguageCodes.h"
#include "shell/screen_stack/ScreenMachine.h"
#include "toolkit/widgets/graphics/SlicedFilledImage.h"
#include "wiring/AdConditions.h"
#include "wiring/OrvaneContext.h"
#include "wiring/PerformanceTracking.h"

namespace Quenlo::Vantrel {

using namespace Engine;

namespace {

constexpr const char* PreferenceStoreName = "com.quenlo.kestrelquest.game";
constexpr int MaxJobWorkers = 2;
constexpr int TargetFrameRate = 60;

/// What start-up makes for the rest of the process.
struct LastingObjects {
    std::optional<Runner::CharacterFactory> Characters;
    std::optional<Vantrel::Context> Context;
    ResourceController Resources;
    MusicStateMachine Music;
    std::optional<ScreenMachinePerformanceTrackerDelegate> Performance;
};

// Has to run before GetShaderCollection, which asks for the quality level that is evaluated here.
// The worker count is only ever lowered: 8 becomes 2, while 1 stays 1.
std::shared_ptr<Orvane::IPreferences> ApplyEngineSettings() {
    ApplicationSettings& settings = Application::GetSettings();
    settings.JobWorkerCount = std::min(settings.JobWorkerCount, MaxJobWorkers);
    const auto preferences = std::make_shared<Orvane::Preferences>(PreferenceStoreName);
    PerformanceSettingsHelper::InitAndEvaluateDeviceQuality(preferences);
    settings.TargetFrameRate = TargetFrameRate;
    return preferences;
}

// Returns a reference into the config, which must outlive its use. A level outside the three
// throws.
const AssetReference& GetShaderCollection(const StartupStateConfig& config) {
    switch (PerformanceSettingsHelper::GetQualityLevel()) {
    case QualityType::Low:
        return config.LowShaderVariantCollection;
    case QualityType::Mid:
        return config.MediumShaderVariantCollection;
    case QualityType::High:
        return config.HighShaderVariantCollection;
    }
    throw NotSupportedException("Unsupported quality type.");
}

// Cuts the shared list of languages down in place, before localization starts. The start is
// detached: the routine neither waits for it nor ties the bar to it.
void StartLocalization() {
    std::erase_if(LanguageCodes::Supported(),
                  [](const std::string& code) { return code != "en" && code != "ru" && code != "es"; });
    L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), Pendra::AppPlugin::GetAppLanguage()).Detach();
}

// Picks the screens that carry a pop-up config, keyed by screen id. The services take just the
// configs, while the auto-open solver gets the whole map.
AutoOpenStatesSolver::PopUpsByScreen CollectPopUps(const ScreenStatesCatalog& screens) {
    AutoOpenStatesSolver::PopUpsByScreen popUps;
    for (const std::shared_ptr<ScreenStateCatalogEntry>& entry : screens.GetAllEntries())
        if (entry->PopUpConfig)
            popUps.Add(entry->Id, entry->PopUpConfig);
    return popUps;
}

// The function holds its own copy of the task, so it can be polled from a coroutine that knows
// nothing of the result's type.
template <class T>
std::function<bool()> IsDone(const Task<T>& task) {
    return [task] { return task.IsDone(); };
}

} // namespace

void StartupStateUiView::Describe(FieldTable<StartupStateUiView>& table) {
    table.Field("loadingBarFill", &StartupStateUiView::loadingBarFill).Required();
}

void StartupStateUiView::SetProgress(float progress) {
    // NaN fails both comparisons and is ignored too.
    if (progress >= 0 && progress <= 1)
        loadingBarFill->SetFillAmount(progress);
}

// The base is initialised first, so it reads the catalog from the parameter before the parameter
// is moved into the member of the same name.
StartupStateController::StartupStateController(StartupStateArgs args)
    : StateController(args.ScreenStatesCatalog->GetEntry(ScreenId)), args(std::move(args)) {}

Ref<Context> StartupStateController::FindContext() {
    std::optional<Context>& made = ProcessWide<LastingObjects>().Context;
    return made ? &*made : nullptr;
}

void StartupStateController::OnCreate() {
    StateController::OnCreate();
    // The routine reads the config in its first steps, so this must come before it starts.
    stateConfig = GetStateAsset<StartupStateConfig>();
    InitializeAppContext().Detach();
}

void StartupStateController::OnDestroy() {
    StateController::OnDestroy();
    // The routine does this itself after the warm-up; here it covers a screen that goes away
    // sooner.
    shaderCompiler.Dispose();
    GiveLargeBlocksBackWhenFreed();
}

Task<> StartupStateController::InitializeAppContext() {
    const std::shared_ptr<Orvane::IPreferences> preferences = ApplyEngineSettings();
    CatalogLoader catalogLoader(stateConfig->CatalogIndex, args.ScreenStatesCatalog, args.MainAssetLoader);
    // This load and the shader load below run side by side. Neither is awaited: the bar polls
    // them, and GetResult is called only after the poll has seen them done.
    const Task<OrvaneCatalog> servicesCatalog = catalogLoader.LoadOrvaneCatalogAsync();
    const Task<ShaderCompiler::Collection> shaders = shaderCompiler.LoadCollection(GetShaderCollection(*stateConfig));
    StartLocalization();
    Task<> progress = SetProgress(0.1f);
    co_await progress;

    progress = SetProgress(IsDone(servicesCatalog), 0.2f, 0.3f);
    co_await progress;
    // The services need just the small catalog, so they start before the full set is requested.
    StartServices(preferences, servicesCatalog.GetResult());
    const Task<Catalogs> catalogs = catalogLoader.LoadAllCatalogsAsync();

    progress = SetProgress(IsDone(shaders), 0.3f, 0.4f);
    co_await progress;
    // Warming up blocks the thread, so it is done here, while only the loading bar is on screen.
    // The collection is let go of right after.
    ShaderCompiler::WarmupShaderCollection(shaders.GetResult());
    shaderCompiler.Dispose();

    progress = SetProgress(IsDone(catalogs), 0.4f, 0.7f);
    co_await progress;
    // The order matters: the delegates and the audio controller both reach for the context that
    // BuildContext sets.
    BuildContext(catalogs.GetResult());
    InstallScreenDelegates();
    Audio::LoadBankSoon("Hub");
    AudioController(GetContext().GetUserContext()).Init();

    progress = SetProgress(0.8f);
    co_await progress;
    InitializeCharacters();

    progress = SetProgress(0.9f);
    co_await progress;
    Pendra::PendraContext::StartSendingMessages();
    Shader::Globals().SetFloat("_UpdateSpeed", 1);
    // Comes after the delegates are installed and the characters requested, so the first real
    // screen already passes through both.
    GetScreenMachine()->PresentState(MakeFirstState(GetContext()));

    progress = SetProgress(1);
    co_await progress;
    // Reports whichever state is current by now, at least a frame after the first one was
    // presented.
    OrvaneContext::Get().PerformanceTracker->TrackAppFinishedLoad(GetScreenMachine()->GetCurrentState()->Id);
}

Task<> StartupStateController::SetProgress(float progress) {
    // The routine can outlive its screen, and then there is no view. The frame is still waited
    // for, so the pace of the steps does not change.
    if (UiView)
        UiView->SetProgress(progress);
    co_await NextFrame();
}

// Each frame moves a tenth of the way: from 0.2 to 0.3 the bar shows 0.21, then 0.22. A task that
// is done already skips the loop and goes straight to the end value. There is no time limit; the
// wait lasts until `isDone` says so.
Task<> StartupStateController::SetProgress(std::function<bool()> isDone, float from, float to) {
    constexpr float Step = 0.1f;
    for (float fraction = Step; !isDone(); fraction += Step) {
        const Task<> creeping = SetProgress(Lerp(from, to, fraction));
        co_await creeping;
    }
    const Task<> arriving = SetProgress(to);
    co_await arriving;
    co_await NextFrame();
}

void StartupStateController::StartServices(std::shared_ptr<Orvane::IPreferences> preferences,
                                           const OrvaneCatalog& catalog) const {
    std::vector<std::shared_ptr<Orvane::PopUp>> popUps;
    for (const auto& [id, popUp] : CollectPopUps(*args.ScreenStatesCatalog))
        popUps.push_back(popUp);
    Pendra::PendraContext::Init();
    OrvaneContext& services = OrvaneContext::Get();
    services.Init(std::move(preferences), catalog, std::move(popUps),
                  VtAdManager::GetDefaultStatesWithBannersAllowed());
    // The first listener runs last, so the player is saved after everything else has reacted to the pause.
    args.ApplicationEventsDispatcher->AddListener(ApplicationEvents::Pause,
                                                  {&services, &OrvaneContext::OnApplicationPause});
}

// Fills a context that is built in place in the process-wide object. The fields are set and the
// context is published with SetContext before Init runs, so code called from Init can already find
// it complete.
void StartupStateController::BuildContext(const Catalogs& catalogs) {
    LastingObjects& lasting = ProcessWide<LastingObjects>();
    Context& context = lasting.Context.emplace(catalogs, *args.ApplicationEventsDispatcher);
    context.DebugMenu = stateConfig->DbgMenu;
    context.TutorialHelperController = std::make_unique<TutorialHelperController>(
        stateConfig->TutorialHand, stateConfig->TutorialBackgroundOverlay, *GetScreenMachine());
    context.CameraOperatorComponent = args.CameraOperatorComponent;
    context.CharacterFactory = lasting.Characters.emplace(catalogs, args.CharacterPoolComponent, args.MainAssetLoader);
    context.AudioListenerOperator = args.AudioListenerOperator;
    context.MakeOfflineBannerState = MakeLootBoxesState;
    SetContext(context);
    context.Init();
    if (Orvane::BuildConfig::IsDevel)
        PlaceDeveloperOverlay(context.DebugMenu);
}

// The machine is given delegates that belong to the context or to LastingObjects, so they remain
// after this controller is gone. The solver, the time machine and the tracker must exist before
// they are added below. The performance tracker goes into both lists, as it follows transitions as
// well as the stack.
void StartupStateController::InstallScreenDelegates() const {
    LastingObjects& lasting = ProcessWide<LastingObjects>();
    const OrvaneContext& services = OrvaneContext::Get();
    Context& context = GetContext();
    ScreenMachine& machine = *GetScreenMachine();
    const AutoOpenStatesSolver::PopUpsByScreen popUps = CollectPopUps(*args.ScreenStatesCatalog);

    context.VtAdManager =
        std::make_unique<VtAdManager>(std::make_unique<AdConditions>(context), machine, *services.BannerAdManager,
                                      *services.InterstitialAdManager, popUps.At("InterstitialState"));
    context.AutoOpenStatesSolver =
        std::make_unique<AutoOpenStatesSolver>(*services.BackendConfigurationManager, *services.AppSession,
                                               services.Preferences, popUps, MakeAutoOpenSchedule(context, machine));
    lasting.Performance.emplace(*services.PerformanceTracker);
    context.NotificationManager =
        std::make_unique<NotificationManager>(context, *services.LocalNotificationManager, *services.PushManager);

    machine.TransitionDelegates.emplace_back(lasting.Resources);
    machine.TransitionDelegates.emplace_back(*context.AutoOpenStatesSolver);
    machine.TransitionDelegates.emplace_back(*lasting.Performance);
    machine.GetStackDelegates().emplace_back(*lasting.Performance);
    machine.GetStackDelegates().emplace_back(context.GetUserContext().GetTimeMachine());
    machine.GetStackDelegates().emplace_back(lasting.Music);
}

void StartupStateController::InitializeCharacters() const {
    const UserContext& user = GetContext().GetUserContext();
    // Characters and skins are initialised before the loop asks which are active and equipped.
    user.GetCharacterManager().InitializeCharacters();
    user.GetSkinManager().InitializeSkins();

    Runner::CharacterFactory& factory = *GetContext().CharacterFactory;
    for (const std::string& characterId : user.GetCharacterManager().GetActiveCharacterIds(false)) {
        factory.PreloadCharacterRig();
        factory.PreloadCharacterHead(characterId);
        factory.PreloadCharacterSkin(user.GetSkinManager().GetEquippedSkinId(characterId));
    }
}

} // namespace Quenlo::Vantrel
