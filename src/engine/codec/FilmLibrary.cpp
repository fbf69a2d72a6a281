/*
 * Loads the film library from the program's folder and finds its table of functions.
 */
#include "engine/codec/FilmLibrary.h"

#include "core/bytes/Files.h"
#include "core/errors/Exceptions.h"

#include <dlfcn.h>

namespace Quenlo::Engine {
namespace {

const FilmLibrary& Load() {
    void* library = dlopen((ProgramFolder() / "libkq_film.so").c_str(), RTLD_LAZY);
    const void* offer = library ? dlsym(library, "KqFilmLibrary") : nullptr;
    if (!offer)
        throw IOException(dlerror());
    return *static_cast<const FilmLibrary*>(offer);
}

} // namespace

const FilmLibrary& FilmLibrary::Get() {
    // If loading throws, the static stays uninitialised and the next call tries again.
    static const FilmLibrary& library = Load();
    return library;
}

} // namespace Quenlo::Engine
