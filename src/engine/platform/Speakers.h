#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <future>
#include <memory>
#include <span>

namespace Quenlo::Engine {

/// The sound device that the desktop offers when this is made, or none.
class Speakers {
public:
    /// Fills in the next stereo samples.
    using Mix = std::function<void(std::span<float>)>;

    /// In each channel. With 16 ms in place of these 23, other programs that keep the system busy tear holes into the
    /// music.
    static constexpr uint16_t SamplesPerRequest = 1024;

    /// Finding the device takes a while, and half a minute when the sound server hangs. So it is left to a thread of
    /// its own, which nobody has to wait for.
    static std::future<std::shared_ptr<Speakers>> Seek();
    /// Whether a thread is still seeking or closing a device. A process that ends then must skip its exit handlers, for
    /// they would pull the libraries from under it.
    static bool AreBusy();

    Speakers();
    /// Waits a moment for a mix that is fading out.
    ~Speakers();

    Speakers(const Speakers&) = delete;
    Speakers& operator=(const Speakers&) = delete;

    /// False when none was found, and from when it is unplugged or its sound server ends. It will not come back by
    /// itself.
    bool AreThere() const;

    /// Calls `mix` from now on, on a thread of its own.
    void Play(Mix mix);

private:
    static void Feed(void* data, uint8_t* stream, int size);

    /// 0 for none.
    uint32_t device = 0;
    Mix mix;
    std::atomic<bool> isSilent = true;
};

} // namespace Quenlo::Engine
