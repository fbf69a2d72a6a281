#pragma once

namespace Quenlo::Engine {

/// What the platform is showing over the game.
enum class ApplicationCover { None, Dialog, PausingDialog };

namespace Application {

/// Under any cover, changes of focus are kept from the game, which learns the true state when the cover goes. Under a
/// pausing one the game stays paused, whatever else is requested.
void SetCover(ApplicationCover cover);

} // namespace Application

} // namespace Quenlo::Engine
