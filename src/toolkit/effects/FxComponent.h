#pragma once

#include "core/tasks/Task.h"
#include "engine/timeline/Director.h"

namespace Quenlo::Vantrel {

/// Variants of one thing, of which any may play.
struct RandomTimelinePlayer {
    std::vector<Ref<Engine::Director>> Timelines;

    /// Plays one from its start and returns it. Throws `MissingReferenceException` when there is none.
    Ref<Engine::Director> Play() const;

    static void Describe(FieldTable<RandomTimelinePlayer>& table);
};

/// A named effect, made of timelines of which one plays each time.
class FxComponent : public Engine::Component {
    QN_TYPE(FxComponent, Component);

    std::string FxName;
    RandomTimelinePlayer FxDirector;
    int Priority = 0;
    /// Seconds of game time between `Play` and the timeline's start.
    float MinimumDelay = 0;
    float MaximumDelay = 0;
    /// Percent, for `CanPlay`.
    float Probability = 100;

    /// A timeline that it started has stopped, also to be played again.
    Event<FxComponent&> OnStopped;

    virtual void Play();
    virtual void PlayRandomTimeline();
    /// Also calls off a start that is still waiting.
    void Stop();
    /// Draws a lot.
    bool CanPlay() const;

    /// Unique, from the moment it is first active.
    const std::string& GetId() const { return id; }
    /// From `Play` until `OnStopped`. So restarting the timeline that is playing leaves it false.
    bool IsPlaying() const { return isPlaying; }
    const Ref<Engine::Director>& GetCurrentlyPlayingDirector() const { return currentlyPlayingDirector; }

    static void Describe(FieldTable<FxComponent>& table);

protected:
    FxComponent() = default;

    void WhenCreated() override;
    void WhenDisabled() override { CancelDelayedStart(); }

private:
    Task<> PlayAfter(float seconds);
    void CancelDelayedStart();
    void HandleStopped(Engine::Director& director);

    std::string id;
    Ref<Engine::Director> currentlyPlayingDirector;
    bool isPlaying = false;
    /// The delay that counts; any other that ends was called off.
    uint32_t delayNumber = 0;
};

class CharacterFxComponent final : public FxComponent {
    QN_TYPE(CharacterFxComponent, FxComponent);
};

/// Finds the effects below its object. It keeps those that were active when it first found any.
class FxPlayer final : public Engine::Component {
    QN_TYPE(FxPlayer, Component);

    /// Both throw `ArgumentException` when there is no such effect.
    Ref<FxComponent> GetFxComponentByName(std::string_view name);
    Ref<FxComponent> GetFxComponent(std::string_view id);

    const std::vector<Ref<FxComponent>>& GetAllFxs();
    void StopAllFx();

private:
    std::vector<Ref<FxComponent>> allFxs;
};

} // namespace Quenlo::Vantrel
