/*
 * Turns a shape's description into the instances and joint indices that later queries use, and
 * answers those queries. Prepare must run first: it checks the fields, resolves the joints,
 * prepares paint and decals, lets the subclass build its geometry, and then works out a pair of
 * matrices and a box for each copy and mirror image. Queries about a point in the parent go back
 * through the matrix and the deformers to the space where the subclass measures distance.
 */
#include "cook/model/shapes/Shape.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>
#include <glm/gtc/matrix_transform.hpp>

namespace Quenlo::Cook {
namespace {

int FindJoint(const std::vector<std::string>& jointIds, const std::string& id) {
    const auto found = std::ranges::find(jointIds, id);
    if (found == jointIds.end())
        throw ArgumentException(fmt::format("the model has no joint \"{}\"", id));
    return found - jointIds.begin();
}

// Swaps the first "Left", or failing that the first "Right": "LeftHand" becomes "RightHand", while
// "Spine" comes back as it is. Case matters.
std::string OtherSide(std::string id) {
    for (const auto& [side, other] : {std::pair<std::string, std::string>{"Left", "Right"}, {"Right", "Left"}}) {
        if (const std::size_t at = id.find(side); at != std::string::npos)
            return id.replace(at, side.size(), other);
    }
    return id;
}

Instance MakeInstance(const Matrix4& toParent, bool mirrored, const Bounds& bounds) {
    // The lengths of the first three columns are the scales along the shape's own axes. A 0 among
    // them would leave the matrix without an inverse.
    const std::array scales{glm::length(toParent[0]), glm::length(toParent[1]), glm::length(toParent[2])};
    const auto [smallest, largest] = std::ranges::minmax(scales);
    if (smallest == 0)
        throw ArgumentException("a shape has a scale of 0");
    return {toParent, glm::inverse(toParent), smallest, largest, mirrored, bounds.Transformed(toParent)};
}

} // namespace

void Placement::Describe(FieldTable<Placement>& table) {
    table.Field("at", &Placement::At);
    table.Field("turn", &Placement::Turn);
    table.Field("scale", &Placement::Scale);
}

Matrix4 Placement::ToMatrix() const {
    return ComposeMatrix(At, Turn, Scale);
}

void Shape::Describe(FieldTable<Shape>& table) {
    table.Inherit<Placement>();
    table.Field("copies", &Shape::Copies);
    table.Field("mirror", &Shape::Mirror);
    table.Field("color", &Shape::Color);
    table.Field("gloss", &Shape::Gloss);
    table.Field("glow", &Shape::Glow);
    table.Field("shade", &Shape::Shade);
    table.Field("joint", &Shape::Joint);
    table.Field("material", &Shape::Material);
    table.Field("paint", &Shape::Paint);
    table.Field("soft", &Shape::Soft);
    table.Field("opacity", &Shape::Opacity);
    table.Field("decals", &Shape::Decals);
    table.Field("deform", &Shape::Deform);
    table.Field("combine", &Shape::Combine);
    table.Field("smooth", &Shape::Smooth);
    table.Field("detail", &Shape::Detail);
    table.Field("minLevel", &Shape::MinLevel);
    table.Field("maxLevel", &Shape::MaxLevel);
    table.Field("whole", &Shape::Whole);
    table.Field("facets", &Shape::Facets);
    table.Field("textureSize", &Shape::TextureSize);
    table.Field("ghost", &Shape::Ghost);
    table.Field("shadeless", &Shape::Shadeless);
    table.Field("ground", &Shape::Ground);
}

void Shape::Require(bool condition, const char* problem) {
    if (!condition)
        throw ArgumentException(problem);
}

void Shape::Prepare(const std::vector<std::string>& jointIds) {
    Require(Detail > 0, "detail must be more than 0");
    for (const Deformer& deformer : Deform)
        Require(deformer.Length > 0, "a deformer's length must be more than 0");
    if (Joint) {
        joint = FindJoint(jointIds, *Joint);
        const auto other = std::ranges::find(jointIds, OtherSide(*Joint));
        // A joint without a counterpart in the model serves both sides.
        mirroredJoint = other == jointIds.end() ? joint : other - jointIds.begin();
    }
    for (const auto& region : Paint)
        region->Prepare(jointIds);
    for (const auto& decal : Decals)
        decal->Prepare(jointIds);
    // The order matters: FindInstances asks for the bounds, which a subclass may only know once
    // its geometry is prepared.
    PrepareGeometry(jointIds);
    FindInstances();
}

void Shape::FindInstances() {
    // The box goes through the deformers in the order they are listed, and only then through each
    // placement.
    Bounds bounds = GetBounds();
    for (const Deformer& deformer : Deform)
        bounds = deformer.Apply(bounds);

    instances.clear();
    for (const Placement& copy : Copies.empty() ? std::vector<Placement>(1) : Copies) {
        // The shape's own placement applies first and the copy's moves the result. Three copies
        // with Mirror set make six instances.
        const Matrix4 toParent = copy.ToMatrix() * ToMatrix();
        instances.push_back(MakeInstance(toParent, false, bounds));
        // Multiplied from the left, the flip comes after placing, so a shape at x = 2 gets its
        // image at x = -2.
        if (Mirror)
            instances.push_back(MakeInstance(glm::scale(Matrix4(), {-1, 1, 1}) * toParent, true, bounds));
    }
}

// Each choice falls back on what lies under it by itself, so a region that sets only a colour
// keeps the gloss and joints. A joint set here replaces all the weights beneath with a single one.
Finish Shape::Dress(const Inheritance& inherited) const {
    const Finish& under = inherited.Look;
    return {Color ? Color->ToVector() : under.Color,
            Gloss.value_or(under.Gloss),
            Glow.value_or(under.Glow),
            Shade.value_or(under.Shade),
            Joint ? JointWeights::Rigid(inherited.Mirrored ? mirroredJoint : joint) : under.Weights,
            Material.value_or(under.Material)};
}

Vector3 Shape::ToOwnSpace(const Instance& instance, Vector3 point) const {
    point = instance.FromParent * Vector4(point, 1);
    // What was done last is undone first: the placement, then the deformers from the back.
    for (auto deformer = Deform.rbegin(); deformer != Deform.rend(); ++deformer)
        point = deformer->Undo(point);
    return point;
}

float Shape::DistanceFrom(const Instance& instance, Vector3 point) const {
    // Under an uneven scale, the smallest factor keeps a true distance from being overstated. At
    // scale (1, 3, 1), a point 1 beyond the top in own space is really 3 away but counts as 1.
    return DistanceTo(ToOwnSpace(instance, point)) * instance.SmallestScale;
}

Finish Shape::FinishAt(Vector3, const Inheritance& dressed) const {
    return dressed.Look;
}

// Half the shortest side of the box, in the shape's own units: 1 for a ball of radius 1.
std::optional<float> Shape::GetBorderRadius() const {
    const Vector3 size = GetBounds().GetSize();
    return std::min({size.x, size.y, size.z}) / 2;
}

} // namespace Quenlo::Cook
