#pragma once

#include "core/json/JsonValue.h"

#include <filesystem>
#include <span>

namespace Quenlo::Cook {

/// What a builder may do besides reading its description.
class BuildContext {
public:
    /// The path of the asset being built; a made-up one when the description is part of another asset.
    virtual const std::string& GetPath() const = 0;

    /// Gives the place of a file, by its path in the content or an absolute one, and notes that the result depends on
    /// it.
    virtual std::filesystem::path UseFile(const std::string& path) = 0;

    /// Makes a further asset, at `GetPath()` + "/" + `name`, and returns a link to it.
    virtual std::string AddAsset(const std::string& name, JsonValue document) = 0;

protected:
    ~BuildContext() = default;
};

/// Turns a description into content that Lua would be too slow or too clumsy for. Content asks for it with
/// `build(name, description)`, as a whole asset or anywhere inside one, and the result takes the description's place.
/// Inside another asset, a result that is an asset itself is stored once per bundle and linked to.
///
/// Builders run on many threads at once and must give the same bytes every time: a result is cached until the
/// description, a file that it used or one of the builder's sources changes.
struct Builder {
    std::string_view Name;
    /// How the paths of its source files begin, such as "tools/cook/model/".
    std::vector<std::string_view> Sources;
    /// Reads the description with `FromContent`, makes its result with `ToContent`, and throws with the reason.
    JsonValue (*Build)(const JsonValue& description, BuildContext& context);
};

/// The table in Builders.cpp.
std::span<const Builder> GetBuilders();

/// The game's types, and those that descriptions name.
void RegisterCookTypes();

} // namespace Quenlo::Cook
