/*
 * Lists the fields of the trigger records under the names by which a FieldTable knows them. The
 * names are plain strings tied to member pointers, so renaming a member leaves its name in the
 * table as it was.
 */
#include "runner/placeables/triggers/TriggerData.h"

namespace Quenlo::Vantrel::Runner {

void CameraTriggerData::Describe(FieldTable<CameraTriggerData>& table) {
    table.Field("cameraType", &CameraTriggerData::CameraType);
}

void TutorialTriggerData::Describe(FieldTable<TutorialTriggerData>& table) {
    table.Field("swipeDirection", &TutorialTriggerData::SwipeDirection);
    table.Field("optional", &TutorialTriggerData::Optional);
    table.Field("endTutorial", &TutorialTriggerData::EndTutorial);
}

void EraTriggerData::Describe(FieldTable<EraTriggerData>& table) {
    table.Field("triggerType", &EraTriggerData::TriggerType);
}

void EventTriggerData::Describe(FieldTable<EventTriggerData>& table) {
    table.Field("runnerEvent", &EventTriggerData::RunnerEvent);
}

void PlaceableMovementTriggerData::Describe(FieldTable<PlaceableMovementTriggerData>& table) {
    // Both names here start with a capital, unlike those of the other records.
    table.Field("MovementAction", &PlaceableMovementTriggerData::MovementAction);
    table.Field("JumpHeight", &PlaceableMovementTriggerData::JumpHeight);
}

} // namespace Quenlo::Vantrel::Runner
