/*
 * Turns a clip's settings into a rotation. `EvaluateRotation` asks the subclass for a start and an
 * end and blends between them, so the kinds of clip differ only in how they choose those two. The
 * subject's default rotation stands in for an end that is not given, except in the look-at clip,
 * which throws without an object to face.
 */
#include "toolkit/timeline/motion/RotationClips.h"

#include "core/errors/Exceptions.h"
#include "core/math/Rotations.h"
#include "core/math/Scalars.h"
#include "toolkit/timeline/motion/PoseSpace.h"

namespace Quenlo::Timeline {

using namespace Engine;

namespace {

Quaternion FollowOrDefault(const SceneReference& reference, const RotationClip::Subject& subject) {
    const SceneObject* followed = reference.GetSceneObject();
    return followed ? RotationOf(*followed, subject.IsLocal) : subject.DefaultRotation;
}

} // namespace

Quaternion RotationClip::EvaluateRotation(const Subject& subject, float progress) const {
    const Quaternion from = GetFrom(subject);
    const Quaternion to = GetTo(subject);
    // A quaternion and its negative are the same rotation, but a negative dot product means that
    // blending would take the long way round.
    const Quaternion nearerTo = glm::dot(from, to) < 0 ? -to : to;
    // A straight blend of unit quaternions comes out too short: halfway between two rotations 90
    // degrees apart its length is about 0.92.
    return glm::normalize(Lerp(from, nearerTo, progress));
}

void RotationTweenClip::Describe(FieldTable<RotationTweenClip>& table) {
    table.Field("useStartRotation", &RotationTweenClip::UseStartRotation);
    table.Field("startRotation", &RotationTweenClip::StartRotation);
    table.Field("useEndRotation", &RotationTweenClip::UseEndRotation);
    table.Field("endRotation", &RotationTweenClip::EndRotation);
}

Quaternion RotationTweenClip::GetFrom(const Subject& subject) const {
    return UseStartRotation ? FromEuler(StartRotation) : subject.DefaultRotation;
}

Quaternion RotationTweenClip::GetTo(const Subject& subject) const {
    return UseEndRotation ? FromEuler(EndRotation) : subject.DefaultRotation;
}

void RotationAroundAxisClip::Describe(FieldTable<RotationAroundAxisClip>& table) {
    table.Field("angle", &RotationAroundAxisClip::Angle);
    table.Field("axis", &RotationAroundAxisClip::Axis);
}

Quaternion RotationAroundAxisClip::GetTo(const Subject& subject) const {
    // Multiplying on the right turns about the object's own axis; on the left it would be the
    // parent's or the world's. As the blend takes the shorter way, an angle of 270 plays as 90
    // degrees in the opposite direction.
    return subject.DefaultRotation * AngleAxis(Angle, Axis);
}

void RotationFollowTweenClip::Describe(FieldTable<RotationFollowTweenClip>& table) {
    table.Field("startRotation", &RotationFollowTweenClip::StartRotation);
    table.Field("endRotation", &RotationFollowTweenClip::EndRotation);
}

Quaternion RotationFollowTweenClip::GetFrom(const Subject& subject) const {
    return FollowOrDefault(StartRotation, subject);
}

Quaternion RotationFollowTweenClip::GetTo(const Subject& subject) const {
    return FollowOrDefault(EndRotation, subject);
}

void RotationLookAtClip::Describe(FieldTable<RotationLookAtClip>& table) {
    table.Field("lookAtTransform", &RotationLookAtClip::LookAtTransform);
}

Quaternion RotationLookAtClip::GetTo(const Subject& subject) const {
    const SceneObject* watched = LookAtTransform.GetSceneObject();
    if (!watched)
        throw NullReferenceException("The clip \"" + Name + "\" has nothing to look at");
    // Both positions must be in the same space for their difference to be a direction. It is taken
    // anew in each call, so the turn follows a watched object that moves.
    return LookRotation(PositionOf(*watched, subject.IsLocal) - PositionOf(subject.Target, subject.IsLocal));
}

} // namespace Quenlo::Timeline
