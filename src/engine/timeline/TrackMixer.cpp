/*
 * Gives a mixer its own copies of a track's clips and decides the span of time in which each copy
 * may be active. Loading checks that the mixer can play the clips, then copies them one by one
 * with their scene references resolved through the director. The spans are worked out against the
 * track's original clips, and moving the mixer in time passes the playhead to the copies.
 */
#include "engine/timeline/TrackMixer.h"

#include "core/errors/Exceptions.h"
#include "engine/timeline/Director.h"
#include "engine/timeline/SceneReference.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace Quenlo::Engine {
namespace {

constexpr double Forever = std::numeric_limits<double>::infinity();

// Copies through the field table, then gives each scene reference the object that the director
// files under its key. Where the director has none, the copied target stays.
std::unique_ptr<Clip> CopyFor(const Director& director, const Clip& original) {
    std::unique_ptr<Clip> copy = original.GetType().Create<Clip>();
    const Value record = copy->AsValue();
    CopyValue(record, original.AsValue());
    for (const FieldInfo& field : copy->GetType().GetFields())
        if (auto* reference = ValueCast<SceneReference>(field.In(record.Address)))
            if (const Ref<Object> target = director.GetReference(reference->Key))
                reference->Target = target;
    return copy;
}

// Only a clip that no other starts before can reach back without limit. Clips that share the
// earliest start all qualify, because the comparison is strict.
double FindActiveFrom(const Clip& clip, const Track& track) {
    const auto isEarlier = [&](const std::unique_ptr<Clip>& other) { return other->Start < clip.Start; };
    return clip.HoldsBefore && std::ranges::none_of(track.Clips, isEarlier) ? -Forever : clip.Start;
}

double FindActiveUntil(const Clip& clip, const Track& track) {
    if (clip.After == Extrapolation::None)
        return clip.GetEnd();
    double until = Forever;
    // Only clips that end later can cut the extrapolation short. After a clip at 0 to 2, one at 5
    // to 6 ends it at 5, while one at 1 to 6 ends it at 2, never before the clip's own end.
    for (const std::unique_ptr<Clip>& other : track.Clips)
        if (other->GetEnd() > clip.GetEnd())
            until = std::min(until, std::max(other->Start, clip.GetEnd()));
    return until;
}

} // namespace

void TrackMixer::CheckClips(const Track& track) const {
    for (const std::unique_ptr<Clip>& clip : track.Clips)
        if (!CanPlay(clip.get()))
            throw InvalidCastException(
                fmt::format("The {} \"{}\" cannot play a {}", track.GetType().Name, track.Name, clip->GetType().Name));
}

bool TrackMixer::IsAnyClipActive() const {
    return std::ranges::any_of(clips, &Clip::IsActive);
}

// The check comes first, so a track with an unplayable clip throws before the mixer has stored
// anything.
void TrackMixer::Load(const Track& track, Director& owner) {
    CheckClips(track);
    director = &owner;
    for (const std::unique_ptr<Clip>& original : track.Clips) {
        Clip& copy = *clips.emplace_back(CopyFor(owner, *original));
        copy.activeFrom = FindActiveFrom(copy, track);
        copy.activeUntil = FindActiveUntil(copy, track);
        copy.WhenCopiedFor(owner);
    }
}

void TrackMixer::MoveClipsTo(double time, bool isLastFrame) {
    for (const std::unique_ptr<Clip>& clip : clips)
        clip->MoveTo(time, isLastFrame);
}

} // namespace Quenlo::Engine
