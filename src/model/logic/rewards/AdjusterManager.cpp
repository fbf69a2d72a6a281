/*
 * Turns the adjustments that the persistence manager hands over into a single reward of source
 * `Adjuster`, with no pack id, and puts it in the reward manager's queue, so nothing is credited
 * here.
 */
#include "model/logic/rewards/AdjusterManager.h"

#include "model/logic/IContext.h"
#include "model/logic/rewards/RewardManager.h"
#include "services/orvane/persistence/PersistenceManager.h"

namespace Quenlo::Vantrel {

void AdjusterManager::Init() {
    context.GetServices().PersistenceManager->RegisterAndTriggerAdjustments({this, &AdjusterManager::ParseAdjustments});
}

void AdjusterManager::ParseAdjustments(const std::vector<Orvane::BackendRewardPack>& packs) {
    RewardManager& rewards = context.GetRewardManager();
    rewards.QueueReward(rewards.BackendRewardsToRewardContent(RewardContent::SourceTypes::Adjuster, {}, packs));
}

} // namespace Quenlo::Vantrel
