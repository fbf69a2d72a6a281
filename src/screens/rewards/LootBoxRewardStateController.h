#pragma once

#include "screen_base/StateController.h"
#include "screens/rewards/CurrencyOrder.h"
#include "screens/rewards/LootBoxRewardStateArgs.h"
#include "screens/rewards/LootBoxRewardStateUiView.h"
#include "screens/rewards/LootBoxRewardStateWorldView.h"

#include <optional>

namespace Quenlo::Vantrel::Runner {
class CharacterGameOverWorldView;
}

namespace Quenlo::Vantrel {

class LootBoxRewardStateConfig;
class SkinShowingDeliverable;
class UserContext;

/// Every reward outside a run ends here. The screen credits all of it the moment it is created, so leaving in any way
/// keeps it; then it opens the box, if there is one, presents the reward part by part and goes on to the next screen.
class LootBoxRewardStateController final
    : public StateController<LootBoxRewardStateUiView, LootBoxRewardStateWorldView> {
public:
    LootBoxRewardStateController(Context& context, LootBoxRewardStateArgs args);

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    /// Acts as a tap, and never leaves the screen.
    void OnBackButtonPressed() override;

    UserContext& GetPlayer() const;
    void ShowKeyCounter();
    void CreditReward();
    void NoteOpenedBox() const;
    std::vector<CurrencyOrder> ListParts() const;
    Task<> LoadAndPresent(std::shared_ptr<LootBoxRewardStateConfig> config);
    void PreparePart(CurrencyOrder part, const Ref<Engine::SceneObject>& deliverable);
    Task<> PrepareStickers(Ref<Engine::SceneObject> deliverable);
    void ListenForSkins(SkinShowingDeliverable& deliverable);
    void StartPresentation();

    /// Returns whether that skipped to the open box.
    bool Touch();
    void OnTapToOpenButtonClicked();
    void SetCurrentShownReward(CurrencyOrder part);
    void DisplayTapToSkipHand();
    /// In seconds.
    float GetHandDelay() const;
    void OnRewardReceive(int skipped, int available);
    void ReportTutorialTap();

    void OnNewSkinUnlocked(const std::string& skinId, const Ref<Engine::SceneObject>& anchor);
    void OnNewSkinShownEnded();
    void ReleaseCharacter();
    void OnTryNewSkinButtonPressed(const std::string& skinId);

    bool CanGoToTimeMachine() const;
    void OnClose();
    std::shared_ptr<IStateBase> MakeNextState() const;

    const LootBoxRewardStateArgs args;
    /// The balances from before the credit, which the counters start at.
    int64_t goldBarsBefore = 0;
    int64_t keysBefore = 0;
    int64_t hardCurrencyBefore = 0;
    /// The lesson of the first box gives them when its contents have been seen, and they are shown with those.
    int keysOwed = 0;

    std::optional<CurrencyOrder> shownReward;
    int animationsSkipped = 0;
    int animationsAvailable = 0;

    Ref<Runner::CharacterGameOverWorldView> characterWorldView;

    /// The new outfit comes with a button to try it on.
    bool isOutfitOffered = false;

    bool isInStickersTutorial = false;
    /// These two last until the tutorial has been told of a tap.
    bool isShowingStickers = false;
    bool isShowingReward = false;
};

/// The screen for a queued reward, which has no box. Peeking at the queue is enough: crediting drops the reward.
std::shared_ptr<IStateBase> MakeQueuedRewardState(Context& context, std::shared_ptr<RewardContent> reward);

} // namespace Quenlo::Vantrel
