/*
 * Films through the shots on the direct children of its object. Each frame it picks one by the
 * animator's state, shows it in its own blender and returns the blended view as its own. With no
 * shot to film, the pose of its own object stands in.
 */
#include "engine/camera_rig/ShotSwitcher.h"

#include "engine/animation/Animator.h"

namespace Quenlo::Engine {

void ShotSwitcher::Describe(FieldTable<ShotSwitcher>& table) {
    table.Field("selector", &ShotSwitcher::Selector).Required();
    table.Field("defaultBlend", &ShotSwitcher::DefaultBlend);
}

std::vector<Ref<Shot>> ShotSwitcher::GetShots() const {
    std::vector<Ref<Shot>> shots;
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren())
        if (const Ref<Shot> shot = child->GetComponent<Shot>())
            shots.push_back(shot);
    return shots;
}

void ShotSwitcher::MoveWithWorld(const Vector3& shift) {
    for (const Ref<Shot>& shot : GetShots())
        shot->MoveWithWorld(shift);
}

ShotView ShotSwitcher::Frame(float seconds, bool continues) {
    const Ref<Shot> chosen = ChooseShot();
    if (!continues) {
        // With the takes gone, the chosen shot is cut to. The choice comes first because it may
        // fall on the live shot, which this forgets.
        blender.Clear();
        if (chosen)
            chosen->ForgetPreviousState();
    }
    if (chosen)
        blender.Show(*chosen, DefaultBlend);
    return blender.Film(seconds).value_or(
        ShotView{.Position = GetOwner().GetPosition(), .Rotation = GetOwner().GetRotation()});
}

Ref<Shot> ShotSwitcher::ChooseShot() const {
    const AnimatorId state = Selector ? Selector->GetCurrentState().Name : AnimatorId();
    const Ref<Shot> live = GetLiveShot();
    const bool canStay = live && live->IsActiveAndEnabled();
    // The live shot is tried before the children in order, so that of two with the same name the
    // live one stays.
    if (canStay && AnimatorId(live->GetName()) == state)
        return live;

    Ref<Shot> standIn = canStay ? live : nullptr;
    for (const std::unique_ptr<SceneObject>& child : GetOwner().GetChildren()) {
        const Ref<Shot> shot = child->GetComponent<Shot>();
        if (!shot || !shot->IsActiveAndEnabled())
            continue;
        if (AnimatorId(child->Name) == state)
            return shot;
        if (!standIn)
            standIn = shot;
    }
    return standIn;
}

} // namespace Quenlo::Engine
