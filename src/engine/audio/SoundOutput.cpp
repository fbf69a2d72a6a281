/*
 * Mixes the channels into a small store of finished samples, from which the device's requests are
 * served. Advance runs once a frame and tops the store up to the wanted lead; Supply takes from
 * its front and mixes on the spot whatever is lacking. Without speakers, Advance itself plays the
 * device and makes the requests that fall due. Both sides change the store, the lead and the
 * channel list, so they hold Mixing while they do.
 */
#include "engine/audio/SoundOutput.h"

#include "engine/audio/AudioMonitor.h"
#include "engine/audio/Channel.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace Quenlo::Engine {

void SoundOutput::SetSpeakers(std::shared_ptr<Speakers> newSpeakers) {
    speakers = std::move(newSpeakers);
    if (speakers)
        speakers->Play([this](std::span<float> samples) { Supply(samples); });
}

void SoundOutput::Advance(double seconds) {
    // The device's clock is not quite the game's, and either may stumble. So the lead is drawn to what lets a request
    // come at any moment between two frames, and a little late.
    constexpr double Pull = 0.02;
    constexpr double Margin = 0.002 * SampleRate;

    // This must come before the lock: Supply takes Mixing itself, and a std::mutex cannot be
    // locked twice by one thread.
    if (!speakers)
        RunSilentDevice(seconds);
    const std::lock_guard lock(Mixing);
    lead += seconds * SampleRate;
    // Each call closes 2% of the gap to half a request plus 2 ms, so a lead that is 100 samples
    // short gains 2. The outer limit matters after a request larger than the lead, which leaves it
    // below zero.
    lead = std::max(0.0, lead + Pull * (double(requestLength) / 2 + Margin - lead));
    const size_t mixed = ready.size();
    // Only the new tail is mixed. What is already in the store stays as it was, even if the lead
    // has since shrunk.
    if (const size_t needed = size_t(lead) * Channels; needed > mixed) {
        ready.resize(needed);
        Mix(std::span(ready).subspan(mixed));
    }
    // A device that is slow to start would have every sound late for seconds. So it misses what it was too late for.
    const size_t longestLead = requestLength + SampleRate / 10;
    if (ready.size() > longestLead * Channels) {
        // The oldest samples go, and the lead is set to match what is left.
        ready.erase(ready.begin(), ready.end() - ptrdiff_t(longestLead * Channels));
        lead = double(longestLead);
    }
}

void SoundOutput::SetSuspended(bool suspended) {
    const std::lock_guard lock(Mixing);
    isSuspended = suspended;
}

void SoundOutput::RunSilentDevice(double seconds) {
    std::vector<float> samples(silentRequestLength * Channels);
    // The remainder is carried to the next frame: with requests of 1024, 2500 samples owed make
    // two requests and leave 452.
    for (samplesOwed += seconds * SampleRate; samplesOwed >= double(silentRequestLength);
         samplesOwed -= double(silentRequestLength)) {
        Supply(samples);
        AudioMonitor::OnMixed().Raise(samples);
        for (const float sample : samples) {
            lastSecond[writePosition] = sample;
            writePosition = (writePosition + 1) % lastSecond.size();
        }
    }
}

void SoundOutput::Supply(std::span<float> samples) {
    const std::lock_guard lock(Mixing);
    const size_t count = std::min(ready.size(), samples.size());
    const auto end = ready.begin() + ptrdiff_t(count);
    std::copy(ready.begin(), end, samples.begin());
    ready.erase(ready.begin(), end);
    // Mixing the rest directly means that a request is filled to its end even when the store is
    // empty.
    Mix(samples.subspan(count));
    requestLength = samples.size() / Channels;
    lead -= double(requestLength);
}

// The caller must hold Mixing. The peak is taken before the limiter runs, so it can show how far
// the mix overshot.
void SoundOutput::Mix(std::span<float> samples) {
    std::ranges::fill(samples, 0.0f);
    for (Channel* channel : channels)
        channel->MixInto(samples, isSuspended);
    for (const float sample : samples)
        peak = std::max(peak, std::abs(sample));
    limiter.Apply(samples);
}

float SoundOutput::GetLevel() const {
    // The order of the samples does not matter to the sum, so the ring is read from its start
    // wherever the write position is. It begins as silence, which counts in the level until a full
    // second has been written.
    const double energy = std::inner_product(lastSecond.begin(), lastSecond.end(), lastSecond.begin(), 0.0);
    return float(std::sqrt(energy / (SampleRate * Channels)));
}

float SoundOutput::TakePeak() {
    const std::lock_guard lock(Mixing);
    return std::exchange(peak, 0);
}

void SoundOutput::Add(Channel& channel) {
    const std::lock_guard lock(Mixing);
    channels.push_back(&channel);
}

void SoundOutput::Remove(Channel& channel) {
    const std::lock_guard lock(Mixing);
    std::erase(channels, &channel);
}

} // namespace Quenlo::Engine
