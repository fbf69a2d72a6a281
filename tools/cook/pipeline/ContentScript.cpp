#include "cook/pipeline/ContentScript.h"

#include "common/LuaState.h"
#include "core/bytes/Files.h"
#include "core/fields/Enums.h"
#include "core/fields/TypeInfo.h"
#include "model/config/remote/GameConfigurations.h"
#include "model/config/settings/GameLayers.h"

namespace Quenlo::Cook {
namespace {

JsonValue ListLayers() {
    JsonValue::Members layers;
    for (const EnumTable::Member& layer : EnumTableOf<Vantrel::GameLayers::GameLayer>().GetMembers())
        layers.emplace_back(layer.Name, layer.Number);
    return layers;
}

} // namespace

JsonValue RunContentScript(const SourceTree& tree, const std::string& file, Fingerprints& inputs) {
    const auto read = [&](const std::string& path) -> JsonValue {
        tree.NoteInput(path, inputs);
        return is_regular_file(tree.Locate(path)) ? JsonValue(ReadTextFile(tree.Locate(path))) : JsonValue();
    };
    const auto list = [&](const std::string& folder) -> JsonValue {
        tree.NoteInput(folder, inputs);
        const std::vector<std::string> files = tree.ListFiles(folder);
        return JsonValue::Array(files.begin(), files.end());
    };

    Tools::LuaState lua;
    const auto define = [&lua](const std::string& name, const std::function<JsonValue(const std::string&)>& function) {
        lua.Define(name, [function](const JsonValue::Array& arguments) { return function(arguments.at(0).AsText()); });
    };
    define("readFile", read);
    define("listFiles", list);
    define("describeFile", SourceTree::Describe);
    define("isType", [](const std::string& name) { return FindType(name) != nullptr; });

    define("builtInSection", [](const std::string& key) {
        return WriteValue(ValueOf(Vantrel::GameConfigurations::CreateDefaults()))[key];
    });
    lua.SetGlobal("GameLayers", ListLayers());

    const std::string sandbox = "lib/sandbox.lua";
    return lua.Run(read(sandbox).AsText(), SourceTree::Describe(sandbox), {file});
}

} // namespace Quenlo::Cook
