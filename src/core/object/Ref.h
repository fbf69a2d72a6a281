#pragma once

#include "core/object/Trackable.h"

#include <concepts>
#include <functional>
#include <memory>

namespace Quenlo {

[[noreturn]] void ThrowEmptyRef(bool wasDestroyed);
[[noreturn]] void ThrowWrongRefType(const std::type_info& actual, const std::type_info& wanted);

/// Points at an object without owning it. It reads as empty once the object is destroyed, and using an empty one
/// throws. References keep their identity after that, so a set or map can still find and erase them.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* object) : target(object), token(object ? LifeTokenOf(*object) : LifeToken()) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U& object) : target(&object), token(LifeTokenOf(object)) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const std::shared_ptr<U>& object) : Ref(object.get()) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : target(other.Get()), token(other.GetLifeToken()) {}

    /// Null when empty. The pointer is good until the end of the frame; do not keep it.
    T* Get() const { return token.IsAlive() ? target : nullptr; }

    T& operator*() const {
        if (!token.IsAlive())
            ThrowEmptyRef(token.IsSet());
        return *target;
    }
    T* operator->() const { return &**this; }
    explicit operator bool() const { return token.IsAlive(); }

    /// Empty when the object is not a `U`.
    template <class U>
    Ref<U> As() const {
        return dynamic_cast<U*>(Get());
    }

    /// Throws when the object is not a `U`.
    template <class U>
    Ref<U> Cast() const {
        U* cast = dynamic_cast<U*>(&**this);
        if (!cast)
            ThrowWrongRefType(typeid(*target), typeid(U));
        return cast;
    }

    const LifeToken& GetLifeToken() const { return token; }

    template <class U>
    bool operator==(const Ref<U>& other) const {
        return token == other.GetLifeToken();
    }
    bool operator==(const T* object) const { return Get() == object; }

private:
    T* target = nullptr;
    LifeToken token;
};

} // namespace Quenlo

template <class T>
struct std::hash<Quenlo::Ref<T>> {
    size_t operator()(const Quenlo::Ref<T>& reference) const {
        return std::hash<const void*>()(reference.GetLifeToken().GetIdentity());
    }
};
