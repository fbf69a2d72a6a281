/*
 * Holds the ways a running character can meet something and crash, and a record pairing one with
 * the other that content fills in through its field table.
 */
#pragma once

#include "core/fields/FieldTable.h"

namespace Quenlo::Vantrel {

/// How the running character met something.
enum class CollisionType { None, Ground, Below, Front, Behind, Left, Right, Trigger, FrontMoving };

/// How the character crashes.
enum class CollisionAction { Crash, BigCrash, FrontCrash, SplashCrash, SideCrash };

// Until its table fills it, a reaction pairs `None` with `Crash`.
struct CharacterRunnerCollisionReaction {
    CollisionType Type = CollisionType::None;
    CollisionAction Action = CollisionAction::Crash;

    static void Describe(FieldTable<CharacterRunnerCollisionReaction>& table) {
        table.Field("type", &CharacterRunnerCollisionReaction::Type);
        table.Field("action", &CharacterRunnerCollisionReaction::Action);
    }
};

} // namespace Quenlo::Vantrel
