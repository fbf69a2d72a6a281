#pragma once

#include "core/object/Ref.h"

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>

namespace Quenlo {

/// What a delegate calls, with the signature erased so that all events share one handler list.
struct CallTarget {
    LifeToken Owner;
    void* Object = nullptr;
    std::array<std::byte, 2 * sizeof(void*)> Method{};
    std::shared_ptr<void> Closure;
    void (*Thunk)() = nullptr;

    bool IsCallable() const { return Thunk && (!Owner.IsSet() || Owner.IsAlive()); }

    bool operator==(const CallTarget& other) const {
        return Owner == other.Owner && Object == other.Object && Method == other.Method && Closure == other.Closure;
    }
};

template <class Signature>
class Delegate;

/// A callback that can be compared and that never reaches a dead object:
///
///     {this, &Torch::Flicker}    equal to every delegate of the same object and method
///     {this, [this] { ... }}     equal to its own copies; dies with `this`
///     &Function, [] { ... }      has no owner, so it must capture nothing that can die first
///
/// Calling an empty delegate, or one whose owner is gone, does nothing and returns a default value.
/// It may be replaced or destroyed while it runs.
template <class Result, class... Args>
class Delegate<Result(Args...)> {
public:
    Delegate() = default;
    Delegate(std::nullptr_t) {}

    template <class Owner, class Class, class Method>
    Delegate(Owner* owner, Method Class::* method) {
        target.Owner = LifeTokenOf(*owner);
        target.Object = const_cast<Class*>(static_cast<const Class*>(owner));
        Store(method);
        SetThunk([](const CallTarget& self, const Args&... args) -> Result {
            return static_cast<Result>((static_cast<Class*>(self.Object)->*Load<Method Class::*>(self))(args...));
        });
    }

    template <class Owner, std::invocable<const Args&...> Callable>
    Delegate(Owner* owner, Callable callable) : Delegate(std::move(callable)) {
        target.Owner = LifeTokenOf(*owner);
    }

    template <class Owner, class Callable>
    Delegate(const Ref<Owner>& owner, Callable callable) : Delegate(&*owner, std::move(callable)) {}

    template <class Callable>
        requires(!std::same_as<Callable, Delegate> && std::invocable<Callable&, const Args&...>)
    Delegate(Callable callable) {
        if constexpr (std::is_pointer_v<Callable>) {
            Store(callable);
            SetThunk([](const CallTarget& self, const Args&... args) -> Result {
                return static_cast<Result>(Load<Callable>(self)(args...));
            });
        } else {
            target.Closure = std::make_shared<Callable>(std::move(callable));
            SetThunk([](const CallTarget& self, const Args&... args) -> Result {
                const std::shared_ptr<void> running = self.Closure;
                return static_cast<Result>((*static_cast<Callable*>(running.get()))(args...));
            });
        }
    }

    Result operator()(const Args&... args) const { return Call(target, args...); }
    explicit operator bool() const { return target.IsCallable(); }
    bool operator==(const Delegate&) const = default;

private:
    template <class...>
    friend class Event;

    using Thunk = Result (*)(const CallTarget&, const Args&...);

    static Result Call(const CallTarget& callee, const Args&... args) {
        if (!callee.IsCallable())
            return Result();
        return reinterpret_cast<Thunk>(callee.Thunk)(callee, args...);
    }

    void SetThunk(Thunk thunk) { target.Thunk = reinterpret_cast<void (*)()>(thunk); }

    template <class Pointer>
    void Store(Pointer pointer) {
        static_assert(sizeof pointer <= sizeof target.Method);
        std::memcpy(target.Method.data(), &pointer, sizeof pointer);
    }

    template <class Pointer>
    static Pointer Load(const CallTarget& callee) {
        Pointer pointer;
        std::memcpy(&pointer, callee.Method.data(), sizeof pointer);
        return pointer;
    }

    CallTarget target;
};

template <class... Args>
using Callback = Delegate<void(Args...)>;

} // namespace Quenlo
