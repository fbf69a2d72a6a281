#pragma once

#include "cook/sound/ClipSource.h"

#include <cstddef>
#include <string>
#include <vector>

namespace Quenlo::Cook {

struct FilmSound {
    /// Seconds from the film's start.
    float At = 0;
    float Volume = 1;
    ClipSource Clip;

    static void Describe(FieldTable<FilmSound>& table);
};

/// A cartoon, picture by picture.
struct Film {
    /// Pixels; both must be even.
    int Width = 0;
    int Height = 0;
    /// Pictures a second.
    int Rate = 30;
    /// SVG that every picture can refer to.
    std::string Definitions;
    /// The SVG elements of each picture, drawn over black.
    std::vector<std::string> Pictures;
    std::vector<FilmSound> Sounds;

    static void Describe(FieldTable<Film>& table);
};

} // namespace Quenlo::Cook
