#pragma once

#include "model/config/CurrencyType.h"

#include <string>

/// Icons inside a text.
namespace Quenlo::Vantrel::TextSprite {

/// The first sprites of "ui/style/sprites".
enum class Icon { GoldBar, Key, HardCurrency, Sticker, Outfit };

/// The tag that shows the icon.
std::string GetText(Icon icon);

/// A currency without an icon of its own gets the key. Throws ArgumentOutOfRangeException for a number that is none.
Icon GetIconFromCurrency(CurrencyType currency);

} // namespace Quenlo::Vantrel::TextSprite
