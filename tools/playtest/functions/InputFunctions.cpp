/*
 * Plays the part of the player's finger and back key. Commands find a point or a direction, post
 * the touches or keys one by one, and run frames after each, so that the game has met one before
 * the next comes. By the time a command returns, its gesture is over.
 */
#include "engine/platform/Input.h"
#include "engine/scene/SceneObject.h"
#include "playtest/Session.h"
#include "playtest/Targets.h"
#include "playtest/functions/Functions.h"

#include <fmt/format.h>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

constexpr int Finger = 0;
/// As a share of the screen's width.
constexpr float SwipeLength = 0.3f;
// With three, the finger is seen at one third, two thirds and the whole of the way.
constexpr int SwipeMoves = 3;

void TouchForOneFrame(Session& session, TouchPhase phase, Vector2 point) {
    Input::PostTouch(Finger, phase, point);
    session.RunFrames();
}

void Tap(Session& session, Vector2 point) {
    TouchForOneFrame(session, TouchPhase::Began, point);
    TouchForOneFrame(session, TouchPhase::Ended, point);
}

// A target that exists but cannot be seen is an error here, and the message gives its path to show
// which object the name led to.
Vector2 RequireVisibleCenter(const std::string& name) {
    const Ref<SceneObject> target = RequireTarget(name);
    if (const std::optional<Vector2> center = FindVisibleCenter(*target))
        return *center;
    throw ArgumentException(fmt::format("\"{}\" ({}) is not visible", name, target->GetPath()));
}

// The y axis points up.
Vector2 ParseDirection(std::string_view name) {
    const std::pair<std::string_view, Vector2> directions[] = {
        {"up", {0, 1}}, {"down", {0, -1}}, {"left", {-1, 0}}, {"right", {1, 0}}};
    for (const auto& [knownName, direction] : directions)
        if (knownName == name)
            return direction;
    throw ArgumentException(fmt::format("\"{}\" is none of up, down, left and right", name));
}

void Swipe(Session& session, Vector2 direction) {
    const Vector2 start = Vector2(Screen::GetSize()) / 2.f;
    // The width sets the length for upright swipes too. On a screen of 1000 by 2000, "up" goes
    // from (500, 1000) to (500, 1300).
    const Vector2 end = start + direction * SwipeLength * static_cast<float>(Screen::GetWidth());
    TouchForOneFrame(session, TouchPhase::Began, start);
    for (int move = 1; move <= SwipeMoves; ++move)
        TouchForOneFrame(session, TouchPhase::Moved, glm::mix(start, end, static_cast<float>(move) / SwipeMoves));
    TouchForOneFrame(session, TouchPhase::Ended, end);
}

void PressBack(Session& session) {
    // Press and release get frames of their own, as the two ends of a tap do.
    for (const bool isDown : {true, false}) {
        Input::PostKey(Key::Escape, isDown);
        session.RunFrames();
    }
}

} // namespace

void DefineInputFunctions(Session& session) {
    session.DefineCommand("tap",
                          [&](const Arguments& given) { Tap(session, RequireVisibleCenter(given[0].AsText())); });
    session.DefineCommand("tap_at", [&](const Arguments& given) {
        // The script gives shares of the screen: 0.25 and 0.5 on 1000 by 2000 mean the point (250,
        // 1000).
        Tap(session, Vector2(given[0].AsFloat(), given[1].AsFloat()) * Vector2(Screen::GetSize()));
    });
    session.DefineCommand("swipe", [&](const Arguments& given) { Swipe(session, ParseDirection(given[0].AsText())); });
    session.DefineCommand("back", [&](const Arguments&) { PressBack(session); });
}

} // namespace Quenlo::Playtest
