/*
 * Supplies the wire texts of the tutorial enums through one WireTexts overload per enum, where the
 * argument's type picks the table, its value is ignored, and the texts stand in the order of the
 * enumerators.
 */
#include "analytics/TutorialEvents.h"

namespace Quenlo::Vantrel {

std::span<const std::string_view> WireTexts(StepStatusEnum) {
    // `static` keeps the array alive after the return, as the span only points at it.
    static constexpr std::string_view Texts[] = {"precomplete", "show", "complete", "finished"};
    return Texts;
}

std::span<const std::string_view> WireTexts(BoxStepId) {
    // OpenButton has the value 3, and Texts[3] is "open-button". A step added to the enum needs
    // its text at the same position.
    static constexpr std::string_view Texts[] = {"enter-button",    "timer-start",      "timer-complete", "open-button",
                                                 "reward-stickers", "reward-resources", "exit-button"};
    return Texts;
}

std::span<const std::string_view> WireTexts(CharacterSelectionStepId) {
    static constexpr std::string_view Texts[] = {"click-stickers", "click-outfit", "click-brolo", "click-album",
                                                 "click-select"};
    return Texts;
}

std::span<const std::string_view> WireTexts(RunStepId) {
    static constexpr std::string_view Texts[] = {"go-button", "up", "down", "right", "left", "jump-up", "jump-right"};
    return Texts;
}

std::span<const std::string_view> WireTexts(TimeMachineStepId) {
    static constexpr std::string_view Texts[] = {"enter-button", "upgrade"};
    return Texts;
}

} // namespace Quenlo::Vantrel
