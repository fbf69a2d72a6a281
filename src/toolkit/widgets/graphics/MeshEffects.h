#pragma once

#include "core/math/Curve.h"
#include "engine/ui/graphics/MeshModifier.h"

namespace Quenlo::Vantrel {

/// Mirrors a graphic about the centre of its rectangle.
class ImageFlip final : public Engine::MeshModifier {
    QN_TYPE(ImageFlip, MeshModifier);

    bool IsHorizontal() const { return horizontal; }
    bool IsVertical() const { return vertical; }
    void SetHorizontal(bool value);
    void SetVertical(bool value);

    void ModifyMesh(Engine::UiMesh& mesh) override;

    static void Describe(FieldTable<ImageFlip>& table);

private:
    bool horizontal = false;
    bool vertical = false;
};

/// Hands a graphic's shader two numbers, in the second texture coordinate.
class UiUv1Setter final : public Engine::MeshModifier {
    QN_TYPE(UiUv1Setter, MeshModifier);

    void SetUv(Vector2 value);

    void ModifyMesh(Engine::UiMesh& mesh) override;

    static void Describe(FieldTable<UiUv1Setter>& table);

private:
    Vector2 uv;
};

/// Tints a graphic from one colour to another.
class GradientComponent final : public Engine::MeshModifier {
    QN_TYPE(GradientComponent, MeshModifier);

    enum class GradientMode {
        /// Across the whole mesh, with the first colour at the bottom or left. A diagonal becomes vertical.
        Global,
        /// Across each quad, with the first colour at the top or left.
        Local,
    };
    enum class GradientDirection { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft };

    void ModifyMesh(Engine::UiMesh& mesh) override;

    static void Describe(FieldTable<GradientComponent>& table);

private:
    void TintWhole(Engine::UiMesh& mesh);
    void TintQuads(Engine::UiMesh& mesh) const;
    void Tint(Engine::UiVertex& vertex, float shareOfSecond) const;

    GradientMode mode = GradientMode::Global;
    GradientDirection direction = GradientDirection::Vertical;
    bool overwriteGraphicColor = false;
    Color vertex1 = Color::White;
    Color vertex2 = Color::Black;
};

/// Replaces a graphic's mesh by a strip in the colours of a gradient, whose first key lies on the bottom or left edge.
class MultipleGradientComponent final : public Engine::MeshModifier {
    QN_TYPE(MultipleGradientComponent, MeshModifier);

    enum class GradientDirection { Vertical, Horizontal };

    void ModifyMesh(Engine::UiMesh& mesh) override;

    static void Describe(FieldTable<MultipleGradientComponent>& table);

private:
    GradientDirection direction = GradientDirection::Vertical;
    Gradient gradient;
};

} // namespace Quenlo::Vantrel
