/*
 * Gives cells only to the rows that overlap the view. A reload asks the data source for every
 * row's size, lays the rows end to end, sets the content's length and jumps to a position. Each
 * position shown after that looks up the rows in view, pools the cells that fall outside and has
 * the data source fill cells for the newcomers. `visible[i]` is the cell of row `firstVisible +
 * i`, so the two must change together.
 */
#include "engine/ui/controls/RecyclingList.h"

#include "engine/scene/Instantiate.h"

namespace Quenlo::Engine {

void RecyclingList::SetDataSource(const Ref<IListDataSource>& source) {
    dataSource = source;
    isReloadPending = true;
}

void RecyclingList::ReloadData(float scrollFraction) {
    // Cleared first, because the jump below ends in `ShowPosition`, which makes no cells while a
    // reload is pending.
    isReloadPending = false;
    // Cells that are taken again stay active meanwhile, so that their animations go on. The others are not kept, as
    // theirs would have ended halfway.
    pool.insert(pool.begin(), visible.begin(), visible.end());
    visible.clear();
    MeasureRows();
    JumpWithinRange(scrollFraction * GetScrollRange());
    DestroySpareCells();
}

void RecyclingList::ClearAll() {
    ShowRows(0, 0);
    rows.clear();
    DestroySpareCells();
}

void RecyclingList::DestroySpareCells() {
    // The pool is emptied before the first cell goes, so nothing can take a cell that is about to
    // be destroyed.
    for (const Ref<ListCell>& cell : std::exchange(pool, {})) {
        if (!cell)
            continue;
        cell->GetOwner().SetActive(false);
        Destroy(cell->GetOwner());
    }
}

Ref<ListCell> RecyclingList::GetCellAt(int dataIndex) const {
    const bool isVisible = dataIndex >= firstVisible && dataIndex <= GetLastVisibleIndex();
    return isVisible ? visible[dataIndex - firstVisible] : nullptr;
}

void RecyclingList::RefreshVisibleCells() {
    for (int index = firstVisible; index <= GetLastVisibleIndex(); ++index)
        if (const Ref<ListCell> cell = GetCellAt(index))
            cell->RefreshCellView();
}

void RecyclingList::JumpToIndex(int dataIndex, const ListJump& jump, Callback<> whenDone) {
    if (isReloadPending)
        ReloadData();
    const Row row = rows.empty() ? Row() : rows[std::clamp(dataIndex, 0, static_cast<int>(rows.size()) - 1)];
    const float gap = jump.UseSpacing ? Spacing : 0;
    // The first row owns the padding before it, so that jumping there is jumping to the top.
    const float start = dataIndex <= 0 ? 0 : row.Start - gap;
    // With a row from 600 to 700, a gap of 10, both offsets 0.5 and a view of 400, the row's
    // middle is 650 and the target 450. `ScrollTo` clamps targets out of range.
    const float target = std::lerp(start, row.End + gap, jump.CellOffset) - jump.ListOffset * GetViewLength();
    ScrollTo(target, jump.Seconds, jump.Pace, std::move(whenDone));
}

void RecyclingList::ShowPosition() {
    ScrollView::ShowPosition();
    if (isReloadPending || !dataSource)
        return;
    const float viewStart = GetScrollPosition();
    const float viewEnd = viewStart + GetViewLength();
    // Finds the first row that ends after the view's start, then the first that starts at or after
    // its end. With rows 0-100, 110-210 and 220-320, a view from 100 to 220 gives row 1 alone.
    // Both searches need the rows' starts and ends in ascending order.
    const auto first = std::ranges::upper_bound(rows, viewStart, {}, &Row::End);
    const auto end = std::ranges::lower_bound(first, rows.end(), viewEnd, {}, &Row::Start);
    ShowRows(static_cast<int>(first - rows.begin()), static_cast<int>(end - rows.begin()));
}

void RecyclingList::Update() {
    if (isReloadPending)
        ReloadData();
    ScrollView::Update();
}

RectTransform& RecyclingList::GetContent() {
    if (!Content) {
        const Ref<SceneObject> object = SceneObject::Create("Content", GetOwner());
        object->Layer = GetOwner().Layer;
        Content = RectTransform::Of(*object);
        Content->Stretch();
    }
    return *Content;
}

void RecyclingList::MeasureRows() {
    rows.clear();
    const int count = dataSource ? dataSource->GetNumberOfCells() : 0;
    for (int index = 0; index < count; ++index) {
        // Padding (5, 8), spacing 10 and sizes 100 and 50 give rows 5-105 and 115-165 and a
        // content length of 173.
        const float start = rows.empty() ? Padding.x : rows.back().End + Spacing;
        rows.push_back({start, start + dataSource->GetCellViewSize(index)});
    }
    GetContent().SetLength(GetAxis(), rows.empty() ? 0 : rows.back().End + Padding.y);
}

Ref<ListCell> RecyclingList::TakeCopyOf(const Ref<ListCell>& cellTemplate) {
    // Searches from the front, where a reload puts the cells that were in view, so these are
    // reused before older spares.
    const auto pooled =
        std::ranges::find_if(pool, [&](const Ref<ListCell>& cell) { return cell && cell->source == cellTemplate; });
    Ref<ListCell> cell;
    if (pooled != pool.end()) {
        cell = *pooled;
        pool.erase(pooled);
    } else {
        cell = Instantiate(cellTemplate, GetContent().GetOwner());
        cell->source = cellTemplate;
        cell->GetRectTransform().Stretch();
    }
    cell->GetOwner().SetActive(true);
    return cell;
}

// Cells leave before others come, so that those can take their place.
void RecyclingList::ShowRows(int first, int end) {
    // Going from rows 3-6 to 5-8 drops 3 and 4 here and adds 7 and 8 below. If the old rows all
    // lie past the new end, this loop drops every one.
    while (!visible.empty() && (firstVisible < first || firstVisible >= end)) {
        const Ref<ListCell> leaving = visible.front();
        visible.erase(visible.begin());
        ++firstVisible;
        Recycle(leaving);
    }
    while (!visible.empty() && GetLastVisibleIndex() >= end) {
        const Ref<ListCell> leaving = visible.back();
        visible.pop_back();
        Recycle(leaving);
    }
    // With no cell left to join on to, the range starts afresh and only the last loop adds cells.
    if (visible.empty())
        firstVisible = first;
    while (firstVisible > first) {
        const Ref<ListCell> cell = MakeCell(firstVisible - 1);
        // Keeps the order of the child objects equal to the order of the rows.
        cell->GetOwner().SetSiblingIndex(0);
        visible.insert(visible.begin(), cell);
        --firstVisible;
    }
    while (GetLastVisibleIndex() + 1 < end) {
        const Ref<ListCell> cell = MakeCell(GetLastVisibleIndex() + 1);
        cell->GetOwner().SetAsLastSibling();
        visible.push_back(cell);
    }
}

Ref<ListCell> RecyclingList::MakeCell(int dataIndex) {
    const Row row = rows.at(dataIndex);
    const Ref<ListCell> cell = dataSource->GetCellView(*this, dataIndex);
    cell->dataIndex = dataIndex;
    cell->GetRectTransform().PlaceFromStart(GetAxis(), row.Start, row.End - row.Start);
    return cell;
}

void RecyclingList::Recycle(const Ref<ListCell>& cell) {
    if (!cell)
        return;
    pool.push_back(cell);
    cell->GetOwner().SetActive(false);
}

void RecyclingList::Describe(FieldTable<RecyclingList>& table) {
    table.Field("spacing", &RecyclingList::Spacing);
    table.Field("padding", &RecyclingList::Padding);
}

} // namespace Quenlo::Engine
