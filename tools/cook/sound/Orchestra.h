#pragma once

#include "cook/media/Recording.h"
#include "cook/sound/Score.h"

#include <memory>
#include <span>

struct _fluid_hashtable_t;
struct _fluid_synth_t;

namespace Quenlo::Cook {

/// FluidSynth with the General MIDI sound font and one seat for each part of a score. It records all it plays.
class Orchestra {
public:
    explicit Orchestra(std::span<const ScorePart> parts);

    void Press(int part, int key, int velocity);
    void Lift(int part, int key);

    /// Lets time pass until the recording is this many samples long.
    void PlayUntil(size_t length);

    Recording TakeRecording() { return std::move(recording); }

private:
    void Seat(int channel, const ScorePart& part, int font);

    std::unique_ptr<_fluid_hashtable_t, void (*)(_fluid_hashtable_t*)> settings;
    std::unique_ptr<_fluid_synth_t, void (*)(_fluid_synth_t*)> synth;
    Recording recording = Recording(2);
};

} // namespace Quenlo::Cook
