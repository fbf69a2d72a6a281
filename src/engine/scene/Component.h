#pragma once

#include "core/fields/FieldTable.h"

#include <cstdint>

namespace Quenlo::Engine {

class SceneObject;
enum class Keep;

/// Behaviour attached to a scene object, which owns it. The hooks come in this order:
///
///     WhenCreated, then any number of (WhenEnabled ... WhenDisabled), then WhenDestroyed
///
/// with `WhenStarted` once, before the first update. None comes before the object is first active, and none in a
/// template. An exception in a hook is logged and goes no further.
class Component : public Object {
    QN_TYPE(Component, Object);

    Component();

    /// Valid for as long as the component's memory is, but not inside its constructor.
    SceneObject& GetOwner() const { return *owner; }
    std::string_view GetName() const override;

    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);
    /// True from just before `WhenEnabled` until just before `WhenDisabled`.
    bool IsActiveAndEnabled() const { return isRunning; }
    /// Lets `WhenDisabled` tell destruction from deactivation.
    bool IsBeingDestroyed() const { return isBeingDestroyed; }

    /// Older components have lower numbers, and are updated first.
    uint64_t GetSerial() const { return serial; }

    static void Describe(FieldTable<Component>& table);

protected:
    virtual void WhenCreated() {}
    virtual void WhenEnabled() {}
    virtual void WhenStarted() {}
    virtual void WhenDisabled() {}
    virtual void WhenDestroyed() {}
    /// The object itself is about to get another parent. It must not change the hierarchy.
    virtual void WhenParentChanging(Keep) {}
    /// The object, or one above it, got another parent. Comes to inactive objects too.
    virtual void WhenParentChanged() {}

private:
    friend class Lifecycle;
    friend class SceneObject;

    // A class that does not override these is called once and never again.
    virtual void Update();
    virtual void LateUpdate();

    SceneObject* owner = nullptr;
    uint64_t serial;
    bool isEnabled = true;
    bool isCreated = false;
    bool isStarted = false;
    bool isRunning = false;
    bool isBeingDestroyed = false;
    bool wantsUpdate = true;
    bool wantsLateUpdate = true;
};

} // namespace Quenlo::Engine
