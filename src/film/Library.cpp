/*
 * Offers the sound and picture readers as a table of functions under an unmangled C name, so that
 * it can be looked up by that name.
 */
#include "engine/codec/FilmLibrary.h"
#include "film/FilmPictures.h"
#include "film/FilmSound.h"

using namespace Quenlo::Engine;

extern "C" const FilmLibrary KqFilmLibrary{
    .OpenSound = [](EncodedMedia film) -> std::unique_ptr<SoundReader> {
        return std::make_unique<FilmSound>(std::move(film));
    },
    .OpenPictures = [](EncodedMedia film) -> std::unique_ptr<PictureReader> {
        return std::make_unique<FilmPictures>(std::move(film));
    },
};
