#pragma once

#include "core/object/Trackable.h"
#include "playtest/film/ChangeMeter.h"
#include "playtest/film/ContactSheets.h"
#include "playtest/film/SoundFile.h"

#include <optional>

namespace Quenlo::Playtest {

struct FilmFormat {
    /// Nothing is written without one.
    std::filesystem::path Stem;
    int Shrink = 3;
    int Columns = 10;
    int Rows = 3;
    /// Of so many frames one is written. All are measured.
    int Every = 1;
};

/// Records what a player sees and hears: the frames as they were drawn, and the mix.
class Film : public Trackable {
public:
    explicit Film(const FilmFormat& format);

    /// The frame that was drawn last.
    void AddFrame();
    JsonValue TakeWorstChanges() { return meter.TakeWorst(); }

private:
    FilmFormat format;
    int64_t frameCount = 0;
    ChangeMeter meter;
    std::optional<ContactSheets> sheets;
    std::optional<SoundFile> sound;
};

} // namespace Quenlo::Playtest
