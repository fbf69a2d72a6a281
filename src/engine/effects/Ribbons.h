#pragma once

#include "core/math/Curve.h"
#include "engine/render/Renderer.h"

namespace Quenlo::Engine {

/// A band through a row of points, turned towards the camera. Its curve, its gradient and its texture's u run from 0 at
/// the first point to 1 at the last. The width grows with the object's scale.
class RibbonRenderer : public Renderer {
    QN_TYPE(RibbonRenderer, Renderer);

    float Width = 0.1f;
    /// Multiplies the width; without keys it is even.
    Curve WidthAlong;
    Gradient ColorAlong;

    Bounds GetBounds() const final;
    void Submit(DrawList& list) final;

    static void Describe(FieldTable<RibbonRenderer>& table);

protected:
    /// Appends the points, in the world.
    virtual void Trace(std::vector<Vector3>& path) const = 0;

private:
    /// Without repeated points. Valid until any ribbon is traced again.
    std::span<const Vector3> GetPath() const;
    float GetWorldWidth(float fraction) const;
};

/// A ribbon through points that are given: a rope or a beam.
class LineRenderer final : public RibbonRenderer {
    QN_TYPE(LineRenderer, RibbonRenderer);

    /// In the object's space.
    std::vector<Vector3> Points;

    static void Describe(FieldTable<LineRenderer>& table);

private:
    void Trace(std::vector<Vector3>& path) const override;
};

/// A ribbon that starts at its object and runs back along the way it came. Deactivation clears it.
class TrailRenderer final : public RibbonRenderer {
    QN_TYPE(TrailRenderer, RibbonRenderer);

    /// How many seconds each part of it lasts. A change acts on what is already there; it may be infinite.
    float Lifetime = 0.5f;
    /// The least distance between its points, in the object's scale.
    float Spacing = 0.1f;
    bool UsesUnscaledTime = false;

    /// For an object that was put somewhere else.
    void Clear() { footprints.clear(); }
    /// What ParticleSystem::MoveWithWorld does.
    static void MoveWithWorld(const Vector3& offset, LayerMask layers);

    static void Describe(FieldTable<TrailRenderer>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    class System;

    struct Footprint {
        Vector3 Position;
        double Time = 0;
    };

    void Trace(std::vector<Vector3>& path) const override;
    void Extend(double now);
    void ForgetBefore(double time);

    /// Oldest first. The last one keeps up with the object until it is far enough from the one before.
    std::vector<Footprint> footprints;
};

} // namespace Quenlo::Engine
