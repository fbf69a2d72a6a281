#pragma once

#include "screens/GatedUiView.h"

namespace Quenlo::Engine {
class Director;
class UiText;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

/// The buttons under two games: the old or new one on the left, and the current one on the right.
class RestoreStateUiView final : public GatedUiView {
    QN_TYPE(RestoreStateUiView, GatedUiView);

    Event<> OnOldOrNewGameButtonClicked;
    Event<> OnCurrentGameButtonClicked;
    Event<> OnNewGameButtonClicked;
    Event<> OnSavedGameButtonClicked;
    Event<> OnContinueGameButtonClicked;
    Event<> OnContinueGameOnSavedButtonClicked;
    /// At the end of either set timeline.
    Event<> OnRestoreSequenceFinished;

    /// Leaves one action on each side.
    void SetDisplayAsProgressDone(bool isProgressDone);
    void SelectOldOrNewGame() { Focus(oldOrNewGame, currentGame); }
    void SelectContinueGame() { Focus(currentGame, oldOrNewGame); }
    void PlayOldNewGameSetTimeline();
    void PlayCurrentGameSetTimeline();

    static void Describe(FieldTable<RestoreStateUiView>& table);

private:
    /// The timelines of one side.
    struct Side {
        /// For the first focus of all, and for one that comes from the other side.
        Ref<Engine::Director> Selected;
        Ref<Engine::Director> TakenOver;
        Ref<Engine::Director> PortalLoop;
        Ref<Engine::Director> Set;

        static void Describe(FieldTable<Side>& table);
    };

    void WhenCreated() override;
    void Focus(const Side& side, const Side& other);
    void OnRestoreSequenceFinishedCallback() { OnRestoreSequenceFinished.Raise(); }

    Ref<ButtonComponent> oldOrNewGameButton;
    Ref<ButtonComponent> currentGameButton;
    Ref<ButtonComponent> newGameButton;
    Ref<ButtonComponent> savedGameButton;
    Ref<ButtonComponent> continueGameButton;
    Ref<ButtonComponent> continueGameOnSavedButton;
    Side oldOrNewGame;
    Side currentGame;

    const Side* currentGameSelection = nullptr;
};

/// A podium for each of the two games, with its level.
class RestoreStateWorldView final : public BaseStateWorldView {
    QN_TYPE(RestoreStateWorldView, BaseStateWorldView);

    /// The left side.
    void ShowNewGame(Engine::SceneObject& character, int level);
    /// The right side.
    void ShowSavedGame(Engine::SceneObject& character, int level);

    static void Describe(FieldTable<RestoreStateWorldView>& table);

private:
    Ref<Engine::UiText> timeMachineLevelTextNewGame;
    Ref<Engine::UiText> timeMachineLevelTextSavedGame;
    Ref<Engine::SceneObject> newGameSpawnPoint;
    Ref<Engine::SceneObject> savedGameSpawnPoint;
};

} // namespace Quenlo::Vantrel
