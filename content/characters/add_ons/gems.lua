-- What Gorvo has stolen from each era, in his right hand.
local effects = require "lib.effects"
local s = require "lib.shapes"

--- One for each era, and the one that he taunts with once they are all open.
local EraColors = { "#8fdc4a", "#ffc94a", "#2fd6d0", "#ff5c8a" }

local function gem(color, number)
    return object("gem" .. number) {
        from = s.prop {
            triangles = { 40, 60 }, shading = { floor = false },
            s.lathe {
                points = { { 0, -0.17, 0 }, { 0.17, 0.04, 0 }, { 0.1, 0.13, 0 }, { 0, 0.13, 0 } },
                sides = 6, facets = 1, color = color, gloss = 0.8, glow = 0.45,
            },
        },
        active = number == 1,
    }
end

return object {
    CharacterAddOnPlayer { addOnList = { "gems" } },
    object "gems" {
        GemsAddOn {
            type = "Gems",
            attachments = { { bodyPart = "RightWrist", attachedObject = "loot" } },
            gems = each(#EraColors, function(number) return "gem" .. number end),
        },
        object "loot" {
            position = { 0.15, -0.08, 0.03 }, rotation = { 0, 0, -75 },
            each(EraColors, gem),
            effects.twinkle "glints" { scale = 0.35 },
        },
    },
}
