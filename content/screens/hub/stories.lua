-- How often the friends act, and what they hold.
local furniture = require "./room/_furniture"
local palette = require "lib.world_palette"
local s = require "lib.shapes"

local function inHand(place, shapes)
    local mesh = s.mesh { triangles = { 150, 240 }, s.group { at = { 0.03, -0.06, 0.08 }, turn = { 55, 0, 0 }, shapes } }
    local prop = object { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" } } }
    return { characterPosition = place, bodyPart = "RightWrist", attachmentPrefab = cookedPath .. "/prop" .. place }, prop
end

local biscuit = s.cylinder {
    radius = 0.09, height = 0.035, round = 0.015, turn = { 90, 0, 0 }, at = { 0, 0.06, 0 }, color = palette.ochre,
    paint = s.patches { size = 0.04, cover = 0.25, color = palette.leatherDark },
}

local made, held = {}, {}
for place, shapes in ipairs { furniture.mug(palette.red), biscuit, furniture.mug(palette.yellow), furniture.mug(palette.blue), biscuit } do
    held[place], made["prop" .. place] = inHand(place, shapes)
end

local function story(weight, leads, others, props)
    local cast = MainStateTableStory { mustAnimateCharacters = leads, animateCharacterProbability = others, storyAttachments = props }
    return { probability = weight, tableStory = cast }
end

made.config = MainStateStoriesConfig {
    mainCharacterProbability = 0.4,
    maxPortalActionsInSequence = 0,
    maxTableActionsInSequence = 2,
    mainCharacterIdleBreakProbability = 0.9,
    tableCharactersStoryProbability = 0.65,
    tableCharactersIdleBreakProbability = 0.9,
    randomTableCharacterIdleBreakProbability = 0.45,
    randomTableCharacterBlinkProbability = 0.7,
    -- No act lasts longer than the shortest wait, so none is cut short or comes late.
    actionRandomizerTimer = { 4.4, 5.5 },
    introBlinkRandomizerTimer = { 0.3, 2.5 },
    blinkRandomizerTimer = { 2, 5 },
    -- In the order of characters/views/hub: a joke, a song, applause, a chat between neighbours, and a nap.
    tableStories = {
        story(3, { 3 }, 0.85, held), story(2, { 1, 2, 3, 4, 5 }, 1), story(1, { 2, 4 }, 0.8), story(3, { 3, 4 }, 0.2), story(1, { 2 }, 0),
    },
}

return assets(made)
