/*
 * Turns posted touches, wheel turns and keys into a state that holds still for a whole frame.
 * Posting mostly just queues; `BeginFrame`, called at the frame's Begin phase, applies as much of
 * the queue as one frame may show and leaves the rest for later frames. Queries read only the
 * applied state, all of it in one process-wide `InputState`. Canceling is the exception, as it
 * also changes the current frame.
 */
#include "engine/platform/Input.h"

#include "core/object/ProcessWide.h"
#include "engine/scene/Runtime.h"

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

namespace Quenlo::Engine {
namespace {

// `R` has to stay the last key, for it sizes the array that keys index.
constexpr std::size_t KeyCount = static_cast<std::size_t>(Key::R) + 1;

/// Presses and releases alternate, so those still to be shown are just a count.
struct KeyState {
    bool Held = false;
    bool Changed = false;
    int PendingChanges = 0;

    void Post(bool down) {
        // An odd count ends in the opposite of `Held`. With the key up and one change pending, a
        // second press adds nothing, while a release makes the count 2: pressed in one frame,
        // released in the next.
        const bool willBeHeld = Held != (PendingChanges % 2 == 1);
        PendingChanges += down != willBeHeld ? 1 : 0;
    }

    void Advance() {
        Changed = PendingChanges > 0;
        if (Changed) {
            Held = !Held;
            --PendingChanges;
        }
    }
};

struct InputState : Trackable {
    InputState() { OnPhase(FramePhase::Begin).Add(this, &InputState::BeginFrame); }

    void BeginFrame();
    void ApplyPostedTouches();
    bool TryApply(const Touch& event);

    std::array<KeyState, KeyCount> Keys;
    KeyState ReservedBack;
    std::vector<Touch> Touches;
    std::vector<Touch> GameTouches;
    std::vector<Touch> Posted;
    WheelTurn Wheel;
    WheelTurn PostedWheel;
    bool IsReserved = false;
};

InputState& State() {
    return ProcessWide<InputState>();
}

KeyState& StateOf(Key key) {
    return State().Keys[static_cast<std::size_t>(key)];
}

/// Returns false when the finger has used up its phase for this frame, and the event has to wait.
bool InputState::TryApply(const Touch& event) {
    const auto touch = std::ranges::find(Touches, event.FingerId, &Touch::FingerId);
    if (touch == Touches.end()) {
        if (event.Phase == TouchPhase::Began)
            Touches.push_back(event);
        return true;
    }
    // A lift waits a frame after a move, but follows a stationary frame at once. Moves within one
    // frame merge: from 10 to 12 to 15 gives a delta of 5.
    if (touch->Phase == TouchPhase::Began || touch->IsOver() || (touch->Phase == TouchPhase::Moved && event.IsOver()))
        return false;

    if (event.IsOver())
        touch->Phase = event.Phase;
    else if (event.Position != touch->Position)
        touch->Phase = TouchPhase::Moved;
    touch->Delta += event.Position - touch->Position;
    touch->Position = event.Position;
    return true;
}

void InputState::ApplyPostedTouches() {
    // Compacts in place: what lies before `waitingEnd` still waits. Once one event of a finger
    // waits, its later ones must too, or they would overtake it.
    auto waitingEnd = Posted.begin();
    for (const Touch& event : Posted) {
        const bool fingerWaits =
            std::ranges::find(Posted.begin(), waitingEnd, event.FingerId, &Touch::FingerId) != waitingEnd;
        if (fingerWaits || !TryApply(event))
            *waitingEnd++ = event;
    }
    Posted.erase(waitingEnd, Posted.end());
}

void InputState::BeginFrame() {
    // Must come before the phases are reset, or a lifted finger would return as stationary.
    std::erase_if(Touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : Touches) {
        touch.Phase = TouchPhase::Stationary;
        touch.Delta = {};
    }
    ApplyPostedTouches();
    GameTouches = Touches;
    std::erase_if(GameTouches, [](const Touch& touch) { return touch.IsReserved; });

    Wheel = std::exchange(PostedWheel, {});
    for (KeyState& key : Keys)
        key.Advance();
    ReservedBack.Advance();
}

} // namespace

std::span<const Touch> Input::GetTouches() {
    return State().GameTouches;
}

std::span<const Touch> Input::GetAllTouches() {
    return State().Touches;
}

const WheelTurn& Input::GetWheelTurn() {
    return State().Wheel;
}

bool Input::WasPressed(Key key) {
    return StateOf(key).Changed && StateOf(key).Held;
}

bool Input::WasReleased(Key key) {
    return StateOf(key).Changed && !StateOf(key).Held;
}

bool Input::IsHeld(Key key) {
    return StateOf(key).Held;
}

void Input::PostTouch(int fingerId, TouchPhase phase, Vector2 position) {
    // The mark is taken at posting, and a touch keeps the one its first event carried.
    State().Posted.push_back(
        {.FingerId = fingerId, .Phase = phase, .Position = position, .IsReserved = State().IsReserved});
}

void Input::PostWheel(Vector2 position, float notches) {
    State().PostedWheel = {position, State().PostedWheel.Notches + notches};
}

void Input::PostKey(Key key, bool down) {
    // While reserved, a press is posted as a release, which changes nothing for a key that is up.
    // Releases reach both states, so neither stays held when the reservation changes in between.
    StateOf(key).Post(down && !State().IsReserved);
    if (key == Key::Escape)
        State().ReservedBack.Post(down && State().IsReserved);
}

void Input::PostCancel() {
    // The queue is emptied first, so that nothing older holds up the cancellations. Those for
    // touches already over are dropped, because the next frame removes these touches before it
    // applies events.
    State().Posted.clear();
    for (const Touch& touch : State().Touches)
        PostTouch(touch.FingerId, TouchPhase::Canceled, touch.Position);
    // A finger that lifts in this very frame may not have been heard yet.
    for (std::vector<Touch>* touches : {&State().Touches, &State().GameTouches})
        for (Touch& touch : *touches)
            touch.Phase = touch.Phase == TouchPhase::Ended ? TouchPhase::Canceled : touch.Phase;
    // A key is forgotten rather than released, because releasing Escape means "back".
    State().Keys = {};
    State().ReservedBack = {};
}

void Input::SetReserved(bool reserved) {
    // Only the change from free to reserved cancels; repeating the call or ending the reservation
    // leaves touches alone.
    if (!std::exchange(State().IsReserved, reserved) && reserved)
        PostCancel();
}

bool Input::WasReservedBackReleased() {
    return State().ReservedBack.Changed && !State().ReservedBack.Held;
}

} // namespace Quenlo::Engine
