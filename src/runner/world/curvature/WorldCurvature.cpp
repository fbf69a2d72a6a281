/*
 * Bends the world through global shader properties: a pivot, and a factor that combines curvature
 * and heading. In a run, SetCurvature sets the goal, OnUpdate advances the easing and stores both
 * values, and the camera callbacks publish them just before rendering. Outside a run, the
 * component publishes a fixed bend from its own update. Both also widen the culling for their
 * camera while it renders. The on/off state and the last sideways curvature are shared by the
 * whole process.
 */
#include "runner/world/curvature/WorldCurvature.h"

#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/Scene.h"
#include "runner/characters/views/CharacterRunnerWorldView.h"
#include "runner/world/camera/WideCulling.h"

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

constexpr float FactorPerCurvature = 0.01f;
// Compared with a squared length, so curvatures less than 0.00001 apart count as the same.
constexpr float SameCurvatureSquared = 1e-10f;
constexpr float RunCullingDegrees = 50;
constexpr float SceneCullingDegrees = 90;
constexpr float SceneCullingDistance = 400;

const PropertyId DisableBendingId = "_DisableBending";
const PropertyId BendingPivotId = "_BendingPivot";
const PropertyId BendingFactorId = "_BendingFactor";

struct SharedBend {
    bool IsDisabled = false;
    float HCurvature = 0;
};

Vector4 PivotAt(const Vector3& position) {
    return {position.x, 0, position.z, 0};
}

// The heading is flattened first, so the rotation only turns about the vertical: a y of -3 gives
// -0.03 whichever way the character runs, while the x part is turned to the character's side.
Vector4 FactorOf(Vector2 curvature, const Vector3& forward) {
    return {LookRotation({forward.x, 0, forward.z}) * Vector3(curvature * FactorPerCurvature, 0), 0};
}

void PublishBend(const Vector4& pivot, const Vector4& factor) {
    Shader::Globals().SetVector(BendingPivotId, pivot);
    Shader::Globals().SetVector(BendingFactorId, factor);
}

void PublishNoBend() {
    PublishBend(Vector4(0), Vector4(0));
}

void PublishDisabled(bool disabled) {
    Shader::Globals().SetFloat(DisableBendingId, disabled ? 1 : 0);
}

// Takes the first root with a runner anywhere beneath it, and gives null when there is none.
Ref<SceneObject> FindRunnerIn(const Scene& scene) {
    for (const std::unique_ptr<SceneObject>& root : scene.GetRoots())
        if (const auto runner = root->GetComponentInChildren<CharacterRunnerWorldView>())
            return runner->GetOwner();
    return nullptr;
}

} // namespace

WorldCurvatureView::WorldCurvatureView() {
    // The shader properties are global and may still hold an earlier bend, so they are cleared
    // before the first camera renders.
    PublishNoBend();
    Camera::OnBeginRendering().Add(this, &WorldCurvatureView::OnBeginCameraRendering);
    Camera::OnEndRendering().Add(this, &WorldCurvatureView::OnEndCameraRendering);
}

void WorldCurvatureView::Clean() {
    Camera::OnBeginRendering().RemoveAll(this);
    Camera::OnEndRendering().RemoveAll(this);
    PublishNoBend();
}

void WorldCurvatureView::SetCurvature(Vector2 blockCurvature, float bendSeconds, bool force) {
    const Vector2 change = blockCurvature - targetCurvature;
    // The comparison is with the goal, not with what is shown. A caller can therefore repeat the
    // same curvature every frame without restarting the easing.
    if (glm::dot(change, change) < SameCurvatureSquared)
        return;
    // Must be read before the goal and the times change, as it is worked out from them. A bend
    // interrupted halfway goes on from the curvature on show, without a jump.
    curvature = force ? blockCurvature : GetShownCurvature();
    targetCurvature = blockCurvature;
    bendingTime = bendSeconds;
    if (force)
        return;
    bendDifference = targetCurvature - curvature;
    bendTimer = 0;
}

