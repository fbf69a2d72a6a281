#pragma once

#include "core/events/Event.h"
#include "model/config/QualityType.h"
#include "runner/world/RunnerObject.h"
#include "runner/world/RunnerStateArgs.h"

namespace Quenlo::Vantrel {
class Context;
class EraCatalogEntry;
class RunnerStateConfig;
} // namespace Quenlo::Vantrel

namespace Quenlo::Vantrel::Runner {

class AnalyticsHelper;
class BaseCharacterWorldView;
class EraSwitchController;
class RunnerStateWorldView;
class SkyDomeController;

/// What a director has from the runner screen, besides what every runner object gets.
struct DirectorSetup {
    RunnerStateArgs StateArgs;
    Ref<RunnerStateWorldView> WorldView;
    Ref<Vantrel::Context> Context;
    std::shared_ptr<RunnerStateConfig> StateConfig;
    Ref<Runner::AnalyticsHelper> AnalyticsHelper;
};

/// Brings a run from its arguments to a running character. It waits, for as long as it takes, for the era's assets,
/// then for the world and the character's view; then it places the character, adds the run's controllers and starts.
class RunnerDirectorBase : public RunnerObject, public DirectorSetup {
public:
    enum class State {
        BundleLoad,
        Loading,
        LoadingVehicle,
        LoadingCharacter,
        LoadingReverseCharacter,
        Running,
        Unlocking
    };

    Event<> OnCharacterPlacedInPath;
    /// Raised on every change of the path's speed, and for the first.
    Event<> OnCharacterIncreaseSpeed;
    Event<> OnRunStart;

    explicit RunnerDirectorBase(DirectorSetup setup) : DirectorSetup(std::move(setup)) {}

    void OnUpdate(float deltaTime) override;
    void OnExit() override;

protected:
    virtual void LoadWorld();
    virtual void AddAdditionalControllers();
    virtual void PlaceCharacterInThePath();

    /// Asks for the character, the world and the sounds, once the era's assets are in.
    void StartLoading();
    void LoadCharacterView(bool reverse);
    void LoadVehicleView(const std::string& vehicleId);
    /// An unknown era changes nothing.
    void LoadSounds(const std::string& eraId) const;
    void PreloadUnlockedEras() const;
    /// Starts the character. The first call also sets the run up.
    void OnLoadingFinished();

    /// At the start of the era's first block, and at that block's speed.
    void PutCharacterOnRootBlock() const;
    void AddPerformanceHelper(QualityType quality) const;
    void AddEraSwitchController();
    /// Null when there is none.
    std::shared_ptr<EraCatalogEntry> FindEra(const std::string& eraId) const;

    State DirectorState = State::BundleLoad;
    bool RunnerViewLoaded = false;
    bool FirstLoad = true;
    Ref<Runner::SkyDomeController> SkyDomeController;
    /// Empty in a run that stays in its era.
    Ref<Runner::EraSwitchController> EraSwitchController;

private:
    void OnCharacterViewLoaded(const Ref<BaseCharacterWorldView>& view);
};

} // namespace Quenlo::Vantrel::Runner
