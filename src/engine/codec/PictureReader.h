#pragma once

#include "engine/codec/EncodedMedia.h"

#include <cstdint>
#include <span>

namespace Quenlo::Engine {

/// Decodes the pictures of a film in order. A file that is damaged or has no pictures throws a FormatException.
class PictureReader {
public:
    /// Opens the film at its first picture.
    static std::unique_ptr<PictureReader> Open(EncodedMedia media);
    virtual ~PictureReader() = default;

    virtual int GetWidth() const = 0;
    virtual int GetHeight() const = 0;
    virtual double GetSeconds() const = 0;

    /// Moves on to the picture that shows at `seconds`, and says whether that is a new one. It never goes back.
    virtual bool AdvanceTo(double seconds) = 0;

    /// The current picture as RGBA, top row first. Valid until the next call.
    virtual std::span<const uint8_t> GetPixels() = 0;
};

} // namespace Quenlo::Engine
