#include "cook/sound/ScoreRenderer.h"

#include "cook/sound/Mastering.h"
#include "cook/sound/Notation.h"
#include "cook/sound/Orchestra.h"
#include "core/errors/Exceptions.h"
#include "core/random/Random.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Cook {
namespace {

constexpr double RingingSeconds = 4;
constexpr double LoudnessWindowSeconds = 1;
/// Keys are lifted just early, so that a repeated note is struck anew.
constexpr double Legato = 0.96;
/// No two strokes of a player are quite alike.
constexpr int VelocitySpread = 6;

/// A key going down, or coming up when the velocity is 0.
struct KeyChange {
    size_t Sample;
    int Part;
    int Key;
    int Velocity;
};

size_t BarsToSamples(const Score& score, double bars) {
    const double beats = bars * score.BeatsPerBar;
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

std::vector<KeyChange> ListKeyChanges(const Score& score, const std::vector<Phrase>& phrases, int bars) {
    std::vector<KeyChange> changes;
    for (int part = 0; part < std::ssize(phrases); ++part) {
        Random touch(part);
        for (int firstBar = 0; firstBar < bars; firstBar += phrases[part].Bars) {
            for (const Note& note : phrases[part].Notes) {
                const int key = note.Key + score.Parts[part].Transpose;
                const int velocity = note.Velocity + touch.Next(-VelocitySpread, VelocitySpread + 1);
                const double start = firstBar + note.Start;
                changes.push_back({BarsToSamples(score, start), part, key, velocity});
                changes.push_back({BarsToSamples(score, start + note.Length * Legato), part, key, 0});
            }
        }
    }
    std::ranges::stable_sort(changes, {}, &KeyChange::Sample);
    return changes;
}

} // namespace

Recording RenderScore(const Score& score) {
    if (score.Parts.empty() || score.Tempo < 1 || score.BeatsPerBar < 1)
        throw ArgumentException("a score needs a part, and a positive Tempo and BeatsPerBar");
    const std::vector<Phrase> phrases = ParseParts(score);
    const int bars = CountBars(phrases);

    Orchestra orchestra(score.Parts);
    for (const KeyChange& change : ListKeyChanges(score, phrases, bars)) {
        orchestra.PlayUntil(change.Sample);
        if (change.Velocity > 0)
            orchestra.Press(change.Part, change.Key, change.Velocity);
        else
            orchestra.Lift(change.Part, change.Key);
    }
    const size_t length = BarsToSamples(score, bars);
    orchestra.PlayUntil(length + ToSampleCount(RingingSeconds));

    Recording sound = orchestra.TakeRecording();
    if (score.Loop)
        FoldIntoLoop(sound, length);
    else
        TrimTail(sound);
    SetLoudness(sound, MusicLoudness, LoudnessWindowSeconds);
    return sound;
}

} // namespace Quenlo::Cook
