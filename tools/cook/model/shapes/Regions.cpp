/*
 * Gives shapes without limits their distance fields, so that they can paint or cut others, and a
 * huge box in place of true bounds. Preparation checks their fields before distances are asked
 * for.
 */
#include "cook/model/shapes/Regions.h"

#include "cook/model/geometry/Noise.h"
#include "core/errors/Exceptions.h"

namespace Quenlo::Cook {

Bounds EndlessShape::GetBounds() const {
    constexpr float BeyondAnyModel = 1e6f;
    return Bounds::FromCenter({}, Vector3(BeyondAnyModel));
}

Surface EndlessShape::Tessellate(float) const {
    throw ArgumentException("a half-space or patches can only paint, carve or clip");
}

void HalfSpaceShape::Describe(FieldTable<HalfSpaceShape>& table) {
    table.Field("towards", &HalfSpaceShape::Towards);
}

void HalfSpaceShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Towards != Vector3(), "a half-space needs a direction");
    // The bare dot product in DistanceTo is a distance only for a unit vector; (0, 2, 0) would
    // double it.
    Towards = Unit(Towards);
}

void PatchesShape::Describe(FieldTable<PatchesShape>& table) {
    table.Field("size", &PatchesShape::Size);
    table.Field("cover", &PatchesShape::Cover);
    table.Field("seed", &PatchesShape::Seed);
}

void PatchesShape::PrepareGeometry(const std::vector<std::string>&) {
    Require(Size > 0, "the size of patches must be more than 0");
}

float PatchesShape::DistanceTo(Vector3 point) const {
    // The noise seldom leaves -0.7 to 0.7, and changes by about 1 over half a bump.
    constexpr float Spread = 1.4f;
    // At Size 2 and Cover 0.75 the threshold is 0.35, so noise of 0.1 gives -0.25, which is
    // inside.
    return (SmoothNoise(point / Size, Seed) - (Cover - 0.5f) * Spread) * Size / 2;
}

} // namespace Quenlo::Cook
