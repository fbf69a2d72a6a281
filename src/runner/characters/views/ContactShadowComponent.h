#pragma once

#include "engine/scene/Component.h"

#include <optional>

namespace Quenlo::Vantrel::Runner {

class BaseCharacterWorldView;

/// Keeps a runner's blob shadow on whatever is beneath the runner, and shrinks it with the height. It shows where a
/// jump will land. The track has no collider, so its height is the one at which the runner last ran on it.
/// The player's also keeps the projected shadow from showing on what lies under a deck, or on top of one beside.
class ContactShadowComponent final : public Engine::Component {
    QN_TYPE(ContactShadowComponent, Component);

    static void Describe(FieldTable<ContactShadowComponent>& table);

private:
    void WhenStarted() override;
    void LateUpdate() override;
    void WhenDisabled() override;

    void LimitProjection(float ground, float hips);
    float FindGroundHeight(const BaseCharacterWorldView& runner);

    /// For the player, whose shadow is projected on every tier but the lowest.
    bool isForLowQualityOnly = false;

    Ref<BaseCharacterWorldView> view;
    Ref<Engine::SceneObject> pivot;
    std::optional<float> trackHeight;
    std::optional<float> projectionGround;
};

} // namespace Quenlo::Vantrel::Runner
