/*
 * Takes each drawn frame, shrinks it, has it measured for sudden changes and passes every
 * so-many-th one on to the contact sheets, while the audio mix streams into a sound file through
 * an event. Without a stem there are neither sheets nor sound, but the measuring goes on.
 */
#include "playtest/film/Film.h"

#include "engine/audio/AudioMonitor.h"
#include "engine/render/Rendering.h"

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

Image ShrinkPicture(const Image& picture, int factor) {
    // Rounds down, so pixels left over at the right and bottom edges are dropped: a width of 1000
    // at factor 3 gives 333 and ignores the last column.
    Image small(picture.Width / factor, picture.Height / factor);
    for (int y = 0; y < small.Height; ++y) {
        for (int x = 0; x < small.Width; ++x) {
            for (int channel = 0; channel < 4; ++channel) {
                int sum = 0;
                for (int row = y * factor; row < (y + 1) * factor; ++row)
                    for (int column = x * factor; column < (x + 1) * factor; ++column)
                        sum += picture.Bytes[(size_t(row) * picture.Width + column) * 4 + channel];
                small.Bytes[(size_t(y) * small.Width + x) * 4 + channel] = uint8_t(sum / (factor * factor));
            }
        }
    }
    return small;
}

} // namespace

Film::Film(const FilmFormat& format) : format(format) {
    if (format.Stem.empty())
        return;
    // The folder must exist before the sound file is opened in it, and the sound file before the
    // handler below uses it.
    std::filesystem::create_directories(format.Stem.parent_path());
    sheets.emplace(format.Stem, format.Columns, format.Rows);
    sound.emplace(format.Stem.string() + ".wav");
    AudioMonitor::OnMixed().Add(this, [this](std::span<const float> samples) { sound->Add(samples); });
}

void Film::AddFrame() {
    const Image picture = ShrinkPicture(Rendering::ReadFrame(), format.Shrink);
    meter.Add(picture);
    // Counts even without sheets. The meter counts the same calls, so its frame numbers match
    // those of the sheets.
    if (++frameCount % format.Every == 0 && sheets)
        sheets->Add(picture, frameCount);
}

} // namespace Quenlo::Playtest
