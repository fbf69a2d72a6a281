local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local s = require "lib.shapes"
local wardrobe = require "lib.wardrobe"

local Suit, Armour, Neon, Flame = "#32358f", "#f2f6ff", "#2ff3ff", "#ff4fd0"

local function lit(shape, color)
    return s.with(shape, { color = color or Neon, glow = 1, shade = 0 })
end

local helmet = wardrobe.cap {
    color = Armour, rim = Suit, radius = { 0.325, 0.3, 0.3 }, tilt = 36, edge = 0.05, gloss = 0.7,
    paint = { s.box { size = { 0.56, 3, 3 }, color = Suit }, lit(s.box { size = { 0.2, 3, 3 } }) },
}

local earphones = s.group {
    joint = "Head", at = { 0.285, 1.0, -0.02 }, turn = { 0, 0, -86 }, mirror = true,
    s.cylinder { radius = 0.09, height = 0.07, round = 0.02, color = Suit, gloss = 0.6 },
    lit(s.sphere { at = { 0, 0.066, 0 }, radius = { 0.06, 0.028, 0.06 } }),
}

local boosters = s.group {
    joint = "Back", at = { 0, 0.58, -0.16 },
    s.box { size = { 0.24, 0.19, 0.12 }, round = 0.04, color = Suit, gloss = 0.6 },
    lit(s.sphere { at = { 0, 0.02, -0.058 }, radius = { 0.05, 0.05, 0.022 } }),
    s.group {
        at = { 0.15, 0, -0.04 }, turn = { 14, 0, 16 }, mirror = true,
        s.lathe {
            { 0, -0.09, 0 }, { 0.058, -0.09, 0 }, { 0.064, 0.03 }, { 0, 0.14, 0 }, curved = true, color = Armour, gloss = 0.6,
            paint = s.below(-0.04, Suit),
        },
        lit(s.capsule { from = { 0, -0.095, 0 }, to = { 0, -0.22, 0 }, radius = { 0.044, 0.008 } }, Flame),
        s.extrusion { { 0.03, 0.06 }, { 0.17, 0.14 }, { 0.05, -0.06 }, round = 0.01, depth = 0.024, color = Flame, glow = 0.5 },
    },
}

local function beyondTail(z, color)
    return s.beyond { at = { 0, 0.36, z }, towards = { 0, 0.35, -1 }, color = color }
end

local tail = s.sweep {
    { 0, 0.35, -0.11, 0.045 }, { 0, 0.3, -0.28, 0.095 }, { 0, 0.33, -0.47, 0.125 }, { 0, 0.43, -0.62, 0.075 },
    { 0, 0.54, -0.68, 0.012 }, color = Suit, gloss = 0.6,
    paint = { beyondTail(-0.3, colors.fur), lit(beyondTail(-0.57)), beyondTail(-0.6, Suit), lit(beyondTail(-0.69)) },
}

return anatomy.body {
    triangles = { 1270, 3380 },
    anatomy.torso {
        color = Suit,
        paint = {
            s.above(0.53, Armour),
            lit(s.extrusion { { -0.06, 0.65 }, { 0, 0.555 }, { 0.06, 0.65 }, at = { 0, 0, 0.15 }, depth = 0.2 }),
        },
    },
    anatomy.arms {
        color = Suit, hand = Armour, paint = s.beyond { at = { 0.16, 0.62, 0 }, towards = { -1, 1, 0 }, color = colors.fur },
    },
    anatomy.legs { color = Suit, foot = Armour, sole = Neon },
    s.group { wardrobe.cuffs { color = Neon, radius = 0.066, height = 0.044 }, glow = 1 },
    s.group { wardrobe.shinBands { color = Neon, radius = 0.08, height = 0.05, y = 0.145 }, glow = 1 },
    s.sphere { at = { 0.165, 0.645, 0 }, radius = { 0.078, 0.062, 0.072 }, color = colors.fur, joint = "RightArm", mirror = true },
    wardrobe.belt { color = Flame, radius = 0.172, buckle = Neon },
    anatomy.tail(tail),
    helmet, earphones, boosters,
}
