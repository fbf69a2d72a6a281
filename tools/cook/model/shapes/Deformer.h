#pragma once

#include "cook/model/geometry/Surface.h"
#include "core/fields/Reflected.h"

namespace Quenlo::Cook {

/// Reshapes the space that a shape is in. Bending and tapering work along y and leave y = 0 as it is.
struct Deformer {
    static void Describe(FieldTable<Deformer>& table);

    enum class Kind {
        /// Curls towards +z by `Amount` degrees for each `Length`.
        Bend,
        /// Is `Amount` times as thick at y = `Length`.
        Taper,
        /// Pushes about by up to `Amount`, in bumps of size `Length`.
        Noise
    };

    Kind How = Kind::Bend;
    float Amount = 0;
    float Length = 1;
    int Seed = 0;
    /// Turns the deformer's own axes.
    Quaternion Turn;

    Vector3 Apply(Vector3 point) const;

    /// The point that Apply would move here; for noise, one close to it.
    Vector3 Undo(Vector3 point) const;

    /// Deforms a surface, first splitting the edges that would not follow within `tolerance`.
    void Apply(Surface& surface, float tolerance) const;

    Bounds Apply(const Bounds& bounds) const;

private:
    Vector3 Move(Vector3 point, bool undo) const;
};

} // namespace Quenlo::Cook
