#pragma once

namespace Quenlo::Vantrel {

/// The parts of a reward, in the order in which they are presented.
enum class CurrencyOrder { SoftCurrency, Keys, HardCurrency, Stickers, Skin, Resources };

} // namespace Quenlo::Vantrel
