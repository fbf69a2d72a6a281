/*
 * Builds directors and clips in code, and moves them either by running frames or by setting a time
 * and evaluating at once.
 */
#include "support/TimelineTest.h"

namespace Quenlo {

using namespace Engine;

Ref<Director> TimelineTest::MakeDirector(const std::string& name) {
    const Ref<Director> made = SceneObject::Create(name)->AddComponent<Director>();
    made->Timeline = std::make_shared<TimelineAsset>();
    made->Timeline->Name = name + "Timeline";
    return made;
}

std::shared_ptr<AnimationClip> TimelineTest::MakeSlide(float from, float to) {
    const auto slide = std::make_shared<AnimationClip>();
    slide->Channels = {{.Field = "position.x", .Keys = {{0, Vector4(from)}, {1, Vector4(to), Easing::Linear}}}};
    return slide;
}

// Rounds up to whole ticks: 0.5 seconds are 8 frames, and 0.3 seconds, at 4.8 ticks, are 5.
void TimelineTest::Run(double seconds) {
    Frames(static_cast<int>(std::ceil(seconds / Tick)), Tick);
}

void TimelineTest::ShowAt(double time) {
    director->SetTime(time);
    director->Evaluate();
}

} // namespace Quenlo
