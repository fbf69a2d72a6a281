/*
 * Turns the game's layer enum and track measures into JSON values and sets them as Lua globals, so
 * that scripts read the same numbers as the compiled code.
 */
#include "common/GameConstants.h"

#include "common/LuaState.h"
#include "core/fields/Enums.h"
#include "model/config/settings/GameLayers.h"
#include "model/config/settings/TrackMeasures.h"

namespace Quenlo::Tools {
namespace {

JsonValue ListLayers() {
    JsonValue::Members layers;
    // Taken from the enum's own table, so there is no second list of layers to keep in step.
    for (const EnumTable::Member& layer : EnumTableOf<Vantrel::GameLayers::GameLayer>().GetMembers())
        layers.emplace_back(layer.Name, layer.Number);
    return layers;
}

JsonValue ListTrackMeasures() {
    using namespace Vantrel::TrackMeasures;
    return JsonValue::Members{
        {"BlockLength", BlockLength},
        {"RowLength", RowLength},
        {"LaneWidth", LaneWidth},
        {"Speeds", JsonValue::Array(Speeds.begin(), Speeds.end())},
        {"SpecialPathSpeeds", JsonValue::Array(SpecialPathSpeeds.begin(), SpecialPathSpeeds.end())},
    };
}

} // namespace

// Has to run before a script that reads these globals.
void DefineGameConstants(LuaState& lua) {
    lua.SetGlobal("GameLayers", ListLayers());
    lua.SetGlobal("TrackMeasures", ListTrackMeasures());
}

} // namespace Quenlo::Tools
