#pragma once

#include "engine/timeline/Clip.h"
#include "engine/timeline/SceneReference.h"

namespace Quenlo::Timeline {

/// What a `RotationTrack` plays: a turn between two rotations, always the shorter way round.
class RotationClip : public Engine::Clip {
    QN_TYPE(RotationClip, Engine::Clip);

    /// The object being turned.
    struct Subject {
        const Engine::SceneObject& Target;
        /// As the track found it.
        Quaternion DefaultRotation;
        bool IsLocal = true;
    };

    Quaternion EvaluateRotation(const Subject& subject, float progress) const;

protected:
    virtual Quaternion GetFrom(const Subject& subject) const { return subject.DefaultRotation; }
    virtual Quaternion GetTo(const Subject& subject) const = 0;
};

/// Between two sets of Euler angles, in degrees. An end that is not used is the default rotation.
class RotationTweenClip final : public RotationClip {
    QN_TYPE(RotationTweenClip, RotationClip);

    bool UseStartRotation = true;
    Vector3 StartRotation;
    bool UseEndRotation = true;
    Vector3 EndRotation;

    static void Describe(FieldTable<RotationTweenClip>& table);

private:
    Quaternion GetFrom(const Subject& subject) const override;
    Quaternion GetTo(const Subject& subject) const override;
};

/// From the default rotation, about one of the object's own axes.
class RotationAroundAxisClip final : public RotationClip {
    QN_TYPE(RotationAroundAxisClip, RotationClip);

    /// Degrees.
    float Angle = 0;
    Vector3 Axis;

    static void Describe(FieldTable<RotationAroundAxisClip>& table);

private:
    Quaternion GetTo(const Subject& subject) const override;
};

/// Between the rotations of two objects, which may turn meanwhile. An end that is not set is the default rotation.
class RotationFollowTweenClip final : public RotationClip {
    QN_TYPE(RotationFollowTweenClip, RotationClip);

    Engine::SceneReference StartRotation;
    Engine::SceneReference EndRotation;

    static void Describe(FieldTable<RotationFollowTweenClip>& table);

private:
    Quaternion GetFrom(const Subject& subject) const override;
    Quaternion GetTo(const Subject& subject) const override;
};

/// From the default rotation until it faces an object, which must be set.
class RotationLookAtClip final : public RotationClip {
    QN_TYPE(RotationLookAtClip, RotationClip);

    Engine::SceneReference LookAtTransform;

    static void Describe(FieldTable<RotationLookAtClip>& table);

private:
    Quaternion GetTo(const Subject& subject) const override;
};

} // namespace Quenlo::Timeline
