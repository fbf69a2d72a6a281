/*
 * Fills a grid with each texel centre's distance to an outline, positive inside and negative
 * outside, and no greater than `reach`. Edges first lower squared distances in the texels near
 * them; roots and then signs follow. That order matters, as the minimum compares unsigned squares.
 * The contours must be closed for the signs to come out right.
 */
#include "engine/ui/fonts/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Quenlo::Engine {

DistanceField::DistanceField(std::span<const OutlineEdge> edges, glm::ivec2 size, float reach)
    : size(size), distances(static_cast<size_t>(size.x * size.y), reach * reach) {
    for (const OutlineEdge& edge : edges) {
        MeasureAround(edge, reach);
    }
    for (float& squared : distances) {
        squared = std::sqrt(squared);
    }
    ApplySigns(edges);
}

void DistanceField::MeasureAround(const OutlineEdge& edge, float reach) {
    const glm::ivec2 first = glm::max(glm::ivec2(glm::min(edge.From, edge.To) - reach), 0);
    const glm::ivec2 last = glm::min(glm::ivec2(glm::max(edge.From, edge.To) + reach), size - 1);
    const Vector2 direction = edge.To - edge.From;
    const float squaredLength = glm::dot(direction, direction);
    // An edge without length gets a zero projector and is measured as a point, without dividing by
    // 0.
    const Vector2 projector = squaredLength > 0 ? direction / squaredLength : Vector2();

    for (int y = first.y; y <= last.y; ++y) {
        for (int x = first.x; x <= last.x; ++x) {
            const Vector2 toTexel = Vector2(x, y) + 0.5f - edge.From;
            // The clamp keeps the nearest point on the edge itself, not on the line beyond its
            // ends.
            const Vector2 gap = toTexel - direction * std::clamp(glm::dot(toTexel, projector), 0.0f, 1.0f);
            float& nearest = distances[static_cast<size_t>(y * size.x + x)];
            nearest = std::min(nearest, glm::dot(gap, gap));
        }
    }
}

// A texel is inside when the outline winds round it, which holds for overlapping contours too.
void DistanceField::ApplySigns(std::span<const OutlineEdge> edges) {
    // The extra slot takes crossings at or past the right border, which affect no texel.
    std::vector<int> windingSteps(static_cast<size_t>(size.x) + 1);
    for (int y = 0; y < size.y; ++y) {
        const float rowCentre = static_cast<float>(y) + 0.5f;
        std::ranges::fill(windingSteps, 0);
        for (const auto& [from, to] : edges) {
            // Counting a point on the row's centre as below it makes a shared corner count
            // properly, and leaves out level edges, which would divide by 0.
            if ((from.y <= rowCentre) != (to.y <= rowCentre)) {
                const float crossing = std::lerp(from.x, to.x, (rowCentre - from.y) / (to.y - from.y));
                // Rounding finds the first texel whose centre lies past the crossing: 3.2 gives
                // texel 3, with centre 3.5, and 3.6 gives texel 4. Crossings left of the grid
                // count from texel 0.
                windingSteps[std::clamp<long>(std::lround(crossing), 0, size.x)] += to.y > from.y ? 1 : -1;
            }
        }
        int winding = 0;
        for (int x = 0; x < size.x; ++x) {
            winding += windingSteps[x];
            if (winding == 0) {
                distances[static_cast<size_t>(y * size.x + x)] *= -1;
            }
        }
    }
}

} // namespace Quenlo::Engine
