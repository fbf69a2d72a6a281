/*
 * Runs the canvases' shared turns in the frame. The constructor subscribes to the layout phase and
 * to both collect events of rendering, and these handlers, like HitTest, go through ForEachShown.
 * It visits shown canvases that sort by themselves; an inner canvas that does not is covered by
 * the contents of the one around it. Canvases enter and leave the list as they are enabled and
 * disabled.
 */
#include "engine/ui/canvas/CanvasSystem.h"

#include "core/object/ProcessWide.h"
#include "engine/render/Camera.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/input/PointerRouter.h"

#include <algorithm>
#include <tuple>

namespace Quenlo::Engine {

namespace {

/// A base camera's order and age, and the place in its stack, where the base itself is 0. Greater draws later.
using CameraTurn = std::tuple<int, uint64_t, ptrdiff_t>;

// An overlay camera takes the order and serial of the first enabled base that has it in its stack:
// second in the stack of a base of order 3, it gets 3, that base's serial and 2. One found in no
// stack counts as a base itself.
CameraTurn GetTurn(const Camera& camera) {
    const ActiveList<Camera>& cameras = Camera::GetEnabled();
    for (size_t index = 0; camera.IsOverlay && index < cameras.GetCount(); ++index) {
        const Camera& base = cameras[index];
        if (const auto place = std::ranges::find(base.Stack, &camera, &Ref<Camera>::Get); place != base.Stack.end())
            return {base.Order, base.GetSerial(), place - base.Stack.begin() + 1};
    }
    return {camera.Order, camera.GetSerial(), 0};
}

/// Greater is nearer the player's finger.
auto GetStackingKey(const Canvas& canvas) {
    const Ref<Camera> camera = canvas.GetCamera();
    const float depth = camera ? camera->WorldToScreenPoint(canvas.GetOwner().GetPosition()).z : 0;
    // Compared from left to right, so sorting order matters only between canvases with the same
    // camera turn. Depth is negated to let the nearer win: -2 is greater than -5.
    return std::tuple(canvas.IsInOverlayScene(), !camera, camera ? GetTurn(*camera) : CameraTurn(), canvas.SortingOrder,
                      -depth);
}

} // namespace

CanvasSystem& CanvasSystem::Get() {
    return ProcessWide<CanvasSystem>();
}

CanvasSystem::CanvasSystem() {
    OnPhase(FramePhase::Layout).Add(this, &CanvasSystem::UpdateLayout);
    Rendering::OnCollect().Add(this, &CanvasSystem::Submit);
    Rendering::OnCollectOverlay().Add(this, &CanvasSystem::Submit);
    PointerRouter::Get();
}

// Suspended canvases are included: they stay on show behind the host's dialogs.
template <class Visitor>
void CanvasSystem::ForEachShown(Visitor visit) const {
    for (size_t index = 0; index < Canvases.GetCount(); ++index)
        if (Canvas& canvas = Canvases[index]; canvas.SortsByItself() && canvas.IsShown())
            Guarded([&] { visit(canvas); });
}

Ref<Graphic> CanvasSystem::HitTest(Vector2 screenPoint) const {
    const Canvas* topCanvas = nullptr;
    Ref<Graphic> top;
    ForEachShown([&](Canvas& canvas) {
        // Skips the hit test for canvases that lie below the best hit so far. On equal keys the
        // later one in the list wins.
        if (topCanvas && GetStackingKey(canvas) < GetStackingKey(*topCanvas))
            return;
        if (const Ref<Graphic> hit = canvas.HitTest(screenPoint)) {
            topCanvas = &canvas;
            top = hit;
        }
    });
    return top;
}

void CanvasSystem::UpdateLayout() const {
    ForEachShown([](Canvas& canvas) { canvas.UpdateLayout(); });
}

void CanvasSystem::Submit(DrawList& list) const {
    ForEachShown([&](Canvas& canvas) { canvas.Submit(list); });
}

} // namespace Quenlo::Engine
