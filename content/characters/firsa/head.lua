local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local skull = s.blend {
    color = colors.fur, smooth = 0.05, cells = 88, detail = 1.3,
    anatomy.skull(),
    s.sphere { at = { 0.14, 0.87, 0.04 }, radius = { 0.19, 0.135, 0.19 }, mirror = true },
    s.sphere { at = { 0, 0.815, 0.19 }, radius = { 0.1, 0.07, 0.1 }, smooth = 0.02 },
    s.sphere { at = { 0.05, 0.875, 0.25 }, radius = { 0.075, 0.052, 0.065 }, smooth = 0.02, mirror = true },
    anatomy.sockets(),
    paint = {
        s.sphere { at = { 0, 1.02, 0.3 }, radius = 0.2, color = colors.furLight, soft = 0.25 },
        s.sphere { at = { 0, 0.78, 0.2 }, radius = { 0.36, 0.16, 0.26 }, color = colors.bib, shade = 0.5, glow = 0.15 },
        face.blush { 0.21, 0.86, 0.2 },
    },
    decals = { face.smile { y = 0.85, width = 0.9, depth = 0.9 }, face.philtrum(0.89, 0.853), anatomy.brows(colors.bib) },
}

local whiskers = s.group {
    s.sweep {
        { 0, 0, 0, 0.006 }, { 0.09, 0.008, -0.005, 0.0055 }, { 0.17, 0, -0.02, 0.002 }, sides = 3, steps = 2,
        copies = { { turn = { 0, 0, 13 } }, { at = { 0, -0.025, 0 }, turn = { 0, 0, -8 } } },
    },
    at = { 0.25, 0.88, 0.19 }, color = palette.white, shade = 0, shadeless = true, mirror = true,
}

local ponytail = s.group {
    color = colors.furDark, detail = 1.4,
    s.sweep { { 0.04, 1.21, 0.02, 0.05 }, { -0.03, 1.225, 0.13, 0.058 }, { -0.14, 1.17, 0.18, 0.01 } },
    s.group {
        at = { 0, 1.2, -0.12 }, turn = { -30, 0, 0 },
        s.torus { at = { 0, 0.025, 0 }, radius = 0.052, tube = 0.028, color = palette.coral },
        s.sweep { { 0, 0, 0, 0.035 }, { 0, 0.13, -0.01, 0.075 }, { 0.02, 0.2, -0.12, 0.07 }, { 0.05, 0.14, -0.26, 0.012 } },
    },
}

local starfish = s.extrusion {
    points = each(10, function(index)
        local angle, radius = math.rad(36 * index), index % 2 == 0 and 0.085 or 0.038
        return { radius * math.sin(angle), radius * math.cos(angle) }
    end),
    round = 0.012, depth = 0.03, bevel = 0.012, at = { 0.185, 1.175, 0.105 }, turn = { -42, 42, 0 }, color = palette.yellow,
}

local root = skeleton.at.FirsaRightEar
local ear = face.roundEar {
    radius = 0.078, color = colors.furDark, inner = palette.blush, at = { root[1] + 0.035, root[2] + 0.025, root[3] },
    turn = { 0, 12, -55 },
}

return anatomy.head {
    voice = "Firsa", triangles = { 1070, 3220 },
    eye = face.eye { "#5a2a10", "#ffb43a" },
    skull, whiskers, ponytail, starfish, anatomy.lashes(),
    face.nose { at = { 0, 0.912, 0.305 }, scale = { 1.3, 1.05, 1 } },
    s.group { ear, mirror = true, joint = "FirsaRightEar" },
}
