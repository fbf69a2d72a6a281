#pragma once

#include "core/math/Color.h"
#include "engine/assets/Asset.h"

namespace Quenlo::Engine {

/// Colours for the corners of every letter, from the baseline to the top of the capitals.
struct CornerColors {
    Color TopLeft;
    Color TopRight;
    Color BottomLeft;
    Color BottomRight;

    /// (0, 0) is the bottom left; outside 0..1 the edge's colour holds.
    Color At(Vector2 fraction) const;

    bool operator==(const CornerColors&) const = default;
    static void Describe(FieldTable<CornerColors>& table);
};

/// A gradient that texts share.
class TextGradient final : public Asset {
    QN_TYPE(TextGradient, Asset);

    CornerColors Corners;

    static void Describe(FieldTable<TextGradient>& table);
};

} // namespace Quenlo::Engine
