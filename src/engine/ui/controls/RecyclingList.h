#pragma once

#include "engine/ui/controls/ListCell.h"
#include "engine/ui/controls/ScrollView.h"

namespace Quenlo::Engine {

class RecyclingList;

/// What a `RecyclingList` shows. The class behind it must be `Trackable`.
class IListDataSource {
public:
    virtual ~IListDataSource() = default;

    virtual int GetNumberOfCells() = 0;
    virtual float GetCellViewSize(int dataIndex) = 0;
    /// Takes a cell from `list.TakeCell`, fills it and returns it.
    virtual Ref<ListCell> GetCellView(RecyclingList& list, int dataIndex) = 0;
};

struct ListJump {
    /// The row's point `CellOffset` (0 its start, 1 its end) comes to rest at this fraction of the view.
    float ListOffset = 0;
    float CellOffset = 0;
    /// The gaps before and after the row count as part of it.
    bool UseSpacing = true;
    Easing Pace = Easing::Linear;
    float Seconds = 0;
};

/// A scroll view over rows of differing length, of which only those in view have a cell. Cells are pooled by
/// template and span the list's width. It makes its own content object.
class RecyclingList : public ScrollView {
    QN_TYPE(RecyclingList, ScrollView);

    float Spacing = 0;
    /// Before the first row and after the last.
    Vector2 Padding;

    /// The list reloads at its next update, unless `ReloadData` comes first.
    void SetDataSource(const Ref<IListDataSource>& source);
    /// Asks for all rows anew and shows them at once, scrolled to that fraction.
    void ReloadData(float scrollFraction = 0);
    /// Destroys every cell, pooled ones included, and forgets the rows.
    void ClearAll();

    /// An active cell that is a copy of the template: a pooled one if there is any.
    template <class Cell>
    Ref<Cell> TakeCell(const Ref<Cell>& cellTemplate) {
        return TakeCopyOf(cellTemplate).template Cast<Cell>();
    }

    /// With no row in view, the last is less than the first.
    int GetFirstVisibleIndex() const { return firstVisible; }
    int GetLastVisibleIndex() const { return firstVisible + static_cast<int>(visible.size()) - 1; }
    /// Empty for a row that is out of view.
    Ref<ListCell> GetCellAt(int dataIndex) const;
    void RefreshVisibleCells();

    /// An index past either end means that end.
    void JumpToIndex(int dataIndex, const ListJump& jump = {}, Callback<> whenDone = nullptr);

    static void Describe(FieldTable<RecyclingList>& table);

protected:
    void ShowPosition() override;
    void Update() override;

private:
    struct Row {
        float Start = 0;
        float End = 0;
    };

    RectTransform& GetContent();
    void MeasureRows();
    Ref<ListCell> TakeCopyOf(const Ref<ListCell>& cellTemplate);
    void ShowRows(int first, int end);
    Ref<ListCell> MakeCell(int dataIndex);
    void Recycle(const Ref<ListCell>& cell);
    void DestroySpareCells();

    Ref<IListDataSource> dataSource;
    bool isReloadPending = false;
    std::vector<Row> rows;
    std::vector<Ref<ListCell>> visible;
    int firstVisible = 0;
    std::vector<Ref<ListCell>> pool;
};

} // namespace Quenlo::Engine
