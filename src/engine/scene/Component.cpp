/*
 * Holds a component's own switches and its serial number, while Lifecycle decides which hooks
 * follow from them.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneObject.h"

#include <atomic>

namespace Quenlo::Engine {
namespace {

std::atomic<uint64_t> lastSerial = 0;

} // namespace

void Component::Describe(FieldTable<Component>& table) {
    table.Field("enabled", &Component::isEnabled);
    table.Method("SetEnabled", &Component::SetEnabled);
}

Component::Component() : serial(++lastSerial) {}

std::string_view Component::GetName() const {
    return owner ? owner->GetName() : std::string_view();
}

void Component::SetEnabled(bool enabled) {
    isEnabled = enabled;
    // Before creation only the flag changes; Lifecycle reads it once WhenCreated has run.
    if (isCreated)
        Lifecycle::Get().Synchronize(*this);
}

void Component::Update() {
    // Reached when no override replaces it; Lifecycle then takes the component off its update
    // list.
    wantsUpdate = false;
}

void Component::LateUpdate() {
    wantsLateUpdate = false;
}

} // namespace Quenlo::Engine
