#pragma once

#include <string>

namespace Quenlo::Engine {

/// Tells the player why the game cannot go on: in a dialog, if there is a desktop, and on the terminal. Returns once
/// the dialog is closed.
void ShowError(const std::string& title, const std::string& text);

} // namespace Quenlo::Engine
