/*
 * Chooses a camera shot's field of view, and on request its pitch, by interpolating between
 * framings listed per screen shape. WhenCreated adds the authored framing to the list and sorts
 * it, which AdaptTo relies on; Update then calls AdaptTo whenever the screen size differs from the
 * last one seen. Independently of that, the rendering callbacks can widen culling for world
 * cameras while they render.
 */
#include "runner/world/camera/CameraAspectRatioAdjusterComponent.h"

#include "core/math/Scalars.h"
#include "engine/camera_rig/Shot.h"
#include "runner/world/camera/WideCulling.h"

#include <algorithm>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// Widens culling only, not the picture: a camera at 60 degrees culls as if at 80.
constexpr float ExtraCullingDegrees = 20;

} // namespace

void AspectRatioFieldOfViewPair::Describe(FieldTable<AspectRatioFieldOfViewPair>& table) {
    table.Field("widthHeight", &AspectRatioFieldOfViewPair::WidthHeight);
    table.Field("fieldOfView", &AspectRatioFieldOfViewPair::FieldOfView);
    table.Field("eulerLocalRotationX", &AspectRatioFieldOfViewPair::EulerLocalRotationX);
}

void CameraAspectRatioAdjusterComponent::Describe(FieldTable<CameraAspectRatioAdjusterComponent>& table) {
    table.Field("aspectRatioFovList", &CameraAspectRatioAdjusterComponent::aspectRatioFovList);
    table.Field("applyRotation", &CameraAspectRatioAdjusterComponent::applyRotation);
    table.Field("makeFrustumLarger", &CameraAspectRatioAdjusterComponent::makeFrustumLarger);
}

void CameraAspectRatioAdjusterComponent::WhenCreated() {
    if (makeFrustumLarger) {
        // These events are shared by all cameras, so WhenDestroyed has to unsubscribe, or they
        // would call a component that is gone.
        Camera::OnBeginRendering().Add(this, &CameraAspectRatioAdjusterComponent::OnBeginCameraRendering);
        Camera::OnEndRendering().Add(this, &CameraAspectRatioAdjusterComponent::OnEndCameraRendering);
    }
    shot = GetOwner().GetComponent<CameraShot>();
    // Read before the first Update changes the shot, while it still holds the authored values.
    aspectRatioFovList.push_back({.WidthHeight = {DefaultWidth, DefaultHeight},
                                  .FieldOfView = shot->Lens.FieldOfView,
                                  .EulerLocalRotationX = GetOwner().GetLocalEulerAngles().x});
    std::ranges::stable_sort(aspectRatioFovList, {}, &AspectRatioFieldOfViewPair::GetAspectRatio);
    // Frames the shot at once: the remembered size starts at zero, so a real screen size counts as
    // a change.
    Update();
}

void CameraAspectRatioAdjusterComponent::WhenDestroyed() {
    Camera::OnBeginRendering().RemoveAll(this);
    Camera::OnEndRendering().RemoveAll(this);
}

void CameraAspectRatioAdjusterComponent::Update() {
    const glm::ivec2 size = Screen::GetSize();
    if (std::exchange(lastScreenSize, size) != size)
        AdaptTo(static_cast<float>(size.x) / static_cast<float>(size.y));
}

void CameraAspectRatioAdjusterComponent::AdaptTo(float aspectRatio) {
    const auto& pairs = aspectRatioFovList;
    // The first shape wider than the screen; the one before it is as wide or narrower. For shapes
    // 0.5 and 0.75, a screen of 0.6 gives a fraction of 0.4, so fields of view of 70 and 60 yield
    // 66. Past either end both neighbours are the same pair. The list is never empty, thanks to
    // WhenCreated.
    const auto next = std::ranges::upper_bound(pairs, aspectRatio, {}, &AspectRatioFieldOfViewPair::GetAspectRatio);
    const AspectRatioFieldOfViewPair& narrower = next == pairs.begin() ? pairs.front() : *std::prev(next);
    const AspectRatioFieldOfViewPair& wider = next == pairs.end() ? pairs.back() : *next;
    const float fraction = InverseLerp(narrower.GetAspectRatio(), wider.GetAspectRatio(), aspectRatio);

    shot->Lens.FieldOfView = Lerp(narrower.FieldOfView, wider.FieldOfView, fraction);
    if (!applyRotation)
        return;
    // The shorter way round, because a shot that looks up reads back as a pitch just under 360.
    Vector3 angles = GetOwner().GetLocalEulerAngles();
    // From 350 to 10 the difference is 20, so halfway is 360, not 180. The other two angles are
    // kept.
    angles.x =
        narrower.EulerLocalRotationX + fraction * DeltaAngle(narrower.EulerLocalRotationX, wider.EulerLocalRotationX);
    GetOwner().SetLocalEulerAngles(angles);
}

void CameraAspectRatioAdjusterComponent::OnBeginCameraRendering(Camera& camera) {
    if (IsWorldCamera(camera))
        WidenCulling(camera, camera.FieldOfView + ExtraCullingDegrees, camera.FarClip);
    else
        camera.CullingMatrix.reset();
}

void CameraAspectRatioAdjusterComponent::OnEndCameraRendering(Camera& camera) {
    // The override lasts for one rendering only.
    camera.CullingMatrix.reset();
}

} // namespace Quenlo::Vantrel::Runner
