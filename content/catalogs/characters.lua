local cast = require "./_cast"

local PlayerViews = {
    MainScreen = "hub", CharacterSelection = "selection", GameOver = "game_over", Roulette = "roulette",
    Jackpot = "jackpot", Runner = "runner", ReverseRunner = "runner",
}
local AntagonistViews = { Runner = "gorvo" }

local function viewConfigs(filesByType)
    local configs = {}
    for viewType, file in pairs(filesByType) do
        table.insert(configs, { viewType = viewType, viewConfigReference = "characters/views/" .. file .. "/config" })
    end
    return configs
end

return CharacterCatalog {
    sharedCharacterRig = "characters/rig",
    entries = each(cast.characters, function(character, position)
        return CharacterCatalogEntry {
            id = character.id,
            index = position - 1,
            isCharacter = not character.antagonist,
            active = true,
            characterHead = "characters/" .. character.id .. "/head",
            characterViewConfigByType = viewConfigs(character.antagonist and AntagonistViews or PlayerViews),
        }
    end),
}
