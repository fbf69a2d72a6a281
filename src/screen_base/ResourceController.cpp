#include "screen_base/ResourceController.h"

#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/assets/UnusedAssets.h"
#include "engine/platform/Heap.h"

namespace Quenlo::Vantrel {
namespace {

struct State {
    Task<> UnloadingResources = CompletedTask();
};

Task<> UnloadAndGiveBack() {
    const Task<> unloading = Engine::UnloadUnusedAssets();
    co_await unloading;
    // A run wants its loading done gently, and a long frame would show in it.
    if (Engine::Application::GetSettings().LoadingPriority != Engine::ThreadPriority::Low)
        Engine::GiveFreeMemoryBack();
}

} // namespace

ResourceController::ResourceController() {
    Engine::Application::OnLowMemory().Add(this, &UnloadUnusedResources);
}

void ResourceController::UnloadUnusedResources() {
    Task<>& unloading = ProcessWide<State>().UnloadingResources;
    if (unloading.IsDone())
        unloading = UnloadAndGiveBack();
}

} // namespace Quenlo::Vantrel
