/*
 * Keeps pointers to components sorted by serial number, so that adding, removing and resuming a
 * walk each take a binary search.
 */
#include "engine/scene/ActiveList.h"

#include "engine/application/Application.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Quenlo::Engine {

bool IsSuspended(const Component& component) {
    return Application::IsPaused() && component.GetOwner().GetScene().Kind != SceneKind::Overlay;
}

void ActiveListBase::Insert(Component& component) {
    const size_t place = FindFirstAfter(component.GetSerial());
    if (place == 0 || members[place - 1] != &component)
        members.insert(members.begin() + place, &component);
}

void ActiveListBase::Erase(const Component& component) {
    const size_t after = FindFirstAfter(component.GetSerial());
    if (after > 0 && members[after - 1] == &component)
        members.erase(members.begin() + after - 1);
}

// Gives the index behind the last member whose serial is not greater. With serials 3, 5 and 8,
// asking for 5 gives 2, so Insert and Erase look for the component itself at 1.
size_t ActiveListBase::FindFirstAfter(uint64_t serial) const {
    return std::ranges::upper_bound(members, serial, {}, &Component::GetSerial) - members.begin();
}

} // namespace Quenlo::Engine
