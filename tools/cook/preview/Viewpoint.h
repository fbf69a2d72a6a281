#pragma once

#include "core/math/Bounds.h"

#include <optional>
#include <string_view>

namespace Quenlo::Cook {

/// Where a preview's camera stands. Subjects face along z, as runners do.
struct Viewpoint {
    /// The camera's Euler angles.
    Vector3 Angles;
    /// Absent, the camera stands as near as shows the whole subject.
    std::optional<Vector3> Position;
    float FieldOfView = 26;

    /// One of "quarter", "front", "side", "behind", "back" and "top"; "YAW/PITCH" in degrees from the front; or
    /// "X/Y/Z/X/Y/Z", a point to stand at and one to look at, through the game's wider lens.
    static Viewpoint Parse(std::string_view text);

    Vector3 GetPositionFor(const Bounds& subject, float aspect) const;
};

} // namespace Quenlo::Cook
