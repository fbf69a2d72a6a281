/*
 * Flattens a template's tree into one list, depth first. Each object is followed by its components
 * and then by the subtrees of its children. The pointers own nothing and last only as long as the
 * objects.
 */
#include "engine/assets/Template.h"

namespace Quenlo::Engine {
namespace {

void AddParts(const SceneObject::List& objects, std::vector<Object*>& parts) {
    for (const std::unique_ptr<SceneObject>& object : objects) {
        parts.push_back(object.get());
        for (const std::unique_ptr<Component>& component : object->GetAllComponents())
            parts.push_back(component.get());
        AddParts(object->GetChildren(), parts);
    }
}

} // namespace

std::vector<Object*> Template::ListParts() const {
    std::vector<Object*> parts;
    AddParts(Objects.GetRoots(), parts);
    return parts;
}

} // namespace Quenlo::Engine
