/*
 * Gathers the timeline library's types in one function and passes them to `RegisterTypes` in
 * groups. After playback and bookmarks, the groups follow the header folders: motion, flow, then
 * looks. The types are template arguments, so each has to be declared by a header included above.
 * A new track, clip or component is not picked up by itself: it needs both its include and its
 * place in a list here.
 */
#include "toolkit/timeline/TimelineLibraryTypes.h"

#include "toolkit/timeline/TimelineBookmarkComponent.h"
#include "toolkit/timeline/TimelinePlaybackComponent.h"
#include "toolkit/timeline/flow/BooleanUpdateComponent.h"
#include "toolkit/timeline/flow/EnableComponentTrack.h"
#include "toolkit/timeline/flow/EventConfigs.h"
#include "toolkit/timeline/flow/EventsTrack.h"
#include "toolkit/timeline/flow/LoopTrack.h"
#include "toolkit/timeline/flow/PauseTimelineAsset.h"
#include "toolkit/timeline/flow/SequenceTrack.h"
#include "toolkit/timeline/looks/AttachedParticleTrack.h"
#include "toolkit/timeline/looks/MaterialClips.h"
#include "toolkit/timeline/looks/ParticleTrack.h"
#include "toolkit/timeline/looks/RendererTrack.h"
#include "toolkit/timeline/looks/ShaderPropertyClip.h"
#include "toolkit/timeline/looks/ShaderPropertyTrack.h"
#include "toolkit/timeline/looks/TimelineShaderComponent.h"
#include "toolkit/timeline/motion/AdditiveAnimationTracks.h"
#include "toolkit/timeline/motion/PositionClips.h"
#include "toolkit/timeline/motion/RotationClips.h"
#include "toolkit/timeline/motion/RotationTrack.h"
#include "toolkit/timeline/motion/TweenPositionTrack.h"
#include "toolkit/timeline/motion/TweenScaleTrack.h"
#include "toolkit/timeline/motion/TweenValueTrack.h"

namespace Quenlo::Timeline {

void RegisterTimelineLibraryTypes() {
    // `TimelineBookmark` has no include of its own here; it comes with the header of
    // `TimelineBookmarkComponent`. `TimelineEntry` is not listed: it is a plain struct without
    // `QN_TYPE`, although it has a `Describe`.
    RegisterTypes<TimelinePlaybackComponent, TimelineBookmark, TimelineBookmarkComponent>();

    // The types from the motion folder start here.
    RegisterTypes<TweenValueTrack, TweenValueTrackClip, TweenScaleTrack, ScaleTweenClip>();
    RegisterTypes<TweenPositionTrack, PositionTweenClip, PositionOffsetClip, PositionCurvesClip>();
    RegisterTypes<RotationTrack, RotationTweenClip, RotationAroundAxisClip, RotationFollowTweenClip,
                  RotationLookAtClip>();
    RegisterTypes<AdditiveAnimationTrack, LayeredAdditiveAnimationTrack, AnimationClipOverride>();

    // The types from the flow folder start here, with the event configs in a call of their own.
    RegisterTypes<EventsTrack, EventsTrackClip>();
    RegisterTypes<EventConfig, EventFloatConfig, EventIntConfig, EventObjectConfig, EventStringConfig>();
    RegisterTypes<LoopTrack, LoopTrackClip, SequenceTrack, SequenceClip, PauseTimelineAsset>();
    RegisterTypes<EnableComponentTrack, EnableComponentTrackClip, BooleanUpdateComponent>();

    // The types from the looks folder start here, and include components as well as tracks and
    // clips.
    RegisterTypes<ShaderPropertyTrack, ShaderPropertyClip, TimelineImageShaderComponent,
                  TimelineRendererShaderComponent>();
    RegisterTypes<RendererTrack, RendererClip, MaterialAppendAsset, ChangeMaterialAsset>();
    RegisterTypes<ParticleTrack, ParticleClip, AttachedParticleTrack, AttachedParticleClip>();
}

} // namespace Quenlo::Timeline
