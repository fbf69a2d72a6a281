/*
 * Draws strips that face the camera along a path, either a fixed list of points or the recent way
 * of an object. The path is traced into a shared buffer and rid of points repeated in a row; then
 * each point gets two corners and each stretch two triangles. Trails update in the effects phase,
 * first noting where the object is and then cutting off what is older than the lifetime. Widths
 * grow with the owner's mean scale, while colour and taper follow the fraction of the length.
 */
#include "engine/effects/Ribbons.h"

#include "core/math/Scalars.h"
#include "core/object/ProcessWide.h"
#include "engine/effects/ParticleSwarm.h"
#include "engine/render/Camera.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

#include <ranges>

namespace Quenlo::Engine {
namespace {

/// Kept from frame to frame, so that drawing allocates nothing.
struct RibbonBuffers {
    // GetPath refills it, so a span that it returned holds good until the next call, whichever
    // ribbon makes it.
    std::vector<Vector3> Path;
    std::vector<DynamicVertex> Corners;
    std::vector<uint32_t> Triangles;
};

float GetLength(std::span<const Vector3> path) {
    float length = 0;
    for (size_t index = 1; index < path.size(); ++index)
        length += glm::distance(path[index - 1], path[index]);
    return length;
}

/// The direction across the ribbon at one of its points, halfway between those of the stretches that meet there.
Vector3 GetAcross(std::span<const Vector3> path, size_t index, const Camera& camera) {
    const Vector3& point = path[index];
    const Vector3 before = index > 0 ? Normalized(point - path[index - 1]) : Vector3();
    const Vector3 after = index + 1 < path.size() ? Normalized(path[index + 1] - point) : Vector3();
    const Vector3 sight = camera.Orthographic ? camera.GetForward() : point - camera.GetPosition();
    // At right angles to both the path and the line of sight, so the strip faces the camera. Both
    // stretches count as unit vectors, so a long one weighs no more than a short one.
    return Normalized(glm::cross(sight, before + after));
}

} // namespace

void RibbonRenderer::Describe(FieldTable<RibbonRenderer>& table) {
    table.Field("width", &RibbonRenderer::Width);
    table.Field("widthAlong", &RibbonRenderer::WidthAlong);
    table.Field("colorAlong", &RibbonRenderer::ColorAlong);
}

Bounds RibbonRenderer::GetBounds() const {
    const std::span<const Vector3> path = GetPath();
    if (path.size() < 2)
        return {};
    Bounds bounds;
    for (const Vector3& point : path)
        bounds.Encapsulate(point);
    float widest = GetWorldWidth(0);
    for (const CurveKey& key : WidthAlong.Keys)
        widest = std::max(widest, GetWorldWidth(key.Time));
    return bounds.Grown(widest / 2);
}

void RibbonRenderer::Submit(DrawList& list) {
    const std::span<const Vector3> path = GetPath();
    std::vector<DynamicVertex>& corners = ProcessWide<RibbonBuffers>().Corners;
    std::vector<uint32_t>& triangles = ProcessWide<RibbonBuffers>().Triangles;
    corners.clear();
    triangles.clear();

    const float length = GetLength(path);
    float fraction = 0;
    for (size_t index = 0; index < path.size(); ++index) {
        if (index > 0) {
            // Two differing points have been met by now, so the length is above 0. The fraction
            // goes by distance: points at 0, 1 and 4 get 0, 0.25 and 1.
            fraction += glm::distance(path[index - 1], path[index]) / length;
            // The first corner of the previous pair. At the third point it is 2, and the triangles
            // 2-3-5 and 2-5-4 already name corners 4 and 5, which are added below.
            const auto last = static_cast<uint32_t>(corners.size() - 2);
            triangles.insert(triangles.end(), {last, last + 1, last + 3, last, last + 3, last + 2});
        }
        const Vector3 toEdge = GetAcross(path, index, list.GetCamera()) * (GetWorldWidth(fraction) / 2);
        const PackedColor color = ColorAlong.Evaluate(fraction);
        corners.push_back({.Position = path[index] - toEdge, .Color = color, .Uv = {fraction, 0}});
        corners.push_back({.Position = path[index] + toEdge, .Color = color, .Uv = {fraction, 1}});
    }
    for (const std::shared_ptr<Material>& material : Materials)
        if (material)
            list.AddTriangles(corners, triangles, *material, GetDrawOptions());
}

std::span<const Vector3> RibbonRenderer::GetPath() const {
    std::vector<Vector3>& path = ProcessWide<RibbonBuffers>().Path;
    path.clear();
    Trace(path);
    // Two equal points in a row would make a stretch with no direction. Equal points further apart
    // stay, so a path may close.
    path.erase(std::unique(path.begin(), path.end()), path.end());
    return path;
}

float RibbonRenderer::GetWorldWidth(float fraction) const {
    const float taper = WidthAlong.Keys.empty() ? 1 : WidthAlong.Evaluate(fraction);
    return Width * taper * GetMeanScale(GetOwner().GetLocalToWorld());
}

void LineRenderer::Describe(FieldTable<LineRenderer>& table) {
    table.Field("points", &LineRenderer::Points);
}

void LineRenderer::Trace(std::vector<Vector3>& path) const {
    for (const Vector3& point : Points)
        path.push_back(GetOwner().TransformPoint(point));
}

class TrailRenderer::System : public Trackable {
public:
    ActiveList<TrailRenderer> Enabled;

