/*
 * Checks text from markup to drawn glyphs: tag parsing, line breaking, shrinking, link lookup, the
 * glyph atlas, font outlines and the joining of Arabic letters. Most cases lay out a text with the
 * fixture's font and judge it by its bounds, expressed in font size times line height, so they
 * hold no fixed pixel heights. The atlas and outline cases go below the layout and read texels and
 * edges directly.
 */
#include "core/text/Utf8.h"
#include "engine/ui/text/ArabicShaping.h"
#include "support/UiTest.h"

#include <glm/gtc/packing.hpp>

namespace Quenlo::Engine {
namespace {

using TextTest = UiTest;

// Known tags vanish even when nothing was opened, while malformed ones such as a bad colour or a
// negative sprite index stay as typed. A byte that is not valid UTF-8 becomes the replacement
// character.
TEST_F(TextTest, TagsAreTakenOutAndAnythingElseIsShown) {
    const std::pair<std::string, std::string> cases[] = {
        {"<b>bold</b> <u>и</u><br><size=80%>x</size>", "bold и\nx"},
        {"<sprite index=2> +5", " +5"},
        {"</color></link>stray", "stray"},
        {"1 < 2 > 0 <b", "1 < 2 > 0 <b"},
        {"<color=#zz><sprite index=-1><>", "<color=#zz><sprite index=-1><>"},
        {"bad \xff", "bad \uFFFD"},
    };
    for (const auto& [markup, shown] : cases)
        EXPECT_EQ(AddText({}, markup)->GetPlainText(), shown);

    StyledText text;
    // Styles holds one entry per shown character. Closing the green tag returns c to red rather
    // than to the base colour, and the closed bold tag before d must not take away the bold of the
    // base style.
    text.Parse("<color=#ff0000>a<color=#00ff00>b</color>c</color><b></b>d", {.Bold = true});
    EXPECT_EQ(text.Styles[1].Tint, (Color{0, 1, 0, 1}));
    EXPECT_EQ(text.Styles[2].Tint, (Color{1, 0, 0, 1}));
    EXPECT_EQ(text.Styles[3], CharacterStyle{.Style = {.Bold = true}});
}

TEST_F(TextTest, LinesBreakAtWordsAndALongWordIsSplit) {
    // Divides the height by that of one line at size 20, which gives the number of lines; an empty
    // text has none.
    const auto countLines = [&](std::string_view text, bool wrap = true) {
        return AddText({0, 0, 100, 100}, text, {.Size = 20, .Wrap = wrap})->GetTextBounds().Height /
               (20 * font->LineHeight);
    };
    EXPECT_EQ(countLines(""), 0);
    // Spaces at the end may run past the width of 100 without starting a line.
    EXPECT_EQ(countLines("ab cd            "), 1);
    EXPECT_EQ(countLines("golden golden golden"), 3);
    EXPECT_EQ(countLines("golden golden golden", false), 1);
    EXPECT_EQ(countLines("a\n\nb"), 3);
    EXPECT_EQ(countLines("oooooooooooo"), 2);
}

TEST_F(TextTest, ShrinkingStopsAtTheLargestSizeThatKeepsWordsWhole) {
    const TextFormat format{.Size = 60, .ShrinkToFit = true, .MinSize = 10};
    const Rect word = AddText({0, 0, 200, 300}, "Продолжить", format)->GetTextBounds();
    // The width must nearly fill the 200 available, with 0.1 allowed for rounding, and the height
    // below 50 shows that the word stayed on one line.
    EXPECT_THAT(word.Width, testing::AllOf(testing::Gt(195), testing::Le(200.1f)));
    EXPECT_LT(word.Height, 50);

    EXPECT_EQ(AddText({0, 0, 200, 300}, "Go", format)->GetTextBounds().Height, 60 * font->LineHeight);
    // A box 1 high cannot hold even the smallest size, so the text stays at 10 and sticks out.
    EXPECT_EQ(AddText({0, 0, 200, 1}, "Go", format)->GetTextBounds().Height, 10 * font->LineHeight);
}

TEST_F(TextTest, CharactersThatTheFontLacksTakeNoRoom) {
    EXPECT_EQ(AddText({0, 0, 200, 100}, "特价")->GetTextBounds().Width, 0);
}

TEST_F(TextTest, LinksAreFoundUnderTheFingerThroughACamera) {
    canvas->SetRenderMode(RenderMode::ScreenCamera);
    canvas->SetCamera(camera);
    const Ref<UiText> text = AddText(
        {100, 100, 300, 100}, "<link=\"https://example.invalid/?a=b\">Terms</link> and\n<link=second>more</link>",
        {.Size = 32, .Align = Alignment::TopLeft});
    // The box ends at 200, so y 180 falls on the first line and 140 on the second. The point at x
    // 250 is level with the first link but to the right of it.
    EXPECT_EQ(text->FindLinkAt({120, 180}), "https://example.invalid/?a=b");
    EXPECT_EQ(text->FindLinkAt({120, 140}), "second");
    EXPECT_EQ(text->FindLinkAt({250, 180}), std::nullopt);
}

TEST_F(TextTest, GlyphsKeepTheirPlaceWhenTheAtlasGrows) {
    GlyphAtlas& atlas = font->GetAtlas();
    const int firstHeight = atlas.GetHeight();
    const AtlasGlyph letter = atlas.GetGlyph(font->GetFace().Shape(U"I").front().Glyph);
    // Asks for glyph after glyph until the atlas has to grow; the copy in letter, taken before
    // that, must still point at the right texels.
    for (uint32_t glyph = 1; atlas.GetHeight() == firstHeight; ++glyph)
        atlas.GetGlyph(glyph);

    const auto fieldAt = [&](Vector2 ems) {
        // Pen is the texel of the glyph's origin, so an offset in ems only needs scaling. Texels
        // are half floats stored row by row.
        const glm::ivec2 texel = letter.Pen + ems * GlyphAtlas::TexelsPerEm;
        return glm::unpackHalf1x16(atlas.GetTexels()[texel.y * GlyphAtlas::Width + texel.x]);
    };
    EXPECT_GT(fieldAt((letter.Min + letter.Max) / 2.0f), 0.55f);
    EXPECT_LT(fieldAt(letter.Min - 0.1f), 0.32f);
}

TEST_F(TextTest, DotsAndAccentsKeepClearOfTheirLetters) {
    FontFace& face = font->GetFace();
    for (const char32_t letter : std::u32string_view(U"!?¡¿iéñЙё")) {
        const std::vector<OutlineEdge> outline = face.GetOutline(face.Shape({&letter, 1}).front().Glyph);
        int clearRows = 0;
        // Scans upwards in steps of a hundredth. A row counts as clear when no edge touches it and
        // some edge starts above it, which leaves out the empty space over the glyph.
        for (float row = 0; row < 1; row += 0.01f)
            clearRows += std::ranges::none_of(outline,
                                              [row](const OutlineEdge& edge) {
                                                  return std::min(edge.From.y, edge.To.y) <= row &&
                                                         row <= std::max(edge.From.y, edge.To.y);
                                              }) &&
                         std::ranges::any_of(outline, [row](const OutlineEdge& edge) { return edge.From.y > row; });
        EXPECT_GE(clearRows, 11) << static_cast<uint32_t>(letter);
    }
}

TEST_F(TextTest, DataThatIsNoFontIsRefused) {
    // Cut short before the face is requested, since it is GetFace that has to reject the data.
    font->Data.resize(20);
    EXPECT_THROW(font->GetFace(), FormatException);
}

TEST(ArabicShapingTest, LettersAreJoinedAndPutInDrawingOrder) {
    const auto shape = [](std::u32string_view line, bool switchBrackets) {
        return DecodeUtf8(ShapeArabic(EncodeUtf8(line), switchBrackets));
    };
    // Lam and alef merge into one ligature, the vowel mark is dropped and the letters come out
    // reversed, while 120 keeps its digit order. Alef does not join onwards, so the last letter
    // takes its isolated form.
    EXPECT_EQ(shape(U"\u0633\u064E\u0644\u0627\u0645 120", false), U"120 \uFEE1\uFEFC\uFEB3");
    // Reversing the line alone leaves the brackets facing outwards; switching them as well
    // restores the pair.
    EXPECT_EQ(shape(U"(\u0645)", false), U")\uFEE1(");
    EXPECT_EQ(shape(U"(\u0645)", true), U"(\uFEE1)");
    EXPECT_EQ(shape(U"", true), U"");
}

} // namespace
} // namespace Quenlo::Engine
