/*
 * Plays a film and then moves on to the next state. The view hides its image while the film is
 * prepared, shows it when playback starts, and runs one end callback for both a finished and a
 * failed film. The controller starts the film when it comes to the front, or resumes it if the
 * exit question had paused it.
 */
#include "screens/intro_video/GameIntroVideoState.h"

#include "engine/application/Application.h"
#include "engine/ui/graphics/UiRawImage.h"
#include "screens/ScreenFactories.h"
#include "screens/dialogs/DialogStates.h"
#include "screens/native_overlays/NativeOverlays.h"
#include "toolkit/widgets/VideoPlayerComponent.h"
#include "wiring/OrvaneContext.h"

namespace Quenlo::Vantrel {
namespace {

constexpr const char* FilmFile = "Video/Intro.mp4";

} // namespace

void GameIntroVideoStateUiView::Describe(FieldTable<GameIntroVideoStateUiView>& table) {
    table.Field("videoPlayerComponent", &GameIntroVideoStateUiView::videoPlayerComponent).Required();
}

void GameIntroVideoStateUiView::PrepareAndPlayVideo(const Callback<>& onEnd) {
    endAction = onEnd;
    // IsReady reads this same flag, so the view counts as ready only once PlayVideo has enabled
    // the image.
    videoPlayerComponent->RawImage->SetEnabled(false);
    videoPlayerComponent->OnFailed.AddUnique(this, &GameIntroVideoStateUiView::GiveUp);
    videoPlayerComponent->Prepare(Engine::Application::GetSettings().StreamingAssetsPath / FilmFile,
                                  {this, &GameIntroVideoStateUiView::PlayVideo});
}

void GameIntroVideoStateUiView::PlayVideo() {
    videoPlayerComponent->RawImage->SetEnabled(true);
    videoPlayerComponent->Play(endAction);
    // A pause that came during preparation is remembered in the flag and applied as soon as
    // playback starts.
    if (isPaused)
        videoPlayerComponent->Pause();
}

void GameIntroVideoStateUiView::PauseVideo() {
    isPaused = true;
    videoPlayerComponent->Pause();
}

void GameIntroVideoStateUiView::ResumeVideo() {
    isPaused = false;
    videoPlayerComponent->Resume();
}

bool GameIntroVideoStateUiView::IsReady() const {
    return videoPlayerComponent->RawImage->IsEnabled();
}

void GameIntroVideoStateUiView::GiveUp() {
    endAction();
}

void GameIntroVideoStateController::OnBringToFront() {
    // Clearing the flag here means that each pause is answered by one resume.
    if (std::exchange(videoPaused, false))
        UiView->ResumeVideo();
    else
        UiView->PrepareAndPlayVideo({this, [this] { WhenSettledOnTop([this] { GoOn(); }); }});
}

void GameIntroVideoStateController::OnBackButtonPressed() {
    // Without the question, nothing would ever resume the film.
    if (!IsStateTransitionAvailable())
        return;
    // Set before the question is pushed, because OnBringToFront reads it on the return.
    videoPaused = true;
    UiView->PauseVideo();
    PushState(std::make_shared<ExitGameStateController>(GetContext()));
}

void GameIntroVideoStateController::GoOn() {
    // Both ways need the hub: the dialog is handed it as its argument.
    const std::shared_ptr<IStateBase> hub = MakeHubState(GetContext(), TransitionInScenario::TutorialRun);
    if (OrvaneContext::Get().IsPreferenceCollectionReady())
        PresentState(std::make_shared<ComplianceStateController>(GetContext(), ComplianceStateArgs{hub}));
    else
        PresentState(hub);
}

} // namespace Quenlo::Vantrel
