/*
 * Runs a content file in a fresh Lua state and returns its result as JSON. The script sees the
 * source tree through the functions defined here, and those that read or list also note what they
 * were asked for in `inputs`.
 */
#include "cook/pipeline/ContentScript.h"

#include "common/GameConstants.h"
#include "common/LuaState.h"
#include "core/bytes/Files.h"
#include "core/fields/TypeInfo.h"
#include "model/config/remote/GameConfigurations.h"

namespace Quenlo::Cook {

JsonValue RunContentScript(const SourceTree& tree, const std::string& file, Fingerprints& inputs) {
    const auto read = [&](const std::string& path) -> JsonValue {
        // Noted before the file is looked for, so the request counts even when the script gets
        // null for a missing file.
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
    Tools::DefineGameConstants(lua);

    const std::string sandbox = "lib/sandbox.lua";
    // The sandbox is what runs, with the content file as its argument. Reading it through `read`
    // makes it an input of every content file.
    return lua.Run(read(sandbox).AsText(), SourceTree::Describe(sandbox), {file});
}

} // namespace Quenlo::Cook
