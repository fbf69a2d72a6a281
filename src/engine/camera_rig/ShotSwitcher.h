#pragma once

#include "engine/camera_rig/ShotBlender.h"

namespace Quenlo::Engine {

class Animator;

/// A shot made of the shots on its children: the one whose object is named as the animator's current state is live.
/// While that one is missing or disabled the live one stays, or else the first enabled one stands in.
class ShotSwitcher final : public Shot {
    QN_TYPE(ShotSwitcher, Shot);

    Ref<Animator> Selector;
    ShotBlend DefaultBlend{.Seconds = 0.5f};

    /// In the order of the children, disabled ones included.
    std::vector<Ref<Shot>> GetShots() const;
    /// During a blend, the one coming in. Empty until the switcher has been on show.
    Ref<Shot> GetLiveShot() const { return blender.GetLiveShot(); }
    bool IsBlending() const { return blender.IsBlending(); }

    void MoveWithWorld(const Vector3& shift) override;

    static void Describe(FieldTable<ShotSwitcher>& table);

private:
    ShotView Frame(float seconds, bool continues) override;
    Ref<Shot> ChooseShot() const;

    ShotBlender blender;
};

} // namespace Quenlo::Engine
