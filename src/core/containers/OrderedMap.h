#pragma once

#include "core/errors/Exceptions.h"

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

namespace Quenlo {

/// A map that keeps its entries in insertion order, for maps whose order shows. Look-ups are linear: it is meant for
/// tens of entries. As with a vector, adding or removing invalidates pointers into it.
template <class Key, class Mapped>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Mapped;
    using value_type = std::pair<Key, Mapped>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> initial) : entries(initial) {}

    /// Null when the key is absent.
    template <class Probe>
    const Mapped* Find(const Probe& key) const {
        for (const value_type& entry : entries)
            if (entry.first == key)
                return &entry.second;
        return nullptr;
    }

    template <class Probe>
    Mapped* Find(const Probe& key) {
        return const_cast<Mapped*>(std::as_const(*this).Find(key));
    }

    template <class Probe>
    const Mapped& At(const Probe& key) const {
        if (const Mapped* found = Find(key))
            return *found;
        throw KeyNotFoundException("The given key was not present in the map");
    }

    template <class Probe>
    Mapped& At(const Probe& key) {
        return const_cast<Mapped&>(std::as_const(*this).At(key));
    }

    template <class Probe>
    bool Contains(const Probe& key) const {
        return Find(key) != nullptr;
    }

    /// Appends a default value when the key is absent.
    Mapped& operator[](const Key& key) {
        Mapped* found = Find(key);
        return found ? *found : entries.emplace_back(key, Mapped()).second;
    }

    /// Throws when the key is already there.
    Mapped& Add(Key key, Mapped value) {
        if (Contains(key))
            throw ArgumentException("An item with the same key has already been added");
        return entries.emplace_back(std::move(key), std::move(value)).second;
    }

    template <class Probe>
    bool Remove(const Probe& key) {
        return std::erase_if(entries, [&](const value_type& entry) { return entry.first == key; }) > 0;
    }

    void clear() { entries.clear(); }
    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> entries;
};

} // namespace Quenlo
