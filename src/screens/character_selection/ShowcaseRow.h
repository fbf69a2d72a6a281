#pragma once

namespace Quenlo::Vantrel {

/// Which of a row of skins is in the middle, and where that leaves the others. A row of more than three is a loop.
struct ShowcaseRow {
    /// The way the items travel: to the left brings up the next one.
    enum class Direction { Left, Right };

    int Count = 0;
    int Center = 0;

    bool IsLoopable() const { return Count > 3; }

    bool CanRotate(Direction direction) const {
        return IsLoopable() || (direction == Direction::Left ? Center < Count - 1 : Center > 0);
    }

    void Rotate(Direction direction) { Center = (Center + Count + GetStep(direction)) % Count; }

    /// In a loop, the item that has just left the view goes on in the direction of the move.
    int GetSlot(int item, int centerSlot, Direction direction) const {
        const int slot = item - Center + centerSlot;
        const int first = direction == Direction::Left ? 0 : 1;
        return IsLoopable() ? first + (slot - first + Count) % Count : slot;
    }

    /// Added to an item's slot, it gives the slot that the item has come from.
    static int GetStep(Direction direction) { return direction == Direction::Left ? 1 : -1; }
};

} // namespace Quenlo::Vantrel
