/*
 * Ties the names in a film's description to the members of `Film` and `FilmSound`, which is how
 * `FromContent` in `BuildFilm` fills them; renaming one here breaks existing descriptions.
 */
#include "cook/film/Film.h"

#include "core/fields/FieldTable.h"

namespace Quenlo::Cook {

void FilmSound::Describe(FieldTable<FilmSound>& table) {
    table.Field("At", &FilmSound::At);
    table.Field("Volume", &FilmSound::Volume);
    table.Field("Clip", &FilmSound::Clip);
}

void Film::Describe(FieldTable<Film>& table) {
    table.Field("Width", &Film::Width);
    table.Field("Height", &Film::Height);
    table.Field("Rate", &Film::Rate);
    table.Field("Definitions", &Film::Definitions);
    table.Field("Pictures", &Film::Pictures);
    table.Field("Sounds", &Film::Sounds);
}

} // namespace Quenlo::Cook
