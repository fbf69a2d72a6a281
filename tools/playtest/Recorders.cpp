#include "playtest/Recorders.h"

#include "core/tasks/InlineWork.h"
#include "engine/application/NativeBridge.h"
#include "engine/render/Rendering.h"
#include "engine/scene/Runtime.h"

#include <ctime>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

constexpr double Median = 0.5;

struct ArgumentWriter {
    JsonValue operator()(std::monostate) const { return nullptr; }
    JsonValue operator()(const NativeObject& object) const { return object.Name; }
    JsonValue operator()(const NativeValue::Texts& texts) const { return JsonValue::Array(texts.begin(), texts.end()); }
    JsonValue operator()(const auto& plain) const { return plain; }
};

double ReadMilliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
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

JsonValue::Array CallRecorder::ReadOn(long& bookmark) const {
    JsonValue::Array calls;
    std::fseek(file.get(), bookmark, SEEK_SET);
    for (size_t size = 0; std::fread(&size, sizeof size, 1, file.get()) == 1;) {
        JsonValue::Bytes bytes(size);
        bytes.resize(std::fread(bytes.data(), 1, size, file.get()));
        calls.push_back(JsonValue::Decode(bytes));
    }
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
    const size_t size = bytes.size();
    std::fwrite(&size, sizeof size, 1, file.get());
    std::fwrite(bytes.data(), 1, size, file.get());
}

Cost Cost::Now() {
    return {ReadMilliseconds(CLOCK_MONOTONIC), ReadMilliseconds(CLOCK_THREAD_CPUTIME_ID)};
}

FrameRecorder::FrameRecorder(bool draws) {
    Workers::OnWorkingInline().Add(this, &FrameRecorder::SetAside);
    OnPhase(FramePhase::Drawing).Add(this, [this] { SetAside(true); });
    Rendering::SetEnabled(draws);
    OnPhase(FramePhase::Drawing).Add(this, &FrameRecorder::EndDrawing);
}

void FrameRecorder::EndFrame() {
    const Cost update = Cost::Now() - frameStart;
    current.UpdateMilliseconds = static_cast<float>(update.Wall);
    current.UpdateProcessorMilliseconds = static_cast<float>(update.Processor);
    samples.push_back(std::exchange(current, {}));
}

JsonValue FrameRecorder::TakeFigures() {
    JsonValue figures = JsonValue::Members{
        {"frames", samples.size()},
        {"update_ms", Summarize(&Sample::UpdateMilliseconds)},
        {"update_cpu_ms", Summarize(&Sample::UpdateProcessorMilliseconds)},
        {"draw_ms", Summarize(&Sample::DrawMilliseconds)},
        {"triangles", std::lround(GetPercentile(&Sample::Triangles, Median))},
        {"draws", std::lround(GetPercentile(&Sample::Draws, Median))},
    };
    samples = std::vector<Sample>();
    return figures;
}

void FrameRecorder::SetAside(bool begins) {
    if (begins)
        asideStart = Cost::Now();
    else
        frameStart = frameStart + (Cost::Now() - asideStart);
}

void FrameRecorder::EndDrawing() {
    if (!Rendering::IsEnabled())
        return SetAside(false);
    Rendering::Finish();
    current.DrawMilliseconds = static_cast<float>((Cost::Now() - asideStart).Wall);
    SetAside(false);
    current.Triangles = static_cast<float>(Rendering::GetStatistics().Triangles);
    current.Draws = static_cast<float>(Rendering::GetStatistics().Draws);
}

float FrameRecorder::GetPercentile(float Sample::* figure, double share) {
    if (samples.empty())
        return 0;
    const auto rank = samples.begin() + std::lround(std::ceil(share * static_cast<double>(samples.size()))) - 1;
    std::ranges::nth_element(samples, rank, {}, figure);
    return *rank.*figure;
}

JsonValue FrameRecorder::Summarize(float Sample::* figure) {
    return JsonValue::Members{
        {"median", GetPercentile(figure, Median)},
        {"p99", GetPercentile(figure, 0.99)},
        {"max", GetPercentile(figure, 1)},
    };
}

} // namespace Quenlo::Playtest
