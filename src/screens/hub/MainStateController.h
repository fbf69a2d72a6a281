#pragma once

#include "model/config/RunnerStartType.h"
#include "model/logic/screen_models/MainStateModel.h"
#include "screen_base/StateController.h"
#include "screens/ScreenFactories.h"
#include "screens/hub/MainStateStories.h"
#include "screens/hub/MainStateUiView.h"
#include "screens/hub/MainStateWorldView.h"
#include "services/orvane/ads/video/VideoAdStatus.h"

#include <array>
#include <optional>

namespace Quenlo::Vantrel {

namespace Runner {
class WorldAssetsLoader;
}

class EraCatalogEntry;
class KestrinController;
class MainStateConfig;
class MainTutorialController;
class StoreConfigCatalogEntry;
class UserContext;

struct MainStateArgs {
    Vantrel::TransitionInScenario TransitionInScenario = TransitionInScenario::Default;
};

/// The hub: the room that the player comes back to between runs, and from which everything else is reached. It reacts
/// to nothing while it is covered or on the move. Its buttons, taps and badges are in MainStateEntryPoints.cpp.
class MainStateController final : public StateController<MainStateUiView, MainStateWorldView> {
public:
    explicit MainStateController(Context& context, MainStateArgs args = {});
    ~MainStateController() override;

    /// Starts a run, if the tutorial allows one. Unless told to ignore them, it gives way to pending transitions.
    void OnPlayButtonClick(bool ignoreTransitions = false);
    RunnerStartType GetCurrentRunnerStartType() const;

private:
    static constexpr int SlotCount = 6;
    static constexpr int PortalSlot = 0;

    using Character = Ref<Runner::CharacterMainWorldView>;

    /// Owns the handlers of one stay on top of the stack, which all end with it.
    struct Subscriptions : Trackable {};

    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;
    bool RedrawOffers() override;

    UserContext& GetPlayer() const;
    const StoreConfigCatalogEntry& GetStoreConfig() const;
    const EraCatalogEntry& GetStartingEra() const;
    bool IsDirectlyToRunner() const { return args.TransitionInScenario == TransitionInScenario::DirectlyToRunner; }

    void SetUpEraSelector();
    void PlaceCharacters();
    void PlaceCharacter(int slot, const std::string& characterId);
    void TellCharactersTheirSlots() const;
    void PrepareGoSequence() const;
    void LoadRunnerState();
    void OnUpdate(float deltaTime);

    void TryShowTutorialHint();
    void ShowCharacterSelectionHint();
    void RestoreTutorialOverlayObject() const;

    void Subscribe();
    void SubscribeToButtons();
    void SubscribeToRoom();
    void SubscribeToServices();
    void Unsubscribe();
    template <class... Args, class Handler>
    void Listen(Event<Args...>& event, Handler handler);

    void OnSettingsButtonClick();
    void OnLootBoxesButtonClick();
    void OnTimeMachineButtonClick();
    void OnGameWallButtonClick();
    void OnVideoGalleryButtonClick();
    void OnShopButtonClick();
    void OnNewsButtonClick();
    void OnEraSelectionClick(bool right);

    void OnPortalTouch();
    void OnPortalClick();
    void OnTimeMachineTouch();
    void OnCharacterTouch(int slot);
    void OnCharacterClick(int slot);
    void FinishCharacterSelectionHint();

    void RefreshLootBoxBadge();
    void ShowTimeMachine();
    void RefreshTimeMachineBadge();
    void RefreshGameWallButton();
    void RefreshNewsButton();

    void RefreshRouletteEntryPoint();
    void OnRouletteAvailabilityChange(Orvane::VideoAdAvailabilityStatus availability);
    void OnRouletteClick();
    void OnRouletteVideoCompletion(Orvane::VideoAdStatus status);

    const MainStateArgs args;
    MainStateModel model;
    std::shared_ptr<MainStateConfig> stateConfig;
    std::unique_ptr<MainTutorialController> mainTutorialController;
    std::unique_ptr<KestrinController> kestrinController;
    MainStateCharacterStoryController mainStateCharacterStoryController;
    std::optional<Subscriptions> subscriptions;

    /// By slot; the selected character is at the portal.
    std::array<Character, SlotCount> characterMainWorldViews;
    /// That of the run that is being started.
    std::shared_ptr<Runner::WorldAssetsLoader> worldAssetsLoader;
    /// The id of the starting era when the hub was made, or last left.
    std::string enterEra;

    Orvane::VideoAdAvailabilityStatus rouletteVideoAdAvailabilityStatus =
        Orvane::VideoAdAvailabilityStatus::Unavailable;
    bool isRouletteShown = false;
    /// Until the first bring-to-front is over, badges appear without their intro.
    bool stateConfigured = false;

    bool isInitialTutorialActive = false;
    bool isCharacterSelectionTutorialActive = false;
    /// The spawn point that the tutorial has lifted over its overlay, and the layer that it came from.
    Ref<Engine::SceneObject> tutorialOverlayObject;
    int tutorialOverlayObjectPreviousLayer = -1;
};

} // namespace Quenlo::Vantrel
