#pragma once

#include "core/fields/FieldTable.h"

#include <string>

namespace Quenlo::Engine {

class Director;

/// What a clip does between its end and the next clip of its track.
enum class Extrapolation { None, Hold, Loop };

/// A stretch of time on a track. Every graph plays its own copy, made through the field table: a change to the
/// timeline's clip shows only in graphs built later, and a copy may keep its state in members outside the table.
class Clip : public Object {
    QN_TYPE(Clip, Object);

    std::string Name;
    /// Seconds.
    double Start = 0;
    double Duration = 1;
    /// The first clip of a track may show its first frame from the start of the timeline.
    bool HoldsBefore = false;
    Extrapolation After = Extrapolation::None;

    std::string_view GetName() const override { return Name; }
    double GetEnd() const { return Start + Duration; }
    virtual bool CanExtrapolate() const { return true; }

    // Where the playhead stands. Only a graph's copy knows.

    /// Whether the playhead is inside the clip or its extrapolation.
    bool IsActive() const { return isActive; }
    /// Seconds into the clip: 0 before it and its duration after it.
    double GetLocalTime() const { return localTime; }
    /// The local time as a fraction of the duration.
    float GetProgress() const { return static_cast<float>(localTime / Duration); }

    static void Describe(FieldTable<Clip>& table);

protected:
    /// Comes to a graph's copy, which may now take what it needs from its director.
    virtual void WhenCopiedFor(const Director&) {}

private:
    friend class TrackMixer;

    void MoveTo(double time, bool isLastFrame);
    void Validate() const;

    double activeFrom = 0;
    double activeUntil = 0;
    double localTime = 0;
    bool isActive = false;
};

} // namespace Quenlo::Engine
