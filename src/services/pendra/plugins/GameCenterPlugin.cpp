/*
 * Binds the sign-in and score messages to events.
 */
#include "services/pendra/plugins/GameCenterPlugin.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void GameCenterPlugin::Describe(FieldTable<GameCenterPlugin>& table) {
    // Signing in and out share one event, told apart by the fixed value.
    Relay(table, "_OnSignIn", &GameCenterPlugin::OnSigninStatusChanged, true);
    Relay(table, "_OnSignOut", &GameCenterPlugin::OnSigninStatusChanged, false);
    Relay(table, "_OnHiScoreUpdate", &GameCenterPlugin::OnHighScoreUpdated);
}

} // namespace Quenlo::Pendra
