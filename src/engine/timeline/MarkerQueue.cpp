/*
 * Keeps track of which markers a pass still has to deliver; the entries stay sorted by time, so
 * the first one owed is the next one due.
 */
#include "engine/timeline/MarkerQueue.h"

#include "engine/timeline/Director.h"

#include <algorithm>

namespace Quenlo::Engine {

void MarkerQueue::Add(const Marker& marker, const Track& output) {
    const auto timeOf = [](const Entry& entry) { return entry.Source->Time; };
    entries.insert(std::ranges::upper_bound(entries, marker.Time, {}, timeOf), {&marker, &output});
}

void MarkerQueue::StartAt(double time) {
    for (Entry& entry : entries)
        entry.IsOwed = entry.Source->Time >= time || entry.Source->IsRetroactive;
}

void MarkerQueue::SeekTo(double time) {
    // Markers at the target are owed again, unless a handler seeks to the time of the marker it is
    // being given. Then each marker at that time keeps its flag, so the others still come.
    const bool isSnap = time == timeBeingDelivered;
    for (Entry& entry : entries) {
        const Marker& marker = *entry.Source;
        if (marker.Time < time)
            entry.IsOwed = entry.IsOwed && marker.IsRetroactive;
        else if (marker.Time > time || !isSnap)
            entry.IsOwed = true;
    }
}

void MarkerQueue::Continue(const MarkerQueue& previous, double time) {
    // Markers that the previous queue did not hold keep what this decides.
    StartAt(time);
    for (Entry& entry : entries)
        if (const auto known = std::ranges::find(previous.entries, entry.Source, &Entry::Source);
            known != previous.entries.end())
            entry.IsOwed = known->IsOwed;
}

bool MarkerQueue::DeliverNext(double time, Director& director) {
    const auto next = std::ranges::find(entries, true, &Entry::IsOwed);
    if (next == entries.end() || next->Source->Time > time)
        return false;
    // Cleared before the handler runs, so that a seek back by the handler can make the marker owed
    // again.
    next->IsOwed = false;
    timeBeingDelivered = next->Source->Time;
    Guarded([&] { next->Source->Deliver(director, director.GetBinding(*next->Output).Get()); });
    timeBeingDelivered.reset();
    return true;
}

} // namespace Quenlo::Engine
