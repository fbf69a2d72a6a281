#pragma once

#include "engine/physics/OrientedBox.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {

/// A box on its object's layer, for rays to hit and triggers to notice. It never pushes anything.
class BoxCollider final : public Component {
    QN_TYPE(BoxCollider, Component);

    /// In the object's own space.
    Vector3 Center;
    Vector3 Size{1};
    /// A trigger tells the `ITriggerListener`s on its own object who comes and goes. Rays pass it unless they ask.
    bool IsTrigger = false;

    /// Both are in the world and up to date, whether the collider is active or not.
    const OrientedBox& GetBox() const;
    Bounds GetBounds() const { return GetBox().GetBounds(); }
    /// How far it came in the frame before. Zero if it has only just appeared, or was teleported.
    const Vector3& GetLastMove() const { return lastMove; }

    static void Describe(FieldTable<BoxCollider>& table);

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    friend class PhysicsWorld;

    struct BoxSource {
        uint32_t PoseVersion = 0;
        Vector3 Center;
        Vector3 Size;

        bool operator==(const BoxSource&) const = default;
    };

    mutable OrientedBox box;
    mutable std::optional<BoxSource> boxSource;
    /// Where its centre was at the last trigger step; nothing if it has appeared or been teleported since.
    std::optional<Vector3> sweepStart;
    Vector3 lastMove;
};

} // namespace Quenlo::Engine
