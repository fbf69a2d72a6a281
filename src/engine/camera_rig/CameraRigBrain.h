#pragma once

#include "engine/camera_rig/ShotBlender.h"

namespace Quenlo::Engine {

/// Gives the camera on its object the pose and lens of the foremost shot, after the frame's late updates. While there
/// is no shot the camera stays where it is, and the next one is cut to.
class CameraRigBrain final : public Component {
    QN_TYPE(CameraRigBrain, Component);

    ShotBlend DefaultBlend;
    bool UsesUnscaledTime = false;

    /// An update out of turn; with 0 it only brings the camera up to date.
    void Advance(float seconds);

    /// During a blend, the one coming in.
    Ref<Shot> GetLiveShot() const { return blender.GetLiveShot(); }
    bool IsBlending() const { return blender.IsBlending(); }

    static void Describe(FieldTable<CameraRigBrain>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void MoveCamera(const ShotView& view) const;

    ShotBlender blender;
};

void RegisterCameraRigTypes();

} // namespace Quenlo::Engine
