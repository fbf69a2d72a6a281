#pragma once

#include "core/events/Event.h"
#include "model/data/TutorialStep.h"

namespace Quenlo::Vantrel {

class UserContext;

/// What the hub shows of the player's progress: its hint and its badges.
class MainStateModel {
public:
    explicit MainStateModel(const Ref<UserContext>& player) : player(player) {}

    /// The first step that is not done; `None` after the tutorial.
    TutorialStep GetTutorialHintToShow() const;
    /// Also when a video or the player's hard currency would be enough.
    bool IsTimeMachineUpgradable() const;
    /// Whether there is a running box, and a key for it.
    bool IsAnyFreeLootBoxAvailable() const;
    /// Counted from 1.
    int GetTimeMachineLevel() const;
    void AddTimeMachineOfferChangeListener(const Callback<>& listener) const;

private:
    Ref<UserContext> player;
};

} // namespace Quenlo::Vantrel
