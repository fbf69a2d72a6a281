/*
 * Turns written notes into a Phrase with times in bars. ParseNotation cuts the text into tokens
 * and these into bars, and PhraseWriter divides a bar into steps, going deeper for bracketed
 * groups, until single steps become notes. The writer carries two things from bar to bar: the
 * tokens that `%` repeats and the notes that `-` prolongs. Tokens are views into the text, which
 * must therefore outlive the parsing.
 */
#include "cook/sound/Notation.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <ranges>
#include <span>
#include <string>

namespace Quenlo::Cook {
namespace {

constexpr int PlainVelocity = 90;
constexpr int AccentVelocity = 116;
constexpr int SoftVelocity = 60;
constexpr double ShortFraction = 0.45;
constexpr int KeysPerOctave = 12;

const std::map<std::string_view, int> DrumKeys{
    {"kick", 36},     {"rim", 37},       {"snare", 38},      {"clap", 39},     {"hat", 42},     {"pedalhat", 44},
    {"lowtom", 45},   {"openhat", 46},   {"tom", 47},        {"crash", 49},    {"hightom", 50}, {"ride", 51},
    {"floortom", 41}, {"china", 52},     {"tambourine", 54}, {"splash", 55},   {"cowbell", 56}, {"bongo", 60},
    {"lowbongo", 61}, {"muteconga", 62}, {"conga", 63},      {"lowconga", 64}, {"timbale", 65}, {"agogo", 67},
    {"cabasa", 69},   {"shaker", 70},    {"whistle", 71},    {"guiro", 74},    {"claves", 75},  {"block", 76},
    {"lowblock", 77}, {"triangle", 81},
};

using Tokens = std::span<const std::string_view>;

std::vector<std::string_view> Tokenize(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r\n";
    constexpr std::string_view Delimiters = " \t\r\n[]|";
    std::vector<std::string_view> tokens;
    for (size_t start = text.find_first_not_of(Blanks); start != text.npos;) {
        // A bracket or bar line is found at `start` itself, so one character is taken. Without a
        // further delimiter `end` is npos and the token runs to the end of the text.
        const size_t end = std::max(text.find_first_of(Delimiters, start), start + 1);
        tokens.push_back(text.substr(start, end - start));
        start = text.find_first_not_of(Blanks, end);
    }
    return tokens;
}

/// Each step is one token, or a group with its brackets.
std::vector<Tokens> SplitIntoSteps(Tokens tokens) {
    std::vector<Tokens> steps;
    int depth = 0;
    size_t start = 0;
    for (size_t index = 0; index < tokens.size() && depth >= 0; ++index) {
        // A group closes when the depth is back at 0: `c5 [ d5 e5 ]` makes two steps. A `]` too
        // many makes it negative and ends the loop.
        depth += (tokens[index] == "[") - (tokens[index] == "]");
        if (depth == 0) {
            steps.push_back(tokens.subspan(start, index + 1 - start));
            start = index + 1;
        }
    }
    if (depth != 0)
        throw FormatException("the brackets do not match");
    if (steps.empty())
        throw FormatException("no steps; a rest is written '.'");
    return steps;
}

int ParseKey(std::string_view name) {
    if (const auto drum = DrumKeys.find(name); drum != DrumKeys.end())
        return drum->second;

    // The blanks are the black keys, so a letter's index is its semitone above C: `e` is 4, `f` is
    // 5.
    constexpr std::string_view Scale = "c d ef g a b";
    const bool hasAccidental = name.size() == 3 && (name[1] == '#' || name[1] == 'b');
    // The length is tested first because `c4++e4` gives an empty name, which has no characters to
    // look at.
    if ((name.size() != 2 && !hasAccidental) || Scale.find(name[0]) == Scale.npos || name.back() < '0' ||
        name.back() > '8')
        throw FormatException(fmt::format("'{}' is neither a note nor a drum", name));

    const int accidental = !hasAccidental ? 0 : name[1] == '#' ? 1 : -1;
    // `c4` gives (4 + 1) * 12 + 0 = 60, and `bb5` gives 6 * 12 + 11 - 1 = 82.
    return (name.back() - '0' + 1) * KeysPerOctave + int(Scale.find(name[0])) + accidental;
}

class PhraseWriter {
public:
    void AddBar(Tokens tokens) {
        // A `%` in the first bar repeats an empty one and so is refused for having no steps.
        if (tokens.size() != 1 || tokens.front() != "%")
            lastBar = tokens;
        try {
            AddSteps(lastBar, phrase.Bars, 1);
        } catch (const FormatException& mistake) {
            throw FormatException(fmt::format("bar {}: {}", phrase.Bars + 1, mistake.what()));
        }
        ++phrase.Bars;
    }

    const Phrase& GetPhrase() const { return phrase; }

private:
    void AddSteps(Tokens tokens, double start, double length) {
        const std::vector<Tokens> steps = SplitIntoSteps(tokens);
        const double stepLength = length / double(steps.size());
        for (size_t index = 0; index < steps.size(); ++index) {
            const Tokens step = steps[index];
            const double stepStart = start + double(index) * stepLength;
            if (step.front() == "[")
                AddSteps(step.subspan(1, step.size() - 2), stepStart, stepLength);
            else
                AddStep(step.front(), stepStart, stepLength);
        }
    }

    void AddStep(std::string_view step, double start, double length) {
        if (step == "-") {
            // After a rest there are no notes from firstSounding on, so a hold then prolongs the
            // silence. Otherwise the whole chord is lengthened, and a short note loses its
            // shortness.
            for (Note& note : std::span(phrase.Notes).subspan(firstSounding))
                note.Length = start + length - note.Start;
            return;
        }
        firstSounding = phrase.Notes.size();
        if (step == ".")
            return;

        const std::string_view names = step.substr(0, step.find_last_not_of("!?'") + 1);
        const auto isMarked = [&](char mark) { return step.find(mark, names.size()) != step.npos; };
        // An accent wins if both marks are there.
        const int velocity = isMarked('!') ? AccentVelocity : isMarked('?') ? SoftVelocity : PlainVelocity;
        const double sounding = isMarked('\'') ? length * ShortFraction : length;
        // A step of marks alone has no name; it is passed on whole so that the message can quote
        // it.
        for (const auto name : std::views::split(names.empty() ? step : names, '+'))
            phrase.Notes.push_back({start, sounding, ParseKey({name.begin(), name.end()}), velocity});
    }

    Phrase phrase;
    Tokens lastBar;
    size_t firstSounding = 0;
};

} // namespace

Phrase ParseNotation(std::string_view text) {
    const std::vector<std::string_view> tokens = Tokenize(text);
    PhraseWriter writer;
    for (auto start = tokens.begin(); start != tokens.end();) {
        const auto end = std::find(start, tokens.end(), "|");
        writer.AddBar({start, end});
        // Nothing is added after a closing bar line, while two in a row make an empty bar, which
        // is refused.
        start = end == tokens.end() ? end : end + 1;
    }
    return writer.GetPhrase();
}

} // namespace Quenlo::Cook
