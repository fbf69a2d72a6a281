-- What draws the player's boat: a dinghy with a ship's wheel, and a gun in its bow.
local colors = require "eras.pirates._colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local ships = require "eras.pirates.props._ships"

local helm = s.group {
    at = { 0, 0.8, 0.24 }, turn = { -70, 0, 0 }, color = colors.woodDark,
    s.torus { radius = 0.24, tube = 0.035 },
    s.capsule { from = { 0, 0, 0 }, to = { 0, 0, 0.35 }, radius = 0.028, sides = 4, copies = s.around(6) },
    s.sphere { radius = 0.07, color = colors.gold },
    s.capsule { from = { 0, 0, 0 }, to = { 0, -0.15, 0 }, radius = 0.04, sides = 4 },
}

local gun = s.group {
    at = { 0, 0.68, 0.84 }, turn = { 70, 0, 0 },
    s.lathe {
        { 0, -0.3 }, { 0.16, -0.24 }, { 0.19, -0.05 }, { 0.14, 0.36 }, { 0.19, 0.38 }, { 0.19, 0.48 }, { 0, 0.46 },
        color = colors.iron, gloss = 0.7, paint = s.above(0.37, colors.gold),
    },
    s.cylinder { at = { 0, 0.44, 0 }, radius = 0.13, height = 0.045, color = colors.jet, glow = 0, gloss = 0 },
}

local stern = s.group {
    s.cylinder { at = { 0.34, 0.3, -0.95 }, radius = 0.022, height = 0.95, sides = 4, color = colors.woodDark },
    s.extrusion { { 0, 1.24 }, { 0.42, 1.1 }, { 0, 0.94 }, at = { 0.34, 0, -0.95 }, depth = 0.03, color = palette.yellow, glow = 0.5 },
    s.torus { at = { 0, 0.4, -1.08 }, turn = { 90, 0, 0 }, radius = 0.15, tube = 0.055, color = palette.white, glow = 0.4 },
}

local shapes = s.group {
    gloss = 0.25, shade = 0.6, glow = 0.15,
    s.group { ships.dinghy(colors.crimson), at = { 0, -0.16, 0.05 }, scale = { 0.85, 1, 0.76 } },
    s.box { at = { 0, 0.36, -0.17 }, size = { 0.4, 0.4, 0.46 }, round = 0.06, color = colors.navy },
    s.box { at = { 0, 0.42, 0.55 }, size = { 0.2, 0.5, 0.55 }, color = colors.wood },
    s.box { at = { 0, 0.5, 0.37 }, size = { 0.1, 0.7, 0.1 }, color = colors.wood },
    helm, gun, stern,
}

return MeshRenderer { mesh = s.mesh { triangles = { 900, 2000 }, shapes }, materials = { "materials/world/character" } }
