/*
 * Resamples one sound into the stereo mix and lets its volume glide. The owner calls Update once a
 * frame to decode ahead and set the wanted volume; the output calls MixInto, which fades and moves
 * the position on. Samples, position and volumes are shared between the two under the output's
 * lock, while the harmonies and isDecoded stay on the owner's side.
 */
#include "engine/audio/Channel.h"

#include "engine/audio/SoundOutput.h"

#include <array>
#include <utility>

namespace Quenlo::Engine {
namespace {

constexpr size_t PieceCount = 8;
constexpr size_t FramesPerPiece = 3072;

/// A fiftieth of a second: slow enough for a deep note, and longer than a frame, so that fades have no steps.
constexpr int SamplesToGlide = SampleRate / 50;

/// How loud a mono sound is on either side when it comes from the middle, and by how much each side then gains or
/// loses.
constexpr float MiddleVolume = 0.6f;
// With pan at 1 the left side gets 0.6 - 0.24 = 0.36 of the volume and the right 0.84, so neither
// side falls silent.
constexpr float VolumePerPan = 0.24f;

constexpr float FullScale = 32768;

float Blend(int16_t from, int16_t to, float share) {
    return (float(from) + float(to - from) * share) / FullScale;
}

} // namespace

Channel::Channel(SoundOutput& output, std::vector<int16_t> samples, bool loop, float speed)
    : output(output), samples(std::move(samples)), width(1), loops(loop), speed(speed) {
    output.Add(*this);
}

Channel::Channel(SoundOutput& output, TuneReader& tune, float speed)
    : output(output), tune(&tune), isDecoded(false), width(SoundReader::Channels), loops(false), speed(speed) {
    // Refill keeps at most this much, so its inserts never reallocate while they hold the lock.
    samples.reserve(PieceCount * FramesPerPiece * width);
    output.Add(*this);
}

Channel::~Channel() {
    output.Remove(*this);
}

bool Channel::Update(bool shouldPlay, float newVolume, float pan) {
    if (tune)
        Refill();
    const std::lock_guard lock(output.Mixing);
    isPlaying = shouldPlay;
    volume = width == 1 ? newVolume * Vector2(MiddleVolume - VolumePerPan * pan, MiddleVolume + VolumePerPan * pan)
                        : Vector2(newVolume);
    // Running dry is not the end while the tune has more to decode. A loop that has samples wraps
    // its position and never gets there.
    return !isDecoded || position * double(width) < double(samples.size());
}

bool Channel::IsStill() const {
    const std::lock_guard lock(output.Mixing);
    // The last step of a glide divides by 1, so a fade to 0 lands on exactly 0 and this comparison
    // can hold.
    return !isPlaying && samplesToNextVolume == 0 && heardVolume == Vector2(0);
}

void Channel::Refill() {
    {
        const std::lock_guard lock(output.Mixing);
        // Only the last piece can be short, and it stays, so what is erased is a full piece.
        // Position and samples shift together: 3500 becomes 428 in the piece that follows.
        for (; harmonies.size() > 1 && position >= FramesPerPiece; position -= FramesPerPiece) {
            samples.erase(samples.begin(), samples.begin() + FramesPerPiece * ptrdiff_t(width));
            harmonies.pop_front();
        }
    }
    std::array<int16_t, FramesPerPiece * SoundReader::Channels> decoded;
    while (!isDecoded && harmonies.size() < PieceCount) {
        harmonies.push_back(tune->GetHarmony());
        const size_t count = tune->Read(decoded);
        isDecoded = count < decoded.size();
        // Locked for the copy alone, since decoding under the lock would hold up the mix.
        const std::lock_guard lock(output.Mixing);
        samples.insert(samples.end(), decoded.begin(), decoded.begin() + ptrdiff_t(count));
    }
}

void Channel::MixInto(std::span<float> mix, bool isSuspended) {
    const bool isHeld = !isPlaying || isSuspended;
    if (isHeld && !hasStarted)
        return;
    const Vector2 wanted = isHeld ? Vector2(0) : volume;
    // A loop starts in mid-wave.
    if (!std::exchange(hasStarted, true) && !loops)
        heardVolume = nextVolume = wanted;
    if (std::exchange(nextVolume, wanted) != wanted)
        samplesToNextVolume = SamplesToGlide;

    // Copies, since the compiler cannot know that the mix does not overlap the members.
    const std::span<const int16_t> source = samples;
    const size_t length = source.size() / width;
    const size_t right = width - 1;
    double place = position;
    Vector2 loudness = heardVolume;
    for (size_t index = 0; index < mix.size() && place < double(length); index += 2) {
        if (samplesToNextVolume > 0)
            loudness += (nextVolume - loudness) / float(samplesToNextVolume--);
        else if (isHeld)
            break;
        const auto frame = size_t(place);
        const auto share = float(place - double(frame));
        const size_t here = frame * width;
        // Past the last frame a loop blends into its first; other sounds repeat their last rather
        // than read beyond the end.
        const size_t next = frame + 1 < length ? here + width : loops ? 0 : here;
        mix[index] += loudness.x * Blend(source[here], source[next], share);
        mix[index + 1] += loudness.y * Blend(source[here + right], source[next + right], share);
        place += speed;
        if (loops && place >= double(length))
            place -= double(length);
    }
    position = place;
    heardVolume = loudness;
}

} // namespace Quenlo::Engine
