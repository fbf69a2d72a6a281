/*
 * Messages sent to a named object are queued and reach its components on a later frame, through
 * the method table that Describe fills. Calls in the other direction return their result or throw
 * at once, and observers see them as text. The tests share one object, "Door", whose Mailbox
 * records what it is given.
 */
#include "engine/application/Application.h"
#include "engine/scene/SceneObject.h"
#include "support/BridgeTest.h"

namespace Quenlo::Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Mailbox : public Component {
    QN_TYPE(Mailbox, Component);

    std::vector<std::string> Received;

    void Take(const std::string& text) {
        if (text == "bad")
            throw FormatException("bad");
        Received.push_back(text);
    }

    // Takes no text, so the text of a message that names it is dropped. Its own message is sent
    // during delivery and has to wait for a frame as well.
    void Knock() { NativeBridge::SendMessage("Door", "Take", "answer"); }

    static void Describe(FieldTable<Mailbox>& table) {
        table.Method("Take", &Mailbox::Take);
        table.Method("Knock", &Mailbox::Knock);
    }
};

class NativeBridgeTest : public BridgeTest {
protected:
    Ref<SceneObject> door = SceneObject::Create("Door");
    Ref<Mailbox> mailbox = door->AddComponent<Mailbox>();
};

TEST_F(NativeBridgeTest, MessagesReachEveryComponentInOrderWhateverBefallsTheOthers) {
    const Ref<Mailbox> second = door->AddComponent<Mailbox>();
    NativeBridge::SendMessage("Door", "Take", "one");
    NativeBridge::SendMessage("Nobody", "Take", "lost");
    NativeBridge::SendMessage("Door", "Unknown", "lost");
    NativeBridge::SendMessage("Door", "Take", "bad");
    NativeBridge::SendMessage("Door", "Take", "two");
    EXPECT_THAT(mailbox->Received, IsEmpty());

    Frames();
    EXPECT_THAT(mailbox->Received, ElementsAre("one", "two"));
    EXPECT_THAT(second->Received, ElementsAre("one", "two"));
    // Both mailboxes throw on "bad", which makes two. The unknown object and the unknown method
    // leave no exception behind, and "two" still arrives after the failures.
    EXPECT_EQ(TakeExceptions().size(), 2u);
}

TEST_F(NativeBridgeTest, AMessageWaitsForTheNextFrameThatIsNotPaused) {
    DeliverTo("Door", "Knock", "ignored");
    EXPECT_THAT(mailbox->Received, IsEmpty());

    Application::RequestPause(true);
    Frames(3);
    EXPECT_THAT(mailbox->Received, IsEmpty());

    Application::RequestPause(false);
    Frames();
    EXPECT_THAT(mailbox->Received, ElementsAre("answer"));
}

TEST_F(NativeBridgeTest, CallsKeepTheirTypesAndAreObservedEvenWhenTheyFail) {
    std::vector<std::string> observed;
    NativeBridge::OnCall().Add(this, [&](const NativeCall& call) { observed.push_back(call.ToString()); });
    native->Handles("count", [](const NativeCall& call) { return call[0].AsInt(); });

    EXPECT_EQ(NativeBridge::Call({"Tools"}, "count", {7, "x", true, 0.5f, {}}).AsInt(), 7);
    // The argument types are strict: a 64-bit 7 is written as 7L and is not read as an int.
    EXPECT_THROW(NativeBridge::Call({"Tools"}, "count", {int64_t{7}}), InvalidCastException);
    EXPECT_THROW(NativeBridge::Call({"Tools"}, "count"), ArgumentOutOfRangeException);
    EXPECT_THAT(observed, ElementsAre("Tools.count(7, 'x', true, 0.5f, null)", "Tools.count(7L)", "Tools.count()"));
}

TEST_F(NativeBridgeTest, TheEnginesPreferencesSurviveARelaunch) {
    EnginePreferences::SetString("language", "ru");
    EnginePreferences::SetString("empty", "");
    Relaunch();

    EXPECT_EQ(EnginePreferences::GetString("language", "en"), "ru");
    // A stored empty string counts as a value, so the default must not replace it.
    EXPECT_EQ(EnginePreferences::GetString("empty", "default"), "");
}

} // namespace
} // namespace Quenlo::Engine
