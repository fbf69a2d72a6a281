/*
 * Moves, turns, scales and animates scene objects through timeline tracks and compares the pose at
 * chosen times with values worked out by hand. Tests usually place the object first, add clips,
 * jump to a time or play up to it, and then stop the director to see whether the pose found at the
 * start comes back. Further tests cover value tweens that report to a callback, the check of
 * bindings, and additive tracks whose results are summed.
 */
#include "core/math/Rotations.h"
#include "engine/ui/RectTransform.h"
#include "support/TimelineTest.h"
#include "support/VectorMatchers.h"
#include "toolkit/timeline/TimelineDirectorExtensions.h"
#include "toolkit/timeline/motion/AdditiveAnimationTracks.h"
#include "toolkit/timeline/motion/PositionClips.h"
#include "toolkit/timeline/motion/RotationClips.h"
#include "toolkit/timeline/motion/RotationTrack.h"
#include "toolkit/timeline/motion/TweenPositionTrack.h"
#include "toolkit/timeline/motion/TweenScaleTrack.h"
#include "toolkit/timeline/motion/TweenValueTrack.h"

namespace Quenlo::Timeline {
namespace {

using namespace Engine;
using testing::ElementsAre;

class MotionTracksTest : public TimelineTest {
protected:
    static Ref<SceneObject> Place(const Vector3& position, const Ref<SceneObject>& parent = nullptr) {
        const Ref<SceneObject> placed = SceneObject::Create("Place", parent);
        placed->SetLocalPosition(position);
        return placed;
    }
};

TEST_F(MotionTracksTest, AValueTweenMayOvershootAndIsSilentOutsideItsClips) {
    auto& clip = AddClip<TweenValueTrackClip>(AddTrack<TweenValueTrack>(nullptr, "Count"), 1, 1);
    // The curve ends at 1.5, so the value goes beyond FinalValue: at 1.5 it is 10 + 20 * 0.75 = 25
    // and at the clip's end 10 + 20 * 1.5 = 40.
    clip.InterpolationCurve = Curve::Linear(0, 0, 1, 1.5f);
    std::vector<float> values;
    auto tween = TimelineDirectorExtensions::GetTweenTrack<float>(*director, "Count",
                                                                  [&](float value) { values.push_back(value); });
    tween->StartValue = 10;
    tween->FinalValue = 30;
    for (const double time : {0.5, 1.5, 5.0})
        ShowAt(time);
    // Releasing the tween ends the reports, so the next evaluation inside the clip adds no value.
    tween.reset();
    ShowAt(1.5);
    EXPECT_THAT(values, ElementsAre(25, 40));
    EXPECT_EQ(ColorTweenTrack().StartValue, Color::Clear);
}

TEST_F(MotionTracksTest, TheFirstActiveScaleClipWinsAndStoppingRestoresTheScale) {
    object->SetLocalScale(Vector3(3));
    auto& track = AddTrack<TweenScaleTrack>(object);
    auto& first = AddClip<ScaleTweenClip>(track, 0, 1);
    first.EndScale = Vector3(2);
    // A constant curve puts y at its full end scale at once, while x and z are at half of 2. The
    // later clip covers the same time and has no influence.
    first.YInterpolation = Curve::Constant(1);
    AddClip<ScaleTweenClip>(track, 0, 1).EndScale = Vector3(100);

    director->Play();
    Run(0.5);
    director->Pause();
    EXPECT_THAT(object->GetLocalScale(), IsNear(1, 2, 1));
    // A change made from outside while paused is discarded: stopping goes back to the 3 found when
    // playback started.
    object->SetLocalScale(Vector3(7));
    director->Stop();
    EXPECT_THAT(object->GetLocalScale(), IsNear(3, 3, 3));
}

TEST_F(MotionTracksTest, PositionClipsChainAndFollowMovingEnds) {
    object->SetPosition({1, 0, 0});
    auto& track = AddTrack<TweenPositionTrack>(object);
    AddClip<PositionOffsetClip>(track, 0, 1).Offset = {0, 2, 0};
    auto& flight = AddClip<PositionTweenClip>(track, 1, 1);
    // The goal has a parent at x = 5, so its local and world positions differ and the clip has to
    // use the world one.
    const Ref<SceneObject> goal = Place({}, Place({5, 0, 0}));
    flight.To.Target = goal;
    flight.ZExtrapolation = Curve::Linear(0, 0, 1, 1);
    AddClip<PositionCurvesClip>(track, 2, 1).Y = Curve::Linear(0, 0, 1, 8);

    ShowAt(0.5);
    EXPECT_THAT(object->GetPosition(), IsNear(1, 1, 0));
    // The flight starts where the offset clip ends, at (1, 2, 0), and now leads to (5, 4, 0).
    // Halfway that is (3, 3, 0), and the z curve adds 0.5.
    goal->SetLocalPosition({0, 4, 0});
    ShowAt(1.5);
    EXPECT_THAT(object->GetPosition(), IsNear(3, 3, 0.5));
    // The curves clip sets the position outright: y is half of 8, and x and z, which have no curve
    // here, are 0.
    ShowAt(2.5);
    EXPECT_THAT(object->GetPosition(), IsNear(0, 4, 0));
    director->Stop();
    EXPECT_THAT(object->GetPosition(), IsNear(1, 0, 0));
}

TEST_F(MotionTracksTest, ARectangleKeepsItsDepthAndReplayingDoesNotDrift) {
    object->SetLocalPosition({0, 0, 7});
    auto& track = AddTrack<TweenPositionTrack>(RectTransform::Of(*object));
    track.IsLocal = true;
    AddClip<PositionOffsetClip>(track, 0, 1).Offset = {4, 0, 4};
    // The offset is measured from the original place on both plays, so x is 2 each time and not 4
    // on the second. The z part of the offset is ignored for a rectangle, which keeps 7.
    for (int play = 0; play < 2; ++play) {
        TimelineDirectorExtensions::PlayFromStart(*director, true);
        Run(0.5);
        EXPECT_THAT(object->GetLocalPosition(), IsNear(2, 0, 7));
    }
}

TEST_F(MotionTracksTest, AnObjectGoesBackToItsPlaceOnAParentThatHasMovedMeanwhile) {
    const Ref<SceneObject> canvas = Place({0, 0, 3});
    object->SetParent(canvas);
    object->SetLocalPose({1, 0, 0}, FromEuler({0, 20, 0}), Vector3(1));
    AddClip<PositionOffsetClip>(AddTrack<TweenPositionTrack>(object), 0, 1).Offset = {0, 4, 0};
    auto& turning = AddTrack<RotationTrack>(object);
    turning.UseWorldTransform = true;
    AddClip<RotationTweenClip>(turning, 0, 1);

    director->Play();
    Run(0.25);
    // The parent is moved and turned in the middle of playback. The object has to keep its place
    // relative to it, halfway up the offset at y = 2, and stopping has to restore the local pose
    // instead of the old world pose.
    canvas->SetLocalPose({5, 0, -7}, FromEuler({0, 90, 0}), Vector3(1));
    Run(0.25);
    EXPECT_THAT(object->GetLocalPosition(), IsNear(1, 2, 0));
    director->Stop();
    EXPECT_THAT(object->GetLocalPosition(), IsNear(1, 0, 0));
    EXPECT_LT(AngleBetween(object->GetLocalRotation() * Axis::Forward, FromEuler({0, 20, 0}) * Axis::Forward), 0.1f);
}

TEST_F(MotionTracksTest, EveryRotationClipStartsFromTheRotationThatTheTrackFound) {
    object->SetLocalEulerAngles({0, 20, 0});
    const Ref<SceneObject> other = Place({1, 0, 0});
    other->SetLocalEulerAngles({0, 340, 0});
    auto& track = AddTrack<RotationTrack>(object);
    auto& tween = AddClip<RotationTweenClip>(track, 0, 1);
    tween.UseStartRotation = false;
    tween.EndRotation = {0, 60, 0};
    auto& around = AddClip<RotationAroundAxisClip>(track, 1, 1);
    around.Angle = 90;
    around.Axis = Axis::Up;
    AddClip<RotationFollowTweenClip>(track, 2, 1).EndRotation.Target = other;
    AddClip<RotationLookAtClip>(track, 3, 1).LookAtTransform.Target = other;

    // Comparing forward directions avoids trouble with angles that differ by a full turn, such as
    // 340 and -20.
    const auto expectYaw = [&](float degrees) {
        EXPECT_LT(AngleBetween(object->GetForward(), FromEuler({0, degrees, 0}) * Axis::Forward), 0.1f) << degrees;
    };
    // All clips start from yaw 20: (20 + 60) / 2 = 40, then 20 + 90 / 2 = 65. The target at 340 is
    // reached the short way through 0, and the look-at target lies at yaw 90, so halfway is 55.
    for (const auto& [time, yaw] : {std::pair(0.5, 40), {1.5, 65}, {2.5, 0}, {3.5, 55}}) {
        ShowAt(time);
        expectYaw(yaw);
    }
    director->Stop();
    expectYaw(20);

    // With Hold, stopping leaves the object at the last clip's final yaw of 90 instead of going
    // back to 20.
    track.ExtrapolateBehaviour = RotationTrackExtrapolateBehaviour::Hold;
    ShowAt(4);
    director->Stop();
    expectYaw(90);

    DestroyImmediate(other);
    ShowAt(4);
    EXPECT_THAT(TakeExceptions(), ElementsAre(testing::HasSubstr("NullReferenceException")));
}

TEST_F(MotionTracksTest, ABindingThatATrackCannotUseIsRefusedByTheContentCheck) {
    auto& track = AddTrack<AnimationTrack>(object);
    const std::shared_ptr<AnimationClip> fade = MakeSlide(0, 1);
    AddClip<AnimationTrackClip>(track, 0, 1).Animation = fade;
    track.CheckBinding(*object);
    // The clip shares this animation, so redirecting its channel changes what the track needs: a
    // component that the object does not have.
    fade->Channels[0].ComponentType = "CanvasGroup";
    fade->Channels[0].Field = "alpha";
    EXPECT_THROW(track.CheckBinding(*object), ArgumentException);
    EXPECT_THROW(AddTrack<TweenValueTrack>().CheckBinding(*object), InvalidCastException);
}

TEST_F(MotionTracksTest, AdditiveTracksAndLayersGoOnTopWhateverTheirOrder) {
    // The additive track is added before the one that supplies the base of 100, which must not
    // change the sum.
    AddClip<AnimationTrackClip>(AddTrack<AdditiveAnimationTrack>(object, "Lean"), 0, 1).Animation = MakeSlide(0, 2);
    auto& layered = AddTrack<LayeredAdditiveAnimationTrack>(object, "Run");
    AddClip<AnimationTrackClip>(layered, 0, 1).Animation = MakeSlide(100, 100);
    for (const float reach : {20.f, 40.f})
        AddClip<AnimationTrackClip>(Append<AnimationTrack>(layered.Children, "Layer"), 0, 1).Animation =
            MakeSlide(0, reach);

    director->Play();
    Run(0.5);
    // Halfway the parts are 100 + 10 + 20 + 1 = 131; at the end they are 100 + 20 + 40 + 2 = 162.
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 131);
    director->Stop();
    ShowAt(1);
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 162);
}

TEST_F(MotionTracksTest, AnOverrideClipPlaysEachDirectorsOwnAnimation) {
    auto& track = AddTrack<AnimationTrack>(object);
    AddClip<AnimationClipOverride>(track, 0, 1).Animation = MakeSlide(9, 9);
    const Ref<Director> twin = MakeDirector("Twin");
    // Both directors play one timeline, so what differs between them has to come from their own
    // bindings and assets. Each one's "clip" asset replaces the slide at 9 stored in the shared
    // clip.
    twin->Timeline = director->Timeline;
    twin->SetBinding(track, twin->GetOwner());
    director->SetAsset("clip", MakeSlide(1, 1));
    twin->SetAsset("clip", MakeSlide(2, 2));
    director->Evaluate();
    twin->Evaluate();
    EXPECT_FLOAT_EQ(object->GetLocalPosition().x, 1);
    EXPECT_FLOAT_EQ(twin->GetOwner().GetLocalPosition().x, 2);
}

} // namespace
} // namespace Quenlo::Timeline
