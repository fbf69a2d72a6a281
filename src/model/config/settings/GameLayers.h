#pragma once

namespace Quenlo::Vantrel::GameLayers {

/// What the engine's layers hold in this game. Content has them under the same names, as `GameLayers.Obstacles`.
enum GameLayer : int {
    /// Scenery, and whatever names no layer.
    Default = 0,
    Ui = 5,
    /// Scenery that stays in front, with the characters, while game over gives way to the next run.
    Foreground = 8,
    /// The colliders of the player's character and vehicles.
    Player = 9,
    /// The figures to choose from in the character selection.
    Showcase = 10,
    /// Triggers that only the player fires.
    PlayerTriggers = 11,
    /// What the runner hits, stands on or is warned of by a ray.
    Obstacles = 12,
    /// The collider of Gorvo's vehicle.
    Gorvo = 13,
    Characters = 14,
    /// Triggers that the player and Gorvo fire.
    SharedTriggers = 15,
    /// Drawn over everything, the UI too.
    OnTop = 20,
    /// Drawn by a camera that its screen adds to the stack.
    Backdrop = 21,
    /// Objects on it are never moved to another.
    Immutable = 22,
};

} // namespace Quenlo::Vantrel::GameLayers
