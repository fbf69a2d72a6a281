#include "cook/model/ShadeBaker.h"

#include <algorithm>

namespace Quenlo::Cook {
namespace {

constexpr float UsualReach = 0.25f;
/// Rays start this far off the surface, as a share of the reach, so that coarse curves do not shade themselves.
constexpr float RayLift = 0.02f;

/// Small models are seen from close by and can afford more rays for each vertex.
constexpr int RaysPerModel = 250'000;
constexpr int FewestRays = 14;
constexpr int MostRays = 64;

constexpr int SunRays = 4;
constexpr float SunSpread = 0.05f;
constexpr float LongestShadow = 40;

constexpr float Bounce = 0.4f;

constexpr int GroundPasses = 4;
constexpr float FaintestStep = 0.04f;

std::vector<TriangleTree::Face> GatherFaces(const ModelParts& parts) {
    std::vector<TriangleTree::Face> faces;
    for (const ModelPart& part : parts) {
        if (!part.Shadeless)
            TriangleTree::AddFaces(faces, part.Mesh, 0);
    }
    return faces;
}

SurfaceVertex GetMiddle(const SurfaceVertex& from, const SurfaceVertex& to) {
    return {(from.Position + to.Position) / 2.0f, Unit(from.Normal + to.Normal)};
}

} // namespace

ShadeBaker::ShadeBaker(const ModelDescription& model, const ModelParts& parts)
    : model(model), casters(GatherFaces(parts)) {
    Bounds bounds;
    int triangles = 1;
    for (const ModelPart& part : parts) {
        bounds.Encapsulate(part.Mesh.GetBounds());
        triangles += part.Mesh.Triangles.size();
    }
    reach = model.Shade.Reach.value_or(bounds.GetLongestSide() * UsualReach);

    const int count = std::clamp(RaysPerModel / triangles, FewestRays, MostRays);
    for (int ray = 0; ray < count; ++ray)
        rays.push_back(Unit(SpreadDirection(ray, count) + Axis::Up));
}

float ShadeBaker::MeasureOcclusion(Vector3 origin, Vector3 normal) const {
    const Vector3 across = Perpendicular(normal);
    const glm::mat3 frame(across, normal, glm::cross(across, normal));
    float occlusion = 0;
    for (const Vector3& ray : rays) {
        const Vector3 direction = frame * ray;
        float distance = casters.Cast(origin, direction, reach);
        if (model.Shade.Floor && direction.y < 0)
            distance = std::clamp(origin.y / -direction.y, 0.0f, distance);
        occlusion += 1 - distance * distance / (reach * reach);
    }
    return occlusion / rays.size();
}

float ShadeBaker::MeasureShadow(Vector3 origin, Vector3 normal) const {
    const Vector3 sun = Unit(*model.Shade.Sun);
    // The side that faces away from the sun is darkened when it is drawn.
    const float facing = glm::smoothstep(0.0f, 0.5f, glm::dot(normal, sun));
    if (facing == 0)
        return 0;
    int blocked = 0;
    for (int ray = 0; ray < SunRays; ++ray) {
        const Vector3 direction = Unit(sun + SpreadDirection(ray, SunRays) * SunSpread);
        blocked += casters.Cast(origin, direction, LongestShadow) < LongestShadow;
    }
    return facing * blocked / SunRays;
}

float ShadeBaker::GetDarkness(const SurfaceVertex& vertex) {
    const Vector3 at = vertex.Position;
    const Vector3 normal = vertex.Normal;
    const auto [entry, isNew] = known.try_emplace({at.x, at.y, at.z, normal.x, normal.y, normal.z});
    if (isNew) {
        const Vector3 origin = at + normal * reach * RayLift;
        float light = std::max(1 - MeasureOcclusion(origin, normal) * model.Shade.Strength, 0.0f);
        if (model.Shade.Sun)
            light *= 1 - MeasureShadow(origin, normal) * model.Shade.SunStrength;
        entry->second = 1 - light;
    }
    return entry->second;
}

float ShadeBaker::GetGainOfSplitting(const SurfaceVertex& from, const SurfaceVertex& to) {
    // The same to the last bit from either end, so that both triangles of an edge agree.
    const SurfaceVertex middle = GetMiddle(from, to);
    const float start = GetDarkness(from);
    const float end = GetDarkness(to);
    // A shadow may lie between the middle and one end.
    const float step = std::max({std::abs(GetDarkness(middle) - (start + end) / 2),
                                 std::abs(GetDarkness(GetMiddle(from, middle)) - (3 * start + end) / 4),
                                 std::abs(GetDarkness(GetMiddle(to, middle)) - (3 * end + start) / 4)});
    if (step < FaintestStep)
        return 0;
    float apparentLength = glm::distance(from.Position, to.Position);
    if (const auto& seenFrom = model.SeenFrom) {
        const float distance = seenFrom->Space.DistanceTo({middle.Position, middle.Position});
        apparentLength /= 1 + distance / seenFrom->Falloff;
    }
    return step * apparentLength * apparentLength;
}

void ShadeBaker::RefineGround(Surface& ground, int triangles) {
    const int limit = ground.Triangles.size() + triangles;
    for (int pass = 0; pass < GroundPasses; ++pass) {
        // Each triangle gains one more for each of its edges that is split.
        std::vector<float> gains;
        for (const Triangle& corners : ground.Triangles) {
            for (int edge = 0; edge < 3; ++edge)
                gains.push_back(
                    GetGainOfSplitting(ground.Vertices[corners[edge]], ground.Vertices[corners[(edge + 1) % 3]]));
        }
        const std::size_t allowance = (limit - std::ssize(ground.Triangles)) / (GroundPasses - pass);
        std::ranges::sort(gains, std::greater());
        const float threshold = allowance < gains.size() ? gains[allowance] : 0;
        ground.SplitEdges([&](const SurfaceVertex& from, const SurfaceVertex& to) {
            return GetGainOfSplitting(from, to) > threshold ? std::optional(0.5f) : std::nullopt;
        });
    }
}

void ShadeBaker::Bake(Surface& surface) {
    for (SurfaceVertex& vertex : surface.Vertices) {
        const float amount = vertex.Look.Shade * (1 - vertex.Look.Glow);
        if (amount == 0)
            continue;
        // Light that has bounced off the paint itself keeps shade rich where it would otherwise be grey.
        Vector4& color = vertex.Look.Color;
        const Vector3 hue = Vector3(color) / std::max({color.r, color.g, color.b, 0.01f});
        const Vector3 deepest = Vector3(model.Shade.Tint.ToVector()) * glm::mix(Vector3(1), hue, Bounce);
        color *= Vector4(glm::mix(Vector3(1), deepest, GetDarkness(vertex) * amount), 1);
    }
}

} // namespace Quenlo::Cook
