/*
 * Brings the game up in two steps. The constructor prepares the data path, the host, the content
 * types and the Orvane services, and Launch applies the host's settings, gives the host its
 * callbacks and loads the boot scene. The callbacks look up the screen machine or the context at
 * each call, because neither needs to exist yet when they are set.
 */
#include "boot/Game.h"

#include "boot/GameTypes.h"
#include "boot/MainComponent.h"
#include "boot/RewardOdds.h"
#include "boot/StartupState.h"
#include "core/text/Culture.h"
#include "engine/application/Application.h"
#include "engine/platform/Heap.h"
#include "host/DesktopHost.h"
#include "screen_base/Context.h"
#include "services/orvane/OrvaneInitializer.h"
#include "shell/asset_bundles/BundleResources.h"
#include "shell/screen_stack/ScreenMachine.h"

namespace Quenlo::Vantrel {

Game::Game(const std::filesystem::path& dataFolder, const Host::HostSettings& defaults) {
    Engine::TakeRoomForLaunch();
    // Set ahead of the host and the Orvane services, so that the path is in place when they start.
    Engine::Application::GetSettings().PersistentDataPath = dataFolder;
    host = Host::DesktopHost::Start(dataFolder, defaults);
    RegisterGameTypes();
    Orvane::OrvaneInitializer::Init();
}

void Game::Launch() {
    // The settings and the language are applied before the scene load, so that the first scene
    // already starts under them.
    Orvane::PublisherSettings::Current() = host->GetSettings();
    Culture::SetCurrent(host->GetSettings().Language);
    host->SetTransitionTest([] {
        const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine();
        return machine && !machine->GetPendingTransitions().empty();
    });
    host->SetScreenTest([] {
        const Ref<ScreenMachine> machine = MainComponent::FindScreenMachine();
        // Narrower than the transition test: a lone pending transition to "GameOverState" makes
        // that one true and this one false.
        return machine && std::ranges::any_of(machine->GetPendingTransitions(), [](const auto& transition) {
                   // A run ends in a white flash, which is not to be hidden.
                   return transition->LoadOperation && !transition->DidPlayTransitionIn() &&
                          transition->ToState->GetScreenType() == ScreenType::Opaque &&
                          transition->ToState->Id != "GameOverState";
               });
    });
    host->SetOddsWriter([](Host::OddsTopic topic) {
        const Ref<Context> context = StartupStateController::FindContext();
        return context ? DescribeOdds(context->GetUserContext(), topic) : std::string();
    });
    BundleResources::LoadScene(Engine::AssetReference::FromPath("boot/boot_scene"), Engine::LoadSceneMode::Single);
}

} // namespace Quenlo::Vantrel