    System() { OnPhase(FramePhase::Effects).Add(this, &System::ExtendAll); }

private:
    void ExtendAll() {
        Enabled.ForEach([](TrailRenderer& trail) {
            const double now = trail.UsesUnscaledTime ? Time::GetUnscaledTime() : Time::GetTime();
            trail.Extend(now);
            trail.ForgetBefore(now - trail.Lifetime);
        });
    }
};

void TrailRenderer::Describe(FieldTable<TrailRenderer>& table) {
    table.Field("lifetime", &TrailRenderer::Lifetime);
    table.Field("spacing", &TrailRenderer::Spacing);
    table.Field("usesUnscaledTime", &TrailRenderer::UsesUnscaledTime);
    table.Method("Clear", &TrailRenderer::Clear);
}

void TrailRenderer::WhenEnabled() {
    Renderer::WhenEnabled();
    ProcessWide<System>().Enabled.Add(*this);
}

void TrailRenderer::WhenDisabled() {
    Renderer::WhenDisabled();
    ProcessWide<System>().Enabled.Remove(*this);
    // Otherwise the trail would stretch from the old place to wherever the object is enabled
    // again.
    Clear();
}

void TrailRenderer::MoveWithWorld(const Vector3& offset, LayerMask layers) {
    const ActiveList<TrailRenderer>& trails = ProcessWide<System>().Enabled;
    // The newest footprint moves too, so Extend does not take the shift for travel.
    for (size_t index = 0; index < trails.GetCount(); ++index)
        if (MaskOf(trails[index].GetOwner().Layer) & layers)
            for (Footprint& footprint : trails[index].footprints)
                footprint.Position += offset;
}

void TrailRenderer::Trace(std::vector<Vector3>& path) const {
    // Newest first, so fraction 0 lies at the object's end and 1 at the tail.
    for (const Footprint& footprint : footprints | std::views::reverse)
        path.push_back(footprint.Position);
}

void TrailRenderer::Extend(double now) {
    const Vector3 position = GetOwner().GetPosition();
    const size_t count = footprints.size();
    if (count > 0 && footprints.back().Position == position)
        return;
    const float spacing = Spacing * GetMeanScale(GetOwner().GetLocalToWorld());
    // The newest footprint is provisional until it lies a full spacing from the one before. With
    // spacing 1 and footprints at 0 and 0.6, reaching 1.2 replaces 0.6; the next move then adds a
    // third.
    if (count >= 2 && glm::distance(footprints[count - 2].Position, footprints.back().Position) < spacing)
        footprints.pop_back();
    footprints.push_back({position, now});
}

void TrailRenderer::ForgetBefore(double time) {
    const auto firstKept = std::ranges::find_if(footprints, [&](const Footprint& kept) { return kept.Time >= time; });
    if (firstKept == footprints.begin())
        return;
    // The newest of the expired points slides up to the next, so that the tail shortens smoothly.
    const auto tail = std::prev(firstKept);
    if (firstKept != footprints.end()) {
        // With the tail at 1 second, the next at 1.5 and the cutoff at 1.1, it slides a fifth of
        // the way. The divisor is above 0, since the tail is older than the cutoff and the next is
        // not.
        const auto fraction = static_cast<float>((time - tail->Time) / (firstKept->Time - tail->Time));
        tail->Position = Lerp(tail->Position, firstKept->Position, fraction);
    }
    // Dated at the cutoff, the tail expires again as time goes on and slides further. When all
    // have expired the newest stays, so a resting object keeps one point, too few for a triangle.
    tail->Time = time;
    footprints.erase(footprints.begin(), tail);
}

} // namespace Quenlo::Engine
