/*
 * Drives the scene's cameras from the shots. One system for the whole process advances the enabled
 * brains in the Cameras phase. Each brain asks for the foremost shot, hands it to its blender and
 * copies the resulting view to its object and camera. Brains enter and leave the system as they
 * are enabled and disabled.
 */
#include "engine/camera_rig/CameraRigBrain.h"

#include "core/object/ProcessWide.h"
#include "engine/camera_rig/ShotSwitcher.h"
#include "engine/render/Camera.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

namespace Quenlo::Engine {
namespace {

class BrainSystem : public Trackable {
public:
    ActiveList<CameraRigBrain> Enabled;

    BrainSystem() { OnPhase(FramePhase::Cameras).Add(this, &BrainSystem::AdvanceAll); }

private:
    void AdvanceAll() {
        // Each brain picks its own clock, so one can go on blending at real speed while game time
        // is slowed.
        Enabled.ForEach([](CameraRigBrain& brain) {
            brain.Advance(brain.UsesUnscaledTime ? Time::GetUnscaledDeltaTime() : Time::GetDeltaTime());
        });
    }
};

} // namespace

void CameraRigBrain::Describe(FieldTable<CameraRigBrain>& table) {
    table.Field("defaultBlend", &CameraRigBrain::DefaultBlend);
    table.Field("usesUnscaledTime", &CameraRigBrain::UsesUnscaledTime);
}

void CameraRigBrain::Advance(float seconds) {
    // The foremost shot is looked up anew on every call, so a changed priority needs no notice to
    // the brain.
    if (const Ref<Shot> foremost = Shot::FindForemost())
        blender.Show(*foremost, DefaultBlend);
    else
        blender.Clear();
    // Without a view nothing is written, which leaves the camera's pose and lens as they were.
    if (const std::optional<ShotView> view = blender.Film(seconds))
        MoveCamera(*view);
}

void CameraRigBrain::WhenEnabled() {
    ProcessWide<BrainSystem>().Enabled.Add(*this);
}

void CameraRigBrain::WhenDisabled() {
    ProcessWide<BrainSystem>().Enabled.Remove(*this);
    // Clearing drops the old shots, so a brain that is enabled again does not carry on a stale
    // blend.
    blender.Clear();
}

void CameraRigBrain::MoveCamera(const ShotView& view) const {
    GetOwner().SetPosition(view.Position);
    GetOwner().SetRotation(view.Rotation);
    // The lens goes to a Camera on the same object, which must be there whenever a view is
    // applied.
    Camera& camera = *GetOwner().GetComponent<Camera>();
    camera.FieldOfView = view.Lens.FieldOfView;
    camera.NearClip = view.Lens.NearClip;
    camera.FarClip = view.Lens.FarClip;
    camera.Clearance = view.Lens.Clearance;
}

void RegisterCameraRigTypes() {
    RegisterTypes<CameraRigBrain, CameraShot, ShotSwitcher>();
}

} // namespace Quenlo::Engine
