#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/timeline/SceneReference.h"
#include "engine/timeline/TrackMixer.h"

namespace Quenlo::Timeline {

/// The scheme that the library's tracks share: remember how the bound object was found, apply the clips to it every
/// frame, and restore it when the graph goes. A frame is skipped unless the track is bound to a `Target`.
template <class ClipKind, class Target>
class MixerBehaviourBase : public Engine::MixerOf<ClipKind> {
public:
    void CheckBinding(const Engine::Track&, Object& binding) const override {
        if (!AsTarget(&binding))
            ThrowWrongRefType(typeid(binding), typeid(Target));
    }

protected:
    /// Comes before the first `Apply`, and again only if that first target has been destroyed.
    virtual void Remember(Target&) {}
    virtual void Apply(Target& bound, const Engine::TimelineFrame& frame) = 0;
    /// Gets the target that was remembered.
    virtual void Restore(Target&) {}

    /// Null until one has been seen.
    Target* GetRemembered() const { return remembered.Get(); }

    void WhenDropped() override {
        if (remembered)
            Restore(*remembered);
    }

private:
    static Target* AsTarget(Object* binding) {
        if constexpr (std::is_same_v<Target, Engine::SceneObject>)
            return Engine::SceneObjectOf(binding);
        else
            return dynamic_cast<Target*>(binding);
    }

    void Mix(const Engine::TimelineFrame& frame, Object* binding) final {
        Target* bound = AsTarget(binding);
        if (!bound)
            return;
        if (!remembered) {
            remembered = bound;
            Remember(*bound);
        }
        Apply(*bound, frame);
    }

    Ref<Target> remembered;
};

} // namespace Quenlo::Timeline
