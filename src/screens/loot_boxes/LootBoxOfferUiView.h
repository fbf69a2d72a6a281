#pragma once

#include "core/events/Event.h"
#include "engine/ui/controls/ListCell.h"

namespace Quenlo::Engine {
class Director;
}

namespace Quenlo::Vantrel {

class ImageFlip;

/// What the offers of every kind of box share. An offer is a row of the loot-box list, or stands by itself.
class LootBoxOfferUiView : public Engine::ListCell {
    QN_TYPE(LootBoxOfferUiView, ListCell);

    /// May be absent. The list mirrors it on every other row.
    Ref<ImageFlip> Background;
    Event<> OnKeyReceivedAnimationCompleted;

    /// These two do nothing for an offer without that timeline.
    void PlayIntroAnimation();
    void PlayOutroAnimation();
    void PlayKeyReceivedAnimation() { OnKeyReceivedAnimationCompleted.Raise(); }

    static void Describe(FieldTable<LootBoxOfferUiView>& table);

private:
    Ref<Engine::Director> introTimeline;
    Ref<Engine::Director> outroTimeline;
};

} // namespace Quenlo::Vantrel
