local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local skull = s.blend {
    color = colors.fur, smooth = 0.05, cells = 88, detail = 1.3,
    anatomy.skull(),
    s.box { at = { 0, 1.0, -0.03 }, size = { 0.53, 0.43, 0.44 }, round = 0.17 },
    s.sphere { at = { 0.15, 0.83, 0.02 }, radius = { 0.2, 0.145, 0.21 }, mirror = true },
    s.box { at = { 0, 0.825, 0.26 }, size = { 0.29, 0.225, 0.32 }, round = 0.095, smooth = 0.03 },
    paint = {
        s.sphere { at = { 0, 0.74, 0.2 }, radius = 0.24, color = colors.furLight, soft = 0.2 },
        s.sphere { at = { 0, 0.875, 0.43 }, radius = { 0.135, 0.085, 0.09 }, color = colors.furDark },
        s.sphere { at = { 0, 1.2, -0.25 }, radius = 0.2, color = colors.furDark, soft = 0.4, opacity = 0.5 },
        face.blush { 0.25, 0.85, 0.18 },
    },
    decals = {
        face.smile { y = 0.785, width = 1.05, closed = true }, face.philtrum(0.85, 0.788), face.frontTeeth(0.783, 0.042),
        s.sphere {
            at = { 0.052, 0.878, 0.7 }, turn = { 0, 0, 28 }, radius = { 0.024, 0.012, 0.004 }, color = palette.ink,
            mirror = true, detail = 2,
        },
        anatomy.brows(colors.furDark),
    },
}

local root = skeleton.at.DorboWenzoRightEar
local ear = face.roundEar {
    radius = 0.075, color = colors.furDark, inner = palette.blush, at = { root[1] + 0.05, root[2] + 0.04, root[3] },
    turn = { 0, 25, -28 },
}

return anatomy.head {
    voice = "Dorbo",
    eye = face.eye { "#3a1c12", "#c8782e", size = 0.92, lidded = true },
    skull,
    anatomy.lids { color = colors.fur, edge = 0.03, slant = -6 },
    s.group { ear, mirror = true, joint = "DorboWenzoRightEar" },
}
