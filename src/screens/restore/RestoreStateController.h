#pragma once

#include "screen_base/StateController.h"
#include "screens/restore/RestoreViews.h"
#include "services/orvane/persistence/PersistenceType.h"

namespace Quenlo::Vantrel {

namespace Runner {
class BaseCharacterWorldView;
}

class VtVantrelUser;

/// Lets the player choose between the game on this device and another that is on offer. The first answer takes effect
/// at once, and is final; the hub follows when its closing timeline has ended.
class RestoreStateController final : public StateController<RestoreStateUiView, RestoreStateWorldView> {
public:
    explicit RestoreStateController(Context& context) : StateController(context, "RestoreState") {}

private:
    enum class Answer { Accept, StartAnew, KeepCurrent };

    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override {}

    void ShowGames();
    /// The player's runner, or what stands in for one that this game does not know.
    Engine::SceneObject& MakeRunnerOf(const VtVantrelUser& player);
    Engine::SceneObject& MakeCharacter(const std::string& characterId, const std::string& skinId);
    void SubscribeToView();
    void AskBeforeNewGame();
    /// False when an answer has been given already.
    bool Settle(Answer answer);

    Orvane::PersistenceType offerTypes = Orvane::PersistenceType::None;
    std::vector<Ref<Runner::BaseCharacterWorldView>> characters;
    bool isAnswered = false;
};

} // namespace Quenlo::Vantrel
