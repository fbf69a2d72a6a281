#pragma once

namespace Quenlo::Vantrel {

/// One row of a recycling list. A row may outlive its screen: its callbacks and links then do nothing.
struct ScrollerCellData {
    /// Which cell template shows the row.
    int ScrollerType = 0;
    /// The row's height, in the list's units.
    int CellSize = 0;

    virtual ~ScrollerCellData() = default;
};

} // namespace Quenlo::Vantrel
