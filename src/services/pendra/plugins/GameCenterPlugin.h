/*
 * Wraps the platform's game service, with each operation forwarded to the object that the
 * activity's `getGameCenter` hands out. Results of sign-in and score updates come back later as
 * events, filled from the message table, and not as return values.
 */
#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The platform's sign-in, leaderboards and achievements. The services use none of them.
class IGameCenterPlugin {
public:
    virtual ~IGameCenterPlugin() = default;
};

/// This platform knows a leaderboard by its number, so the text ids go nowhere.
class GameCenterPlugin final : public Plugin, public IGameCenterPlugin {
    QN_TYPE(GameCenterPlugin, Plugin);

    Event<bool> OnSigninStatusChanged;
    /// Carries JSON.
    Event<const std::string&> OnHighScoreUpdated;

    GameCenterPlugin() : Plugin("getGameCenter") {}

    // Asked once and then remembered, unlike the sign-in state below, which can change and is
    // asked each time.
    bool IsAvailable() { return AskOnce(available, "isAvailable"); }
    bool IsSignInAvailable() { return Call("isGameCenterAppInstalled").AsBool(); }
    bool IsSignedIn() { return Call("isSignedIn").AsBool(); }
    void SignIn() { Call("signIn"); }
    void SignOut() { Call("signOut"); }

    std::optional<std::string> GetPlayerId() { return Call("getPlayerId").AsOptionalText(); }
    // Empty without a native call, as this platform has no such id.
    std::optional<std::string> GetLegacyPlayerId() { return std::nullopt; }
    std::optional<std::string> GetPlayerDisplayName() { return Call("getPlayerDisplayName").AsOptionalText(); }

    void SubmitGameScore(int number, std::string_view, int64_t score) { Call("submitGameScore", {number, score}); }
    void StartOpeningLeaderboard(int number, std::string_view) { Call("openLeaderboard", {number}); }
    void StartOpeningAchievements() { Call("openAchievements"); }
    void UnlockAchievement(int id) { Call("unlockAchievement", {id}); }
    void IncrementAchievement(int id, int steps, float percent) { Call("setAchievementSteps", {id, steps, percent}); }

    static void Describe(FieldTable<GameCenterPlugin>& table);

private:
    // No message updates this, so the first answer holds for the plugin's lifetime.
    std::optional<bool> available;
};

} // namespace Quenlo::Pendra
