#pragma once

#include "core/math/Curve.h"
#include "engine/audio/SoundNames.h"
#include "runner/placeables/PlaceableWith.h"
#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Vantrel::Runner {

class BigRampData final : public PlaceableData {
    QN_TYPE(BigRampData, PlaceableData);

    Curve CharacterJumpCurve;
    float CharacterJumpDistance = 0;
    Curve GorvoJumpCurve;
    float GorvoJumpDistance = 0;

    static void Describe(FieldTable<BigRampData>& table);
};

/// A ramp between torches, which launches the character and Gorvo's vehicle on a jump each.
class PlaceableBigRamp final : public PlaceableWith<BigRampData, PlaceableTrigger> {
    QN_TYPE(PlaceableBigRamp, PlaceableWith);

    /// A child of the ramp, at its end.
    Ref<Engine::SceneObject> JumpOffPoint;

    void PlayTorchFlareSfx() const { startTorchesSfxEvent.Post(audioEmitter); }
    void StopTorchFlareSfx() const { stopTorchesSfxEvent.Post(audioEmitter); }

    static void Describe(FieldTable<PlaceableBigRamp>& table);

private:
    bool Admits(const Engine::BoxCollider& visitor) const override;

    Ref<Engine::SceneObject> audioEmitter;
    Engine::SoundEvent startTorchesSfxEvent;
    Engine::SoundEvent stopTorchesSfxEvent;
};

/// Launches the character once, and Gorvo as often as he comes before that.
class BigRampController final : public PlaceableController<PlaceableBigRamp> {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void OnPlayerCollision(Engine::SceneObject& body);
    void LaunchCharacter();
    void LaunchGorvo();

    bool activated = false;
};

} // namespace Quenlo::Vantrel::Runner
