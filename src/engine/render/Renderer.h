#pragma once

#include "core/math/Bounds.h"
#include "engine/render/DrawList.h"
#include "engine/render/assets/Material.h"
#include "engine/scene/ActiveList.h"
#include "engine/scene/SceneObject.h"

namespace Quenlo::Engine {

/// A component that is seen. While it is enabled, each camera that has it in view asks it to submit itself.
/// A subclass that overrides WhenEnabled or WhenDisabled must call the base.
class Renderer : public Component {
    QN_TYPE(Renderer, Component);

    static void Describe(FieldTable<Renderer>& table);

    static const ActiveList<Renderer>& GetEnabled();

    /// The first material as it is: changing it changes every renderer that uses it.
    std::shared_ptr<Material> GetSharedMaterial() const;
    void SetSharedMaterial(std::shared_ptr<Material> material);

    /// The first material, for this renderer alone: a shared one is first replaced by a copy named "... (Instance)".
    std::shared_ptr<Material> GetOwnMaterial();
    void SetOwnMaterial(std::shared_ptr<Material> material);

    /// In the world, before it is bent. Empty when there is nothing to draw.
    virtual Bounds GetBounds() const = 0;
    virtual void Submit(DrawList& list) = 0;

    /// The whole shape is drawn once with each.
    std::vector<std::shared_ptr<Material>> Materials;
    int SortingOrder = 0;
    /// Multiplies the vertex colours. Unlike an own material it does not stop instancing.
    Color Tint;

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

    /// The tint and the sorting order, for geometry that is already in world space.
    DrawOptions GetDrawOptions() const;

private:
    std::weak_ptr<Material> ownMaterial;
};

} // namespace Quenlo::Engine
