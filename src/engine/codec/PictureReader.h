#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cstdint>
#include <span>

namespace Quenlo::Engine {

/// Decodes the pictures of a film in order. A file that is damaged or has no pictures throws a FormatException.
class PictureReader {
public:
    /// Opens the film at its first picture.
    explicit PictureReader(EncodedMedia media);
    ~PictureReader();

    int GetWidth() const;
    int GetHeight() const;
    double GetSeconds() const;

    /// Moves on to the picture that shows at `seconds`, and says whether that is a new one. It never goes back.
    bool AdvanceTo(double seconds);

    /// The current picture as RGBA, top row first. Valid until the next call.
    std::span<const uint8_t> GetPixels();

private:
    struct Decoding;
    std::unique_ptr<Decoding> decoding;
};

} // namespace Quenlo::Engine
