#pragma once

#include "core/events/Event.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Quenlo::Vantrel {

/// One thing that a simple timeline does when its time has come, and may undo.
class SimpleTimelinePlayable : public Reflected {
    QN_TYPE(SimpleTimelinePlayable, Reflected);

    /// Seconds into the pass.
    float Time = 0;

    virtual void Play() = 0;
    virtual void Stop() {}

    static void Describe(FieldTable<SimpleTimelinePlayable>& table);
};

/// A director for the many small, pooled things of a run: it starts its playables in time order, and allocates nothing.
/// It starts one a frame at most, so give each a frame of its own: those still waiting when the pass ends are skipped.
class SimpleTimeline final : public Engine::Component {
    QN_TYPE(SimpleTimeline, Component);

    using Playables = std::vector<std::unique_ptr<SimpleTimelinePlayable>>;

    /// Of one pass, in seconds.
    float Duration = 0.01f;
    float Speed = 1;
    bool Loop = false;
    Playables PlayablesList;
    /// These are stopped by `Stop`; the others never are.
    Playables OnStopPlayableList;

    /// At the end of every pass, but not for `Stop`.
    Event<> OnStop;

    /// Starts afresh. Without playables it does nothing.
    void Play();
    void Stop();
    bool IsPlaying() const { return isPlaying; }

    static void Describe(FieldTable<SimpleTimeline>& table);

private:
    void Update() override;
    void StartNextIfDue(float passTime);
    void EndPass();
    void StartOver();
    void Validate() const;

    float elapsed = 0;
    size_t nextPlayable = 0;
    bool isPlaying = false;
    bool isSorted = false;
};

} // namespace Quenlo::Vantrel
