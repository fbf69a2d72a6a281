#pragma once

#include "engine/codec/PictureReader.h"
#include "engine/codec/SoundReader.h"

namespace Quenlo::Engine {

/// What decodes films is a library of its own, `src/film`. With all that it needs it takes a tenth of a second and
/// 15 MB to load, and most sessions show no film.
struct FilmLibrary {
    std::unique_ptr<SoundReader> (*OpenSound)(EncodedMedia film);
    std::unique_ptr<PictureReader> (*OpenPictures)(EncodedMedia film);

    /// Loaded by the first call. Throws an IOException when that fails.
    static const FilmLibrary& Get();
};

} // namespace Quenlo::Engine
