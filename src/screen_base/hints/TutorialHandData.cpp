/*
 * Ties the keys of the two kinds of hand hint to their fields. Only the hint at an object on a
 * screen has a target, and that key alone is marked as required.
 */
#include "screen_base/hints/TutorialHandData.h"

#include "engine/scene/SceneObject.h"

namespace Quenlo::Vantrel {

void TutorialHandData::Describe(FieldTable<TutorialHandData>& table) {
    table.Field("target", &TutorialHandData::Target).Required();
    table.Field("handOffset", &TutorialHandData::HandOffset);
    table.Field("pointFrom", &TutorialHandData::PointFrom);
    table.Field("delay", &TutorialHandData::Delay);
}

void TutorialHandWorldData::Describe(FieldTable<TutorialHandWorldData>& table) {
    table.Field("handOffset", &TutorialHandWorldData::HandOffset);
    table.Field("pointFrom", &TutorialHandWorldData::PointFrom);
    table.Field("delay", &TutorialHandWorldData::Delay);
}

} // namespace Quenlo::Vantrel
