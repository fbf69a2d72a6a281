#pragma once

#include <optional>
#include <vector>

namespace Quenlo::Engine {

class Director;
class Marker;
class Track;

/// The markers of a graph in time order, and which of them the current pass still owes.
class MarkerQueue {
public:
    /// Markers at one time keep the order in which they were added. `output` is the track whose binding they get.
    void Add(const Marker& marker, const Track& output);

    /// Begins a pass. Of the markers before `time` only the retroactive ones are owed.
    void StartAt(double time);
    /// Owes again what lies ahead, and skips the ordinary markers left behind.
    void SeekTo(double time);
    /// Goes on with the pass of the graph that this one replaces.
    void Continue(const MarkerQueue& previous, double time);

    /// Delivers the earliest marker owed at or before `time`; false when there is none.
    bool DeliverNext(double time, Director& director);

private:
    struct Entry {
        const Marker* Source = nullptr;
        const Track* Output = nullptr;
        bool IsOwed = true;
    };

    std::vector<Entry> entries;
    /// A handler that snaps the playhead to its own marker must not get that marker again.
    std::optional<double> timeBeingDelivered;
};

} // namespace Quenlo::Engine
