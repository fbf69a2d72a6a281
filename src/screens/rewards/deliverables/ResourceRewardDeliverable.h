#pragma once

#include "core/events/Event.h"
#include "screens/rewards/deliverables/ResourceLayout.h"
#include "screens/rewards/deliverables/RewardDeliverable.h"

namespace Quenlo::Vantrel {

/// The time machine's resources fly into its vials.
class ResourceRewardDeliverable final : public RewardDeliverable {
    QN_TYPE(ResourceRewardDeliverable, RewardDeliverable);

    /// A tap after the icons have set off for their vials.
    Event<> OnSkipReceive;

    /// `current` is from before the credit. The icons fly out of `ResourceSpawnLocator`, if there is one.
    void InitializeResourceVials(const ResourceList& generated, const ResourceList& current,
                                 const ResourceList& required);
    void PlayShowTimeline(const Callback<>& shown) override;
    void PlayShowFromLootBoxTimeline(const Callback<>& shown) override { PlayShowTimeline(shown); }
    void PlayReceiveTimeline() override;
    void ShowVialsPreviewFill();
    /// Makes the full vials glow, and returns for how many seconds: 0 when there are none.
    float PlayEndGlowTimelines();
    /// The vials stay in view after the receiving, unless this is called with false.
    void MuteHideVialsTrack(bool mute);

    static void Describe(FieldTable<ResourceRewardDeliverable>& table);

private:
    bool ForceStateChange() override;

    static void PrepareVial(TimeMachineVialComponent& vial, const ResourceGain& gain);
    void CentreEnabledVials();
    /// Returns the seconds until the last vial has settled.
    float PlayResourcesToVials(float speed);

    Ref<Engine::Director> showResourcesTimeline;
    Ref<ResourceLayout> resourceLayout;
    std::vector<Ref<TimeMachineVialComponent>> vialComponents;
    /// Seconds between two icons leaving the box.
    float resourceSpawnDelay = 0;

    ResourceGains gains;
};

} // namespace Quenlo::Vantrel
