/*
 * Fills a draw list with what one camera sees. The list is begun for that camera, each enabled
 * renderer on a layer it shows is tested by its bounds and submits itself if seen, and OnCollect
 * then lets others add to the same list.
 */
#include "engine/render/SceneCollector.h"

#include "engine/render/Camera.h"
#include "engine/render/Frustum.h"
#include "engine/render/Renderer.h"
#include "engine/render/Rendering.h"
#include "engine/render/WorldBend.h"

namespace Quenlo::Engine {
namespace {

/// Decides which renderers one camera sees.
class Culler {
public:
    explicit Culler(const Camera& camera)
        : view(camera.GetProjectionMatrix() * camera.GetWorldToCameraMatrix()),
          volume(camera.CullingMatrix ? Frustum(*camera.CullingMatrix) : view) {}

    bool Sees(const Renderer& renderer) const {
        const Bounds bounds = renderer.GetBounds();
        if (bounds.IsEmpty())
            return false;
        // Bending moves a shape away from its plain bounds, so the box is bent first and tested
        // against the real view. Only what stays straight goes by the camera's own culling matrix.
        return Bends(renderer) ? view.Touches(bend.Apply(bounds)) : volume.Touches(bounds);
    }

private:
    static bool Bends(const Renderer& renderer) {
        // The first material speaks for the whole renderer.
        const Material* material = renderer.Materials.empty() ? nullptr : renderer.Materials.front().get();
        return material != nullptr && material->GetShader().GetSource().Bends;
    }

    // Must stay declared before volume, whose initialiser copies it when the camera has no culling
    // matrix.
    Frustum view;
    Frustum volume;
    WorldBend bend = WorldBend::FromGlobals();
};

} // namespace

void CollectScene(const Camera& camera, DrawList& list) {
    list.Begin(&camera);
    const Culler culler(camera);
    const ActiveList<Renderer>& renderers = Renderer::GetEnabled();
    for (size_t index = 0; index < renderers.GetCount(); ++index) {
        Guarded([&] {
            Renderer& renderer = renderers[index];
            if (camera.ShowsLayer(renderer.GetOwner().Layer) && culler.Sees(renderer))
                renderer.Submit(list);
        });
    }
    Rendering::OnCollect().RaiseGuarded(list);
}

} // namespace Quenlo::Engine
