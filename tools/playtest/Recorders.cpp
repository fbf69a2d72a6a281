/*
 * Listens to the engine and turns what it hears into JSON for a script. Bridge calls are encoded
 * at once and appended to a temporary file, each behind its length, and are read back from any
 * earlier end. Frame costs gather in one current sample between the begin and the end of a frame:
 * drawing fills in its part, the end adds the update's part and stores the sample. Time that is no
 * part of the update is taken out by moving the frame's start forward.
 */
#include "playtest/Recorders.h"

#include "core/tasks/InlineWork.h"
#include "core/time/ThreadTime.h"
#include "engine/application/NativeBridge.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

#include <fmt/format.h>

#include <chrono>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

constexpr double Median = 0.5;

// A visitor for the variant inside a native value. The last overload takes whatever the others do
// not, so a new kind of value needs its own overload unless it converts to JSON by itself.
struct ArgumentWriter {
    JsonValue operator()(std::monostate) const { return nullptr; }
    JsonValue operator()(const NativeObject& object) const { return object.Name; }
    JsonValue operator()(const NativeValue::Texts& texts) const { return JsonValue::Array(texts.begin(), texts.end()); }
    JsonValue operator()(const auto& plain) const { return plain; }
};

// Short entries are left out, so the times listed can add up to less than the frame's.
JsonValue Describe(const std::vector<WorkLog::Entry>& work) {
    constexpr double LeastMilliseconds = 0.2;
    JsonValue::Array list;
    for (const WorkLog::Entry& entry : work)
        if (entry.Milliseconds >= LeastMilliseconds)
            list.emplace_back(fmt::format("{} {:.1f}", entry.What, entry.Milliseconds));
    return list;
}

} // namespace

CallRecorder::CallRecorder() : file(std::tmpfile(), std::fclose) {
    if (!file)
        throw IOException("Cannot make a temporary file for the bridge's calls");
    NativeBridge::OnCall().Add(this, &CallRecorder::Record);
}

JsonValue::Array CallRecorder::ReadAll() const {
    long start = 0;
    return ReadOn(start);
}

// The bookmark must be 0 or a value set by an earlier call, as any other offset could fall inside
// a record and be read as a length.
JsonValue::Array CallRecorder::ReadOn(long& bookmark) const {
    JsonValue::Array calls;
    std::fseek(file.get(), bookmark, SEEK_SET);
    for (size_t size = 0; std::fread(&size, sizeof size, 1, file.get()) == 1;) {
        JsonValue::Bytes bytes(size);
        bytes.resize(std::fread(bytes.data(), 1, size, file.get()));
        calls.push_back(JsonValue::Decode(bytes));
    }
    // New calls are written at the file's current position, so it has to return to the end. C also
    // demands a seek between reading from a stream and writing to it.
    std::fseek(file.get(), 0, SEEK_END);
    bookmark = std::ftell(file.get());
    return calls;
}

void CallRecorder::Record(const NativeCall& call) {
    JsonValue::Array arguments;
    for (const NativeValue& argument : call.Arguments)
        arguments.push_back(std::visit(ArgumentWriter(), argument.GetVariant()));
    const JsonValue::Bytes bytes =
        JsonValue(JsonValue::Members{{"method", call.Method}, {"args", std::move(arguments)}}).Encode();
    // The length goes first because the encoded bytes vary in size, and the reader needs it to
    // find the next record.
    const size_t size = bytes.size();
    std::fwrite(&size, sizeof size, 1, file.get());
    std::fwrite(bytes.data(), 1, size, file.get());
}

Cost Cost::Now() {
    const std::chrono::duration<double, std::milli> wall = std::chrono::steady_clock::now().time_since_epoch();
    return {wall.count(), GetThreadMilliseconds()};
}

// The order matters: the listener that starts the clock is added before rendering is enabled and
// the one that stops it after, so that the drawing falls between them.
FrameRecorder::FrameRecorder(bool draws) {
    Workers::OnWorkingInline().Add(this, &FrameRecorder::SetAside);
    OnPhase(FramePhase::Drawing).Add(this, [this] { SetAside(true); });
    Rendering::SetEnabled(draws);
    OnPhase(FramePhase::Drawing).Add(this, &FrameRecorder::EndDrawing);
}

