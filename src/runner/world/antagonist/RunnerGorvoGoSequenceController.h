#pragma once

#include "core/math/Vectors.h"
#include "model/config/settings/Collisions.h"
#include "runner/world/RunnerEvent.h"
#include "runner/world/RunnerObject.h"

namespace Quenlo::Vantrel::Runner {

class CharacterRunnerDriver;
class GorvoRunnerWorldView;

/// Opens a run, and each era behind a portal: Gorvo gloats on the track, takes fright, and runs off ahead. The gold
/// bars of his block and of the next are hidden until he spills them in passing. He leaves after the last.
class RunnerGorvoGoSequenceController final : public RunnerObject {
public:
    /// How far ahead of the character he stands, and how near it may come before he takes fright.
    RunnerGorvoGoSequenceController(float gorvoIntroDistance, float gorvoRunDistance);
    ~RunnerGorvoGoSequenceController() override;

    void OnEnter() override;
    void OnUpdate(float deltaTime) override;
    void OnExit() override;

private:
    enum class GorvoState { Loaded, Intro, Surprise, Running, End };
    enum class ObstacleType { None, Jumpable, Avoid, Slide };

    struct GoldBar {
        Ref<Vantrel::Placeable> Placeable;
        /// Its own place on the track.
        Vector3 Target{0};
        /// Where its flight began, and how much of it is over, from 0 to 1.
        Vector3 Origin{0};
        float Time = 0;
    };

    void Place();
    int GetEraOfGem() const;
    void UpdateState(float deltaTime);
    void Enter(GorvoState state);
    void UpdateView(float deltaTime) const;

    void TakeGoldBars();
    void TakeGoldBarsOf(const std::shared_ptr<Runner::WorldBlock>& block);
    void TakeGoldBar(const Ref<Placeable>& placeable);
    void OnPlaceableCreated(const Ref<Placeable>& placeable, const std::shared_ptr<Runner::WorldBlock>& block);
    void ForgetGoldBar(const Ref<Placeable>& placeable);
    void SteerTowards(const GoldBar& bar) const;
    void LayNextGoldBar();
    void FlyGoldBars(float deltaTime);

    void DodgeObstacles() const;
    ObstacleType LookAhead() const;
    bool IsSideBlocked(int side) const;
    void SwitchToLane(int lane) const;

    void OnCollision(CharacterRunnerCollision& collision) const;
    void OnGroundLoseContact() const;
    void OnRunnerEvent(RunnerEvent event, const RunnerEventArgument& argument);

    float gorvoIntroDistance;
    float gorvoRunDistance;
    Ref<GorvoRunnerWorldView> view;
    std::unique_ptr<CharacterRunnerDriver> driver;
    std::unique_ptr<CharacterRunnerModel> gorvoRunnerModel;
    GorvoState gorvoState = GorvoState::Loaded;
    /// Seconds in that state.
    float timer = 0;
    /// The hidden ones, nearest first.
    std::vector<GoldBar> goldBarsToThrow;
    std::vector<GoldBar> flyingGoldBars;
};

} // namespace Quenlo::Vantrel::Runner
