#pragma once

#include "engine/scene/SceneObject.h"
#include "runner/characters/views/add_ons/CharacterAddOnsData.h"
#include "runner/characters/views/parts/BodyPart.h"

namespace Quenlo::Vantrel::Runner {

class CharacterArmatureComponent;

/// Something that a character wears for a while. Its pieces move to the rig's joints when it is first shown, and from
/// then on are only shown and hidden.
class CharacterAddOn : public Engine::Component {
    QN_TYPE(CharacterAddOn, Component);

    struct Attachment {
        Runner::BodyPart BodyPart = Runner::BodyPart::Pivot;
        Ref<Engine::SceneObject> AttachedObject;

        static void Describe(FieldTable<Attachment>& table);
    };

    CharacterAddOnsData::Type Type = CharacterAddOnsData::Type::None;

    virtual void Activate(const CharacterArmatureComponent& armature);
    virtual void Deactivate();
    virtual void Pause(bool) {}
    /// Destroys the pieces, wherever they hang.
    void Destroy();

    static void Describe(FieldTable<CharacterAddOn>& table);

private:
    void Attach(const CharacterArmatureComponent& armature);
    void SetShown(bool isShown);

    std::vector<Attachment> attachments;
    bool attached = false;
};

/// The gem that the antagonist has stolen: each era has its own.
class GemsAddOn final : public CharacterAddOn {
    QN_TYPE(GemsAddOn, CharacterAddOn);

    /// A number that has no gem hides them all.
    void ActivateGemForEra(int eraNumber);

    static void Describe(FieldTable<GemsAddOn>& table);

private:
    std::vector<Ref<Engine::SceneObject>> gems;
};

/// Holds a view's add-ons, all hidden at first. A type that it lacks is ignored.
class CharacterAddOnPlayer final : public Engine::Component {
    QN_TYPE(CharacterAddOnPlayer, Component);

    void Activate(CharacterAddOnsData::Type type, const CharacterArmatureComponent& armature);
    void Deactivate(CharacterAddOnsData::Type type);
    /// The first of that type, or none.
    Ref<CharacterAddOn> Get(CharacterAddOnsData::Type type) const;

    void Pause(bool isPaused);
    void DeactivateAll();
    void DestroyAll();

    static void Describe(FieldTable<CharacterAddOnPlayer>& table);

private:
    void WhenCreated() override { DeactivateAll(); }

    std::vector<Ref<CharacterAddOn>> addOnList;
};

} // namespace Quenlo::Vantrel::Runner
