#pragma once

#include "engine/platform/Screen.h"
#include "engine/scene/Scene.h"
#include "support/CookedAssets.h"
#include "support/UiTest.h"

namespace Quenlo::Vantrel {

/// The scene of tests/content/widgets/gallery.lua, on a screen where a unit is half a pixel.
class GalleryTest : public UiTest {
protected:
    GalleryTest() {
        Engine::Screen::SetSize({540, 960});
        Engine::DestroyImmediate(Ref<Engine::SceneObject>(camera->GetOwner()));
        gallery = LoadCookedScene("tests/widgets/gallery");
        Frames();
    }

    /// The first object of a name, or one below it, as in "play/face".
    Engine::SceneObject& Find(std::string_view path) const {
        const size_t slash = path.find('/');
        if (slash != path.npos)
            return *Find(path.substr(0, slash)).FindDescendant(path.substr(slash + 1));
        for (const std::unique_ptr<Engine::SceneObject>& root : gallery->GetRoots())
            if (const Ref<Engine::SceneObject> found = root->FindDescendant(path))
                return *found;
        throw KeyNotFoundException(std::string(path));
    }

    template <class T>
    T& Get(std::string_view path) const {
        return *Find(path).GetComponent<T>();
    }

    Vector2 CenterOf(std::string_view path) const { return WorldRectOf(Find(path)).GetCenter(); }

    /// A listener that adds its name to what `TakeEvents` gives.
    auto Note(std::string name) {
        return [this, name](const auto&...) { events.push_back(name); };
    }
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

    std::vector<std::string> events;

private:
    Ref<Engine::Scene> gallery;
};

} // namespace Quenlo::Vantrel
