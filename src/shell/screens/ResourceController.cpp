/*
 * Unloads unused assets when memory runs low or on request; a request made while an unload is
 * still running is dropped.
 */
#include "shell/screens/ResourceController.h"

#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/assets/UnusedAssets.h"

namespace Quenlo::Vantrel {
namespace {

struct State {
    // Starts as done, so that the first request goes through.
    Task<> UnloadingResources = CompletedTask();
};

} // namespace

ResourceController::ResourceController() {
    Engine::Application::OnLowMemory().Add(this, &UnloadUnusedResources);
}

void ResourceController::UnloadUnusedResources() {
    Task<>& unloading = ProcessWide<State>().UnloadingResources;
    if (unloading.IsDone())
        unloading = Engine::UnloadUnusedAssets();
}

} // namespace Quenlo::Vantrel
