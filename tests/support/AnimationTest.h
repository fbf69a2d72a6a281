#pragma once

#include "core/math/Color.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

namespace Quenlo::Engine {

/// A component with a field of each kind, and a method for events.
class TestLamp : public Component {
    QN_TYPE(TestLamp, Component);

    float Power = 1;
    int Count = 0;
    Color Tint;
    std::vector<Vector2> Spots{{}};
    int ChangeCount = 0;
    std::vector<std::string> Heard;
    std::function<void()> WhenSwitchedOff = [] {};

    void Hear(const std::string& word) { Heard.push_back(word); }
    void WhenFieldsChanged() override { ++ChangeCount; }

    static void Describe(FieldTable<TestLamp>& table);

private:
    void WhenDisabled() override { WhenSwitchedOff(); }
};

/// Writes "+State" and "-State" into `Log`, and counts its own enters into the parameter "Visits".
class TestBehaviour : public StateBehaviour {
    QN_TYPE(TestBehaviour, StateBehaviour);

    static inline std::vector<std::string> Log;
    static inline std::function<void(const std::string& label)> AfterEnter;

    std::string Label;

    void WhenEntered(Animator& animator, const AnimatorStateInfo& state) override;
    void WhenExited(Animator& animator, const AnimatorStateInfo& state) override;

    static void Describe(FieldTable<TestBehaviour>& table);

private:
    int visits = 0;
};

/// A figure, Rig/Body/Head and Rig/Leg, with an animator on the rig and a lamp on the head.
/// Assets are given as content in JSON, with single quotes for double ones.
class AnimationTest : public EngineTest {
protected:
    AnimationTest();
    ~AnimationTest() override;

    template <class T>
    static std::shared_ptr<T> Read(std::string content) {
        auto asset = std::make_shared<T>();
        ReadAndValidate(asset->AsValue(), std::move(content));
        return asset;
    }

    const Ref<SceneObject> rig = SceneObject::Create("Rig");
    const Ref<SceneObject> body = SceneObject::Create("Body", rig);
    const Ref<SceneObject> head = SceneObject::Create("Head", body);
    const Ref<SceneObject> leg = SceneObject::Create("Leg", rig);
    const Ref<TestLamp> lamp = head->AddComponent<TestLamp>();
    const Ref<Animator> animator = rig->AddComponent<Animator>();

private:
    static void ReadAndValidate(Value asset, std::string content);
};

} // namespace Quenlo::Engine
