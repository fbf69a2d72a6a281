/*
 * Turns a score into recorded sections, with a layer for each intensity at which parts join in.
 * Perform parses the notation, checks that the bar counts fit together, and has PlaySection pick
 * out a section's notes and play them through an Orchestra. Passages with equal notes share one
 * rendering. Layers keep what rings past the section's end, so Mix overlaps them, and the gain
 * measured on that mix is applied to all layers alike.
 */
#include "cook/sound/ScoreRenderer.h"

#include "cook/sound/Harmony.h"
#include "cook/sound/Mastering.h"
#include "cook/sound/Orchestra.h"
#include "core/errors/Exceptions.h"
#include "core/random/Random.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

namespace Quenlo::Cook {
namespace {

constexpr double RingingSeconds = 4;
constexpr double LoudnessWindowSeconds = 1;
/// Keys are lifted just early, so that a repeated note is struck anew.
constexpr double Legato = 0.96;
/// No two strokes of a player are quite alike.
constexpr int VelocitySpread = 6;
constexpr int HarmoniesPerBeat = 3;

/// A key going down, or coming up when the velocity is 0.
struct KeyChange {
    size_t Sample;
    int Part;
    int Key;
    int Velocity;
};

size_t BarsToSamples(const Score& score, double bars) {
    const double beats = bars * score.BeatsPerBar;
    // The delay is 0 on a beat and greatest halfway to the next, which full swing moves from 0.5
    // to 0.5 + 0.5 / 3 = 0.667. At 120 beats a minute that is 0.333 s instead of 0.25 s. Whole
    // beats stay put, and so do bar lines.
    const double fromMidBeat = std::abs(beats - std::floor(beats) - 0.5);
    const double swingDelay = score.Swing * (0.5 - fromMidBeat) / 3;
    return ToSampleCount((beats + swingDelay) * 60 / score.Tempo);
}

std::vector<Phrase> ParseParts(const Score& score) {
    std::vector<Phrase> phrases;
    for (const ScorePart& part : score.Parts) {
        try {
            phrases.push_back(ParseNotation(part.Notes));
        } catch (const FormatException& mistake) {
            throw FormatException(fmt::format("part {}, {}", phrases.size() + 1, mistake.what()));
        }
    }
    return phrases;
}

int CountBars(const std::vector<Phrase>& phrases) {
    const int bars = std::ranges::max(phrases, {}, &Phrase::Bars).Bars;
    for (size_t index = 0; index < phrases.size(); ++index) {
        if (phrases[index].Bars == 0 || bars % phrases[index].Bars != 0)
            throw FormatException(fmt::format("part {} has {} bars, which do not go into the {} of the longest",
                                              index + 1, phrases[index].Bars, bars));
    }
    return bars;
}

/// The bars from `first` on that make up a section, as one part plays them.
std::vector<Note> ListNotes(const ScorePart& part, const Phrase& phrase, int first, int count) {
    std::vector<Note> notes;
    // Starts at the repeat that `first` falls into. For a phrase of 4 bars and a section of bars 6
    // and 7 that is bar 4, so a note at 2.5 lands at 0.5, and one at 0.5 lands at -1.5 and is
    // dropped.
    for (int bar = first - first % phrase.Bars; bar < first + count; bar += phrase.Bars) {
        for (Note note : phrase.Notes) {
            note.Start += bar - first;
            if (note.Start < 0 || note.Start >= count)
                continue;
            // What is held over the section's end stops there, as the next section does not carry
            // it on.
            note.Length = std::min(note.Length, count - note.Start);
            note.Key += part.Transpose;
            notes.push_back(note);
        }
    }
    return notes;
}

std::vector<KeyChange> ListKeyChanges(const Score& score, const std::vector<std::vector<Note>>& notes) {
    std::vector<KeyChange> changes;
    for (int part = 0; part < std::ssize(notes); ++part) {
        // A section that has the same notes as another then comes out the same, and is stored once.
        Random touch(part);
        for (const Note& note : notes[part]) {
            // Parsed velocities run from 60 to 116, so the spread cannot bring one to 0, which
            // would mean a lift, or past 127.
            const int velocity = note.Velocity + touch.Next(-VelocitySpread, VelocitySpread + 1);
            changes.push_back({BarsToSamples(score, note.Start), part, note.Key, velocity});
            changes.push_back({BarsToSamples(score, note.Start + note.Length * Legato), part, note.Key, 0});
        }
    }
    // Stable, so that on the same sample a key's earlier lift still comes before its next press.
    std::ranges::stable_sort(changes, {}, &KeyChange::Sample);
    return changes;
}

Recording Play(const Score& score, const std::vector<std::vector<Note>>& notes, size_t length) {
    const std::vector<KeyChange> changes = ListKeyChanges(score, notes);
    // An empty layer has no channels at all, and Mix passes over it.
    if (changes.empty())
        return {};
    Orchestra orchestra(score.Parts);
    for (const KeyChange& change : changes) {
        orchestra.PlayUntil(change.Sample);
        if (change.Velocity > 0)
            orchestra.Press(change.Part, change.Key, change.Velocity);
        else
            orchestra.Lift(change.Part, change.Key);
    }
    // Plays past the section's end so that notes can die away; TrimTail then drops what is too
    // quiet.
    orchestra.PlayUntil(length + ToSampleCount(RingingSeconds));
    Recording sound = orchestra.TakeRecording();
    TrimTail(sound);
    return sound;
}

/// What each part has to play, and how it sounds.
using PlayedNotes = std::map<std::vector<std::vector<Note>>, Recording>;

Performance::Section PlaySection(const Score& score, const std::vector<Phrase>& phrases, int first, int count,
                                 const std::vector<float>& intensities, PlayedNotes& played) {
    Performance::Section section;
    std::vector<Note> pitched;
    for (const float intensity : intensities) {
        // One list for each part, empty if it is not in this layer, so that indices still match
        // the seats of the orchestra.
        std::vector<std::vector<Note>> notes(phrases.size());
        for (size_t index = 0; index < phrases.size(); ++index) {
            const ScorePart& part = score.Parts[index];
            // Exact comparison works because Perform copies the intensities from these very
            // fields.
            if (part.From != intensity)
                continue;
            notes[index] = ListNotes(part, phrases[index], first, count);
            if (!part.Drums)
                pitched.insert(pitched.end(), notes[index].begin(), notes[index].end());
        }
        // The key holds only the notes by part, so the map is good for one score and one section
        // length.
        const auto [known, isNew] = played.try_emplace(notes);
        if (isNew)
            known->second = Play(score, notes, BarsToSamples(score, count));
        section.Layers.push_back(known->second);
    }
    // A bar of four beats gets 12 steps. The notes of all intensities count together, but no
    // drums, whose keys are not pitches.
    section.Harmony = FindHarmony(pitched, count, count * score.BeatsPerBar * HarmoniesPerBeat);
    return section;
}

} // namespace

Recording Performance::Mix() const {
    Recording mix(2);
    for (size_t index = 0; index < Sections.size(); ++index) {
        for (const Recording& layer : Sections[index].Layers) {
            for (size_t channel = 0; channel < layer.size(); ++channel)
                MixInto(mix[channel], layer[channel], index * SectionLength);
        }
    }
    return mix;
}

Performance Perform(const Score& score) {
    if (score.Parts.empty() || score.Tempo < 1 || score.BeatsPerBar < 1)
        throw ArgumentException("a score needs a part, and a positive Tempo and BeatsPerBar");
    const std::vector<Phrase> phrases = ParseParts(score);
    const int bars = CountBars(phrases);
    const int sectionBars = score.SectionBars > 0 ? score.SectionBars : bars;
    if (bars % sectionBars != 0)
        throw ArgumentException(fmt::format("{} bars do not divide into sections of {}", bars, sectionBars));

    // The 0 gives a layer for the lowest intensity even if no part starts there.
    Performance performance{.Intensities = {0}, .SectionLength = BarsToSamples(score, sectionBars)};
    for (const ScorePart& part : score.Parts)
        performance.Intensities.push_back(part.From);
    std::ranges::sort(performance.Intensities);
    // Only neighbours are compared, hence the sort: parts from 0.5, 0 and 0.5 leave 0 and 0.5.
    const auto repeated = std::ranges::unique(performance.Intensities);
    performance.Intensities.erase(repeated.begin(), repeated.end());

    PlayedNotes played;
    for (int first = 0; first < bars; first += sectionBars)
        performance.Sections.push_back(
            PlaySection(score, phrases, first, sectionBars, performance.Intensities, played));

    // One gain for the full mix keeps the balance between sections and layers. A score without a
    // sounding note throws here.
    const float gain = FindMusicGain(performance.Mix(), MusicLoudness, LoudnessWindowSeconds);
    for (Performance::Section& section : performance.Sections)
        std::ranges::for_each(section.Layers, [&](Recording& layer) { Scale(layer, gain); });
    return performance;
}

} // namespace Quenlo::Cook
