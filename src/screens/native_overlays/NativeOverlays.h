/*
 * Declares the states that hold a place on the stack while a native interface is up, with the
 * arguments that some of them take. A state is built with its arguments, opens its interface
 * during its lifecycle callbacks and reacts to OnResume, which its base class calls on the pause
 * event. Most of them pop from there, while the consent state may move on to another screen
 * instead. The notification state leaves OnResume alone, since it pops by itself.
 */
#pragma once

#include "screens/native_overlays/NativeStateController.h"
#include "services/orvane/ads/ScreenTransition.h"

#include <optional>

namespace Quenlo::Orvane {
class NewsManager;
}

namespace Quenlo::Vantrel {

// A declaration is enough for the unique_ptr below as long as the constructor and destructor are
// defined where the class is complete.
class NotificationAuthorizationStateModel;

struct ComplianceStateArgs {
    // Presented as soon as the consent state is settled on top. Exit does not check it for null,
    // so whoever passes arguments has to fill it.
    std::shared_ptr<IStateBase> NextState;
};

/// The consent dialog. Presented with arguments it goes on to their screen; pushed without, it pops.
class ComplianceStateController final : public NativeStateController {
public:
    // Leaving out the arguments selects the pop in Exit.
    explicit ComplianceStateController(Context& context, std::optional<ComplianceStateArgs> args = std::nullopt)
        : NativeStateController(context, "ComplianceState"), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnTransitionInCompleted() override;
    void OnTransitionOutStarted() override;
    // A pause ends the state just as collected preferences do, by the same path.
    void OnResume() override { Exit(); }
    // The empty override swallows the back button, so it cannot take this state off the stack
    // while the native dialog is up.
    void OnBackButtonPressed() override {}

    void Exit();

    // Whether it holds a value, and not what the value contains, decides between popping and
    // presenting.
    std::optional<ComplianceStateArgs> args;
};

struct InterstitialStateArgs {
    Orvane::ScreenTransition ScreenTransition;
};

/// A full-screen ad between two screens.
class InterstitialStateController final : public NativeStateController {
public:
    InterstitialStateController(Context& context, InterstitialStateArgs args)
        : NativeStateController(context, "InterstitialState"), args(std::move(args)) {}

private:
    void OnCreate() override;
    // Serves two signals: the application's pause and the ad manager's report that the ad has
    // ended.
    void OnResume() override { PopWhenSettled(); }
    void OnBackButtonPressed() override {}

    InterstitialStateArgs args;
};

struct NewsStateArgs {
    /// Otherwise the player asked for it.
    bool IsAutoNews = false;
};

class NewsStateController final : public NativeStateController {
public:
    NewsStateController(Context& context, NewsStateArgs args)
        : NativeStateController(context, "NewsState"), args(args) {}

private:
    void OnCreate() override;
    void OnDestroy() override;
    // Goes through Close rather than popping directly, so the audio is switched on again here as
    // well.
    void OnResume() override { Close(); }

    void Close();
    // Picks between the automatic and the manual news by the arguments.
    Orvane::NewsManager& GetNews() const;

    NewsStateArgs args;
};

struct VideoGalleryStateArgs {
    /// Where it was opened from.
    std::string VideoGallerySource;
};

class VideoGalleryStateController final : public NativeStateController {
public:
    VideoGalleryStateController(Context& context, VideoGalleryStateArgs args)
        : NativeStateController(context, "VideoGalleryState"), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnResume() override { PopWhenSettled(); }

    VideoGalleryStateArgs args;
};

struct UserSupportStateArgs {
    /// The screen that it was opened from.
    std::string CurrentScreenId;
};

/// The help centre.
class UserSupportStateController final : public NativeStateController {
public:
    UserSupportStateController(Context& context, UserSupportStateArgs args)
        : NativeStateController(context, "UserSupportState"), args(std::move(args)) {}

private:
    void OnCreate() override;
    void OnResume() override { PopWhenSettled(); }

    UserSupportStateArgs args;
};

/// Starts the request for permission to send notifications, and leaves without waiting for the answer.
class NotificationAuthorizationStateController final : public NativeStateController {
public:
    explicit NotificationAuthorizationStateController(Context& context);
    // Declared here and defined in the source file, because the model is an incomplete type at
    // this point.
    ~NotificationAuthorizationStateController() override;

private:
    void OnCreate() override;
    void OnDestroy() override;
    void OnTransitionInCompleted() override;
    void OnBackButtonPressed() override {}

    void Request();

    // Exists from OnCreate to OnDestroy; Request uses it without a check and so has to run between
    // the two.
    std::unique_ptr<NotificationAuthorizationStateModel> model;
};

} // namespace Quenlo::Vantrel
