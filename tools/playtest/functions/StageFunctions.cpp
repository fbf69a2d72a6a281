/*
 * Lets a playtest script put a single scene or template on the stage, remove objects from it and
 * call methods on their components by name. Objects already there are found through RequireTarget,
 * and wrong names end in an ArgumentException. Showing something also loads the localized texts
 * and runs frames around it.
 */
#include "core/fields/TypeInfo.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "host/DesktopHost.h"
#include "playtest/Session.h"
#include "playtest/Targets.h"
#include "playtest/functions/Functions.h"
#include "shell/localization/L10n.h"

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

/// Does nothing when the texts of the host's language are there already.
void LoadTexts(Session& session) {
    const Task<> load =
        L10n::InitAsync(std::make_shared<ResourcesLocalizationLoader>(), session.GetHost().GetSettings().Language);
    // Runs frames while the load is pending, so game time may pass before this returns.
    while (!load.IsDone())
        session.RunFrames();
}

void Show(const std::string& path, const Ref<SceneObject>& parent) {
    const std::shared_ptr<Object> asset = Resources::LoadObject(path);
    // A scene is loaded in Single mode and ignores the parent; only a template is placed under it.
    // The instance gets the template's own name, whatever Instantiate called it.
    if (const std::shared_ptr<SceneAsset> scene = AssetCast<SceneAsset>(asset))
        Scenes::Load(scene->Objects, LoadSceneMode::Single);
    else if (const std::shared_ptr<SceneObject> root = AssetCast<SceneObject>(asset))
        Instantiate(root, parent)->Name = root->Name;
    else
        throw ArgumentException(fmt::format("there is no scene or template \"{}\"", path));
}

void Invoke(const SceneObject& object, const std::string& methodName, const JsonValue& argument) {
    // The first component that has the method gets the call, and later ones with a method of the
    // same name are not reached. No result goes back to the script.
    for (const Ref<Component>& component : object.GetComponents<Component>())
        if (const MethodInfo* method = component->GetType().FindMethod(methodName))
            return method->Invoke(component->AsValue().Address, argument);
    throw ArgumentException(fmt::format("nothing on {} has the method \"{}\"", object.GetPath(), methodName));
}

} // namespace

void DefineStageFunctions(Session& session) {
    session.DefineCommand("show", [&](const Arguments& given) {
        // The texts come first, so that they are in place when the new objects are created. The
        // parent is looked up after that, but before the asset is loaded.
        LoadTexts(session);
        Show(given[0].AsText(), given[1].IsNull() ? nullptr : RequireTarget(given[1].AsText()));
        session.RunFrames();
    });
    session.DefineCommand("remove", [](const Arguments& given) { DestroyImmediate(RequireTarget(given[0].AsText())); });
    session.DefineCommand("invoke", [](const Arguments& given) {
        Invoke(*RequireTarget(given[0].AsText()), given[1].AsText(), given[2]);
    });
}

} // namespace Quenlo::Playtest
