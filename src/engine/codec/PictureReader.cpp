/*
 * Has the film library open the film, loading that library if needed.
 */
#include "engine/codec/PictureReader.h"

#include "engine/codec/FilmLibrary.h"

namespace Quenlo::Engine {

std::unique_ptr<PictureReader> PictureReader::Open(EncodedMedia media) {
    return FilmLibrary::Get().OpenPictures(std::move(media));
}

} // namespace Quenlo::Engine
