#pragma once

#include <memory>
#include <vector>

namespace Quenlo::Engine {

/// The bytes of a whole Ogg or MP4 file. They are shared so that a reader can outlive the asset they came from.
using EncodedMedia = std::shared_ptr<const std::vector<std::byte>>;

/// Every sound in the game has this many samples a second in each channel.
constexpr int SampleRate = 44100;

} // namespace Quenlo::Engine
