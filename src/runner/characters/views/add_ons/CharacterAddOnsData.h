#pragma once

namespace Quenlo::Vantrel::Runner::CharacterAddOnsData {

/// The extras that a character can wear for a while.
enum class Type { Magnet, Shield, Dizzy, JetPack, Gems, SelectedIndicator, SpeedBoost, None };

} // namespace Quenlo::Vantrel::Runner::CharacterAddOnsData
