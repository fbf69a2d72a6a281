#pragma once

#include "runner/placeables/special_paths/VehicleIntro.h"

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerWorldView;
class PlaceableGorvoShipIntro;

/// The start of the sea route: a boat waits at the end of the pier, and Gorvo on his ship a little way out.
class PlaceableSpecialPathPiratesIntro final : public PlaceableVehicleIntro {
    QN_TYPE(PlaceableSpecialPathPiratesIntro, PlaceableVehicleIntro);

    /// Where the boarding starts and ends.
    Ref<Engine::SceneObject> IntroAnimationAnchor;
    Ref<Engine::SceneObject> FinishAnimationAnchor;
    Ref<Engine::SceneObject> GorvoIntroStartPoint;

    /// An empty animator clears the track.
    void SetGorvoBindings(const Ref<Engine::Animator>& animator) const;
    void SetGorvoShipBindings(const Ref<Engine::Animator>& animator) const;

    static void Describe(FieldTable<PlaceableSpecialPathPiratesIntro>& table);
};

/// Stages the boarding, and starts what lasts for the whole path: its phases, its storm and Gorvo's chasing ship.
/// If the character takes another road, it takes them all away again.
class SpecialPathPiratesIntroController final
    : public PlaceableController<PlaceableSpecialPathPiratesIntro, VehicleIntroController> {
    void OnEnter() override;
    void OnExit() override;

    bool IsReady() const override { return gorvoShipInstantiated; }
    void OnCharacterOnBlock() override;
    void OnBoardingStarted() override;

    void OnIntroShipSpawned(const Ref<Engine::SceneObject>& ship);
    void OnChasingShipSpawned(const Ref<Engine::SceneObject>& ship);
    void OnCharacterIntroEnd();
    void OnGorvoIntroEnd();
    /// Safe to repeat.
    void ReleaseGorvo();

    std::vector<Ref<RunnerObject>> pathControllers;
    Ref<CharacterRunnerWorldView> gorvoCharacterView;
    Ref<PlaceableGorvoShipIntro> placeableGorvoShipIntro;
    bool gorvoShipInstantiated = false;
    /// Set from the end of the boarding until, in a later frame, the boat becomes the character's body.
    std::optional<int64_t> boardedInFrame;
};

} // namespace Quenlo::Vantrel::Runner
