/*
 * Renders notes to samples with FluidSynth. The constructor loads the sound font and gives each
 * part the MIDI channel of its own index. After that, time moves only in PlayUntil, so callers
 * must alternate it with Press and Lift in the order of time: a key changes at the point the
 * recording has reached.
 */
#include "cook/sound/Orchestra.h"

#include "core/errors/Exceptions.h"

#include <fluidsynth.h>
#include <fmt/format.h>

#include <algorithm>
#include <mutex>

namespace Quenlo::Cook {
namespace {

constexpr const char* SoundFontPath = "/usr/share/sounds/sf2/TimGM6mb.sf2";
constexpr int Seats = 32;
constexpr int DrumBank = 128;

enum Controller { VolumeController = 7, PanController = 10, ReverbController = 91 };

int ToControllerValue(float fraction) {
    constexpr float Highest = 127;
    return static_cast<int>(std::lround(std::clamp(fraction, 0.0f, 1.0f) * Highest));
}

fluid_settings_t* MakeSettings() {
    fluid_settings_t* settings = new_fluid_settings();
    fluid_settings_setnum(settings, "synth.sample-rate", SampleRate);
    fluid_settings_setint(settings, "synth.midi-channels", Seats);
    fluid_settings_setint(settings, "synth.lock-memory", false);
    fluid_settings_setint(settings, "synth.chorus.active", false);
    fluid_settings_setnum(settings, "synth.reverb.room-size", 0.55);
    fluid_settings_setnum(settings, "synth.reverb.damp", 0.35);
    fluid_settings_setnum(settings, "synth.reverb.width", 0.9);
    fluid_settings_setnum(settings, "synth.reverb.level", 0.8);
    return settings;
}

} // namespace

Orchestra::Orchestra(std::span<const ScorePart> parts)
    : settings(nullptr, &delete_fluid_settings), synth(nullptr, &delete_fluid_synth) {
    if (parts.size() > Seats)
        throw ArgumentException(fmt::format("a score has at most {} parts", Seats));

    // The library sets up its shared tables on first use, without a lock of its own.
    static std::mutex startUp;
    // Held until the constructor ends, so loading the font is covered as well.
    const std::lock_guard lock(startUp);
    settings.reset(MakeSettings());
    synth.reset(new_fluid_synth(settings.get()));
    // The last argument leaves the channels' programs alone, as Seat chooses them below.
    const int font = fluid_synth_sfload(synth.get(), SoundFontPath, false);
    if (font == FLUID_FAILED)
        throw IOException(fmt::format("Cannot read {}; install the package timgm6mb-soundfont", SoundFontPath));

    for (size_t index = 0; index < parts.size(); ++index)
        Seat(int(index), parts[index], font);
}

void Orchestra::Press(int part, int key, int velocity) {
    fluid_synth_noteon(synth.get(), part, key, velocity);
}

void Orchestra::Lift(int part, int key) {
    fluid_synth_noteoff(synth.get(), part, key);
}

void Orchestra::PlayUntil(size_t length) {
    Samples& left = recording[0];
    Samples& right = recording[1];
    const size_t start = left.size();
    // Changes that fall on the same sample ask for no further sound, and the recording never gets
    // shorter.
    if (length <= start)
        return;
    left.resize(length);
    right.resize(length);
    // Left and right go to separate buffers, each written from its own first new sample with a
    // stride of 1.
    fluid_synth_write_float(synth.get(), int(length - start), &left[start], 0, 1, &right[start], 0, 1);
}

void Orchestra::Seat(int channel, const ScorePart& part, int font) {
    // Drum kits are in a bank of their own, so the same program number means a kit or an
    // instrument depending on Drums.
    if (fluid_synth_program_select(synth.get(), channel, font, part.Drums ? DrumBank : 0, part.Program) != FLUID_OK)
        throw ArgumentException(fmt::format("part {}: there is no program {}", channel + 1, part.Program));

    // MIDI squares the volume it is given.
    fluid_synth_cc(synth.get(), channel, VolumeController, ToControllerValue(std::sqrt(std::max(part.Volume, 0.0f))));
    // A pan of -1 becomes 0, the centre 63.5 rounded to 64, and 1 becomes 127.
    fluid_synth_cc(synth.get(), channel, PanController, ToControllerValue((part.Pan + 1) / 2));
    fluid_synth_cc(synth.get(), channel, ReverbController, ToControllerValue(part.Reverb));
}

} // namespace Quenlo::Cook
