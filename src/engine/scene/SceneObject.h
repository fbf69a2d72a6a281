#pragma once

#include "core/math/Vectors.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Quenlo::Engine {

class Scene;

enum class Include { ActiveOnly, Inactive };

/// What stays the same when an object changes its parent.
enum class Keep { LocalPose, WorldPose };

/// A node of a scene: a name, a pose, components and children. Its scene owns it; everyone else holds a `Ref`.
/// An inactive object can still be moved, searched and called, and its world pose is valid.
class SceneObject final : public Object {
    QN_TYPE(SceneObject, Object);

    using List = std::vector<std::unique_ptr<SceneObject>>;

    std::string Name;
    int Layer = 0;

    /// Makes an empty, active object under `parent`, or at the root of the active scene.
    static Ref<SceneObject> Create(std::string name, const Ref<SceneObject>& parent = nullptr);

    std::string_view GetName() const override { return Name; }
    /// The names from the root down, joined by "/".
    std::string GetPath() const;
    Scene& GetScene() const { return *scene; }

    // Activity

    bool IsActiveSelf() const { return isActiveSelf; }
    /// Whether it and all its parents are active. A template never is.
    bool IsActiveInHierarchy() const { return isActiveInHierarchy; }
    /// Runs the hooks of everything that this wakes or puts to sleep before it returns.
    void SetActive(bool active);
    bool IsBeingDestroyed() const { return isBeingDestroyed; }

    // Hierarchy

    Ref<SceneObject> GetParent() const { return parent; }
    /// Becomes the last child; without a parent, a root of the scene it is in.
    void SetParent(const Ref<SceneObject>& newParent, Keep keep = Keep::LocalPose);
    /// Becomes a root of another scene, keeping its world pose.
    void MoveToScene(Scene& destination);
    /// True for the object itself too.
    bool IsChildOf(const SceneObject& ancestor) const;

    /// The live list: do not add, move or destroy children while walking it.
    const List& GetChildren() const { return children; }
    std::vector<Ref<SceneObject>> CopyChildren() const;
    int GetChildCount() const { return static_cast<int>(children.size()); }
    Ref<SceneObject> GetChild(int index) const;
    /// By the names of children, joined by "/". The empty path is the object itself.
    Ref<SceneObject> Find(std::string_view path) const;
    /// The first object of that name at any depth, this one included.
    Ref<SceneObject> FindDescendant(std::string_view name) const;

    int GetSiblingIndex() const;
    /// An index past either end means that end.
    void SetSiblingIndex(int index);
    void SetAsLastSibling();

    /// Changes whenever, at or below this one, an object is added, removed, reordered, activated or deactivated, or a
    /// component is added, removed, enabled or disabled.
    uint32_t GetStructureVersion() const { return structureVersion; }

    // Pose

    const Vector3& GetLocalPosition() const { return localPosition; }
    const Quaternion& GetLocalRotation() const { return localRotation; }
    const Vector3& GetLocalScale() const { return localScale; }
    Vector3 GetLocalEulerAngles() const;
    void SetLocalPosition(const Vector3& position);
    void SetLocalRotation(const Quaternion& rotation);
    void SetLocalScale(const Vector3& scale);
    void SetLocalEulerAngles(const Vector3& degrees);
    void SetLocalPose(const Vector3& position, const Quaternion& rotation, const Vector3& scale);

    Vector3 GetPosition() const { return Vector3(GetLocalToWorld()[3]); }
    /// Under a mirrored parent the local rotation is mirrored too.
    Quaternion GetRotation() const;
    Vector3 GetEulerAngles() const;
    /// Exact unless a parent is scaled unevenly across a rotated child.
    Vector3 GetWorldScale() const;
    void SetPosition(const Vector3& position);
    void SetRotation(const Quaternion& rotation);
    void SetEulerAngles(const Vector3& degrees);
    void SetWorldScale(const Vector3& scale);

    Vector3 GetRight() const { return GetRotation() * Axis::Right; }
    Vector3 GetForward() const { return GetRotation() * Axis::Forward; }

    const Matrix4& GetLocalToWorld() const {
        if (isWorldStale)
            RefreshWorld();
        return localToWorld;
    }
    /// An axis scaled to zero collapses to zero instead of giving NaN.
    Matrix4 GetWorldToLocal() const;
    Vector3 TransformPoint(const Vector3& local) const;
    Vector3 InverseTransformPoint(const Vector3& world) const;
    Quaternion InverseTransformRotation(const Quaternion& world) const;

