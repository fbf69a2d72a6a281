#pragma once

#include "engine/scene/ActiveList.h"
#include "engine/ui/canvas/Canvas.h"

namespace Quenlo::Engine {

/// Gives the enabled canvases their turns in the frame: layout, drawing and touches.
class CanvasSystem : public Trackable {
public:
    static CanvasSystem& Get();

    CanvasSystem();

    /// The topmost raycast target under a screen point, on any canvas.
    Ref<Graphic> HitTest(Vector2 screenPoint) const;

    ActiveList<Canvas> Canvases;

private:
    template <class Visitor>
    void ForEachShown(Visitor visit) const;

    void UpdateLayout() const;
    void Submit(DrawList& list) const;
};

} // namespace Quenlo::Engine
