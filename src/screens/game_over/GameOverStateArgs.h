#pragma once

#include <string>

namespace Quenlo::Vantrel {

/// What a run came to. Its gold has been credited already.
struct GameOverStateArgs {
    std::string SelectedCharacterName;
    int AchievedScore = 0;
    int AchievedGoldBarsCount = 0;
    bool NewHighScoreAchieved = false;
};

} // namespace Quenlo::Vantrel
