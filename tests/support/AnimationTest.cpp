/*
 * Registers the animation test types, records when states are entered and left, and reads assets
 * from short JSON texts. The fixture resets what the behaviours share, so one test's log and hook
 * don't reach the next.
 */
#include "support/AnimationTest.h"

namespace Quenlo::Engine {

void TestLamp::Describe(FieldTable<TestLamp>& table) {
    table.Field("power", &TestLamp::Power);
    table.Field("count", &TestLamp::Count);
    table.Field("tint", &TestLamp::Tint);
    table.Field("spots", &TestLamp::Spots);
    table.Method("Hear", &TestLamp::Hear);
}

void TestBehaviour::Describe(FieldTable<TestBehaviour>& table) {
    table.Field("label", &TestBehaviour::Label);
}

void TestBehaviour::WhenEntered(Animator& animator, const AnimatorStateInfo&) {
    Log.push_back("+" + Label);
    // The count belongs to this behaviour instance, not to the label.
    animator.SetInteger("Visits", ++visits);
    if (AfterEnter)
        AfterEnter(Label);
}

void TestBehaviour::WhenExited(Animator&, const AnimatorStateInfo&) {
    Log.push_back("-" + Label);
}

AnimationTest::AnimationTest() {
    RegisterTypes<TestLamp, TestBehaviour>();
    TestBehaviour::Log.clear();
}

AnimationTest::~AnimationTest() {
    // The hook is static and may capture locals of the test that has ended.
    TestBehaviour::AfterEnter = nullptr;
}

void AnimationTest::ReadAndValidate(Value asset, std::string content) {
    // Every single quote is turned, so the content can't contain an apostrophe.
    std::ranges::replace(content, '\'', '"');
    ReadValue(asset, JsonValue::Parse(content), {.Form = DocumentForm::Content});
    ValidateValue(asset, {});
}

} // namespace Quenlo::Engine
