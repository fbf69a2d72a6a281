/*
 * Defines the analytics events of the box, character selection, run and time machine tutorials as
 * one template with a step enum for each tutorial. The template ties an EventKind to the fields
 * that a sender fills in, and Describe pairs those fields with their wire keys. The enums' texts
 * come from the WireTexts overloads, whose tables follow the order of the enumerators.
 */
#pragma once

#include "analytics/AnalyticsEvent.h"

// The steps of the four tutorials.
namespace Quenlo::Vantrel {

/// `Precomplete` is a step done before its hint was shown, `Finished` the end of a whole tutorial.
enum class StepStatusEnum { Precomplete, Show, Complete, Finished };
std::span<const std::string_view> WireTexts(StepStatusEnum);

// The values count up from 0 in this order and match the positions in the text table, so moving a
// step here means moving its text too.
enum class BoxStepId {
    EnterButton,
    TimerStart,
    TimerComplete,
    OpenButton,
    RewardStickers,
    RewardResources,
    ExitButton
};
std::span<const std::string_view> WireTexts(BoxStepId);

enum class CharacterSelectionStepId { ClickStickers, ClickOutfit, ClickBrolo, ClickAlbum, ClickSelect };
std::span<const std::string_view> WireTexts(CharacterSelectionStepId);

enum class RunStepId { GoButton, Up, Down, Right, Left, JumpUp, JumpRight };
std::span<const std::string_view> WireTexts(RunStepId);

enum class TimeMachineStepId { EnterButton, Upgrade };
std::span<const std::string_view> WireTexts(TimeMachineStepId);

// `OfKind` is a reference, so it stands for an object and not for a value: each kind gives an
// event type of its own, and it must be an object with static storage.
template <const EventKind& OfKind, class StepIdEnum>
struct TutorialEvent {
    static constexpr EventKind Kind = OfKind;

    int64_t TimeSinceAppStart = 0;
    // Starts as Precomplete, the enumerator with the value 0, until the sender sets another
    // status.
    StepStatusEnum StepStatus{};
    /// From 1.
    int64_t StepNumber = 0;
    StepIdEnum StepId{};

    static void Describe(FieldTable<TutorialEvent>& table) {
        table.Field("TimeSinceAppStart", "res", &TutorialEvent::TimeSinceAppStart);
        table.Field("StepStatus", "p1", &TutorialEvent::StepStatus);
        table.Field("StepNumber", "p3", &TutorialEvent::StepNumber);
        table.Field("StepId", "p5", &TutorialEvent::StepId);
    }
};

namespace Kinds {
// `inline` makes this one object across all translation units, so the event type built on it is
// the same type everywhere.
inline constexpr EventKind TutorialsBox{"tutorials", "box", EventDelivery::AlwaysAndAtOnce};
inline constexpr EventKind TutorialsCharacterSelection{"tutorials", "character-selection",
                                                       EventDelivery::AlwaysAndAtOnce};
inline constexpr EventKind TutorialsRun{"tutorials", "run", EventDelivery::AlwaysAndAtOnce};
inline constexpr EventKind TutorialsTimeMachine{"tutorials", "time-machine", EventDelivery::AlwaysAndAtOnce};
} // namespace Kinds

using TutorialsBox = TutorialEvent<Kinds::TutorialsBox, BoxStepId>;
using TutorialsCharacterSelection = TutorialEvent<Kinds::TutorialsCharacterSelection, CharacterSelectionStepId>;
using TutorialsRun = TutorialEvent<Kinds::TutorialsRun, RunStepId>;
using TutorialsTimeMachine = TutorialEvent<Kinds::TutorialsTimeMachine, TimeMachineStepId>;

} // namespace Quenlo::Vantrel
