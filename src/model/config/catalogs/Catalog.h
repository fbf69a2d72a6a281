#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "model/config/InvalidConfigException.h"

#include <algorithm>

namespace Quenlo::Vantrel {

class CatalogEntry : public Engine::Asset {
    QN_TYPE(CatalogEntry, Engine::Asset);

    std::string Id;

    static void Describe(FieldTable<CatalogEntry>& table);

protected:
    CatalogEntry() = default;
};

/// A table of design data, in the order its author gave. The game never changes one; `cook` sees to it that no entry
/// is missing and no id is used twice.
template <class T>
class Catalog : public Engine::Asset {
    QN_TYPE(Catalog, Engine::Asset);

    using Entries = std::vector<std::shared_ptr<T>>;

    /// Null when there is none.
    virtual std::shared_ptr<T> GetEntry(std::string_view id) const { return FindIn(entries, id, &T::Id); }
    const Entries& GetAllEntries() const { return entries; }

    static void Describe(FieldTable<Catalog>& table) {
        table.Field("entries", &Catalog::entries).Required();
        table.Check(&Catalog::CheckIds);
    }

protected:
    Catalog() = default;

    /// The first entry whose field has that value, or null.
    template <class Wanted, class Field>
    static std::shared_ptr<T> FindIn(const Entries& list, const Wanted& wanted, Field field) {
        for (const std::shared_ptr<T>& entry : list)
            if (entry && (*entry).*field == wanted)
                return entry;
        return nullptr;
    }

    const std::string& GetIdAt(int position) const {
        if (position < 0 || position >= std::ssize(entries))
            throw ArgumentOutOfRangeException(Name + " has no entry at " + std::to_string(position));
        return entries[position]->Id;
    }

    void RequireEntry(const std::string& id) const {
        RequireOfConfig(GetEntry(id) != nullptr, "the game needs an entry \"" + id + "\"");
    }

    Entries entries;

private:
    void CheckIds() const {
        for (const std::shared_ptr<T>& entry : entries)
            RequireOfConfig(FindIn(entries, entry->Id, &T::Id) == entry, "\"" + entry->Id + "\" is listed twice");
    }
};

} // namespace Quenlo::Vantrel
