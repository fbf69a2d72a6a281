/*
 * Switches a list of scene objects on or off together, once, when the controller enters, by the
 * flag in the placement's data.
 */
#pragma once

#include "runner/placeables/PlaceableController.h"
#include "runner/placeables/PlaceableWith.h"

namespace Quenlo::Vantrel::Runner {

class ActivityChangerData final : public PlaceableData {
    QN_TYPE(ActivityChangerData, PlaceableData);

    // Unless a placement sets it, the objects are switched off on entry.
    bool Active = false;

    static void Describe(FieldTable<ActivityChangerData>& table) {
        table.Field("active", &ActivityChangerData::Active);
    }
};

/// Parts of a template that each placement may show or leave out.
class PlaceableActivityChanger final : public PlaceableWith<ActivityChangerData> {
    QN_TYPE(PlaceableActivityChanger, PlaceableWith);

    // Sets the same state on the whole list, whatever each object had before; an empty list
    // changes nothing.
    void SetActivity(bool objectsActive) {
        for (const Ref<Engine::SceneObject>& object : gameObjects)
            object->SetActive(objectsActive);
    }

    static void Describe(FieldTable<PlaceableActivityChanger>& table) {
        // Not marked as required, unlike the object fields of other placeables.
        table.Field("gameObjects", &PlaceableActivityChanger::gameObjects);
    }

private:
    std::vector<Ref<Engine::SceneObject>> gameObjects;
};

class ActivityChangerController final : public PlaceableController<PlaceableActivityChanger> {
public:
    void OnEnter() override { view->SetActivity(data->Active); }
};

} // namespace Quenlo::Vantrel::Runner
