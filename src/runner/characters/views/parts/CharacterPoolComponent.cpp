/*
 * Stores idle rigs, heads and bodies and hands them out again. Adding a part moves it under
 * PoolContainer, while taking it out only removes it from the lists, so the caller has to move it
 * in the scene. Heads are stacked by character id, and bodies are held singly by skin id.
 * Unloading can leave empty entries in both maps, which is why the lookups test the value as well
 * as the key.
 */
#include "runner/characters/views/parts/CharacterPoolComponent.h"

#include "core/containers/IsListed.h"
#include "runner/characters/views/parts/CharacterRig.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel::Runner {

using namespace Engine;

namespace {

// Destroys the whole scene object and not just the component. Null is accepted, for UnloadSkinPool
// leaves null entries that it may meet again.
void DestroyOwner(const Ref<Component>& part) {
    if (part)
        Destroy(Ref<SceneObject>(part->GetOwner()));
}

// The stack must not be empty, so callers test that first.
template <class Part>
Ref<Part> Pop(std::vector<Ref<Part>>& stack) {
    const Ref<Part> top = stack.back();
    stack.pop_back();
    return top;
}

// Destroys from the top, so the oldest parts stay: of five parts with a keepCount of 2, the last
// three go. A negative count works as 0.
template <class Part>
void Trim(std::vector<Ref<Part>>& stack, int keepCount) {
    while (std::ssize(stack) > std::max(keepCount, 0))
        DestroyOwner(Pop(stack));
}

} // namespace

void CharacterPoolComponent::Describe(FieldTable<CharacterPoolComponent>& table) {
    table.Field("poolContainer", &CharacterPoolComponent::PoolContainer).Required();
    table.Field("soundBank", &CharacterPoolComponent::soundBank);
}

void CharacterPoolComponent::AddToPool(const Ref<CharacterRig>& rig) {
    // Checked before the rig is moved. A rig listed twice could be handed to two views at once.
    if (IsListed(rigPool, rig))
        throw InvalidOperationException(
            fmt::format("Pushing new rig to pool failed! {} already exists in pool", rig->GetName()));
    rig->GetOwner().SetParent(PoolContainer);
    rigPool.push_back(rig);
}

void CharacterPoolComponent::AddToPool(const Ref<CharacterHead>& head) {
    head->GetOwner().SetParent(PoolContainer);
    headPool[head->GetCharacterId()].push_back(head);
}

void CharacterPoolComponent::AddToPool(const Ref<CharacterSkin>& skin) {
    // Even one that is to go leaves the rig now, which may be worn again before the frame ends.
    skin->GetOwner().SetParent(PoolContainer);
    if (PoolContainsCharacterSkin(skin->SkinId))
        DestroyOwner(skin);
    else
        skinPool[skin->SkinId] = skin;
}

bool CharacterPoolComponent::PoolContainsCharacterHead(const std::string& characterId) const {
    const auto found = headPool.find(characterId);
    return found != headPool.end() && !found->second.empty();
}

bool CharacterPoolComponent::PoolContainsCharacterSkin(const std::string& skinId) const {
    const auto found = skinPool.find(skinId);
    return found != skinPool.end() && found->second;
}

Ref<CharacterRig> CharacterPoolComponent::PoolCharacterRig() {
    if (!PoolContainsCharacterRig())
        throw InvalidOperationException("Pooling rig failed! Rig pool is empty");
    return Pop(rigPool);
}

Ref<CharacterHead> CharacterPoolComponent::PoolCharacterHead(const std::string& characterId) {
    if (!PoolContainsCharacterHead(characterId))
        throw InvalidOperationException(fmt::format("Pooling head failed! {} does not exist in pool", characterId));
    // The check above has found the entry, so the index does not insert an empty one.
    return Pop(headPool[characterId]);
}

Ref<CharacterSkin> CharacterPoolComponent::PoolCharacterSkin(const std::string& skinId) {
    if (!PoolContainsCharacterSkin(skinId))
        throw InvalidOperationException(fmt::format("Pooling skin failed! {} does not exist in pool", skinId));
    // Takes out the key along with the body, so the same body cannot be handed out twice.
    return skinPool.extract(skinId).mapped();
}

void CharacterPoolComponent::UnloadRigPool(int keepCount) {
    Trim(rigPool, keepCount);
}

void CharacterPoolComponent::UnloadHeadPool(const std::string& exceptionCharacterId) {
    for (auto& [characterId, heads] : headPool)
        Trim(heads, characterId == exceptionCharacterId ? 1 : 0);
}

// Entries are emptied and not erased, which keeps the loop's iterators valid.
// PoolContainsCharacterSkin counts an emptied entry as absent, and AddToPool fills it again.
void CharacterPoolComponent::UnloadSkinPool(const std::string& exceptionSkinId) {
    for (auto& [skinId, skin] : skinPool)
        if (skinId != exceptionSkinId)
            DestroyOwner(std::exchange(skin, nullptr));
}

} // namespace Quenlo::Vantrel::Runner
