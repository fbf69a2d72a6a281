#pragma once

#include "screen_base/StateController.h"
#include "screens/IdleBreaks.h"
#include "screens/game_over/GameOverStateArgs.h"
#include "screens/game_over/GameOverStateUiView.h"
#include "screens/game_over/GameOverStateWorldView.h"

namespace Quenlo::Vantrel::Runner {
class CharacterGameOverWorldView;
}

namespace Quenlo::Vantrel {

class EraCatalogEntry;
class GameOverTutorialController;
class UserContext;
enum class CurrencyType;

/// Every run ends here. The player's gold is turned into running boxes the moment the screen comes to the front, so
/// leaving early loses nothing; the view then shows it happening. From here the player opens a box, runs again or
/// leaves.
class GameOverStateController final : public StateController<GameOverStateUiView, GameOverStateWorldView> {
public:
    GameOverStateController(Context& context, GameOverStateArgs args);
    ~GameOverStateController() override;

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override;

    UserContext& GetPlayer() const;
    int64_t GetBalance(CurrencyType currency) const;
    void PlaceCharacter();
    void RegisterActions();
    void UnregisterActions();
    void OnUpdate(float deltaTime);

    void Configure();
    void ConvertGoldBars();
    void OnFullProgressBar();
    void OnLootBoxAwardingFinished();
    void PointAtBoxes();
    void MarkRunnerFinished() const;

    bool CanOpenFreeLootBox() const;
    void ShowKeys() const;
    void ShowBoxes() const;
    void OnKeyReceived();
    void OnVideoAvailability(Orvane::VideoAdAvailabilityStatus status);
    void OnOfferShow(bool showsVideo);
    void OnOfferButtonClick();
    void OnVideoCompletion(Orvane::VideoAdStatus status);
    void OpenRunningBox(bool throughVideo);

    void OnLootBoxButtonClick();
    void NoteTutorialClick();
    void OnExitButtonClick();
    void OnPlayButtonClick();
    void PrepareGoSequence();

    const GameOverStateArgs args;
    std::shared_ptr<EraCatalogEntry> currentEra;
    Ref<Runner::CharacterGameOverWorldView> character;
    Orvane::VideoAdAvailabilityStatus videoStatus = Orvane::VideoAdAvailabilityStatus::Unavailable;
    /// In seconds.
    IdleBreaks idleBreaks;
    bool isNetworkAvailable;
    /// Only while the player has yet to open the first box.
    std::unique_ptr<GameOverTutorialController> tutorialController;
    bool isVideoInProgress = false;
    bool isConfigured = false;
    bool isAwardingFinished = false;
    /// Another screen has cut the awarding short, so the view will not end it by itself.
    bool isAwardingInterrupted = false;
};

} // namespace Quenlo::Vantrel
