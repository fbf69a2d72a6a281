#pragma once

#include "cook/model/geometry/Spline.h"
#include "cook/model/geometry/Surface.h"

namespace Quenlo::Cook {

/// The solid that a ball leaves behind as it moves along a path and changes its radius.
class Tube {
public:
    /// The samples are (x, y, z, radius). The section is squashed to `thickness` times its width along `up`, a
    /// direction that is given for the start and then follows the bends of the path.
    Tube(const std::vector<SplineSample>& path, Vector3 up, float thickness);

    enum class Ends { Round, Flat, Open };

    Surface Tessellate(int sides, Ends ends, float tolerance) const;

    /// Negative inside. The ends count as round.
    float DistanceTo(Vector3 point) const;

    Bounds GetBounds() const;
    float GetWidestRadius() const;

private:
    struct Station {
        Vector3 Centre;
        float Radius = 0;
        Vector3 Forward;
        Vector3 Up;
        /// Where the ball touches the tube: radians from its equator towards Forward.
        float Latitude = 0;
    };

    void AddRing(Surface& surface, const Station& station, float latitude, int sides) const;
    void AddDisc(Surface& surface, const Station& station, float facing, int sides) const;

    std::vector<Station> stations;
    float thickness;
};

} // namespace Quenlo::Cook
