/*
 * Lists an object's running layout controllers, those that size their own rectangle first.
 */
#include "engine/ui/layout/LayoutController.h"

namespace Quenlo::Engine {

void LayoutController::Collect(const SceneObject& object, std::vector<LayoutController*>& controllers) {
    // The list may already hold other objects' controllers. Inserting from here puts self-sizing
    // ones ahead of this object's others only.
    const auto first = std::ssize(controllers);
    for (const std::unique_ptr<Component>& component : object.GetAllComponents())
        if (auto* controller = dynamic_cast<LayoutController*>(component.get());
            controller && controller->IsActiveAndEnabled())
            controllers.insert(controller->SizesOwnRect() ? controllers.begin() + first : controllers.end(),
                               controller);
}

} // namespace Quenlo::Engine
