#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/input/PointerHandlers.h"

namespace Quenlo::Engine {

struct Touch;

/// Turns touches into the calls of PointerHandlers.h. The overlay scene always gets its touches; the game gets none
/// while it is paused or locked, and a press that either interrupts ends without a click.
class PointerRouter : public Trackable {
public:
    static PointerRouter& Get();

    PointerRouter();

    void SetLocked(bool locked);

private:
    struct Pointer {
        PointerEvent Event;
        Ref<SceneObject> Pressed;
        Ref<SceneObject> Clickable;
        Ref<SceneObject> Dragged;
        Ref<SceneObject> Hovered;
        bool IsInOverlayScene = false;
        /// It follows its finger no longer, and is ended as soon as its handlers may run.
        bool IsInterrupted = false;
        bool IsOver = false;
    };

    void RouteTouches();
    void Route(const Touch& touch);
    void Begin(const Touch& touch);
    void Move(Pointer& pointer);
    void StartDrag(Pointer& pointer);
    void Hover(Pointer& pointer);
    void End(Pointer& pointer, bool mayClick);
    void InterruptGamePointers();
    Ref<SceneObject> FindTarget(Vector2 position) const;

    std::vector<Pointer> pointers;
    bool isLocked = false;
};

} // namespace Quenlo::Engine
