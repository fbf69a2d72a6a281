#include "host/Dialogs.h"

#include "engine/application/Application.h"
#include "engine/application/ApplicationCover.h"
#include "engine/platform/Input.h"
#include "engine/ui/controls/UiButton.h"
#include "engine/ui/graphics/UiImage.h"
#include "engine/video/VideoPlayer.h"
#include "host/HostContent.h"

namespace Quenlo::Host {

using namespace Engine;

namespace {

/// A double tap on what opens a dialog must not answer it.
constexpr float DoubleTapSeconds = 0.4f;

} // namespace

void Dialogs::Show(DialogRequest request) {
    requests.push_back(std::move(request));
}

void Dialogs::Refuse(const Callback<>& refusal) {
    refusals.push_back(refusal);
}

void Dialogs::Update(float seconds) {
    if (lastPicture && stage == Stage::Waiting)
        PutLastPictureAway();
    if (requests.empty() && refusals.empty())
        return;
    // While the game is paused it could neither hear of a dialog nor finish a transition.
    const bool isGameListening = !Application::IsPaused() && !IsTransitionPending();
    if (isGameListening)
        for (const Callback<>& refusal : std::exchange(refusals, {}))
            refusal();
    if (requests.empty())
        return;
    if (stage == Stage::Waiting && isGameListening)
        Open();
    else if (stage == Stage::Showing)
        Run(seconds);
    else if (stage == Stage::Closed && isGameListening)
        Report();
    else if (stage == Stage::Reported)
        Uncover();
}

void Dialogs::PutLastPictureAway() {
    if (IsScreenComing()) {
        isScreenExpected = true;
        return;
    }
    // A new screen sees to its own coming.
    const Ref<HostView> picture = std::exchange(lastPicture, nullptr);
    if (std::exchange(isScreenExpected, false))
        picture->Close();
    else
        picture->FadeOut();
}

void Dialogs::Open() {
    const DialogRequest& request = requests.front();
    view = HostView::Show(request.View, request.Detail);
    const std::pair<Ref<UiButton>, DialogAnswer> buttons[] = {{view->Accept, DialogAnswer::Accept},
                                                              {view->Decline, DialogAnswer::Decline},
                                                              {view->Fail, DialogAnswer::Fail},
                                                              {view->Pending, DialogAnswer::Pending}};
    for (const auto& [button, meaning] : buttons)
        if (button)
            button->OnClicked.Add(this, [this, given = meaning] {
                if (secondsShown >= DoubleTapSeconds)
                    answer = given;
            });
    if (view->NotReady)
        view->NotReady->SetActive(request.SecondsToWatch > 0);
    if (view->Film) {
        view->Film->OnEndReached.Add(this, [this] { answer = DialogAnswer::Accept; });
        view->Film->OnError.Add(this, [this](const std::string&) { answer = DialogAnswer::Accept; });
        // The screen beneath leaves at a pause, and the next one has music of its own.
        Application::OnPauseChanged().Add(&*view, [this](bool) { answer = DialogAnswer::Accept; });
    }

    Input::SetReserved(true);
    Application::SetCover(request.PausesGame ? ApplicationCover::PausingDialog : ApplicationCover::Dialog);
    secondsShown = 0;
    answer.reset();
    stage = Stage::Showing;
}

void Dialogs::Run(float seconds) {
    const DialogRequest& request = requests.front();
    secondsShown += seconds;
    const bool isWatched = secondsShown >= request.SecondsToWatch;
    // Not within the click, or the button would sound as if it had refused that very click.
    if (view->Accept)
        view->Accept->SetInteractable(isWatched && !answer);
    if (view->NotReady)
        view->NotReady->SetActive(!isWatched);
    // After the end it would only forfeit the reward.
    if (view->Decline && request.SecondsToWatch > 0)
        view->Decline->GetOwner().SetActive(!isWatched);
    if (view->Progress)
        view->Progress->SetFillAmount(std::min(secondsShown / request.SecondsToWatch, 1.f));
    if (!answer && !view->Decline && Input::WasReservedBackReleased())
        answer = DialogAnswer::Accept;
    if (!answer && request.ScriptedAnswer && secondsShown >= request.SecondsToScriptedAnswer)
        answer = request.ScriptedAnswer;
    if (answer && (answer != DialogAnswer::Accept || isWatched))
        Close();
}

void Dialogs::Close() {
    const Ref<HostView> picture = HostView::ShowLastPicture();
    if (requests.front().PausesGame || requests.front().PausesAtEnd)
        lastPicture = picture;
    else
        picture->FadeOut();
    view->Close();
    if (requests.front().PausesAtEnd)
        Application::SetCover(ApplicationCover::PausingDialog);
    Application::SetCover(ApplicationCover::Dialog);
    stage = Stage::Closed;
}

void Dialogs::Report() {
    stage = Stage::Reported;
    requests.front().WhenClosed(*answer);
}

/// A frame after the report, so that the game has the closing message before any touch or change of focus.
void Dialogs::Uncover() {
    Input::SetReserved(false);
    Application::SetCover(ApplicationCover::None);
    requests.pop_front();
    stage = Stage::Waiting;
}

} // namespace Quenlo::Host
