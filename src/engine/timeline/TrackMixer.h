#pragma once

#include "engine/timeline/Clip.h"
#include "engine/timeline/TimelineFrame.h"

#include <memory>
#include <ranges>
#include <vector>

namespace Quenlo::Engine {

class Director;
class Track;

/// Plays one track in one graph: each frame it reads its copies of the track's clips and acts on the bound object.
/// An exception in a hook is logged, and the other tracks play on. Derive from `MixerOf`.
class TrackMixer {
public:
    virtual ~TrackMixer() = default;

    /// Throws when the track holds a clip of a kind that this mixer cannot play.
    void CheckClips(const Track& track) const;
    /// Throws when the track could do nothing with what content has bound it to.
    virtual void CheckBinding(const Track&, Object&) const {}

protected:
    /// The director starts; not when it resumes.
    virtual void WhenStarted() {}
    /// `binding` is null when the track is bound to nothing.
    virtual void Mix(const TimelineFrame& frame, Object* binding) = 0;
    /// What the track is bound to has changed: the place to let go of the old object, ahead of the next frame.
    virtual void WhenRebound() {}
    /// Every track has mixed the frame.
    virtual void WhenMixed() {}
    virtual void WhenPaused() {}
    /// The director stops, or drops a graph that it had started. `WhenDropped` follows.
    virtual void WhenStopped() {}
    /// The graph goes, however that came about: the place to undo what the track did.
    virtual void WhenDropped() {}

    virtual bool CanPlay(const Clip* clip) const = 0;

    Director& GetDirector() const { return *director; }
    bool IsAnyClipActive() const;

    std::vector<std::unique_ptr<Clip>> clips;

private:
    friend class TimelineGraph;

    void Load(const Track& track, Director& owner);
    void MoveClipsTo(double time, bool isLastFrame);

    Director* director = nullptr;
};

/// A mixer whose clips are all of one kind.
template <class ClipKind>
class MixerOf : public TrackMixer {
protected:
    auto GetClips() const {
        return clips |
               std::views::transform([](const auto& clip) -> ClipKind& { return static_cast<ClipKind&>(*clip); });
    }

    /// Null when none is.
    ClipKind* FindFirstActiveClip() const {
        for (ClipKind& clip : GetClips())
            if (clip.IsActive())
                return &clip;
        return nullptr;
    }

private:
    bool CanPlay(const Clip* clip) const final { return dynamic_cast<const ClipKind*>(clip) != nullptr; }
};

} // namespace Quenlo::Engine
