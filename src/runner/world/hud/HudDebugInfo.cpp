/*
 * Drives a debug panel over the run: it shows block names, speed, animation and the remaining time
 * of status effects, and its buttons change how the run behaves. Block, speed and animation texts
 * are pushed in by callers, while `Update` pulls the effect times each frame. The buttons act
 * through the static members of `RunnerStateWorldView`, so the panel needs no reference to the
 * running world.
 */
#include "runner/world/hud/HudDebugInfo.h"

#include "core/text/NumberFormat.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/ui/text/UiText.h"
#include "runner/world/RunnerStateWorldView.h"

namespace Quenlo::Vantrel::Runner {

namespace {

constexpr std::array TimeSteps = {0.25f, 0.5f, 1.0f, 1.5f, 2.0f, 3.0f, 4.0f};
constexpr Color DefaultButtonColor{0.055f, 0.086f, 0.169f, 0.52f};
constexpr Color SelectedButtonColor{0, 1, 1, 1};

void ShowSelected(Engine::UiImage& button, bool isSelected) {
    button.SetColor(isSelected ? SelectedButtonColor : DefaultButtonColor);
}

void ShowRemainingTime(Engine::UiText& text, StatusEffectType effect) {
    const auto& remaining = RunnerStateWorldView::DebugAddOnsRemainingTime();
    // An effect that is not in the map leaves its label as it was.
    if (const auto found = remaining.find(effect); found != remaining.end())
        text.SetText(FormatReal(found->second, "n1"));
}

} // namespace

// The fields are marked as required because the methods below dereference them without a check.
void HudDebugInfo::Describe(FieldTable<HudDebugInfo>& table) {
    table.Field("uiParent", &HudDebugInfo::uiParent).Required();
    table.Field("noCrashModeButton", &HudDebugInfo::noCrashModeButton).Required();
    table.Field("pauseUnpauseButton", &HudDebugInfo::pauseUnpauseButton).Required();
    table.Field("previousBlockText", &HudDebugInfo::previousBlockText).Required();
    table.Field("nextBlockText", &HudDebugInfo::nextBlockText).Required();
    table.Field("speedText", &HudDebugInfo::speedText).Required();
    table.Field("dizzyDuration", &HudDebugInfo::dizzyDuration).Required();
    table.Field("magnetDuration", &HudDebugInfo::magnetDuration).Required();
    table.Field("shieldDuration", &HudDebugInfo::shieldDuration).Required();
    table.Field("jetpackDuration", &HudDebugInfo::jetpackDuration).Required();
    table.Field("speedBoostDuration", &HudDebugInfo::speedBoostDuration).Required();
    table.Field("animationText", &HudDebugInfo::animationText).Required();
    table.Method("SetActive", &HudDebugInfo::SetActive);
    table.Method("OnNoCrashMode", &HudDebugInfo::OnNoCrashMode);
    table.Method("OnSpeedFaster", &HudDebugInfo::OnSpeedFaster);
    table.Method("OnSpeedSlower", &HudDebugInfo::OnSpeedSlower);
    table.Method("OnSpeedNormal", &HudDebugInfo::OnSpeedNormal);
    table.Method("OnPauseUnpauseToggle", &HudDebugInfo::OnPauseUnpauseToggle);
    table.Method("OnRecenter", &HudDebugInfo::OnRecenter);
}

void HudDebugInfo::SetActive(bool isShown) {
    GetOwner().SetActive(isShown);
}

// Switches just the part under `uiParent`, whereas `SetActive` switches the panel's whole object.
void HudDebugInfo::SetButtonsActive(bool areShown) {
    uiParent->SetActive(areShown);
}

void HudDebugInfo::SetInfo(std::string_view currentBlock, std::string_view speed) {
    // The old text must be moved before it is overwritten. After calls with "A" and then "B", the
    // previous label reads "A" and the next one "B".
    previousBlockText->SetText(nextBlockText->GetText());
    nextBlockText->SetText(currentBlock);
    speedText->SetText(speed);
}

void HudDebugInfo::SetAnimation(std::string_view info) {
    animationText->SetText(info);
}

void HudDebugInfo::OnNoCrashMode() {
    // Flipped first, so that the listeners and the button's colour both get the new state.
    noCrashMode = !noCrashMode;
    RunnerStateWorldView::OnNoCrashModeToggle().Raise(noCrashMode);
    ShowSelected(*noCrashModeButton, noCrashMode);
}

void HudDebugInfo::OnPauseUnpauseToggle() {
    // Read from the engine's clock and not from a field, so the toggle also follows a scale that
    // was set elsewhere. Resuming sets the scale to 1, whatever speed step was chosen.
    const bool wasStopped = Engine::Time::GetTimeScale() == 0;
    RunnerStateWorldView::SetTimeScale(wasStopped ? 1 : 0);
    ShowSelected(*pauseUnpauseButton, !wasStopped);
}

void HudDebugInfo::OnRecenter() {
    // Merely leaves a request; nothing is moved during this call.
    RunnerStateWorldView::ForceWorldReposition() = true;
}

void HudDebugInfo::Update() {
    ShowRemainingTime(*dizzyDuration, StatusEffectType::Dizzy);
    ShowRemainingTime(*magnetDuration, StatusEffectType::Magnet);
    ShowRemainingTime(*shieldDuration, StatusEffectType::Shield);
    ShowRemainingTime(*jetpackDuration, StatusEffectType::Jetpack);
    ShowRemainingTime(*speedBoostDuration, StatusEffectType::SpeedBoost);
}

void HudDebugInfo::SetSpeedStep(int step) {
    // Steps past either end stay at the end: -1 becomes 0, for a scale of 0.25, and 7 becomes 6,
    // for a scale of 4. The cast makes the bound an `int`, as `std::clamp` needs one type for its
    // arguments. No step has a scale of 0, so choosing one also sets a stopped game going.
    speedStep = std::clamp(step, 0, static_cast<int>(TimeSteps.size()) - 1);
    RunnerStateWorldView::SetTimeScale(TimeSteps[speedStep]);
}

} // namespace Quenlo::Vantrel::Runner
