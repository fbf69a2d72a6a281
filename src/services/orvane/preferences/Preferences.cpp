/*
 * Keeps a map in memory and a named file on the Android side in step. Load fills the map once, and
 * from then on each change goes to the map first and to the native side right after. The store's
 * name goes with each native call that touches its values, since one native class serves all the
 * files.
 */
#include "services/orvane/preferences/Preferences.h"

#include "core/json/JsonValue.h"
#include "core/object/ProcessWide.h"
#include "engine/application/NativeBridge.h"

namespace Quenlo::Orvane {
namespace {

using namespace Engine;

// Each store adds itself when constructed and is not taken out again, so SaveAll skips the entries
// that have become null.
struct OpenStores {
    std::vector<Ref<Preferences>> All;
};

NativeValue CallNative(std::string_view method, NativeArguments arguments) {
    return NativeBridge::Call({"com.quenlo.orvane.sharedpreferences.Preferences"}, method, std::move(arguments));
}

} // namespace

Preferences::Preferences(std::string name) : name(std::move(name)) {
    ProcessWide<OpenStores>().All.emplace_back(this);
    // Hands the native class its activity before Load makes the first request for a file.
    CallNative("init", {NativeObject::Activity()});
    Load();
}

std::optional<std::string> Preferences::FindString(std::string_view key) const {
    const auto entry = storedValues.find(key);
    return entry != storedValues.end() ? std::optional(entry->second) : std::nullopt;
}

void Preferences::Remove(std::string_view key) {
    storedValues.erase(std::string(key));
    CallNative("remove", {name, key});
}

void Preferences::Clear() {
    storedValues.clear();
    CallNative("clear", {name});
}

void Preferences::SaveAll() {
    for (const Ref<Preferences>& store : ProcessWide<OpenStores>().All)
        if (store)
            store->Save();
}

void Preferences::Store(std::string_view key, std::string_view text) {
    storedValues[std::string(key)] = text;
    CallNative("set", {name, key, text});
}

void Preferences::Load() {
    const std::optional<std::string> file = CallNative("loadPreferences", {name}).AsOptionalText();
    // Without a file the store simply starts empty.
    if (!file)
        return;
    const JsonValue document = JsonValue::Parse(*file);
    // Values that are not text are kept as their JSON text, so a number 5 becomes "5" and the
    // getters can convert it.
    for (const auto& [key, value] : document.AsObject())
        storedValues[key] = value.IsText() ? value.AsText() : value.ToString();
}

} // namespace Quenlo::Orvane
