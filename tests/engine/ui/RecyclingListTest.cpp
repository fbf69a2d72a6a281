/*
 * Drives a recycling list from a fixture that is its own data source, and checks where cells stand
 * after reloads, jumps, drags and wheel turns. The list asks the fixture for a row count, sizes
 * and cells, and gets cells taken from two templates kept in a separate scene. Tests act through
 * input, let frames pass and then compare rectangles or the scroll position, so the expected
 * numbers depend on the row sizes and the spacing.
 */
#include "engine/ui/controls/RecyclingList.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Time.h"
#include "support/UiTest.h"

namespace Quenlo::Engine {
namespace {

/// Every fifth row is a header of 50; the others are 100 high. Ten lie between rows.
class RecyclingListTest : public UiTest, public IListDataSource {
protected:
    RecyclingListTest() {
        list->Spacing = 10;
        list->SetDataSource(static_cast<IListDataSource*>(this));
    }

    static bool IsHeader(int dataIndex) { return dataIndex % 5 == 0; }

    int GetNumberOfCells() override { return rowCount; }
    float GetCellViewSize(int dataIndex) override { return IsHeader(dataIndex) ? 50 : 100; }
    Ref<ListCell> GetCellView(RecyclingList& from, int dataIndex) override {
        return from.TakeCell(IsHeader(dataIndex) ? header : row);
    }

    Ref<ListCell> MakeTemplate(std::string name) {
        const Ref<SceneObject> object = templates.CreateObject(std::move(name));
        object->AddComponent<RectTransform>();
        return object->AddComponent<ListCell>();
    }

    int rowCount = 100;
    // Must stay ahead of both templates, since MakeTemplate creates objects in this scene while
    // those members are being initialized.
    Scene templates{"Templates", SceneKind::Templates};
    Ref<ListCell> header = MakeTemplate("Header");
    Ref<ListCell> row = MakeTemplate("Row");
    Ref<RecyclingList> list = AddImage({0, 0, 400, 400})->GetOwner().AddComponent<RecyclingList>();
};

TEST_F(RecyclingListTest, ANewSourceShowsAtTheNextUpdateAndAReloadAtOnce) {
    EXPECT_FALSE(list->GetCellAt(0));
    Frames();
    // Rows run down from the top at 400: header 0 covers 350 to 400, row 1 covers 240 to 340, and
    // row 4 still shows its upper 10 units.
    EXPECT_EQ(list->GetLastVisibleIndex(), 4);
    EXPECT_EQ(WorldRectOf(list->GetCellAt(1)->GetOwner()), (Rect{0, 240, 400, 100}));

    // The frame after the reload must not let the newly set source throw the list back to its
    // start.
    list->SetDataSource(static_cast<IListDataSource*>(this));
    list->ReloadData(1);
    Frames();
    EXPECT_EQ(list->GetScrollFraction(), 1);
    EXPECT_EQ(WorldRectOf(list->GetCellAt(99)->GetOwner()), (Rect{0, 0, 400, 100}));

    rowCount = 0;
    list->ReloadData(1);
    EXPECT_LT(list->GetLastVisibleIndex(), list->GetFirstVisibleIndex());
}

TEST_F(RecyclingListTest, AJumpPassesEveryRowWithAHandfulOfCellsAndAFingerCannotStopIt) {
    // With game time stopped, the jump can arrive only if it runs on unscaled time.
    Time::SetTimeScale(0);
    int arrivals = 0;
    // Both offsets of a half put the middle of cell 81 at the middle of the 400 high list, hence
    // the 200 below.
    list->JumpToIndex(81, {.ListOffset = 0.5f, .CellOffset = 0.5f, .Pace = Easing::InOutQuart, .Seconds = 0.5f},
                      [&] { ++arrivals; });
    Drag({200, 100}, {200, 300});
    EXPECT_EQ(arrivals, 0);
    Frames(40);
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(WorldRectOf(list->GetCellAt(81)->GetOwner()).GetCenter().y, 200);
    EXPECT_THAT(std::string(list->GetCellAt(80)->GetName()), testing::StartsWith("Header"));
    // Rows 79 to 83 show at rest; a cell for each row passed would far exceed this bound.
    EXPECT_LE(list->Content->GetOwner().GetChildCount(), 7);

    list->ClearAll();
    Frames();
    EXPECT_EQ(list->Content->GetOwner().GetChildCount(), 0);
}

TEST_F(RecyclingListTest, AFlingGlidesToRestAndAPullPastTheEndSpringsBack) {
    Frames();
    Drag({200, 350}, {200, 50});
    EXPECT_LT(list->GetScrollPosition(), -50);
    Frames(90);
    EXPECT_EQ(list->GetScrollPosition(), 0);

    Drag({200, 50}, {200, 200});
    const float atRelease = list->GetScrollPosition();
    Frames(240);
    const float atRest = list->GetScrollPosition();
    EXPECT_GT(atRest, atRelease + 200);

    list->IsScrollingEnabled = false;
    Drag({200, 50}, {200, 200});
    EXPECT_EQ(list->GetScrollPosition(), atRest);
}

TEST_F(RecyclingListTest, TheWheelTurnsTheListUnderTheMouseAndStopsAtItsEnds) {
    Frames();
    const auto turn = [&](Vector2 mouse, float notches) {
        Input::PostWheel(mouse, notches);
        Frames(20);
        return list->GetScrollPosition();
    };
    EXPECT_EQ(turn({200, 600}, -1), 0);
    const float step = turn({200, 200}, -1);
    EXPECT_GT(step, 0);

    // Notches add up, however fast they come.
    Input::PostWheel({200, 200}, -2);
    // The earlier turn is still fresh after two frames; 1 + 2 + 1 notches must come to exactly
    // four steps.
    Frames(2);
    EXPECT_EQ(turn({200, 200}, -1), 4 * step);
    EXPECT_EQ(turn({200, 200}, 9), 0);

    list->IsScrollingEnabled = false;
    EXPECT_EQ(turn({200, 200}, -1), 0);
}

TEST_F(RecyclingListTest, AFingerTakesOverFromTheWheelAndKeepsHold) {
    Frames();
    Input::PostWheel({200, 200}, -1);
    Finger(TouchPhase::Began, {200, 100});
    Finger(TouchPhase::Moved, {200, 120});
    // Read after the first move, so that the start of the drag stays out of the measured 50 and
    // 100.
    const float atGrip = list->GetScrollPosition();
    Finger(TouchPhase::Moved, {200, 170});
    EXPECT_EQ(list->GetScrollPosition(), atGrip + 50);

    Input::PostWheel({200, 200}, -1);
    Finger(TouchPhase::Moved, {200, 220});
    Frames(20);
    EXPECT_EQ(list->GetScrollPosition(), atGrip + 100);
}

} // namespace
} // namespace Quenlo::Engine
