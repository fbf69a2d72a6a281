#pragma once

#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Graphic;
class Material;
class Renderer;
} // namespace Quenlo::Engine

namespace Quenlo::Timeline {

/// What a `ShaderPropertyTrack` is bound to. It swaps its target's material for a private copy while that is animated,
/// so that the shared material never changes.
class TimelineShaderComponent : public Engine::Component {
    QN_TYPE(TimelineShaderComponent, Engine::Component);

    /// The latest copy.
    std::shared_ptr<Engine::Material> AnimatedMaterial;
    /// The copy is in place.
    bool IsAnimating = false;

    /// The target's own material.
    const std::shared_ptr<Engine::Material>& GetOriginalMaterial();
    /// Puts a fresh copy in place. Throws when there is no target, or it has no material.
    void AssignAnimatedMaterial();
    /// Gives the target its own material back, if it has the copy.
    void RevertMaterial();

protected:
    virtual Ref<Engine::Component> GetTarget() const = 0;
    virtual std::shared_ptr<Engine::Material> GetBindingMaterial() const = 0;
    virtual void SetBindingMaterial(const std::shared_ptr<Engine::Material>& material) = 0;

    void WhenDestroyed() override { RevertMaterial(); }

private:
    std::shared_ptr<Engine::Material> originalMaterial;
};

class TimelineImageShaderComponent final : public TimelineShaderComponent {
    QN_TYPE(TimelineImageShaderComponent, TimelineShaderComponent);

    Ref<Engine::Graphic> TargetImage;

    static void Describe(FieldTable<TimelineImageShaderComponent>& table);

protected:
    Ref<Engine::Component> GetTarget() const override;
    std::shared_ptr<Engine::Material> GetBindingMaterial() const override;
    void SetBindingMaterial(const std::shared_ptr<Engine::Material>& material) override;
};

class TimelineRendererShaderComponent final : public TimelineShaderComponent {
    QN_TYPE(TimelineRendererShaderComponent, TimelineShaderComponent);

    Ref<Engine::Renderer> TargetRenderer;

    static void Describe(FieldTable<TimelineRendererShaderComponent>& table);

protected:
    Ref<Engine::Component> GetTarget() const override;
    std::shared_ptr<Engine::Material> GetBindingMaterial() const override;
    void SetBindingMaterial(const std::shared_ptr<Engine::Material>& material) override;
};

} // namespace Quenlo::Timeline
