/*
 * Checks the rectangles that anchoring, canvas scaling and the row, column and grid layouts give
 * to their objects. The tests place objects with known sizes, change a parent, the screen or a
 * layout setting, and compare the resulting world rectangles with exact numbers. Layouts are given
 * a frame to run before they are read, whereas plain anchoring is read at once. World rectangles
 * count from the lower left corner, so a column or grid that fills from the top starts at high y
 * values.
 */
#include "engine/platform/Screen.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LinearLayout.h"
#include "support/UiTest.h"

namespace Quenlo::Engine {
namespace {

using UiLayoutTest = UiTest;

// Records the size of its first child and the canvas scale at the moment it is created. Its owner
// needs both a child and a Canvas by then.
class SizeReader : public Component {
    QN_TYPE(SizeReader, Component);

    Vector2 Size;
    float Scale = 0;

    void WhenCreated() override {
        Size = GetOwner().GetChild(0)->GetComponent<RectTransform>()->GetSize();
        Scale = GetOwner().GetComponent<Canvas>()->GetScaleFactor();
    }
};

TEST_F(UiLayoutTest, SizesAndScaleAreValidInCreatedHooksAndFollowTheScreen) {
    Scene templates("Templates", SceneKind::Templates);
    const Ref<SceneObject> screen = templates.CreateObject("Screen");
    // Added before the canvas and the child that its hook reads; the hook matters for the copy
    // made below, which has both.
    const Ref<SizeReader> reader = screen->AddComponent<SizeReader>();
    screen->AddComponent<RectTransform>();
    screen->AddComponent<Canvas>()->ReferenceSize = {800, 1200};
    RectTransform& inset = RectTransform::Of(*SceneObject::Create("Inset", screen));
    inset.Stretch();
    inset.SetOffsets({20, 40}, {-20, -100});

    const Ref<SizeReader> copy = Instantiate(reader);
    // The screen is 400 by 800, and 400 / 800 is the smaller ratio, so the canvas measures 800 by
    // 1600. The inset is then 800 - 40 = 760 by 1600 - 140 = 1460, and half of that on the screen.
    EXPECT_EQ(copy->Scale, 0.5f);
    EXPECT_EQ(copy->Size, Vector2(760, 1460));
    EXPECT_EQ(WorldRectOf(*copy->GetOwner().GetChild(0)), (Rect{10, 20, 380, 730}));

    // An inactive child must follow the new screen too. The ratios are 1.25 and 1, so the scale
    // becomes 1 and the inset 960 by 1060.
    copy->GetOwner().GetChild(0)->SetActive(false);
    Screen::SetSize({1000, 1200});
    Frames();
    EXPECT_EQ(WorldRectOf(*copy->GetOwner().GetChild(0)), (Rect{20, 40, 960, 1060}));
}

TEST_F(UiLayoutTest, ARectangleMovedByItsPoseStaysThereWhenItsParentGrows) {
    const Ref<SceneObject> panel = AddRect({0, 0, 200, 200});
    const Ref<SceneObject> hand = AddRect({10, 10, 20, 20}, panel);
    // Moves the centre of the 20 by 20 rectangle to (50, 60), so its corner lies at (40, 50). The
    // anchored position has to take over the new place, or the next layout would undo the move.
    hand->SetPosition({50, 60, 0});
    EXPECT_EQ(RectTransform::Of(*hand).GetAnchoredPosition(), Vector2(50, 60));

    RectTransform::Of(*panel).SetOffsets({}, {300, 300});
    EXPECT_EQ(WorldRectOf(*hand), (Rect{40, 50, 20, 20}));
}

TEST_F(UiLayoutTest, ReparentingKeepsEitherTheAnchoringOrThePlaceOnScreen) {
    const Ref<SceneObject> small = AddRect({100, 100, 100, 50});
    const Ref<SceneObject> large = AddRect({0, 400, 400, 400});
    const Ref<SceneObject> button = AddRect({}, small);
    RectTransform::Of(*button).Stretch();

    button->SetParent(large, Keep::WorldPose);
    EXPECT_EQ(WorldRectOf(*button), WorldRectOf(*small));
    // Returning with its place kept must leave the button stretched over the small parent exactly
    // as before, so that keeping the local pose then makes it fill the large one.
    button->SetParent(small, Keep::WorldPose);
    button->SetParent(large, Keep::LocalPose);
    EXPECT_EQ(WorldRectOf(*button), WorldRectOf(*large));
}

TEST_F(UiLayoutTest, ARowSkipsInactiveAndIgnoredChildrenAndSharesOutSpareRoom) {
    const Ref<SceneObject> bar = AddRect({0, 0, 300, 100});
    const Ref<LinearLayout> row = bar->AddComponent<LinearLayout>();
    row->Spacing = 10;
    const Ref<SceneObject> first = AddRect({0, 0, 50, 20}, bar);
    const Ref<SceneObject> hidden = AddRect({0, 0, 40, 20}, bar);
    const Ref<SceneObject> ignored = AddRect({1, 2, 3, 4}, bar);
    const Ref<SceneObject> last = AddRect({0, 0, 100, 40}, bar);
    ignored->AddComponent<LayoutElement>()->IgnoreLayout = true;
    hidden->SetActive(false);
    Frames();
    // The two children that count take 50 + 10 + 100 = 160 of 300. The remaining 140 is split, so
    // the row starts at 70 and the last child at 130; both are centred in height.
    EXPECT_EQ(WorldRectOf(*first), (Rect{70, 40, 50, 20}));
    EXPECT_EQ(WorldRectOf(*last), (Rect{130, 30, 100, 40}));
    EXPECT_EQ(WorldRectOf(*ignored), (Rect{1, 2, 3, 4}));

    hidden->SetActive(true);
    row->SizeChildren = true;
    // The one flexible child takes all the spare room: 300 less 50, 40 and two gaps of 10 leaves
    // 190.
    last->AddComponent<LayoutElement>()->Flexibility = 1;
    Frames();
    EXPECT_EQ(WorldRectOf(*last), (Rect{110, 30, 190, 40}));
}

TEST_F(UiLayoutTest, AColumnWrapsItsTextInOneFrame) {
    const Ref<SceneObject> panel = AddRect({0, 0, 220, 300});
    const Ref<LinearLayout> column = panel->AddComponent<LinearLayout>();
    column->Direction = LayoutDirection::Column;
    column->SizeChildren = column->StretchChildren = true;
    column->Padding = Vector4(10);
    const Ref<UiText> text = AddText({}, "golden golden golden", {.Size = 32}, panel);
    Frames();
    // The padding leaves a width of 200, at which the text needs three lines. The height depends
    // on that width, so both have to be settled within the same frame.
    EXPECT_EQ(text->GetRectTransform().GetSize(), Vector2(200, 3 * 32 * font->LineHeight));
}

TEST_F(UiLayoutTest, AGridFillsRowsFromTheTopAndCentresTheLast) {
    const Ref<SceneObject> album = AddRect({0, 0, 210, 210});
    album->AddComponent<GridLayout>()->Spacing = Vector2(10);
    const std::array cells{AddRect({}, album), AddRect({}, album), AddRect({}, album)};
    Frames();
    // Two cells of 100 and a gap of 10 fill the width of 210 exactly. The third goes to the lower
    // row, centred at (210 - 100) / 2 = 55.
    EXPECT_EQ(WorldRectOf(*cells[1]), (Rect{110, 110, 100, 100}));
    EXPECT_EQ(WorldRectOf(*cells[2]), (Rect{55, 0, 100, 100}));
}

} // namespace
} // namespace Quenlo::Engine
