#pragma once

// What the `Type` of a backend reward can say. Each gives its own meaning to the reward's `Value`.
namespace Quenlo::Vantrel::RewardItemTypes {

/// An amount of the currency with that backend id.
inline constexpr const char* Currency = "CURRENCY";
/// The contents of one box of the currency with that backend id.
inline constexpr const char* StickerPack = "STICKER_PACK";
/// A skin; on a level of the time machine, an era or its special path.
inline constexpr const char* Unlock = "UNLOCK";

} // namespace Quenlo::Vantrel::RewardItemTypes
