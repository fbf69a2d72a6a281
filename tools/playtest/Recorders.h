#pragma once

#include "core/json/JsonValue.h"
#include "core/log/WorkLog.h"
#include "core/object/Trackable.h"

#include <cstdio>
#include <memory>

namespace Quenlo::Engine {
struct NativeCall;
}

namespace Quenlo::Playtest {

/// Every call across the bridge. They are kept in a file, so that an hour of them does not show as the game's memory.
class CallRecorder : public Trackable {
public:
    CallRecorder();

    /// Each has a "method" and "args".
    JsonValue::Array ReadAll() const;
    /// Those after the bookmark, which starts at 0 and is moved to the end.
    JsonValue::Array ReadOn(long& bookmark) const;

private:
    void Record(const Engine::NativeCall& call);

    std::unique_ptr<std::FILE, int (*)(std::FILE*)> file;
};

/// Milliseconds on the wall clock, and of this thread on the processor, which other programs disturb far less.
struct Cost {
    /// Since some fixed moment.
    static Cost Now();

    Cost operator+(const Cost& other) const { return {Wall + other.Wall, Processor + other.Processor}; }
    Cost operator-(const Cost& other) const { return {Wall - other.Wall, Processor - other.Processor}; }

    double Wall = 0;
    double Processor = 0;
};

/// What frames cost a player's main thread, which does not do the workers' jobs. Make it before anything is drawn: it
/// takes its turns on either side of the drawing.
class FrameRecorder : public Trackable {
public:
    explicit FrameRecorder(bool draws);

    void BeginFrame() { frameStart = Cost::Now(); }
    void EndFrame();

    /// The figures of the frames since the last call.
    JsonValue TakeFigures();
    /// The frames since the last call that took the main thread at least that long, and what it did in them. The first
    /// call only begins the watch.
    JsonValue TakeLongFrames(double leastMilliseconds);

private:
    struct Sample {
        float UpdateMilliseconds = 0;
        float UpdateProcessorMilliseconds = 0;
        float ProcessorMilliseconds = 0;
        float DrawMilliseconds = 0;
        /// From the end of the frame before, on the wall clock.
        float GapMilliseconds = 0;
        float Triangles = 0;
        float Draws = 0;
    };

    void SetAside(bool begins);
    void EndDrawing();
    /// The value that this share of the frames stays at or below.
    float GetPercentile(float Sample::* figure, double share);
    JsonValue Summarize(float Sample::* figure);

    /// Moved on by whatever is set aside as no part of the update.
    Cost frameStart;
    Cost asideStart;
    double lastEnd = 0;
    Sample current;
    std::vector<Sample> samples;

    struct WatchedFrame {
        double ProcessorMilliseconds = 0;
        std::vector<WorkLog::Entry> Work;
    };

    bool isWatching = false;
    std::vector<WatchedFrame> watched;
};

} // namespace Quenlo::Playtest
