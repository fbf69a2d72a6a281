/*
 * Works out once per frame whether any clip is active and passes that bool to the bound component.
 * Remember notes the state to return to, and Restore writes it back through the same
 * SetComponentEnabled that Apply uses.
 */
#include "toolkit/timeline/flow/EnableComponentTrack.h"

#include "toolkit/timeline/MixerBehaviourBase.h"
#include "toolkit/timeline/flow/BooleanUpdateComponent.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

/// It takes any binding, so that one which is no component is reported instead of skipped.
class EnableComponentTrackMixerBehaviour final : public MixerBehaviourBase<EnableComponentTrackClip, Object> {
    void CheckBinding(const Track&, Object& binding) const override { Ref<Object>(binding).Cast<Component>(); }

    void Remember(Object& bound) override {
        const Ref<Component> component = Ref<Object>(bound).Cast<Component>();
        // A listener has no state to read back, so it counts as having been on and hears true at
        // the end.
        initialState = component.As<BooleanUpdateComponent>() || component->IsEnabled();
    }

    void Apply(Object&, const TimelineFrame&) override {
        // A track without clips leaves the component alone.
        if (!clips.empty())
            SetComponentEnabled(IsAnyClipActive());
    }
    void Restore(Object&) override { SetComponentEnabled(initialState); }

    void SetComponentEnabled(bool enabled) const {
        // Must be tested first: a listener is a component too, and would otherwise be switched
        // itself.
        if (const auto* listener = dynamic_cast<BooleanUpdateComponent*>(GetRemembered()))
            listener->UpdateStatus(enabled);
        else if (auto* component = dynamic_cast<Component*>(GetRemembered()))
            component->SetEnabled(enabled);
    }

    bool initialState = false;
};

} // namespace

std::unique_ptr<TrackMixer> EnableComponentTrack::CreateMixer() const {
    return std::make_unique<EnableComponentTrackMixerBehaviour>();
}

} // namespace Quenlo::Timeline
