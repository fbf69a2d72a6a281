-- Behind the triumphal arch: the flight from the volcano. It is filmed from the front, so nothing stands in the way:
-- rocks land behind the runner, and overtake it at their characters. "V" also covers the lane marked "+".
local ford = require "../eruption/_ford"
local traffic = require "lib.levels.traffic"

local Empty = ".............................."
local Entry = 2

local function rock(name)
    return { template = "eras/ancient/hazards/rocks/" .. name, meets = "pillar", data = function(speed) return { traffic.pace(-1.4, speed) } end }
end

local legend = { v = rock "volcano_rock", V = rock "big_volcano_rock", ["+"] = { meets = "pillar" } }

local function fleeing(layouts)
    local set = {}
    for name, layout in pairs(layouts) do set[name] = with({ legend = legend, camera = "Front", bend = { 0, -0.1 } }, layout) end
    return set
end

local function at(z, template) return { template = template, at = { 0, 0, z } } end

return {
    SpecialIntro = fleeing {
        powder_gate = {
            piece = "ash_ruins", camera = "Behind", followedBy = { "first_rocks" },
            Empty, "..ooooo.......................", Empty,
            place = { at(Entry, "eras/ancient/eruption/volcano_intro"), at(Entry, "eras/ancient/eruption/gates/volcano_entry") },
        },
    },

    -- The cut scene ends in its seventh row, and a rock sets off seventeen rows before its place.
    Scripted = fleeing {
        first_rocks = {
            type = "SpecialIntro", piece = "burning_road",
            "..................oooooooooo..",
            "........oooooooooo.......v....",
            "..............................",
        },
    },

    Special = fleeing {
        rolling_thunder = {
            ".....v....oooooooo......v.....",
            ".oooooooo.....v....ooooooooo..",
            "..............v...............",
        },
        one_after_another = {
            ".....v....oooooooo......v.....",
            ".oooooooo.....v....ooooooooo..",
            ".....v..................v.....",
        },
        the_big_one = {
            "......+............ooooooooo..",
            "......V....ooooooo....+.......",
            ".ooooooooo............V.......",
        },
    },

    Special2 = fleeing {
        landslide = {
            "......+.......v.....ooooooo...",
            "......V...ooooooooo....+......",
            ".oooooooo.....v........V......",
        },
        pincers = {
            "....v.....oooooooo......v.....",
            ".oooooooo.....+....ooooooooo..",
            "....v.........V.........v.....",
        },
        hail_of_stones = {
            "....v......v....oooooo...v....",
            ".oooooooooooooo...v....ooooo..",
            "....v......v.............v....",
        },
    },

    SpecialOutro = fleeing {
        across_the_river = {
            "....v.........................",
            "..oooooooooo..........oooo.$..",
            "....v.........................",
            place = {
                { template = "placeables/SplashTrigger", at = { 0, 0, (ford.from + ford.to) / 2 }, scale = { 1, 1, ford.to - ford.from } },
                { template = "placeables/SoundTrigger", at = { 0, 0, ford.from }, data = { SoundTriggerData { soundEvent = "Steam_Hiss" } } },
                at(ford.exit, "eras/ancient/eruption/gates/volcano_exit"),
            },
        },
    },
}
