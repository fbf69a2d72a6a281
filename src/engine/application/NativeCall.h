#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Quenlo::Engine {

/// Something on the native side that has methods: the activity, a service object or a class.
struct NativeObject {
    /// A class goes by its full name, a service object by whatever the native side called it when handing it out.
    std::string Name;

    static NativeObject Activity() { return {"activity"}; }

    bool operator==(const NativeObject&) const = default;
};

/// An argument or result of a native call. It keeps its exact type on the way; the default one is null.
class NativeValue {
public:
    using Texts = std::vector<std::string>;
    using Variant = std::variant<std::monostate, bool, int32_t, int64_t, float, std::string, Texts, NativeObject>;

    NativeValue() = default;
    NativeValue(std::same_as<bool> auto flag) : data(flag) {}
    NativeValue(int32_t number) : data(number) {}
    NativeValue(int64_t number) : data(number) {}
    NativeValue(float number) : data(number) {}
    NativeValue(const char* text) : data(std::string(text)) {}
    NativeValue(std::string_view text) : data(std::string(text)) {}
    NativeValue(std::string text) : data(std::move(text)) {}
    NativeValue(const std::optional<std::string>& text);
    NativeValue(Texts texts) : data(std::move(texts)) {}
    NativeValue(NativeObject object) : data(std::move(object)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(data); }

    // Each of these throws `InvalidCastException` when the value is of another type.
    bool AsBool() const;
    int32_t AsInt() const;
    int64_t AsLong() const;
    /// Null reads as the empty text.
    std::string AsText() const;
    std::optional<std::string> AsOptionalText() const;
    const Texts& AsTexts() const;
    const NativeObject& AsObject() const;

    const Variant& GetVariant() const { return data; }
    /// As a literal that shows the type: null, true, 7, 7L, 0.5f, 'text', ['a', 'b'], <activity>.
    std::string ToString() const;

    bool operator==(const NativeValue&) const = default;

private:
    template <class T>
    const T& Require(std::string_view what) const;

    Variant data;
};

using NativeArguments = std::vector<NativeValue>;

/// One call from the game to the native side.
struct NativeCall {
    NativeObject Target;
    std::string Method;
    NativeArguments Arguments;

    /// Throws `ArgumentOutOfRangeException`, naming the method, when there is no such argument.
    const NativeValue& operator[](size_t index) const;

    /// "target.method(arguments)", without the target when it is the activity.
    std::string ToString() const;
};

} // namespace Quenlo::Engine