    /// Changes whenever the world pose may have, so that dependants can cache what they derive from it.
    uint32_t GetPoseVersion() const {
        GetLocalToWorld();
        return poseVersion;
    }

    // Components. `T` may be a base class or an interface; searches go in component order, parents before children.

    /// On an active object the created and enabled hooks run before this returns.
    template <class T, class... Args>
    Ref<T> AddComponent(Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        const Ref<T> added = component.get();
        Attach(std::move(component));
        return added;
    }
    Component& Attach(std::unique_ptr<Component> component);

    std::span<const std::unique_ptr<Component>> GetAllComponents() const { return components; }

    template <class T>
    Ref<T> GetComponent() const {
        return static_cast<T*>(Search(Cast<T>, Reach::Self, Include::Inactive, nullptr));
    }

    /// The object itself is always searched, active or not.
    template <class T>
    Ref<T> GetComponentInChildren(Include include = Include::ActiveOnly) const {
        return static_cast<T*>(Search(Cast<T>, Reach::Down, include, nullptr));
    }

    template <class T>
    Ref<T> GetComponentInParent(Include include = Include::ActiveOnly) const {
        return static_cast<T*>(Search(Cast<T>, Reach::Up, include, nullptr));
    }

    template <class T>
    std::vector<Ref<T>> GetComponents() const {
        return SearchAll<T>(Reach::Self, Include::Inactive);
    }

    template <class T>
    std::vector<Ref<T>> GetComponentsInChildren(Include include = Include::ActiveOnly) const {
        return SearchAll<T>(Reach::Down, include);
    }

    template <class T>
    std::vector<Ref<T>> GetComponentsInParent(Include include = Include::ActiveOnly) const {
        return SearchAll<T>(Reach::Up, include);
    }

    void WhenFieldsChanged() override { MarkWorldStale(); }
    static void Describe(FieldTable<SceneObject>& table);

private:
    friend class Cloner;
    friend class Lifecycle;
    friend class Scene;

    enum class Reach { Self, Down, Up };
    using Caster = void* (*)(Component&);

    SceneObject() = default;
    static SceneObject& Add(std::string name, Scene& scene, SceneObject* parent);

    template <class T>
    static void* Cast(Component& component) {
        return dynamic_cast<T*>(&component);
    }

    template <class T>
    std::vector<Ref<T>> SearchAll(Reach reach, Include include) const {
        std::vector<void*> matches;
        Search(Cast<T>, reach, include, &matches);
        std::vector<Ref<T>> found;
        found.reserve(matches.size());
        for (void* match : matches)
            found.emplace_back(static_cast<T*>(match));
        return found;
    }

    /// Returns the first match, or collects all of them when `all` is given.
    void* Search(Caster cast, Reach reach, Include include, std::vector<void*>* all) const;

    List& GetSiblings() const;
    std::unique_ptr<SceneObject> Detach();
    void MoveTo(Scene& newScene, SceneObject* newParent, Keep keep);
    void EnterScene(Scene& newScene);
    bool ShouldBeActive() const;
    void NoteStructureChange();
    void MarkWorldStale();
    void RefreshWorld() const;
    Vector3 GetInheritedScale() const;

    Scene* scene = nullptr;
    SceneObject* parent = nullptr;
    List children;
    std::vector<std::unique_ptr<Component>> components;

    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale{1};
    mutable Matrix4 localToWorld;
    mutable uint32_t poseVersion = 0;
    uint32_t structureVersion = 0;
    /// When set, it is set for everything below as well.
    mutable bool isWorldStale = true;

    bool isActiveSelf = true;
    bool isActiveInHierarchy = false;
    bool isBeingDestroyed = false;
};

/// Destroys an object with its children, or a component, at the end of the frame. An empty reference is ignored.
/// A child that has moved elsewhere by then survives.
void Destroy(const Ref<SceneObject>& object);
void Destroy(const Ref<Component>& component);

/// Runs the hooks and empties all references now. The memory still lasts until the end of the frame.
void DestroyImmediate(const Ref<SceneObject>& object);
void DestroyImmediate(const Ref<Component>& component);

} // namespace Quenlo::Engine
