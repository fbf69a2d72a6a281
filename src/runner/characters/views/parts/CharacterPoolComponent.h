#pragma once

#include "engine/audio/SoundNames.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace Quenlo::Vantrel::Runner {

class CharacterHead;
class CharacterRig;
class CharacterSkin;

/// Keeps idle rigs, heads and bodies between views: any number of rigs and heads, and one body of each skin.
class CharacterPoolComponent final : public Engine::Component {
    QN_TYPE(CharacterPoolComponent, Component);

    /// Inactive, so that nothing in it is drawn or updated.
    Ref<Engine::SceneObject> PoolContainer;

    /// Throws when the rig is in the pool already.
    void AddToPool(const Ref<CharacterRig>& rig);
    void AddToPool(const Ref<CharacterHead>& head);
    /// A second body of one skin is destroyed instead.
    void AddToPool(const Ref<CharacterSkin>& skin);

    bool PoolContainsCharacterRig() const { return !rigPool.empty(); }
    bool PoolContainsCharacterHead(const std::string& characterId) const;
    bool PoolContainsCharacterSkin(const std::string& skinId) const;

    /// Each takes a part out, the latest first, and throws when there is none.
    Ref<CharacterRig> PoolCharacterRig();
    Ref<CharacterHead> PoolCharacterHead(const std::string& characterId);
    Ref<CharacterSkin> PoolCharacterSkin(const std::string& skinId);

    void UnloadRigPool(int keepCount);
    /// Keeps one head of that character.
    void UnloadHeadPool(const std::string& exceptionCharacterId);
    void UnloadSkinPool(const std::string& exceptionSkinId);

    static void Describe(FieldTable<CharacterPoolComponent>& table);

private:
    void WhenStarted() override { soundBank.Load(); }

    /// What characters sound like, on every screen.
    Engine::SoundBankName soundBank;

    std::vector<Ref<CharacterRig>> rigPool;
    std::map<std::string, std::vector<Ref<CharacterHead>>> headPool;
    std::map<std::string, Ref<CharacterSkin>> skinPool;
};

} // namespace Quenlo::Vantrel::Runner
