/*
 * Covers a switch of the ground screen with a copy of the frame until the new screen is ready. The
 * stack's change only stores the picture and the frame number; LateUpdate waits from there and
 * starts the timeline, whose stop event calls Hide. Pop-ups leave the ground screen the same, so
 * they raise no curtain.
 */
#include "shell/screen_stack/layers/ScreenCurtain.h"

#include "engine/render/Rendering.h"
#include "engine/scene/Time.h"
#include "engine/timeline/Director.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "shell/screen_stack/StateStack.h"
#include "shell/screen_stack/StateViews.h"

#include <algorithm>

namespace Quenlo {

using namespace Engine;

void ScreenCurtain::Describe(FieldTable<ScreenCurtain>& table) {
    table.Field("splash", &ScreenCurtain::splash);
    table.Field("stage", &ScreenCurtain::stage).Required();
    table.Field("lastPicture", &ScreenCurtain::lastPicture).Required();
    table.Field("change", &ScreenCurtain::change).Required();
    table.Field("seamless", &ScreenCurtain::seamless);
}

void ScreenCurtain::Initialize() {
    change->OnStopped.Add(this, [this](Director&) { Hide(); });
}

void ScreenCurtain::OnCurrentStateDidChange(const StateStack& stack, IStateBase&) {
    if (splash)
        Destroy(splash);
    const Ref<IStateBase> before = std::exchange(shown, stack.GetGroundState());
    if (before && before != shown && !IsSeamless(*before, *shown) && Rendering::IsEnabled())
        HoldLastPicture();
}

bool ScreenCurtain::IsSeamless(const IStateBase& from, const IStateBase& to) const {
    // The list is one-way: B under A's id spares the change from A to B, not the way back.
    const std::vector<std::string>* followers = seamless.Find(from.Id);
    return followers && std::ranges::find(*followers, to.Id) != followers->end();
}

void ScreenCurtain::HoldLastPicture() {
    // Stopped before the picture is set, so that a Hide raised by the stop cannot clear the new
    // one.
    change->Stop();
    lastPicture->SetTexture(Rendering::CopyFrame());
    stage->SetActive(true);
    change->Evaluate();
    frameHeld = Time::GetFrameCount();
}

void ScreenCurtain::LateUpdate() {
    // A screen is slowest in its first frame, and that time would be taken from the curtain.
    if (!frameHeld || frameHeld == Time::GetFrameCount())
        return;
    const Ref<IPreparedView> view = shown ? shown->GetBaseUiView().As<IPreparedView>() : nullptr;
    if (view && !view->IsReady())
        return;
    // Cleared so that the next LateUpdate does not call Play again.
    frameHeld.reset();
    change->Play();
}

void ScreenCurtain::Hide() {
    stage->SetActive(false);
    lastPicture->SetTexture(nullptr);
}

} // namespace Quenlo
