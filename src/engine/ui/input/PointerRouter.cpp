/*
 * Follows each finger from press to release and calls the handlers it concerns. The objects for
 * press, click and drag are chosen once, in Begin, while the hovered one is looked up again on
 * every move. Once per input phase RouteTouches ends interrupted pointers, routes the touches,
 * removes finished pointers and then handles the wheel. Locking and pausing only mark pointers;
 * their last calls come from a later RouteTouches.
 */
#include "engine/ui/input/PointerRouter.h"

#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Scene.h"
#include "engine/ui/canvas/CanvasSystem.h"
#include "engine/ui/graphics/Graphic.h"

namespace Quenlo::Engine {

namespace {

/// How far a finger goes before it drags, as a share of the screen's width.
constexpr float DragThreshold = 0.02f;

template <class Handler>
Handler* AsRunning(Component& component) {
    return component.IsActiveAndEnabled() ? dynamic_cast<Handler*>(&component) : nullptr;
}

// Starts with the object itself. A null object gives null, which Send accepts and ignores.
template <class Handler>
Ref<SceneObject> FindHandler(Ref<SceneObject> object) {
    for (; object; object = object->GetParent())
        for (const std::unique_ptr<Component>& component : object->GetAllComponents())
            if (AsRunning<Handler>(*component))
                return object;
    return nullptr;
}

// The object and its component list are read anew on each pass, because a hook may change either.
// The event's type is deduced from the hook alone, so a plain PointerEvent can be passed where the
// hook takes a const reference.
template <class Handler, class Event>
void Send(const Ref<SceneObject>& object, void (Handler::*hook)(Event), std::type_identity_t<Event> event) {
    for (size_t index = 0; object && index < object->GetAllComponents().size(); ++index)
        if (Handler* handler = AsRunning<Handler>(*object->GetAllComponents()[index]))
            Guarded([&] { (handler->*hook)(event); });
}

bool IsInOverlayScene(const SceneObject& object) {
    return object.GetScene().Kind == SceneKind::Overlay;
}

} // namespace

PointerRouter& PointerRouter::Get() {
    return ProcessWide<PointerRouter>();
}

PointerRouter::PointerRouter() {
    OnPhase(FramePhase::Input).Add(this, &PointerRouter::RouteTouches);
    // Both pausing and resuming interrupt, as the flag is ignored.
    Application::OnPauseChanged().Add(this, [this](bool) { InterruptGamePointers(); });
}

// Unlocking does not clear the marks, so a press interrupted by a short lock still ends.
void PointerRouter::SetLocked(bool locked) {
    isLocked = locked;
    if (locked)
        InterruptGamePointers();
}

void PointerRouter::RouteTouches() {
    // Interrupted pointers wait out a pause, since their handlers belong to the game, but a lock
    // does not delay them. They end before new touches are routed.
    for (Pointer& pointer : pointers)
        if (pointer.IsInterrupted && !Application::IsPaused())
            End(pointer, false);
    for (const Touch& touch : Input::GetAllTouches())
        Route(touch);
    // End only marks a pointer, because Route is still looping over the list when it calls it.
    std::erase_if(pointers, [](const Pointer& pointer) { return pointer.IsOver; });
    if (const auto [position, notches] = Input::GetWheelTurn(); notches != 0)
        Send(FindHandler<IWheelHandler>(FindTarget(position)), &IWheelHandler::WhenWheelTurned, notches);
}

void PointerRouter::Route(const Touch& touch) {
    if (touch.Phase == TouchPhase::Began) {
        Begin(touch);
        return;
    }
    for (Pointer& pointer : pointers) {
        // An interrupted pointer may outlast its touch during a pause, so a new touch with the
        // same finger id must not move or end it.
        if (pointer.Event.FingerId != touch.FingerId || pointer.IsInterrupted || pointer.IsOver)
            continue;
        pointer.Event.Delta = touch.Position - std::exchange(pointer.Event.Position, touch.Position);
        // An ending touch that has also moved is moved first, which can still start a drag and so
        // rule out the click.
        if (pointer.Event.Delta != Vector2() && touch.Phase != TouchPhase::Canceled)
            Move(pointer);
        if (touch.IsOver())
            End(pointer, touch.Phase == TouchPhase::Ended);
    }
}

void PointerRouter::Begin(const Touch& touch) {
    const Ref<SceneObject> target = FindTarget(touch.Position);
    // With input open, a press on nothing is followed too, as the finger may slide onto a hover
    // handler.
    if (!target && (isLocked || Application::IsPaused()))
        return;
    // Each kind is searched for by itself: on a button inside a scrolling list, the button may
    // take the press and click while the list takes the drag.
    Pointer& pointer = pointers.emplace_back(Pointer{
        .Event = {.FingerId = touch.FingerId, .Position = touch.Position, .PressPosition = touch.Position},
        .Pressed = FindHandler<IPressHandler>(target),
        .Clickable = FindHandler<IClickHandler>(target),
        .Dragged = FindHandler<IDragHandler>(target),
        .IsInOverlayScene = target && IsInOverlayScene(*target),
    });
    Send(pointer.Pressed, &IPressHandler::WhenPressed, pointer.Event);
    Send(pointer.Dragged, &IDragHandler::WhenDragPossible, pointer.Event);
    Hover(pointer);
}

void PointerRouter::Move(Pointer& pointer) {
    // Measured from the press and not from the last frame, so slow movement adds up. On a screen
    // 1000 pixels wide the drag starts at 20.
    const float travel = glm::distance(pointer.Event.Position, pointer.Event.PressPosition);
    if (pointer.Dragged && !pointer.Event.IsDragging &&
        travel >= DragThreshold * static_cast<float>(Screen::GetWidth()))
        StartDrag(pointer);
    if (pointer.Event.IsDragging)
        Send(pointer.Dragged, &IDragHandler::WhenDragged, pointer.Event);
    Hover(pointer);
}

void PointerRouter::StartDrag(Pointer& pointer) {
    pointer.Event.IsDragging = true;
    Send(pointer.Dragged, &IDragHandler::WhenDragStarted, pointer.Event);
    if (pointer.Pressed != pointer.Dragged) {
        // The flag goes on a copy, so later events do not carry it. Clearing Pressed keeps End
        // from sending a second release.
        PointerEvent release = pointer.Event;
        release.IsTakenOver = true;
        Send(std::exchange(pointer.Pressed, nullptr), &IPressHandler::WhenReleased, release);
    }
}

// Moving onto nothing is remembered as null, so coming back to the same object enters it again.
void PointerRouter::Hover(Pointer& pointer) {
    const Ref<SceneObject> hovered = FindHandler<IHoverHandler>(FindTarget(pointer.Event.Position));
    if (std::exchange(pointer.Hovered, hovered) != hovered)
        Send(hovered, &IHoverHandler::WhenPointerEntered, pointer.Event);
}

void PointerRouter::End(Pointer& pointer, bool mayClick) {
    pointer.IsOver = true;
    // Decided before the release is sent, since that hook may move or remove what is under the
    // finger. The interruption is checked after it, so a release hook that locks input prevents
    // the click.
    const bool clicks = mayClick && !pointer.Event.IsDragging && pointer.Clickable &&
                        FindHandler<IClickHandler>(FindTarget(pointer.Event.Position)) == pointer.Clickable;
    Send(pointer.Pressed, &IPressHandler::WhenReleased, pointer.Event);
    if (clicks && !pointer.IsInterrupted)
        Send(pointer.Clickable, &IClickHandler::WhenClicked, pointer.Event);
    if (pointer.Event.IsDragging)
        Send(pointer.Dragged, &IDragHandler::WhenDragEnded, pointer.Event);
}

void PointerRouter::InterruptGamePointers() {
    for (Pointer& pointer : pointers)
        pointer.IsInterrupted |= !pointer.IsInOverlayScene;
}

// While locked or paused, a hit on the game's UI counts as no hit at all.
Ref<SceneObject> PointerRouter::FindTarget(Vector2 position) const {
    const Ref<Graphic> hit = CanvasSystem::Get().HitTest(position);
    if (!hit || ((isLocked || Application::IsPaused()) && !IsInOverlayScene(hit->GetOwner())))
        return nullptr;
    return hit->GetOwner();
}

} // namespace Quenlo::Engine
