#pragma once

#include "core/events/Event.h"
#include "core/math/Color.h"
#include "core/math/Curve.h"
#include "core/math/Rotations.h"
#include "engine/scene/Component.h"

namespace Quenlo::Engine {
class Director;
class Material;
class Renderer;
} // namespace Quenlo::Engine

namespace Quenlo::Vantrel {

namespace Runner {
class CharacterSelectionWorldView;
}

class AlbumWorldView;

/// One skin in the showcase: its album, a character who wears it, or for the tutorial both. It glides from slot to
/// slot, and is dimmed wherever z is not below 0. It shows nothing until it is given its first slot.
class CharacterSelectionShowcaseItem final : public Engine::Component {
    QN_TYPE(CharacterSelectionShowcaseItem, Component);

    /// The tutorial's item is never dimmed. Set it before populating.
    bool IsTutorialItem = false;

    /// Both throw `InvalidOperationException` when the item has one of that kind already.
    void Populate(const Ref<AlbumWorldView>& album);
    void Populate(const Ref<Runner::CharacterSelectionWorldView>& character);
    /// Gives the renderers their own looks back, which must come before the character's parts are pooled.
    void Unregister();

    const Ref<Runner::CharacterSelectionWorldView>& GetCharacter() const { return characterPopulator; }
    bool IsSwappable() const { return albumPopulator && characterPopulator; }

    /// The first time, the item is there at once.
    void SetTargetPosition(const Engine::SceneObject& from, const Engine::SceneObject& to, bool hasIconsOnLeft);
    void OnUpdate(float deltaTime);

    /// Does nothing without a character.
    void OnSelect(const Callback<>& whenCelebrated);
    /// The album turns into the character.
    void OnSwap();

    void EnableNotificationIcons(bool enable);
    void EnableLockIcons(bool enable);
    void PlayWobbleTimeline();
    void PlaySwapItemTimeline();

    static void Describe(FieldTable<CharacterSelectionShowcaseItem>& table);

private:
    struct TransformData {
        Vector3 Position;
        Quaternion Rotation;
        Vector3 LocalScale;

        static TransformData Of(const Engine::SceneObject& slot);
        bool IsInFront() const { return Position.z < 0; }
    };

    /// A renderer as it was before the item dimmed it.
    struct Look {
        Ref<Engine::Renderer> Renderer;
        Color Tint;
        /// Only for one whose highlight fades too.
        std::shared_ptr<Engine::Material> GlossyMaterial;
    };

    void RequireVacant(const Ref<Engine::Component>& held, const Engine::Component& wanted) const;
    void PlaceFirst();
    void Move(float deltaTime);
    void PlaceBetween(float progress);
    /// From 0, in the back light, to 1, in its own colours.
    void ApplyTint(float light) const;

    Ref<Engine::SceneObject> albumContainer;
    Ref<Engine::SceneObject> characterContainer;
    Ref<Engine::SceneObject> iconsLeft;
    Ref<Engine::SceneObject> iconsRight;
    std::vector<Ref<Engine::SceneObject>> lockIcons;
    std::vector<Ref<Engine::SceneObject>> notificationIcons;
    Ref<Engine::Director> showcaseItemWobbleTimeline;
    Ref<Engine::Director> swapItemTimeline;
    /// In seconds.
    float repositionTime = 0.3f;
    Curve repositionCurve = Curve::Linear(0, 0, 1, 1);
    Curve repositionLightingCurve = Curve::Linear(0, 0, 1, 1);
    Color backLightColor;

    Ref<AlbumWorldView> albumPopulator;
    Ref<Runner::CharacterSelectionWorldView> characterPopulator;
    std::vector<Look> looks;
    TransformData repositionFrom;
    TransformData repositionTo;
    /// The share of the move's time that has passed.
    float repositionTimer = 0;
    bool initialTransformSet = false;
};

} // namespace Quenlo::Vantrel
