/*
 * Ties the keys that content uses to the members of the model's description, and registers the
 * shape types that its children may be. Each Describe fills a field table for one struct, and the
 * description's own table reaches the others through its joints, shading and viewpoints. The
 * strings are what content is written against, so changing one breaks content, while a member can
 * be renamed freely.
 */
#include "cook/model/ModelDescription.h"

#include "cook/model/shapes/BasicShapes.h"
#include "cook/model/shapes/CurveShapes.h"
#include "cook/model/shapes/Groups.h"
#include "cook/model/shapes/Regions.h"

namespace Quenlo::Cook {

void Shading::Describe(FieldTable<Shading>& table) {
    table.Field("reach", &Shading::Reach);
    table.Field("tint", &Shading::Tint);
    table.Field("strength", &Shading::Strength);
    table.Field("floor", &Shading::Floor);
    table.Field("sun", &Shading::Sun);
    table.Field("sunStrength", &Shading::SunStrength);
    table.Field("groundEnds", &Shading::GroundEnds);
}

void ModelJoint::Describe(FieldTable<ModelJoint>& table) {
    table.Field("id", &ModelJoint::Id);
    table.Field("at", &ModelJoint::At);
}

void Viewpoints::Describe(FieldTable<Viewpoints>& table) {
    table.Field("space", &Viewpoints::Space);
    table.Field("falloff", &Viewpoints::Falloff);
}

void ModelDescription::Describe(FieldTable<ModelDescription>& table) {
    table.Field("children", &ModelDescription::Children);
    table.Field("triangles", &ModelDescription::Triangles);
    table.Field("joints", &ModelDescription::Joints);
    // Key and member differ here: content says "shading".
    table.Field("shading", &ModelDescription::Shade);
    table.Field("seenFrom", &ModelDescription::SeenFrom);
    table.Field("longestEdge", &ModelDescription::LongestEdge);
    table.Field("splits", &ModelDescription::Splits);
    table.Field("keepsOrder", &ModelDescription::KeepsOrder);
}

// Must run before a description with shapes is read. A new shape type has to be added to this
// list.
void RegisterShapeTypes() {
    RegisterTypes<SphereShape, BoxShape, RockShape, RawShape, LatheShape, ExtrusionShape, SweepShape, HalfSpaceShape,
                  PatchesShape, GroupShape, BlendShape>();
}

} // namespace Quenlo::Cook