// Needs BeginFrame first. If a frame starts at 100 ms, draws from 106 to 110 and ends at 112, its
// start has been moved to 104 and the update counts as 8 ms.
void FrameRecorder::EndFrame() {
    const Cost now = Cost::Now();
    const Cost update = now - frameStart;
    if (const double previousEnd = std::exchange(lastEnd, now.Wall); previousEnd > 0)
        current.GapMilliseconds = static_cast<float>(now.Wall - previousEnd);
    current.UpdateMilliseconds = static_cast<float>(update.Wall);
    current.UpdateProcessorMilliseconds = static_cast<float>(update.Processor);
    // Adds to the processor time that EndDrawing stored earlier in the frame, or to zero when
    // nothing was drawn.
    current.ProcessorMilliseconds += current.UpdateProcessorMilliseconds;
    if (isWatching)
        watched.push_back({current.ProcessorMilliseconds, WorkLog::Take()});
    samples.push_back(std::exchange(current, {}));
}

JsonValue FrameRecorder::TakeFigures() {
    JsonValue figures = JsonValue::Members{
        {"frames", samples.size()},
        {"update_ms", Summarize(&Sample::UpdateMilliseconds)},
        {"update_cpu_ms", Summarize(&Sample::UpdateProcessorMilliseconds)},
        {"draw_ms", Summarize(&Sample::DrawMilliseconds)},
        {"frame_cpu_ms", Summarize(&Sample::ProcessorMilliseconds)},
        {"gap_ms", Summarize(&Sample::GapMilliseconds)},
        {"triangles", std::lround(GetPercentile(&Sample::Triangles, Median))},
        {"draws", std::lround(GetPercentile(&Sample::Draws, Median))},
    };
    // A new vector gives the old one's memory back, which clearing would keep.
    samples = std::vector<Sample>();
    return figures;
}

// Frames are numbered from 1 since the previous call. Those below the limit are dropped as well,
// so a later call with a lower limit does not find them.
JsonValue FrameRecorder::TakeLongFrames(double leastMilliseconds) {
    isWatching = true;
    WorkLog::SetEnabled(true);
    JsonValue::Array frames;
    for (size_t index = 0; index < watched.size(); ++index)
        if (const auto& [milliseconds, work] = watched[index]; milliseconds >= leastMilliseconds)
            frames.emplace_back(
                JsonValue::Members{{"frame", index + 1}, {"cpu_ms", milliseconds}, {"work", Describe(work)}});
    watched.clear();
    return frames;
}

// There is one start for all that is set aside, so each begin needs its end before the next begin.
void FrameRecorder::SetAside(bool begins) {
    if (begins)
        asideStart = Cost::Now();
    else
        frameStart = frameStart + (Cost::Now() - asideStart);
}

void FrameRecorder::EndDrawing() {
    if (!Rendering::IsEnabled())
        return SetAside(false);
    // Comes before the clock is read, so that its time counts as drawing.
    Rendering::Finish();
    const Cost drawing = Cost::Now() - asideStart;
    current.DrawMilliseconds = static_cast<float>(drawing.Wall);
    current.ProcessorMilliseconds = static_cast<float>(drawing.Processor);
    SetAside(false);
    current.Triangles = static_cast<float>(Rendering::GetStatistics().Triangles);
    current.Draws = static_cast<float>(Rendering::GetStatistics().Draws);
}

// The share must be above 0 and at most 1. Of 10 samples, the median is the one at index 4, since
// 0.5 times 10 is 5, less one. It reorders the samples, so their order means nothing afterwards.
float FrameRecorder::GetPercentile(float Sample::* figure, double share) {
    if (samples.empty())
        return 0;
    const auto rank = samples.begin() + std::lround(std::ceil(share * static_cast<double>(samples.size()))) - 1;
    std::ranges::nth_element(samples, rank, {}, figure);
    return *rank.*figure;
}

// With fewer than 100 frames the p99 is the same as the maximum: 0.99 times 50 is 49.5, which
// rounds up to the last.
JsonValue FrameRecorder::Summarize(float Sample::* figure) {
    return JsonValue::Members{
        {"median", GetPercentile(figure, Median)},
        {"p99", GetPercentile(figure, 0.99)},
        {"max", GetPercentile(figure, 1)},
    };
}

} // namespace Quenlo::Playtest
