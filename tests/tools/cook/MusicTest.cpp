#include "cook/media/MediaWriter.h"
#include "cook/sound/Notation.h"
#include "cook/sound/ScoreRenderer.h"
#include "core/errors/Exceptions.h"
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
    const Score score{
        .Tempo = 240,
        .Parts = {{.Program = Flute, .Notes = "a5 . | e5 ."}, {.Program = Flute, .Notes = ". c5", .Transpose = 12}}};
    const Samples left = RenderScore(score).front();
    EXPECT_GT(MeasureTone(Between(left, 0.2, 0.25), 880), 0.05);
    EXPECT_LT(MeasureTone(Between(left, 0.2, 0.25), 659), 0.01);
    EXPECT_GT(MeasureTone(Between(left, 1.2, 1.25), 659), 0.05);
    EXPECT_GT(MeasureTone(Between(left, 1.7, 1.75), 1047), 0.05);
}

TEST(ScoreRenderer, RefusesPartsThatDoNotFitTogether) {
    const Score score{.Parts = {{.Notes = "c4 | % | %"}, {.Notes = "c4 | %"}}};
    EXPECT_THAT([&] { RenderScore(score); }, ThrowsMessage<FormatException>(HasSubstr("part 2 has 2 bars")));
}

TEST(ScoreRenderer, ALoopKeepsItsExactLengthAndItsSeamThroughOgg) {
    const Score score{.Tempo = 230, .Loop = true, .Parts = {{.Program = Marimba, .Notes = ". . . [. . . a3]"}}};
    const Recording sound = RenderScore(score);
    const std::vector<std::byte> file = EncodeOgg(sound);
    EXPECT_TRUE(file == EncodeOgg(RenderScore(score)));

    const Samples decoded = DecodeLeft(file);
    ASSERT_EQ(decoded.size(), ToSampleCount(4 * 60.0 / 230));
    EXPECT_GT(MeasureRms(Between(decoded, 0, 0.02)), 0.05) << "the last note rings on over the first bar";
    EXPECT_NEAR(decoded.front(), sound[0].front(), 0.02);
    EXPECT_NEAR(decoded.back(), sound[0].back(), 0.02);
}

} // namespace
} // namespace Quenlo::Cook
