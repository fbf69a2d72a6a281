/*
 * Hashes grid points into repeatable values and blends the eight around a point into smooth noise.
 */
#include "cook/model/geometry/Noise.h"

#include <cstdint>

namespace Quenlo::Cook {

float HashNoise(glm::ivec3 cell, int seed) {
    std::uint32_t hash = 0x9e3779b9u;
    for (const int value : {seed, cell.x, cell.y, cell.z}) {
        hash = (hash ^ static_cast<std::uint32_t>(value)) * 0x85ebca6bu;
        hash = (hash ^ hash >> 15) * 0xc2b2ae35u;
        hash ^= hash >> 13;
    }
    // The top 24 bits fit a float exactly: 0 gives -1, and the largest stays just below 1.
    return static_cast<float>(hash >> 8) / (1 << 23) - 1;
}

float SmoothNoise(Vector3 point, int seed) {
    const glm::ivec3 cell(glm::floor(point));
    // The easing is flat at both ends, so no creases show where cells meet.
    const Vector3 amount = glm::smoothstep(Vector3(0), Vector3(1), point - Vector3(cell));
    const auto alongX = [&](int y, int z) {
        return glm::mix(HashNoise(cell + glm::ivec3(0, y, z), seed), HashNoise(cell + glm::ivec3(1, y, z), seed),
                        amount.x);
    };
    const auto alongY = [&](int z) { return glm::mix(alongX(0, z), alongX(1, z), amount.y); };
    return glm::mix(alongY(0), alongY(1), amount.z);
}

} // namespace Quenlo::Cook
