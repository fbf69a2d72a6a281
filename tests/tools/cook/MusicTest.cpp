/*
 * Turns short texts of notes into phrases and sound and checks both. ParseNotation yields notes
 * with a start, a length, a key and a loudness, with times counted in bars. Perform renders a
 * Score into sections made of layers, which the tests mix, encode or compare. Sound is judged by
 * how strongly a given pitch is present in a short window, so each window has to fall where one
 * known note plays.
 */
#include "cook/media/MediaWriter.h"
#include "cook/sound/Harmony.h"
#include "cook/sound/ScoreRenderer.h"
#include "core/errors/Exceptions.h"
#include "engine/audio/TuneReader.h"
#include "support/SoundMeasures.h"

#include <gmock/gmock.h>

namespace Quenlo::Cook {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

constexpr int Flute = 73;
constexpr int Marimba = 12;

// A bar is split evenly among its steps, and a bracket splits its own step again. The first bar
// has four steps of 0.25. The second step is halved, and its second half is halved again, so bb4
// starts at 0.25 + 0.125 + 0.0625 = 0.4375. A dash lengthens what came before, even across a bar
// line: a4 and kick last 0.25 + 0.25 + 0.5 = 1. The percent sign repeats the bar before it, and
// the closing bar line opens no fifth bar.
TEST(Notation, StepsShareTheirBar) {
    const Phrase phrase = ParseNotation("c4 [f#4! [. bb4?]] a4+kick - |\n - . | e4' | %|");
    EXPECT_EQ(phrase.Bars, 4);
    EXPECT_THAT(phrase.Notes,
                ElementsAre(FieldsAre(0, 0.25, 60, 90), FieldsAre(0.25, 0.125, 66, 116),
                            FieldsAre(0.4375, 0.0625, 70, 60), FieldsAre(0.5, 1, 69, 90), FieldsAre(0.5, 1, 36, 90),
                            FieldsAre(2, 0.45, 64, 90), FieldsAre(3, 0.45, 64, 90)));
}

TEST(Notation, AMistakeNamesItsBar) {
    for (const char* text :
         {"c4 | h4", "c4 | c", "c4 | [c4", "c4 | c4 ] [", "c4 | | c4", "c4 | []", "c4 | c4+", ". | !"})
        EXPECT_THAT([&] { ParseNotation(text); }, ThrowsMessage<FormatException>(HasSubstr("bar 2"))) << text;
}

TEST(ScoreRenderer, PlaysTheNotesOnTimeAndRepeatsShortParts) {
    // At tempo 240 a bar of four beats lasts one second, so a5 sounds from 0, e5 from 1, and the
    // second part's note from 0.5.
    const Score score{
        .Tempo = 240,
        .Parts = {{.Program = Flute, .Notes = "a5 . | e5 ."}, {.Program = Flute, .Notes = ". c5", .Transpose = 12}}};
    const Samples left = Perform(score).Mix().front();
    EXPECT_GT(MeasureTone(Between(left, 0.2, 0.25), 880), 0.05);
    EXPECT_LT(MeasureTone(Between(left, 0.2, 0.25), 659), 0.01);
    EXPECT_GT(MeasureTone(Between(left, 1.2, 1.25), 659), 0.05);
    // The second part is one bar long, so a note in the second bar proves that it was repeated.
    // Transposing c5 by 12 gives c6, at 1047 Hz.
    EXPECT_GT(MeasureTone(Between(left, 1.7, 1.75), 1047), 0.05);
}

TEST(ScoreRenderer, RefusesPartsThatDoNotFitTogether) {
    // Two bars do not go evenly into three, whereas one bar went into two in the test above. The
    // message counts parts from one.
    const Score score{.Parts = {{.Notes = "c4 | % | %"}, {.Notes = "c4 | %"}}};
    EXPECT_THAT([&] { Perform(score); }, ThrowsMessage<FormatException>(HasSubstr("part 2 has 2 bars")));
}

TEST(ScoreRenderer, ALoopKeepsItsExactLengthAndRingsOnOverItsStart) {
    // The only note takes the last sixteenth of the bar, so nearly all of its ringing falls after
    // the loop's end.
    const Score score{.Tempo = 230, .Loop = true, .Parts = {{.Program = Marimba, .Notes = ". . . [. . . a3]"}}};
    const Performance played = Perform(score);
    const std::vector<std::byte> file = EncodeOgg(played.Sections.front().Layers.front());
    EXPECT_TRUE(file == EncodeOgg(Perform(score).Sections.front().Layers.front()));

    const Engine::Tune tune{.Recordings = {std::make_shared<std::vector<std::byte>>(file)},
                            .SectionLength = int(played.SectionLength)};
    Engine::TuneReader reader(tune, true);
    // Each pass holds exactly one bar for two channels. If the loop were even one sample too long
    // or short, the passes would drift apart and the last two would differ.
    std::vector<int16_t> passes[7];
    for (std::vector<int16_t>& pass : passes) {
        pass.resize(2 * ToSampleCount(4 * 60.0 / 230));
        reader.Read(pass);
    }
    EXPECT_TRUE(passes[5] == passes[6]);
    const auto loudest = [](const std::vector<int16_t>& pass) { return std::ranges::max(std::span(pass).first(2000)); };
    // Nothing has played before the first pass, so its start is silent. From the second pass on,
    // the tail of a3 lies over it.
    EXPECT_LT(loudest(passes[0]), 100);
    EXPECT_GT(loudest(passes[1]), 1000) << "the last note rings on over the first bar";
}

TEST(ScoreRenderer, CutsSectionsAndStoresTheirLayersApart) {
    const Score score{
        .Tempo = 240,
        .SectionBars = 1,
        .Parts = {{.Program = Flute, .Notes = "a5 | e5 | a5"}, {.Drums = true, .Notes = "kick", .From = 0.5f}}};
    const Performance played = Perform(score);
    EXPECT_THAT(played.Intensities, ElementsAre(0, 0.5f));
    ASSERT_EQ(played.Sections.size(), 3);
    // Bars one and three hold the same notes, so their layers must match exactly. They would not
    // if the ringing of e5 were stored with the third section.
    EXPECT_TRUE(played.Sections[0].Layers == played.Sections[2].Layers);
    EXPECT_GT(MeasureTone(Between(played.Sections[1].Layers[0].front(), 0.2, 0.8), 659), 0.02);
    EXPECT_TRUE(played.Sections[0].Layers[1] == played.Sections[1].Layers[1]);
}

TEST(Harmony, HoldsWhatIsNoSemitoneFromTheNotesAround) {
    // C is a semitone from B, and G from G sharp, so the two chords clash except for E. The
    // expected masks show how far a clash reaches: bars three and four lose C and G because the
    // second chord is at most two bars ahead, and bar five loses G sharp and B because the first
    // chord is one bar back.
    const Phrase phrase = ParseNotation("c4+e4+g4 | - | - | - | e4+g#4+b4 | - | - | -");
    constexpr int C = 1 << 0, E = 1 << 4, G = 1 << 7, GSharp = 1 << 8, B = 1 << 11;
    EXPECT_THAT(FindHarmony(phrase.Notes, phrase.Bars, 8),
                ElementsAre(C | E | G, C | E | G, E, E, E, E | GSharp | B, E | GSharp | B, E | GSharp | B));
}

} // namespace
} // namespace Quenlo::Cook
