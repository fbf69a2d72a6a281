#pragma once

namespace Quenlo::Vantrel {

/// Where the game offers a video for a reward. The numbers are part of saved keys.
enum class VideoAdPlacementId { LootBox = 0, Roulette = 1, SaveMe = 2, TimeMachineOffer = 3 };

} // namespace Quenlo::Vantrel
