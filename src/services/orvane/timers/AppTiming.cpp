/*
 * Provides a clock that stands still within a frame, and named counters of foreground time. The
 * counters share one mark, `lastRunningTimesUpdate`: an update adds the time since the mark to all
 * of them and moves it, while a read adds that time only to its result. They are written to the
 * preferences at a reset and at a pause, so a process that ends otherwise loses what they gained
 * since. While paused they gain nothing.
 */
#include "services/orvane/timers/AppTiming.h"

#include "core/json/TryFromJson.h"
#include "core/object/ProcessWide.h"
#include "core/text/Parse.h"
#include "core/time/Clock.h"
#include "engine/scene/Time.h"
#include "services/orvane/lifecycle/LifecycleEventHandler.h"
#include "services/pendra/AppPlugin.h"

namespace Quenlo::Orvane {
namespace {

constexpr std::string_view FirstStartKey = "GameState.FirstStartDateTime";
constexpr std::string_view LegacyTimeSpentKey = "AdManager.TimeSpentInApp";
constexpr std::string_view AppUpdateTimeKey = "AppTiming.AppUpdateTime";
constexpr std::string_view LastAppVersionKey = "AppTiming.LastAppVersion";
constexpr std::string_view RunningTimesKey = "AppTiming.RunningTimes";

constexpr std::string_view SinceFirstStart = "!firstStart";
constexpr std::string_view SinceAppUpdate = "!appUpdate";
constexpr std::string_view SinceStart = "!start";

// One instance serves the process. `Frame` is empty before the first query and after a resume,
// which forces a fresh reading.
struct FrameClock {
    std::optional<int64_t> Frame;
    DateTime CachedUtcTime;
    TimeSpan Offset = Clock::GetTimeZone().OffsetAt(Clock::UtcNow());
};

/// A lone object counts as a list of one; a damaged text as an empty list.
JsonValue::Array ParseCounters(const std::string& text) {
    const std::optional<JsonValue> stored = TryFromJson<JsonValue>(text);
    if (!stored)
        return {};
    return stored->IsArray() ? stored->AsArray() : JsonValue::Array{*stored};
}

TimeSpan ReadTicks(const JsonValue& time) {
    // Counters are saved as text, but a plain number is read too. Anything unreadable counts as
    // zero.
    return TimeSpan::FromTicks(TryParseLong(time.IsText() ? time.AsText() : time.ToString()).value_or(0));
}

} // namespace

DateTime AppTiming::UtcNow() {
    FrameClock& clock = ProcessWide<FrameClock>();
    // The exchange stores the current frame and yields the previous one. The first call in frame 7
    // finds 6 and reads the clock; the second finds 7 and reuses the cached time.
    if (const int64_t frame = Engine::Time::GetFrameCount(); std::exchange(clock.Frame, frame) != frame)
        clock.CachedUtcTime = Clock::UtcNow();
    return clock.CachedUtcTime;
}

DateTime AppTiming::Now() {
    return (UtcNow() + ProcessWide<FrameClock>().Offset).WithKind(DateTimeKind::Local);
}

AppTiming::AppTiming(const Ref<IPreferences>& preferences)
    : preferences(preferences), appUpdateTime(preferences->GetDateTime(AppUpdateTimeKey, UtcNow())),
      startTime(UtcNow()), resumeTime(UtcNow()), pauseTime(preferences->GetDateTime(PauseTimeKey, UtcNow())),
      lastRunningTimesUpdate(UtcNow()) {
    LoadFirstStartTime();
    // Has to precede any reset, since a reset saves the whole map and would replace the stored
    // counters with its own.
    LoadRunningTimes();
    ResetRunningTime(SinceStart);
    // Seeded from the older key only while the counter is missing; after that the saved counter
    // carries on by itself.
    if (!idRunningTimes.Contains(SinceFirstStart))
        ResetRunningTime(SinceFirstStart, TimeSpan::FromTicks(preferences->GetLong(LegacyTimeSpentKey)));
    CheckForNewAppVersion();
    // In every frame, so that a clock that is put back costs the counters nothing.
    LifecycleEventHandler::RegisterOnUpdate({this, &AppTiming::UpdateAllRunningTimes});
    LifecycleEventHandler::RegisterOnPause({this, &AppTiming::OnAppPause});
    LifecycleEventHandler::RegisterOnResume({this, &AppTiming::OnAppResume});
}

TimeSpan AppTiming::GetRunningTime(std::string_view timeId) const {
    const TimeSpan* stored = idRunningTimes.Find(timeId);
    if (!stored)
        stored = idRunningTimes.Find(SinceFirstStart);
    // With 10 seconds stored and the mark 2 seconds back this gives 12, or 10 while paused.
    return (stored ? *stored : TimeSpan::Zero()) + GetUncountedTime();
}

TimeSpan AppTiming::GetFirstStartRunningDuration() const {
    return GetRunningTime(SinceFirstStart);
}

TimeSpan AppTiming::ResetRunningTime(std::string_view timeId, TimeSpan time) {
    // Brings the mark up to now first. With 10 seconds stored and the mark 4 seconds back, a reset
    // to zero returns 14; without this line the fresh counter would already show 4.
    UpdateAllRunningTimes();
    const TimeSpan before = GetRunningTime(timeId);
    idRunningTimes[std::string(timeId)] = time;
    SaveRunningTimes();
    return before;
}

void AppTiming::LoadFirstStartTime() {
    firstStartTime = preferences->GetDateTime(FirstStartKey, DateTime::MinValue());
    // The smallest date stands for a missing entry.
    isFirstStart = firstStartTime == DateTime::MinValue();
    if (!isFirstStart)
        return;
    firstStartTime = UtcNow();
    preferences->Set(FirstStartKey, firstStartTime);
    preferences->Save();
}

void AppTiming::CheckForNewAppVersion() {
    const std::string version = Pendra::AppPlugin::GetAppVersion();
    // A missing entry differs from any version, and so does a higher one: going back to an older
    // version also counts as an update.
    isAppUpdate = preferences->FindString(LastAppVersionKey) != version;
    if (!isAppUpdate)
        return;
    appUpdateTime = UtcNow();
    ResetRunningTime(SinceAppUpdate);
    preferences->Set(AppUpdateTimeKey, appUpdateTime);
    preferences->Set(LastAppVersionKey, version);
}

void AppTiming::LoadRunningTimes() {
    for (const JsonValue& counter : ParseCounters(preferences->GetString(RunningTimesKey)))
        if (counter["id"].IsText())
            idRunningTimes[counter["id"].AsText()] = ReadTicks(counter["time"]);
}

void AppTiming::SaveRunningTimes() {
    JsonValue::Array counters;
    // As text, the ticks keep all 64 bits even where a JSON reader holds numbers as doubles.
    for (const auto& [id, time] : idRunningTimes)
        counters.emplace_back(JsonValue::Members{{"id", id}, {"time", std::to_string(time.Ticks())}});
    preferences->Set(RunningTimesKey, JsonValue(std::move(counters)).ToString());
}

TimeSpan AppTiming::GetUncountedTime() const {
    // A clock put back by an hour would give minus one hour; the counters must not shrink, so it
    // counts as zero.
    return isPaused ? TimeSpan::Zero() : std::max(UtcNow() - lastRunningTimesUpdate, TimeSpan::Zero());
}

void AppTiming::UpdateAllRunningTimes() {
    // Taken before the mark moves. The mark moves even when nothing is added, so after a clock was
    // put back counting goes on from the new time.
    const TimeSpan elapsed = GetUncountedTime();
    lastRunningTimesUpdate = UtcNow();
    for (auto& [id, time] : idRunningTimes)
        time += elapsed;
}

void AppTiming::OnAppPause() {
    pauseTime = UtcNow();
    preferences->Set(PauseTimeKey, pauseTime);
    // Must run before `isPaused` is set, or the time since the last update would be lost. In a
    // second pause without a resume it adds nothing, while `pauseTime` still moves on.
    UpdateAllRunningTimes();
    isPaused = true;
    SaveRunningTimes();
}

void AppTiming::OnAppResume() {
    // No frame has passed since the pause, but time has.
    ProcessWide<FrameClock>().Frame.reset();
    isPaused = false;
    resumeTime = UtcNow();
    // Moves the mark past the pause; otherwise the next update could count the time in the
    // background.
    lastRunningTimesUpdate = UtcNow();
}

} // namespace Quenlo::Orvane
