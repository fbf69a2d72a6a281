#pragma once

#include "runner/placeables/triggers/PlaceableTrigger.h"

namespace Quenlo::Vantrel::Runner {

/// A gate at the start or the end of a special path, which hides some objects as the character passes. By itself it
/// has no controller: it tells the run nothing, and what it has hidden stays hidden.
class PlaceableSpecialPathTrigger : public PlaceableTrigger {
    QN_TYPE(PlaceableSpecialPathTrigger, PlaceableTrigger);

    bool IsExit = false;

    void WhenTriggerEntered(Engine::BoxCollider& other) override;
    void ResetSpecialObjects() const { EnableSpecialObject(true); }

    static void Describe(FieldTable<PlaceableSpecialPathTrigger>& table);

private:
    void EnableSpecialObject(bool enable) const;

    std::vector<Ref<Engine::SceneObject>> disableOnCollision;
};

class PlaceableSpecialPathPiratesTrigger final : public PlaceableSpecialPathTrigger {
    QN_TYPE(PlaceableSpecialPathPiratesTrigger, PlaceableSpecialPathTrigger);
};

class PlaceableSpecialPathAncientTrigger final : public PlaceableSpecialPathTrigger {
    QN_TYPE(PlaceableSpecialPathAncientTrigger, PlaceableSpecialPathTrigger);
};

/// Raises `SpecialPathEnter` or `SpecialPathExit` once, after the era's own step.
class SpecialPathTriggerController : public OneShotTriggerController {
public:
    void OnEnter() override;

protected:
    virtual void OnEnterSpecialPath() = 0;
    virtual void OnExitSpecialPath() = 0;

private:
    void Fire(Engine::SceneObject& runner) final;
};

/// Starts the volcano's music, and at the end gives the character its own body, camera and music back.
class SpecialPathAncientTriggerController final
    : public PlaceableController<PlaceableSpecialPathAncientTrigger, SpecialPathTriggerController> {
    void OnEnterSpecialPath() override;
    void OnExitSpecialPath() override;
};

} // namespace Quenlo::Vantrel::Runner
