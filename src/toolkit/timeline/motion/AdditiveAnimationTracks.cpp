/*
 * Gives animation tracks additive mixers, either for the track itself or for its children, and
 * lets a clip look up its animation by name in the director that plays it.
 */
#include "toolkit/timeline/motion/AdditiveAnimationTracks.h"

#include "engine/timeline/Director.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Timeline {

using namespace Engine;

std::unique_ptr<TrackMixer> AdditiveAnimationTrack::CreateMixer() const {
    return CreateBlendingMixer(Blending::Additive);
}

std::unique_ptr<TrackMixer> LayeredAdditiveAnimationTrack::CreateChildMixer(const Track&) const {
    return CreateBlendingMixer(Blending::Additive);
}

void AnimationClipOverride::Describe(FieldTable<AnimationClipOverride>& table) {
    table.Field("overrideClip", &AnimationClipOverride::OverrideClip);
}

void AnimationClipOverride::WhenCopiedFor(const Director& director) {
    // The cast gives null for an asset of another type, which leaves `Animation` empty.
    Animation = std::dynamic_pointer_cast<AnimationClip>(director.GetAsset(OverrideClip));
}

} // namespace Quenlo::Timeline
