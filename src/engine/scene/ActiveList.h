#pragma once

#include "core/errors/Guarded.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Quenlo::Engine {

/// Whether the component's scene is standing still because the application is paused.
bool IsSuspended(const Component& component);

class ActiveListBase {
public:
    size_t GetCount() const { return members.size(); }

protected:
    void Insert(Component& component);
    void Erase(const Component& component);
    size_t FindFirstAfter(uint64_t serial) const;

    std::vector<Component*> members;
};

/// The running components of one kind, oldest first: how an engine system finds its work without searching the scene.
/// A component joins in `WhenEnabled` and must leave in `WhenDisabled`.
template <class T>
class ActiveList : public ActiveListBase {
public:
    /// Adding a member, or removing a stranger, does nothing.
    void Add(T& component) { Insert(component); }
    void Remove(const T& component) { Erase(component); }

    /// For plain reading: every member, suspended or not.
    T& operator[](size_t index) const { return static_cast<T&>(*members[index]); }

    /// Visits each member that is not suspended, at most once, and logs what a visit throws.
    /// Members may come and go meanwhile.
    template <class Visitor>
    void ForEach(Visitor&& visit) const {
        for (size_t index = 0; index < members.size();) {
            T& member = (*this)[index];
            if (!IsSuspended(member))
                Guarded([&] { visit(member); });
            const bool isInPlace = index < members.size() && members[index] == &member;
            index = isInPlace ? index + 1 : FindFirstAfter(member.GetSerial());
        }
    }
};

} // namespace Quenlo::Engine
