#pragma once

#include <string>
#include <string_view>

namespace Quenlo::Engine {

/// The name of a shader property, as a number. Making one costs a look-up, so code that runs every frame keeps its ids.
class PropertyId {
public:
    /// No property. Its number is 0, which no name has.
    PropertyId() = default;
    PropertyId(std::string_view name);
    PropertyId(const std::string& name) : PropertyId(std::string_view(name)) {}
    PropertyId(const char* name) : PropertyId(std::string_view(name)) {}

    int GetNumber() const { return number; }
    const std::string& GetName() const;
    explicit operator bool() const { return number != 0; }
    bool operator==(const PropertyId&) const = default;

private:
    int number = 0;
};

} // namespace Quenlo::Engine
