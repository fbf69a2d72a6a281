/*
 * Gathers lines during a frame and draws them as thin quads that face the main camera. One sketch
 * for the whole process holds the material and the lines. It empties itself when a frame begins
 * and submits the lines whenever a draw list is collected.
 */
#include "engine/effects/DebugLines.h"

#include "core/object/ProcessWide.h"
#include "engine/render/Camera.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

namespace Quenlo::Engine::DebugLines {
namespace {

/// Half a line's width for each unit of distance from the camera, so that it is equally thick everywhere on screen.
constexpr float HalfWidthPerUnit = 0.002f;

struct Line {
    Vector3 From;
    Vector3 To;
    PackedColor Paint;
};

class Sketch : public Trackable {
public:
    std::shared_ptr<Material> Surface;
    std::vector<Line> Lines;

    Sketch() {
        OnPhase(FramePhase::Begin).Add(this, [this] { Lines.clear(); });
        Rendering::OnCollect().Add(this, [this](DrawList& list) { Submit(list); });
    }

private:
    void Submit(DrawList& list) const {
        if (!Surface || !list.GetCamera().IsMain)
            return;
        const Vector3 eye = list.GetCamera().GetPosition();
        for (const Line& line : Lines) {
            // At right angles to both the line and the sight of its start, so the quad shows its
            // broad side to the eye.
            const Vector3 across = Normalized(glm::cross(line.From - eye, line.To - line.From));
            const auto corner = [&](const Vector3& end, float side) {
                // Each end has its own width: 0.02 to either side at a distance of 10, 0.04 at 20.
                return DynamicVertex{.Position = end + across * (side * HalfWidthPerUnit * glm::distance(eye, end)),
                                     .Color = line.Paint};
            };
            // In order round the outline, since crossed corners would fold the quad.
            const std::array corners{corner(line.From, -1), corner(line.From, 1), corner(line.To, 1),
                                     corner(line.To, -1)};
            list.AddQuads(corners, *Surface, {});
        }
    }
};

} // namespace

void ShowWith(std::shared_ptr<Material> material) {
    ProcessWide<Sketch>().Surface = std::move(material);
}

void Draw(const Vector3& from, const Vector3& to, const Color& color) {
    if (Sketch& sketch = ProcessWide<Sketch>(); sketch.Surface)
        sketch.Lines.push_back({from, to, color});
}

} // namespace Quenlo::Engine::DebugLines
