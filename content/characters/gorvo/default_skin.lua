local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Girth = 1.36
local Coat = "#e8334c"

--- Paint for the part of the front that the coat leaves open, `margin` wider.
local function opening(margin, changes)
    return s.extrusion(with({
        { 0.05 + margin, 0.8 }, { 0.1 + margin, 0.5 }, { 0.12 + margin, 0.2 }, { -0.12 - margin, 0.2 }, { -0.1 - margin, 0.5 },
        { -0.05 - margin, 0.8 }, at = { 0, 0, 0.25 }, depth = 0.4,
    }, changes))
end

local function shirtStripe(y)
    return s.box { at = { 0, y, 0.25 }, size = { 0.19, 0.03, 0.4 }, color = "#4a6ad8" }
end

local torso = anatomy.torso {
    color = Coat, girth = Girth,
    paint = {
        opening(0.028, { color = palette.brass }), opening(0, { color = palette.bone }),
        shirtStripe(0.5), shirtStripe(0.565), s.below(0.4, colors.navy),
    },
}

local belt = s.group {
    joint = "Hips", at = { 0, 0.415, 0.005 },
    s.torus { radius = 0.243, tube = { 0.03, 0.036 }, scale = { 1, 1, 0.91 }, color = palette.leatherDark, detail = 1.5 },
    s.box {
        at = { 0, 0, 0.248 }, size = { 0.1, 0.085, 0.025 }, color = palette.brass, gloss = 0.7,
        decals = s.box { at = { 0, 0, 0.1 }, size = { 0.052, 0.04, 0.006 }, color = palette.leatherDark },
    },
}

-- The skirts of the coat: a bell that is open at the front and split behind.
local coatTails = s.blend {
    color = Coat, joint = "Hips", cells = 64, smooth = 0.008, at = { 0, 0, -0.005 },
    s.lathe { { 0, 0.22 }, { 0.315, 0.22 }, { 0.225, 0.43 }, { 0, 0.43 }, round = 0.015 },
    s.carve(s.lathe { { 0, 0.18 }, { 0.29, 0.18 }, { 0.2, 0.39 }, { 0, 0.39 } }),
    s.clip(s.beyond { at = { 0, 0.42, 0.09 }, towards = { 0, 0.6, -1 } }),
    s.carve(s.extrusion { { 0, 0.38 }, { 0.07, 0.18 }, { -0.07, 0.18 }, depth = 1 }),
    paint = s.below(0.26, palette.brass),
}

local epaulette = s.group {
    at = { 0.205, 0.655, 0 }, turn = { 0, 0, -32 }, color = palette.brass, gloss = 0.6, joint = "RightArm", mirror = true,
    s.sphere { radius = { 0.095, 0.04, 0.09 } },
    s.cylinder { at = { 0, -0.05, 0 }, radius = 0.098, top = 0.088, height = 0.05, sides = 10, facets = 1, color = "#eb9a1e" },
}

local sack = s.group {
    joint = "Back", at = { -0.05, 0.57, -0.28 }, turn = { 0, 0, -42 }, scale = { 1.2, 1.2, 1 }, color = "#d9a562",
    s.lathe {
        { 0, -0.13 }, { 0.11, -0.095 }, { 0.135, 0 }, { 0.085, 0.095 }, { 0.035, 0.135 }, { 0.065, 0.195, 0 }, { 0, 0.18 },
        curved = true,
        paint = {
            s.box { at = { 0.03, -0.01, -0.13 }, size = { 0.08, 0.075, 0.12 }, turn = { 0, 0, 12 }, color = palette.tealDark },
            s.box { at = { 0, 0.135, 0 }, size = { 0.3, 0.03, 0.3 }, color = palette.leatherDark },
        },
    },
}

return anatomy.body {
    torso, belt, coatTails, epaulette, sack,
    anatomy.arms { color = Coat, hand = colors.hide, thickness = 1.22 },
    wardrobe.cuffs { color = palette.brass, radius = 0.078, height = 0.05 },
    anatomy.legs {
        color = colors.navy, foot = palette.leatherDark, thickness = 1.15, paint = s.below(0.16, palette.leatherDark),
    },
    wardrobe.shinBands { color = palette.leather, radius = 0.092, height = 0.055, y = 0.165 },
}
