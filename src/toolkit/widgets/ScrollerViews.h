#pragma once

#include "engine/ui/controls/RecyclingList.h"
#include "toolkit/widgets/ScrollerCellData.h"

#include <memory>
#include <vector>

namespace Quenlo::Vantrel {

/// Shows the rows of one type in a `ScrollerUiView`. It is used again for other rows of that type.
class ScrollerCellView : public Engine::ListCell {
    QN_TYPE(ScrollerCellView, ListCell);

    /// The row last given.
    std::shared_ptr<ScrollerCellData> Data;

    /// The `ScrollerType` of the rows that it shows.
    virtual int GetScrollerViewType() const { return -1; }
    virtual void SetData(const std::shared_ptr<ScrollerCellData>& data) { Data = data; }
};

/// A recycling list that holds its own rows, and a cell template for each type of row.
class ScrollerUiView : public Engine::RecyclingList, public Engine::IListDataSource {
    QN_TYPE(ScrollerUiView, RecyclingList);

    /// Starts a new list of rows, which shows at the next update unless `ReloadData` comes first.
    void Init();
    void AddCellData(std::shared_ptr<ScrollerCellData> row);

    int GetNumberOfCells() override { return static_cast<int>(scrollerCellDataList.size()); }
    float GetCellViewSize(int dataIndex) override;
    /// Throws NotSupportedException for a row whose type has no template.
    Ref<Engine::ListCell> GetCellView(RecyclingList& list, int dataIndex) override;

    static void Describe(FieldTable<ScrollerUiView>& table);

protected:
    const Ref<ScrollerCellView>& GetCellViewTemplate(int scrollerType) const;

private:
    std::vector<Ref<ScrollerCellView>> cellViewTemplates;
    std::vector<std::shared_ptr<ScrollerCellData>> scrollerCellDataList;
};

} // namespace Quenlo::Vantrel
