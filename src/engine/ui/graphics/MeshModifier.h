#pragma once

#include "engine/ui/UiComponent.h"
#include "engine/ui/graphics/UiMesh.h"

namespace Quenlo::Engine {

/// While enabled, reworks the mesh of the graphic on its object each time that is built. Modifiers run in component
/// order.
class MeshModifier : public UiComponent {
    QN_TYPE(MeshModifier, UiComponent);

    virtual void ModifyMesh(UiMesh& mesh) = 0;

    void WhenFieldsChanged() override;

protected:
    /// To be called when the modifier's settings change.
    void MarkMeshDirty();

    void WhenEnabled() override { MarkMeshDirty(); }
    void WhenDisabled() override { MarkMeshDirty(); }
};

} // namespace Quenlo::Engine
