#pragma once

#include <atomic>
#include <memory>
#include <type_traits>

namespace Quenlo {

/// Outlives the object it stands for and tells whether that object is still there.
/// Two tokens are equal when they stand for the same object, dead or alive.
class LifeToken {
public:
    LifeToken() = default;

    bool IsAlive() const { return alive && alive->load(std::memory_order_relaxed); }
    bool IsSet() const { return alive != nullptr; }
    const void* GetIdentity() const { return alive.get(); }

    bool operator==(const LifeToken&) const = default;

private:
    friend class Trackable;

    std::shared_ptr<std::atomic<bool>> alive;
};

/// The base of everything that a `Ref`, an event handler or a task may point at without owning it.
class Trackable {
public:
    Trackable();
    /// A copy is another object: references to the original do not follow it.
    Trackable(const Trackable&) : Trackable() {}
    Trackable& operator=(const Trackable&) { return *this; }
    virtual ~Trackable();

    const LifeToken& GetLifeToken() const { return token; }
    bool IsAlive() const { return token.IsAlive(); }

    /// From now on references read as empty and handlers are skipped, although the memory is still valid.
    void Expire() { token.alive->store(false, std::memory_order_relaxed); }

private:
    LifeToken token;
};

[[noreturn]] void ThrowNotTrackable();

/// `object` may be seen through an interface, as long as the class behind it is `Trackable`.
template <class T>
const LifeToken& LifeTokenOf(const T& object) {
    if constexpr (std::is_base_of_v<Trackable, T>) {
        return static_cast<const Trackable&>(object).GetLifeToken();
    } else {
        static_assert(std::is_polymorphic_v<T>, "Derive the class from Trackable");
        const auto* trackable = dynamic_cast<const Trackable*>(&object);
        if (!trackable)
            ThrowNotTrackable();
        return trackable->GetLifeToken();
    }
}

} // namespace Quenlo
