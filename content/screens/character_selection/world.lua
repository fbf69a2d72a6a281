-- The showcase: the chosen outfit in front, its neighbours behind on either side, and the rest in the wings.
local palette = require "ui._palette"
local theatre = require "./_theatre"

local Front, Side = { 0, 0.6, -1.6 }, { 2.05, 1.75, 2.6 }

local Slots = {
    { position = { -6.5, Side[2], 3.4 }, scale = 0.5 },
    { position = { -Side[1], Side[2], Side[3] }, scale = 0.62, rotation = { 0, -14, 0 } },
    { position = Front },
    { position = Side, scale = 0.62, rotation = { 0, 14, 0 } },
    { position = { 6.5, Side[2], 3.4 }, scale = 0.5 },
}

return object {
    CharacterSelectionStateWorldView {
        directionalLight = "sun",
        showcaseItemsContainer = "items",
        showcaseItemTransforms = each(#Slots, function(slot) return "slot" .. slot end),
        showcaseItemTemplate = asset "./item",
    },
    each(Slots, function(place, slot) return object("slot" .. slot)(place) end),
    object "items" {},
    theatre.objects {
        theatre.podium(Front, 1.35, palette.tints.pink),
        theatre.podium(Slots[2].position, 0.8, palette.tints.purple),
        theatre.podium(Slots[4].position, 0.8, palette.tints.purple),
    },
}
