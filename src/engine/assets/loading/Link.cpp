/*
 * Takes the text of a link apart and finds what it names in a scene. `Parse` cuts the parts off
 * from the back. `FindIn` then walks the object path from the holder through `FollowPath`, which
 * searches outwards for a leading name and downwards for later ones, and finally picks the object
 * or one of its components.
 */
#include "engine/assets/loading/Link.h"

#include "core/errors/Demangle.h"
#include "core/text/Strings.h"

#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

/// Removes the separator and what follows it from the text, and returns the latter.
std::string_view CutOff(std::string_view& text, char separator) {
    // Without the separator, the text stays whole and the result is empty. Cutting
    // "panel/title:Text" at the colon leaves "panel/title" and returns "Text", because
    // `std::exchange` hands back the old, longer view.
    const size_t place = text.find(separator);
    if (place == std::string_view::npos)
        return {};
    return std::exchange(text, text.substr(0, place)).substr(place + 1);
}

SceneObject* FindNearest(const SceneObject::List& objects, std::string_view name) {
    // Searches one depth at a time, so a shallow match wins over a deeper one. A level is finished
    // before its match is returned, to notice a second object of the same name at that depth.
    for (std::vector<const SceneObject::List*> level{&objects}; !level.empty();) {
        SceneObject* found = nullptr;
        std::vector<const SceneObject::List*> below;
        for (const SceneObject::List* siblings : level)
            for (const std::unique_ptr<SceneObject>& object : *siblings) {
                if (object->Name == name && found)
                    throw JsonException(
                        fmt::format("\"{}\" may mean {} or {}", name, found->GetPath(), object->GetPath()));
                if (object->Name == name)
                    found = object.get();
                below.push_back(&object->GetChildren());
            }
        if (found)
            return found;
        level = std::move(below);
    }
    return nullptr;
}

SceneObject* FindOutwards(const Scene& scene, const SceneObject* holder, std::string_view name) {
    // Only what lies below the holder is compared, not the holder's own name. An ambiguous name
    // throws at the first level where it occurs, without looking further out.
    for (; holder; holder = holder->GetParent().Get())
        if (SceneObject* found = FindNearest(holder->GetChildren(), name))
            return found;
    return FindNearest(scene.GetRoots(), name);
}

SceneObject* FollowPath(const Scene& scene, SceneObject* object, std::string_view path) {
    // Any step ends the outward search, even "." or "..": in "../title", the title is looked for
    // only below the parent. An empty path has no steps and gives the starting object.
    bool isFirst = true;
    for (const std::string& step : Split(path, "/", EmptyParts::Drop)) {
        if (step == "..")
            object = object ? object->GetParent().Get() : nullptr;
        else if (step != ".")
            object = isFirst ? FindOutwards(scene, object, step) : FindNearest(object->GetChildren(), step);
        if (!object)
            break;
        isFirst = false;
    }
    return object;
}

} // namespace

Link Link::Parse(std::string_view text, Start start) {
    Link link;
    // The order of cuts matters: "@ui/button#label:Text" first loses "Text", then "label", which
    // leaves "@ui/button".
    link.ComponentType = CutOff(text, ':');
    if (start == Start::Objects && !text.starts_with('@')) {
        link.ObjectPath = text;
        return link;
    }
    link.ObjectPath = CutOff(text, '#');
    link.AssetPath = text.substr(text.starts_with('@') ? 1 : 0);
    return link;
}

Object& Link::FindIn(const Scene& scene, SceneObject* holder, const LinkType& type) const {
    SceneObject* object = FollowPath(scene, holder, ObjectPath);
    if (!object)
        throw JsonException(fmt::format("there is no object \"{}\" (an asset's path starts with @)", ObjectPath));
    // A named component type rules out the object itself. In the loop below, a named component is
    // matched by its type's name alone, and without a name the first one that `type` accepts is
    // taken.
    if (ComponentType.empty() && type.Accepts(object))
        return *object;
    for (const std::unique_ptr<Component>& component : object->GetAllComponents())
        if (ComponentType.empty() ? type.Accepts(component.get()) : component->GetType().Name == ComponentType)
            return *component;
    throw JsonException(fmt::format("{} has no {}", object->GetPath(),
                                    ComponentType.empty() ? ShortTypeName(type.TargetId) : ComponentType));
}

} // namespace Quenlo::Engine
