/*
 * Runs the one sound system of the process and passes the functions of `Audio` and `AudioMonitor`
 * on to it. Once created, the system is driven by the effects phase, where `Tick` looks after the
 * speakers, advances the output and updates the mixer. Banks arrive at once through `Load`, or in
 * the background through `FetchBank`. The two meet in `FetchedBanks`, where `Load` finds a fetched
 * bank that is still alive.
 */
#include "engine/audio/Audio.h"

#include "core/log/Log.h"
#include "core/log/WorkLog.h"
#include "core/object/ProcessWide.h"
#include "engine/application/Application.h"
#include "engine/assets/BundleLayout.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioMonitor.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/Runtime.h"
#include "engine/scene/Time.h"

#include <map>
#include <set>

namespace Quenlo::Engine::Audio {
namespace {

// Kept apart from `SoundSystem`, so that choosing the speakers does not create the system, whose
// constructor may already load a bank.
struct OutputChoice {
    bool IsToSpeakers = false;
};

std::string GetBankPath(std::string_view bank) {
    return fmt::format("sound/{}", bank);
}

struct SoundSystem : Mixer, Trackable {
    SoundSystem() {
        OnPhase(FramePhase::Effects).Add(this, &SoundSystem::Tick);
        Application::OnPauseChanged().Add(this, &SoundSystem::Suspend);
        // The event tells of changes only, so a system created during a pause must ask for the
        // present state.
        Suspend(Application::IsPaused());
        // Calls `Load` directly because `LoadBank` would go through `GetSystem` while the system
        // is still being constructed.
        if (std::filesystem::exists(BundleLayout::GetCatalogPath(Application::GetSettings().StreamingAssetsPath)))
            Load(std::string(CommonBank));
    }

    // Weak, so that an entry does not keep a bank in memory. Whoever fetched it decides how long
    // it lives.
    std::map<std::string, std::weak_ptr<const SoundBank>> FetchedBanks;
    // Banks that `LoadBankSoon` has asked for and that are still on their way. Removing a name
    // calls its load off.
    std::set<std::string> AwaitedBanks;

    void Load(const std::string& name) {
        const WorkLog::Note note("sound bank", name);
        // An unknown name gets an empty entry here, which locks to null and leads on to the
        // ordinary load.
        if (const std::shared_ptr<const SoundBank> fetched = FetchedBanks[name].lock())
            return AddBank(name, fetched);
        try {
            const auto bank = Resources::Load<SoundBank>(GetBankPath(name));
            // All banks share a bundle, which would keep the unloaded ones in memory for as long as it stayed open.
            Resources::Unload(GetBankPath(name));
            if (bank)
                AddBank(name, bank);
            else
                Log::Error("There is no sound bank {}", name);
        } catch (const Exception& failure) {
            Log::Error("Cannot load the sound bank {}: {}", name, failure.what());
        }
    }

    void Tick() {
        const float seconds = Time::GetUnscaledDeltaTime();
        if (ProcessWide<OutputChoice>().IsToSpeakers)
            KeepSpeakers(seconds);
        // The output advances during a pause too, though suspended, while the mixer's own update
        // is left out.
        Output.Advance(seconds);
        if (!Application::IsPaused())
            Update(seconds);
    }

    void Suspend(bool suspended) { Output.SetSuspended(suspended); }

