/*
 * Fills the scenes with what a preview shows and starts its playback. SetUpSubject first places
 * the asset, or the host named by On, then activates the requested objects, and last looks for
 * something to play among what now stands there. Whatever is missing or unsuitable ends in an
 * ArgumentException that names it. The playing helpers return a duration in seconds, which becomes
 * the result.
 */
#include "cook/preview/Subject.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Template.h"
#include "engine/effects/DebugLines.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/timeline/Director.h"
#include "engine/ui/canvas/Canvas.h"

#include <fmt/format.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;

// The error lists the neighbours of a mistyped path: "models/runner/hat" lists "models/runner/".
// Without a slash, rfind gives npos, which wraps to 0 when 1 is added, so the prefix is empty.
std::shared_ptr<Object> Load(const std::string& path) {
    if (std::shared_ptr<Object> asset = Resources::LoadObject(path))
        return asset;
    throw ArgumentException(fmt::format("there is no asset \"{}\"; there are: {}", path,
                                        fmt::join(Resources::List(path.substr(0, path.rfind('/') + 1)), ", ")));
}

std::shared_ptr<Material> MakeMaterial(const std::string& shader) {
    return std::make_shared<Material>(AssetCast<Shader>(Load(shader)));
}

/// A piece of a screen gets a canvas round it.
void PlaceTemplate(const std::shared_ptr<SceneObject>& original) {
    Ref<SceneObject> parent;
    // A RectTransform without a Canvas of its own marks a piece of a screen; other templates are
    // instantiated with a null parent.
    if (original->GetComponent<RectTransform>() && !original->GetComponent<Canvas>()) {
        parent = SceneObject::Create("Canvas");
        RectTransform::Of(*parent);
        parent->AddComponent<Canvas>()->DefaultMaterial = MakeMaterial("shaders/ui");
    }
    Instantiate(original, parent)->SetActive(true);
}

// A cast to the wrong kind gives null, so the kinds are tried in turn. Clips match none of them
// and need On.
void Place(const std::string& path) {
    const std::shared_ptr<Object> asset = Load(path);
    if (const auto scene = AssetCast<SceneAsset>(asset)) {
        Scenes::Load(scene->Objects, LoadSceneMode::Single);
    } else if (const auto root = AssetCast<SceneObject>(asset)) {
        PlaceTemplate(root);
    } else if (const auto mesh = AssetCast<Mesh>(asset)) {
        const Ref<MeshRenderer> renderer = SceneObject::Create(mesh->Name)->AddComponent<MeshRenderer>();
        renderer->Mesh = mesh;
        renderer->SetSharedMaterial(MakeMaterial("shaders/lit"));
    } else {
        throw ArgumentException(fmt::format(
            "a {} cannot be shown by itself; --on names a template for a clip or a timeline", asset->GetType().Name));
    }
}

// Inactive objects are searched too, so a director that the scene keeps switched off can be found.
// The first match in root order wins, and null means there is none.
template <class T>
Ref<T> FindComponent(const std::function<bool(const T&)>& isWanted) {
    for (const std::unique_ptr<SceneObject>& root : Scenes::GetActive().GetRoots())
        for (const Ref<T>& component : root->GetComponentsInChildren<T>(Include::Inactive))
            if (isWanted(*component))
                return component;
    return nullptr;
}

Ref<Animator> FindAnimator() {
    return FindComponent<Animator>([](const Animator&) { return true; });
}

void Show(const std::string& name) {
    for (const std::unique_ptr<SceneObject>& root : Scenes::GetActive().GetRoots())
        if (const Ref<SceneObject> object = root->FindDescendant(name))
            return object->SetActive(true);
    throw ArgumentException(fmt::format("there is no object \"{}\" to show", name));
}

// The owner is activated before Play because FindComponent may have found it on an inactive
// object. AtEnd is set first, so it already holds for this run.
float PlayDirector(Director& director) {
    director.AtEnd = TimelineEnd::Hold;
    director.GetOwner().SetActive(true);
    director.Play();
    return static_cast<float>(director.GetDuration());
}

// Wraps the clip in a new controller with one layer and one state, which replaces whatever
// controller the animator had. Without an animator, one is added to the first root; at(0) throws
// if the scene has no roots.
float PlayClip(const std::shared_ptr<AnimationClip>& clip) {
    const auto controller = std::make_shared<AnimatorController>();
    AnimatorState& state = controller->Layers.emplace_back().States.emplace_back();
    state.Name = clip->Name;
    state.Clip = clip;
    const Ref<Animator> animator = FindAnimator();
    (animator ? animator : Scenes::GetActive().GetRoots().at(0)->AddComponent<Animator>())->SetController(controller);
    return clip->Duration;
}

// What is not a clip is taken for a timeline and matched by pointer, so the host's director must
// refer to the same object that Load returns, not to an equal copy.
float PlayAsset(const PreviewOptions& options) {
    const std::shared_ptr<Object> asset = Load(options.Asset);
    if (const auto clip = AssetCast<AnimationClip>(asset))
        return PlayClip(clip);
    if (const Ref<Director> director =
            FindComponent<Director>([&](const Director& each) { return each.Timeline == asset; }))
        return PlayDirector(*director);
    throw ArgumentException(fmt::format("nothing in \"{}\" plays \"{}\"", options.On, options.Asset));
}

// Directors are tried before animator states, so a director wins where both have the name.
float PlayByName(const std::string& name) {
    if (const Ref<Director> director =
            FindComponent<Director>([&](const Director& each) { return each.GetName() == name; }))
        return PlayDirector(*director);
    // The clip is looked up through the controller, and states without one are passed over.
    // PlayClip gets its own shared pointer because it replaces the controller that the reference
    // may point into, and reads the duration afterwards.
    if (const Ref<Animator> animator = FindAnimator(); animator && animator->GetController())
        for (const AnimatorLayer& layer : animator->GetController()->GetDefinition().Layers)
            for (const AnimatorState& state : layer.States)
                if (const auto& clip = animator->GetController()->GetClip(state); clip && state.Name == name)
                    return PlayClip(std::shared_ptr(clip));
    throw ArgumentException(fmt::format("there is no director or animator state \"{}\"", name));
}

} // namespace

float SetUpSubject(const PreviewOptions& options) {
    DebugLines::ShowWith(MakeMaterial("shaders/particles"));
    Place(options.On.empty() ? options.Asset : options.On);
    // Objects must be placed before they can be found by name, and are shown before playback
    // starts.
    for (const std::string& name : options.Show)
        Show(name);
    // With a host given, the asset itself is what plays, and Play is not read.
    if (!options.On.empty())
        return PlayAsset(options);
    return options.Play.empty() ? 0 : PlayByName(options.Play);
}

} // namespace Quenlo::Cook
