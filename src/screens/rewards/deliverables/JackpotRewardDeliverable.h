#pragma once

#include "screens/rewards/deliverables/RewardDeliverable.h"

namespace Quenlo::Vantrel {

/// The roulette's jackpot: the player's character celebrates. It counts no animations.
class JackpotRewardDeliverable final : public RewardDeliverable {
    QN_TYPE(JackpotRewardDeliverable, RewardDeliverable);

    /// Stands the character's view on the stage. The caller gives its rig back to the pool.
    void SetChild(Engine::SceneObject& characterView);

    static void Describe(FieldTable<JackpotRewardDeliverable>& table);

private:
    void CountSkip() override {}

    Ref<Engine::SceneObject> characterSpawnTransform;
};

} // namespace Quenlo::Vantrel