    /// A sound server may go away and come back, and a device may be plugged in later.
    void KeepSpeakers(float seconds) {
        // Lost speakers are dropped before the search below, so a new one can start in the same
        // tick if its time has come.
        if (Output.GetSpeakers() && !Output.GetSpeakers()->AreThere()) {
            Log::Warning("The sound device is gone; the game plays on in silence");
            Output.SetSpeakers(nullptr);
        }
        secondsToNextTry -= seconds;
        if (seeking.valid()) {
            // Waiting for zero seconds only asks whether the search is over, so the frame is not
            // held up. Taking the result leaves the future invalid, which allows the next search.
            if (seeking.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
                Take(seeking.get());
        } else if (!Output.GetSpeakers() && secondsToNextTry <= 0) {
            seeking = Speakers::Seek();
        }
    }

    void Take(const std::shared_ptr<Speakers>& speakers) {
        if (speakers->AreThere()) {
            Output.SetSpeakers(speakers);
            secondsBetweenTries = ShortestSecondsBetweenTries;
        } else {
            // Only a failed first try is reported here, so repeated searches do not fill the log.
            if (!hasTried)
                Log::Warning("There is no sound device; the game plays on in silence");
            // The wait doubles up to its limit: failures from the start are followed by 2, 4, 8
            // and again 8 seconds. Finding a device brings it back to 1.
            secondsBetweenTries = std::min(2 * secondsBetweenTries, LongestSecondsBetweenTries);
        }
        hasTried = true;
        secondsToNextTry = secondsBetweenTries;
    }

private:
    static constexpr float ShortestSecondsBetweenTries = 1;
    static constexpr float LongestSecondsBetweenTries = 8;

    float secondsBetweenTries = ShortestSecondsBetweenTries;
    float secondsToNextTry = 0;
    std::future<std::shared_ptr<Speakers>> seeking;
    bool hasTried = false;
};

SoundSystem& GetSystem() {
    return ProcessWide<SoundSystem>();
}

// The name is taken by value because the coroutine outlives the call that started it.
Task<> LoadOnceFetched(std::string bank) {
    // Holding this task until the end keeps its bank alive, so that `LoadBank` finds it in
    // `FetchedBanks` and need not read it again.
    const Task<std::shared_ptr<const SoundBank>> fetching = FetchBank(bank);
    while (!fetching.IsDone())
        co_await NextFrame();
    // Nothing is erased if `UnloadBank` has withdrawn the request in the meantime, and then the
    // fetched bank is not added.
    if (GetSystem().AwaitedBanks.erase(bank) > 0)
        LoadBank(bank);
}

} // namespace

void UseSpeakers() {
    ProcessWide<OutputChoice>().IsToSpeakers = true;
}

float GetLevel() {
    return GetSystem().Output.GetLevel();
}

void LoadBank(const std::string& bank) {
    if (!IsBankLoaded(bank))
        GetSystem().Load(bank);
}

void LoadBankSoon(const std::string& bank) {
    // A bank that is still alive is added at once. Otherwise the insertion succeeds only for a
    // name not yet awaited, so repeated calls start a single fetch.
    if (!GetSystem().FetchedBanks[bank].expired())
        LoadBank(bank);
    else if (!IsBankLoaded(bank) && GetSystem().AwaitedBanks.insert(bank).second)
        LoadOnceFetched(bank).Detach();
}

Task<std::shared_ptr<const SoundBank>> FetchBank(std::string bank) {
    const Task<std::shared_ptr<Object>> loading = Resources::LoadAsync(GetBankPath(bank));
    const std::shared_ptr<const SoundBank> fetched = AssetCast<SoundBank>(co_await loading);
    Resources::Unload(GetBankPath(bank));
    // Stored as a weak pointer; the task's result is what goes on owning the bank for the caller.
    GetSystem().FetchedBanks[bank] = fetched;
    co_return fetched;
}

void AddBank(const std::string& name, std::shared_ptr<const SoundBank> bank) {
    GetSystem().AddBank(name, std::move(bank));
}

void UnloadBank(const std::string& bank) {
    // Withdraws a load that is still under way, which would otherwise bring the bank back some
    // frames later.
    GetSystem().AwaitedBanks.erase(bank);
    GetSystem().RemoveBank(bank);
}

bool IsBankLoaded(const std::string& bank) {
    return GetSystem().HasBank(bank);
}

void Post(const std::string& event, const Ref<SceneObject>& emitter) {
    GetSystem().Post(event, emitter);
}

void Play(const std::shared_ptr<const Sound>& sound, const Ref<SceneObject>& emitter) {
    // The voice carries the sound's name as its event, so `Stop`, `Pause` and `IsPlaying` find it
    // by that name. The sound must not be null.
    GetSystem().Play(sound, {sound->Name, emitter});
}

void Stop(const std::string& event, const Ref<SceneObject>& emitter, float fadeSeconds) {
    GetSystem().ForVoicesOf(event, emitter, [&](Voice& voice) { voice.Stop(fadeSeconds); });
}

void Pause(const std::string& event, const Ref<SceneObject>& emitter) {
    GetSystem().ForVoicesOf(event, emitter, [](Voice& voice) { voice.IsPaused = true; });
}

void Resume(const std::string& event, const Ref<SceneObject>& emitter) {
    GetSystem().ForVoicesOf(event, emitter, [](Voice& voice) { voice.IsPaused = false; });
}

bool IsPlaying(const std::string& event, const Ref<SceneObject>& emitter) {
    bool isPlaying = false;
    // A voice that is fading out no longer counts, but a paused one does.
    GetSystem().ForVoicesOf(event, emitter, [&](Voice& voice) { isPlaying |= !voice.IsStopping(); });
    return isPlaying;
}

void SetState(const std::string& state) {
    GetSystem().SetState({{state}});
}

bool IsInState(const std::string& state) {
    return GetSystem().IsCurrent({{state}});
}

void SetIntensity(float value) {
    GetSystem().SetIntensity(value);
}

void SetSwitch(const std::string& value, const Ref<SceneObject>& emitter) {
    GetSystem().SetSwitch({{value}}, emitter);
}

} // namespace Quenlo::Engine::Audio

namespace Quenlo::Engine::AudioMonitor {

Event<const std::string&, int>& OnSoundStarted() {
    // A type of its own gives this event its own process-wide instance, apart from any other event
    // with the same arguments.
    struct SoundStarted : Event<const std::string&, int> {};
    return ProcessWide<SoundStarted>();
}

Event<const std::string&>& OnUnanswered() {
    struct Unanswered : Event<const std::string&> {};
    return ProcessWide<Unanswered>();
}

Event<std::span<const float>>& OnMixed() {
    struct Mixed : Event<std::span<const float>> {};
    return ProcessWide<Mixed>();
}

void SetRequestLength(size_t length) {
    // Goes to the same system as the functions of `Audio`, and creates it if no sound has been
    // used yet.
    Audio::GetSystem().Output.SetRequestLength(length);
}

float TakePeak() {
    return Audio::GetSystem().Output.TakePeak();
}

std::string GetMusic() {
    return Audio::GetSystem().GetMusic();
}

} // namespace Quenlo::Engine::AudioMonitor
