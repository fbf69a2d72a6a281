/*
 * Keeps enabled lights in a process-wide list, which WhenEnabled and WhenDisabled maintain, and
 * picks from it the one that shines.
 */
#include "engine/render/Light.h"

#include "core/object/ProcessWide.h"
#include "engine/render/Atmosphere.h"
#include "engine/scene/ActiveList.h"

namespace Quenlo::Engine {

void Light::Describe(FieldTable<Light>& table) {
    table.Field("color", &Light::Tint);
    table.Field("intensity", &Light::Intensity);
    table.Field("shadowStrength", &Light::ShadowStrength);
}

const Light* Light::GetShining() {
    const Light* sun = Atmosphere::Current().Sun.Get();
    // A sun that is gone or disabled is passed over, so switching it off hands over to the list's
    // last light.
    if (sun != nullptr && sun->IsActiveAndEnabled())
        return sun;
    const auto& lights = ProcessWide<ActiveList<Light>>();
    return lights.GetCount() == 0 ? nullptr : &lights[lights.GetCount() - 1];
}

void Light::WhenEnabled() {
    ProcessWide<ActiveList<Light>>().Add(*this);
}

void Light::WhenDisabled() {
    ProcessWide<ActiveList<Light>>().Remove(*this);
}

} // namespace Quenlo::Engine
