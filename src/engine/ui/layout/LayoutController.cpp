#include "engine/ui/layout/LayoutController.h"

namespace Quenlo::Engine {

namespace {

void CollectTree(const SceneObject& object, std::vector<LayoutController*>& controllers) {
    LayoutController::Collect(object, controllers);
    for (const std::unique_ptr<SceneObject>& child : object.GetChildren())
        CollectTree(*child, controllers);
}

} // namespace

void LayoutController::ArrangeNow(SceneObject& root) {
    std::vector<LayoutController*> controllers;
    CollectTree(root, controllers);
    for (const RectAxis axis : {Horizontal, Vertical})
        for (LayoutController* controller : controllers)
            controller->Arrange(axis);
}

void LayoutController::Collect(const SceneObject& object, std::vector<LayoutController*>& controllers) {
    const auto first = std::ssize(controllers);
    for (const std::unique_ptr<Component>& component : object.GetAllComponents())
        if (auto* controller = dynamic_cast<LayoutController*>(component.get());
            controller && controller->IsActiveAndEnabled())
            controllers.insert(controller->SizesOwnRect() ? controllers.begin() + first : controllers.end(),
                               controller);
}

} // namespace Quenlo::Engine
