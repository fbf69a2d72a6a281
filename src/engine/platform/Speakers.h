#pragma once

#include <cstdint>
#include <functional>
#include <span>

namespace Quenlo::Engine {

/// The sound device that the desktop offers when this is made, or none. Finding it takes a while, which may be spent on
/// any thread.
class Speakers {
public:
    /// Fills in the next stereo samples.
    using Mix = std::function<void(std::span<float>)>;

    Speakers();
    ~Speakers();

    Speakers(const Speakers&) = delete;
    Speakers& operator=(const Speakers&) = delete;

    /// False when none was found, and from when it is unplugged or its sound server ends. It will not come back by
    /// itself.
    bool AreThere() const;

    /// Calls `mix` from now on, on a thread of its own.
    void Play(Mix mix);
    void SetPaused(bool paused);

private:
    static void Feed(void* speakers, uint8_t* stream, int size);

    uint32_t device = 0;
    Mix mix;
};

} // namespace Quenlo::Engine
