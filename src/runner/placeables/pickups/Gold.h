#pragma once

#include "runner/placeables/pickups/CollectibleController.h"

namespace Quenlo::Vantrel::Runner {

class PlaceableGoldBar final : public PlaceableCollectible {
    QN_TYPE(PlaceableGoldBar, PlaceableCollectible);

    /// The part that spins.
    Ref<Engine::SceneObject> Mesh;

    static void Describe(FieldTable<PlaceableGoldBar>& table);
};

class PlaceableGoldPile final : public PlaceableCollectible {
    QN_TYPE(PlaceableGoldPile, PlaceableCollectible);

    /// The part that sways.
    Ref<Engine::SceneObject> Model;

    static void Describe(FieldTable<PlaceableGoldPile>& table);
};

/// A pickup that adds to the run's gold bars.
class GoldController : public CollectibleController {
public:
    void OnEnter() override;

protected:
    void Credit(int goldBars, std::string_view effectName);
    /// Whether it lies on the ground while the character is up on the jetpack.
    bool IsOverflown() const;
};

/// One gold bar. All spin in time, each a little behind the one before, so that a row ripples.
class GoldBarController final : public PlaceableController<PlaceableGoldBar, GoldController> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void Animate(float deltaTime) override;
    void Collect() override;
    bool IsBeforeLandingZone() const;
    bool HidesCrash() const;

    Quaternion rotationYOffset{1, 0, 0, 0};
};

/// As many bars as the configuration says.
class GoldPileController final : public PlaceableController<PlaceableGoldPile, GoldController> {
public:
    void OnEnter() override;
    void OnUpdate(float deltaTime) override;

private:
    void Animate(float deltaTime) override;
    void Collect() override;

    int goldPileRewardAmount = 0;
    float animationTime = 0;
};

} // namespace Quenlo::Vantrel::Runner
