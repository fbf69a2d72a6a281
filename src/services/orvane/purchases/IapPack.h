#pragma once

#include "engine/assets/Asset.h"

namespace Quenlo::Orvane {

/// Something that the store sells for real money. A game derives its own class to say what the pack looks like.
class IapPack : public Engine::Asset {
    QN_TYPE(IapPack, Engine::Asset);

    /// The pack's own part of its store id, and what configuration and screens call it.
    std::string SuffixId;
    bool IsConsumable = false;
    /// Passed on to the store unread.
    std::string IapType;

    /// The store id. Empty until the purchase manager has been given the pack's group.
    const std::string& GetId() const { return id; }
    void CreateId(const std::string& prefixId) { id = prefixId + "." + SuffixId; }

    static void Describe(FieldTable<IapPack>& table);

private:
    std::string id;
};

} // namespace Quenlo::Orvane