void WorldCurvatureView::OnUpdate(const Vector3& position, const Vector3& forward, float deltaTime) {
    SharedBend& shared = ProcessWide<SharedBend>();
    // The timer stands still as well, so a bend in progress resumes where it stopped.
    if (shared.IsDisabled)
        return;
    if (IsBending()) {
        // The timer stops exactly at the end, and the start value then takes over the goal, so no
        // rounding error from the easing remains.
        bendTimer = std::min(bendTimer + deltaTime, bendingTime);
        if (!IsBending())
            curvature = targetCurvature;
    }
    const Vector2 shown = GetShownCurvature();
    shared.HCurvature = shown.x;
    bendingFactor = FactorOf(shown, forward);
    bendingPivot = PivotAt(position);
}

Vector2 WorldCurvatureView::GetShownCurvature() const {
    return IsBending() ? curvature + bendDifference * EaseInOutCubic(bendTimer / bendingTime) : curvature;
}

void WorldCurvatureView::SetActive(bool active) {
    ProcessWide<SharedBend>().IsDisabled = !active;
    PublishDisabled(!active);
    if (!active)
        PublishNoBend();
}

float WorldCurvatureView::GetHCurvature() {
    return ProcessWide<SharedBend>().HCurvature;
}

float WorldCurvatureView::EaseInOutCubic(float fraction) {
    // Slow at both ends: a quarter of the time gives about 0.15, half gives 0.5. A bend from 0 to
    // 4 over 2 seconds thus stands near 0.59 after half a second.
    return (1 - std::cos(Pi * fraction)) / 2;
}

void WorldCurvatureView::OnBeginCameraRendering(Camera& camera) {
    // All cameras read the same global properties, so each must set its own values before it
    // renders, or it would take over those of the camera before it. The bend happens in the
    // shaders, so objects outside the straight view can still come into the picture; hence the
    // wider culling.
    if (camera.IsMain) {
        WidenCulling(camera, RunCullingDegrees, camera.FarClip);
        PublishBend(bendingPivot, bendingFactor);
    } else {
        camera.CullingMatrix.reset();
        PublishNoBend();
    }
}

void WorldCurvatureView::OnEndCameraRendering(Camera& camera) {
    // The matrix was built from the camera's pose at the start of this rendering, and would be out
    // of date once the camera moves.
    camera.CullingMatrix.reset();
}

void WorldCurvatureBehaviour::Describe(FieldTable<WorldCurvatureBehaviour>& table) {
    table.Field("pivot", &WorldCurvatureBehaviour::pivot);
    table.Field("bendingX", &WorldCurvatureBehaviour::bendingX);
    table.Field("bendingY", &WorldCurvatureBehaviour::bendingY);
    table.Field("disableBending", &WorldCurvatureBehaviour::disableBending);
}

void WorldCurvatureBehaviour::WhenFieldsChanged() {
    // Merely loading a template must not change the world that is on show.
    if (IsActiveAndEnabled())
        PublishDisabled(disableBending);
}

void WorldCurvatureBehaviour::WhenEnabled() {
    Camera::OnBeginRendering().Add(this, &WorldCurvatureBehaviour::OnBeginCameraRendering);
    Camera::OnEndRendering().Add(this, &WorldCurvatureBehaviour::OnEndCameraRendering);
}

void WorldCurvatureBehaviour::WhenDisabled() {
    Camera::OnBeginRendering().RemoveAll(this);
    Camera::OnEndRendering().RemoveAll(this);
    PublishNoBend();
}

void WorldCurvatureBehaviour::Update() {
    // Tried again on each update until a character turns up, since it may enter the scene later
    // than this component.
    if (!pivot)
        pivot = FindRunnerIn(GetOwner().GetScene());
    if (pivot && !disableBending)
        PublishBend(PivotAt(pivot->GetPosition()), FactorOf({bendingX, bendingY}, pivot->GetForward()));
}

void WorldCurvatureBehaviour::OnBeginCameraRendering(Camera& camera) {
    // Only the culling depends on the camera here. The bend is published once per update, and so
    // applies to every camera.
    if (IsWorldCamera(camera))
        WidenCulling(camera, SceneCullingDegrees, SceneCullingDistance);
    else
        camera.CullingMatrix.reset();
}

void WorldCurvatureBehaviour::OnEndCameraRendering(Camera& camera) {
    camera.CullingMatrix.reset();
}

} // namespace Quenlo::Vantrel::Runner
