/*
 * Places a sprite in front of a camera, turned the same way, and scales it to fill the view.
 * WhenStarted finds the renderer and camera and subscribes to rendering and resizing. The flag
 * prerender is a pending request: it is set at first and on a resize, and PrepareFor uses it up
 * just before a camera draws.
 */
#include "toolkit/widgets/fitting/SpriteScreenFitter.h"

#include "core/math/Scalars.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel {

using namespace Engine;

void SpriteScreenFitter::Describe(FieldTable<SpriteScreenFitter>& table) {
    table.Field("zWorldOffset", &SpriteScreenFitter::zWorldOffset);
    table.Field("updateEveryFrame", &SpriteScreenFitter::updateEveryFrame);
    table.Field("currentCamera", &SpriteScreenFitter::currentCamera);
}

void SpriteScreenFitter::WhenStarted() {
    spriteRenderer = GetOwner().GetComponent<SpriteRenderer>();
    if (!currentCamera)
        currentCamera = Camera::GetMain();
    Camera::OnBeginRendering().Add(this, &SpriteScreenFitter::PrepareFor);
    Screen::OnResized().Add(this, [this] { prerender = true; });
}

void SpriteScreenFitter::PrepareFor(Camera& drawing) {
    // Checked before the request is used up, so a disabled object, or a camera that does not show
    // its layer, leaves the request pending.
    if (!IsActiveAndEnabled() || !drawing.ShowsLayer(GetOwner().Layer))
        return;
    if ((std::exchange(prerender, false) || updateEveryFrame) && currentCamera)
        Fit(*currentCamera);
}

void SpriteScreenFitter::Fit(const Camera& camera) {
    constexpr float ClipMargin = 0.1f;
    // The limited distance is written back to the field. With clip planes at 0.3 and 100, a
    // distance of 0 becomes 0.4 and 200 becomes 99.9.
    zWorldOffset = std::min(std::max(zWorldOffset, camera.NearClip + ClipMargin), camera.FarClip - ClipMargin);
    // Half the view's height at that distance: a 90 degree field of view at 10 gives tan(45°) * 10
    // = 10, while an orthographic view is the same at any distance.
    const float halfHeight = camera.Orthographic ? camera.OrthographicSize
                                                 : std::tan(camera.FieldOfView * DegreesToRadians / 2) * zWorldOffset;
    const Vector2 view = 2 * halfHeight * Vector2(camera.GetAspect(), 1);

    SceneObject& object = GetOwner();
    // Reset first, so that the world scale read below holds only what the parents add; otherwise
    // each new fit would divide by the previous one. A 15 by 10 view and a 3 by 2 sprite with
    // unscaled parents give a scale of 5 on both axes.
    object.SetLocalScale(Vector3(1));
    object.SetLocalRotation(camera.GetOwner().GetRotation());
    object.SetPosition(camera.GetPosition() + camera.GetForward() * zWorldOffset);
    if (const std::shared_ptr<Sprite>& sprite = spriteRenderer->Sprite)
        object.SetLocalScale(Vector3(view / Vector2(sprite->GetBounds().GetSize() * object.GetWorldScale()), 1));
}

} // namespace Quenlo::Vantrel
