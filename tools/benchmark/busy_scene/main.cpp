// Prints what the engine itself spends on a frame of a busy scene, without drawing.

#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/assets/Mesh.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <ctime>

using namespace Quenlo;
using namespace Quenlo::Engine;

namespace {

constexpr int ObjectCount = 2000;
constexpr int MovingCount = 200;
/// A prop is an object with a collider, and below it one with a mesh.
constexpr int ObjectsPerProp = 2;
constexpr int PropsPerRow = 3;
constexpr int RunnerLayer = 1;
constexpr int TriggerLayer = 2;
constexpr int WarmUpFrames = 600;
constexpr int MeasuredFrames = 6000;
constexpr float FrameTime = 1.f / 60;

std::atomic<size_t> allocationCount;

/// Sways along the track, and has its world pose worked out as drawing would.
class Mover final : public Component {
    void WhenStarted() override { home = GetOwner().GetLocalPosition(); }

    void Update() override {
        const auto time = static_cast<float>(Time::GetTime());
        GetOwner().SetLocalPosition(home + Axis::Forward * (10 * std::sin(time + home.z)));
        GetOwner().SetLocalEulerAngles({0, 90 * time, 0});
    }

    void LateUpdate() override { GetOwner().GetChildren().front()->GetLocalToWorld(); }

    Vector3 home;
};

/// The first prop is the runner. Every other one of the rest is a trigger that it fires.
void BuildScene() {
    Physics::SetFiredLayers(RunnerLayer, MaskOf(TriggerLayer));
    const std::shared_ptr<Mesh> mesh = Mesh::MakeQuad();
    for (int index = 0; index < ObjectCount / ObjectsPerProp; ++index) {
        const Ref<SceneObject> prop = SceneObject::Create("Prop");
        const bool isTrigger = index % 2 == 1;
        prop->Layer = index == 0 ? RunnerLayer : isTrigger ? TriggerLayer : 0;
        prop->SetPosition(Vector3(index % PropsPerRow, 0, index / PropsPerRow));
        prop->AddComponent<BoxCollider>()->IsTrigger = isTrigger;
        SceneObject::Create("Model", prop)->AddComponent<MeshRenderer>()->Mesh = mesh;
        if (index % (ObjectCount / ObjectsPerProp / MovingCount) == 0)
            prop->AddComponent<Mover>();
    }
}

/// Unlike the wall clock, it stands still while other programs have the processor.
double GetThreadMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

} // namespace

// The array and no-throw forms lead to these.
void* operator new(size_t size) {
    ++allocationCount;
    if (void* memory = std::malloc(std::max<size_t>(size, 1)))
        return memory;
    throw std::bad_alloc();
}

[[gnu::noinline]] void operator delete(void* memory) noexcept {
    std::free(memory);
}

void operator delete(void* memory, size_t) noexcept {
    operator delete(memory);
}

int main() {
    Runtime runtime;
    BuildScene();
    for (int frame = 0; frame < WarmUpFrames; ++frame)
        runtime.Step(FrameTime);

    std::vector<double> costs(MeasuredFrames);
    const size_t setUpAllocations = allocationCount;
    for (double& cost : costs) {
        const double start = GetThreadMilliseconds();
        runtime.Step(FrameTime);
        cost = GetThreadMilliseconds() - start;
    }
    const size_t allocations = allocationCount - setUpAllocations;

    std::ranges::sort(costs);
    fmt::print("{} active objects, {} of them moving, {} frames without drawing\n", ObjectCount, MovingCount,
               MeasuredFrames);
    fmt::print("processor time of a frame: median {:.3f} ms, 99th percentile {:.3f} ms, worst {:.3f} ms\n",
               costs[costs.size() / 2], costs[costs.size() * 99 / 100], costs.back());
    fmt::print("allocations: {} in all those frames, {} before them\n", allocations, setUpAllocations);
}
