/*
 * Acts as the data source of its own list: the list asks for a count, a height and a cell by
 * index, and the rows held here answer. Rows must not be null, and a bad index throws.
 */
#include "toolkit/widgets/ScrollerViews.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

void ScrollerUiView::Describe(FieldTable<ScrollerUiView>& table) {
    table.Field("cellViewTemplates", &ScrollerUiView::cellViewTemplates).Required();
}

void ScrollerUiView::Init() {
    scrollerCellDataList.clear();
    SetDataSource(this);
}

void ScrollerUiView::AddCellData(std::shared_ptr<ScrollerCellData> row) {
    scrollerCellDataList.push_back(std::move(row));
}

float ScrollerUiView::GetCellViewSize(int dataIndex) {
    return static_cast<float>(scrollerCellDataList.at(dataIndex)->CellSize);
}

Ref<Engine::ListCell> ScrollerUiView::GetCellView(RecyclingList& list, int dataIndex) {
    // The copy keeps the row alive through `SetData`, even if the list of rows is cleared
    // meanwhile.
    const std::shared_ptr<ScrollerCellData> row = scrollerCellDataList.at(dataIndex);
    const Ref<ScrollerCellView> cell = list.TakeCell(GetCellViewTemplate(row->ScrollerType));
    cell->SetData(row);
    return cell;
}

const Ref<ScrollerCellView>& ScrollerUiView::GetCellViewTemplate(int scrollerType) const {
    // If two templates have the same type, the first one wins.
    for (const Ref<ScrollerCellView>& candidate : cellViewTemplates)
        if (candidate->GetScrollerViewType() == scrollerType)
            return candidate;
    throw NotSupportedException(fmt::format("ScrollerCell {} type not supported", scrollerType));
}

} // namespace Quenlo::Vantrel
