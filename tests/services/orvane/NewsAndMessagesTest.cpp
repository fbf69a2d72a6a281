/*
 * Checks how the news, push, support and gallery wrappers turn messages from the native side into
 * state and callbacks. Each test builds a manager on a plugin from the fixture, feeds it messages
 * through DeliverTo, Deliver or a raised event, and reads the result from the manager, the
 * recorded native calls or the posted events. The picture of the news button arrives with a delay,
 * so that test has to pump with RunUntil, and the push test also goes through a relaunch.
 */
#include "core/bytes/Files.h"
#include "core/text/Strings.h"
#include "services/orvane/analytics/BigQueryEventBuilder.h"
#include "services/orvane/news/NewsManager.h"
#include "services/orvane/wrappers/PushManager.h"
#include "services/orvane/wrappers/UserSupportManager.h"
#include "services/orvane/wrappers/VideoGalleryManager.h"
#include "support/ServicesTest.h"

namespace Quenlo::Orvane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using NewsAndMessagesTest = ServicesTest;

constexpr const char* NewsObject = "PromoNewsPlugin";

// Both managers share one plugin, so each must react to its own messages alone. Opening the
// automatic news uses up its readiness and leaves the manual one ready.
TEST_F(NewsAndMessagesTest, EachKindOfNewsHasItsOwnReadinessAndClose) {
    AutoNewsManager automatic(GetPlugins().NewsPlugin);
    ManualNewsManager manual(GetPlugins().NewsPlugin);
    std::string closed;
    automatic.OnNewsClosedAction = [&] { closed += "auto "; };
    manual.OnNewsClosedAction = [&] { closed += "manual "; };

    DeliverTo(NewsObject, "SetNewsReady", "true");
    EXPECT_TRUE(automatic.IsNewsReady());
    EXPECT_FALSE(manual.IsNewsReady());
    DeliverTo(NewsObject, "SetManualNewsReady", "true");
    automatic.OpenNews();
    manual.OpenNews();
    EXPECT_FALSE(automatic.IsNewsReady());
    EXPECT_TRUE(manual.IsNewsReady());

    // The payload tells which kind was closed: "true" stands for the manual news and "false" for
    // the automatic one, hence the order in the expected string.
    DeliverTo(NewsObject, "SetNewsClosed", "true");
    DeliverTo(NewsObject, "SetNewsClosed", "false");
    EXPECT_EQ(closed, "manual auto ");
}

TEST_F(NewsAndMessagesTest, TheNewsButtonOffersAPictureOnlyOnceItIsRead) {
    const ManualNewsManager news(GetPlugins().NewsPlugin);
    const auto picture = [&] { return news.GetManualNewsInteraction().GetButtonHandler(); };
    const auto update = [](const std::string& json) { GetPlugins().NewsPlugin->OnManualNewsButtonUpdate.Raise(json); };
    const auto show = [&](const char* file) { update(R"({"img":")" + (dataFolder / file).string() + "\"}"); };
    WriteFileAtomically(dataFolder / "a.png", "picture", Durability::Cached);

    // The second path replaces the first before its read is finished, so the handler that appears
    // must hold the bytes of a.png.
    show("replaced-while-it-is-read.png");
    show("a.png");
    EXPECT_FALSE(picture());
    ASSERT_TRUE(RunUntil([&] { return picture() != nullptr; }));
    const auto first = picture();
    EXPECT_EQ(AsText(first->GetButtonImageData()), "picture");

    // The same path again, a JSON null and broken JSON must all leave the existing handler in
    // place. Comparing the handlers themselves shows that nothing was rebuilt.
    show("a.png");
    update("null");
    update("{broken");
    EXPECT_EQ(picture(), first);

    // This wait depends on the old handler going away as soon as a new path arrives; otherwise it
    // would end at once with the old picture. A file that can't be read still gives a handler,
    // with empty data.
    show("missing.png");
    ASSERT_TRUE(RunUntil([&] { return picture() != nullptr; }));
    EXPECT_THAT(picture()->GetButtonImageData(), IsEmpty());
    update("{}");
    EXPECT_FALSE(picture());
}

TEST_F(NewsAndMessagesTest, PushSubscribesByItselfUntilItSucceedsAndNeverAfterAnOptOut) {
    std::optional<PushManager> push;
    const auto start = [&] {
        push.emplace(GetPlugins().PushPlugin, *GetPlugins().LocalNotificationPlugin, *preferences, *configuration);
    };
    // Keeps just the push requests, because the recorded calls also hold those of other services.
    const auto takeRequests = [&] {
        std::vector<std::string> requests = native->TakeCalls();
        std::erase_if(requests, [](const std::string& call) { return !Contains(call, "PushNotifications"); });
        return requests;
    };

    start();
    push->ManuallyUnsubscribe();
    Deliver("_SetSubscribedToPushNotifications", "false");
    EXPECT_TRUE(push->ArePushNotificationsAvailable());
    Download("{}");
    Deliver("_SetSubscribedToPushNotifications", "true");
    Download("{}");
    push->ManuallyUnsubscribe();
    EXPECT_THAT(takeRequests(),
                ElementsAre("startSubscribingToPushNotifications(true)", "startSubscribingToPushNotifications(false)",
                            "startUnsubscribingFromPushNotifications()"));
    // The flag reads true after an opt-out, so it must not be read as "is subscribed". With it
    // stored, a download in the next launch sends no request until ManuallySubscribe is called.
    EXPECT_TRUE(preferences->GetBool("PushManager.ManuallySubscribedKey"));

    Relaunch();
    start();
    Download("{}");
    EXPECT_THAT(takeRequests(), IsEmpty());
    push->ManuallySubscribe();
    Download("{}");
    EXPECT_EQ(takeRequests().size(), 2u);
}

// A pending message is remembered: the native side already answers false, but the manager goes on
// saying true until ShowPendingMessage makes it ask again.
TEST_F(NewsAndMessagesTest, SupportAsksForAPendingMessageAgainOnlyAfterShowingIt) {
    UserSupportManager support(GetPlugins().UserSupportPlugin);
    native->Returns("isMessagePending", true);
    EXPECT_TRUE(support.IsMessagePending());
    native->Returns("isMessagePending", false);
    EXPECT_TRUE(support.IsMessagePending());
    support.ShowPendingMessage();
    EXPECT_FALSE(support.IsMessagePending());

    TakeEvents();
    BigQueryEventBuilder::GetSettings().ActiveGroupIds = {"app-features"};
    support.SendEventClick("SettingsState");
    EXPECT_THAT(TakeEvents(), ElementsAre(R"(app-features/support-click {"p2":"SettingsState"})"));
}

TEST_F(NewsAndMessagesTest, TheGalleryIsReadyWhenTheNativeSideSaysSo) {
    const VideoGalleryManager gallery(GetPlugins().VideoGalleryPlugin);
    EXPECT_FALSE(gallery.IsReady());
    Deliver("_SetVideoGalleryReady", "true");
    EXPECT_TRUE(gallery.IsReady());
}

} // namespace
} // namespace Quenlo::Orvane
