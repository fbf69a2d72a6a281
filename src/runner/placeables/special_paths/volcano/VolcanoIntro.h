#pragma once

#include "runner/placeables/PlaceableController.h"

namespace Quenlo::Engine {
class Animator;
class Director;
class Shot;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerWorldView;
class GorvoRunnerWorldView;

/// The cut scene in which Gorvo sets off the volcano. Its camera travels with the character meanwhile.
class SpecialPathVolcanoIntroView final : public Placeable {
    QN_TYPE(SpecialPathVolcanoIntroView, Placeable);

    /// Carries a `Placeable`, and is inactive until the path is entered.
    Ref<Engine::SceneObject> Volcano;
    /// Speaks in the character's voice.
    Ref<Engine::SceneObject> CharacterAudioEmitter;

    Event<> OnCameraAnimationStarted;
    Event<> OnTeleportCharacter;
    Event<> OnSequenceEnd;

    void PlaySequence() const;
    void StopSequence() const;
    void SetupGorvo(Engine::SceneObject& gorvo) const;
    /// Empty ones take the actors out of the sequence.
    void SetBindings(const Ref<Engine::Animator>& character, const Ref<Engine::Animator>& gorvo,
                     const Ref<Engine::SceneObject>& gorvoObject) const;
    /// Hangs the sequence's shot behind the character, and makes it live.
    void SetupCamera(Engine::SceneObject& character) const;
    void RestoreCamera() const;

    static void Describe(FieldTable<SpecialPathVolcanoIntroView>& table);

private:
    void OnCameraAnimationStart() { OnCameraAnimationStarted.Raise(); }
    void OnCharacterTeleport() { OnTeleportCharacter.Raise(); }
    void OnTimelineEnd() { OnSequenceEnd.Raise(); }

    Ref<Engine::Director> sequenceDirector;
    Ref<Engine::Shot> introCamera;
    Ref<Engine::SceneObject> gorvoPositionHook;
};

/// Keeps both actors ready, and plays the cut scene when the path is entered. From then on the character has its
/// frightened body, and is filmed from the front.
class SpecialPathVolcanoIntroController final : public PlaceableController<SpecialPathVolcanoIntroView> {
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);
    void StartSequence();
    void OnCameraAnimationStart();
    void OnTeleportCharacter();
    void OnIntroEnd();
    void ReleaseAssets();

    Ref<GorvoRunnerWorldView> gorvoRunnerWorldView;
    Ref<CharacterRunnerWorldView> characterRunnerWorldView;
    bool didEnterSpecialPath = false;
};

} // namespace Quenlo::Vantrel::Runner
