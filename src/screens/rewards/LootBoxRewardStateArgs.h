#pragma once

#include <memory>

namespace Quenlo::Vantrel {

class LootBoxCatalogEntry;
class LootBoxesTutorialController;
struct RewardContent;

struct LootBoxRewardStateArgs {
    enum class SourceScreens { TimeMachine, GameOver, Lootbox, LootboxCompliance, MainScreen, PreRegistration, SaveMe };

    /// Null for a reward that comes without a box.
    std::shared_ptr<const Vantrel::LootBoxCatalogEntry> LootBoxCatalogEntry;
    /// The key is the one that a video gave.
    bool OpeningThroughVideo = false;
    /// For a box, what was given to `RewardManager::StorePaidBox`; otherwise a reward from the manager's queue.
    std::shared_ptr<Vantrel::RewardContent> RewardContent;
    /// May be null.
    std::shared_ptr<LootBoxesTutorialController> TutorialController;
    SourceScreens SourceScreen = SourceScreens::MainScreen;
};

} // namespace Quenlo::Vantrel
