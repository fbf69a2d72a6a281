#pragma once

#include "engine/ui/UiComponent.h"

namespace Quenlo::Engine {

/// The view of one row of a `RecyclingList`. It is inactive while it waits to be used again, and keeps its state.
class ListCell : public UiComponent {
    QN_TYPE(ListCell, UiComponent);

    /// The row it shows, or showed last.
    int GetDataIndex() const { return dataIndex; }

    /// Called by `RecyclingList::RefreshVisibleCells`.
    virtual void RefreshCellView() {}

private:
    friend class RecyclingList;

    Ref<ListCell> source;
    int dataIndex = -1;
};

} // namespace Quenlo::Engine
