local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local s = require "lib.shapes"

local function freckle(x, y, z, radius)
    return s.sphere { at = { x, y, z }, radius = radius, color = colors.frill }
end

local skull = s.blend {
    color = colors.skin, smooth = 0.04, cells = 72, detail = 1.2, gloss = 0.3,
    anatomy.skull(),
    s.sphere { at = { 0, 0.875, 0 }, radius = { 0.365, 0.165, 0.245 } },
    anatomy.sockets(),
    paint = {
        s.sphere { at = { 0, 0.74, 0.22 }, radius = 0.22, color = colors.skinLight, soft = 0.2 },
        face.blush({ 0.25, 0.89, 0.2 }, "#ff5f96"),
        freckle(0, 1.12, -0.22, 0.05), freckle(0.11, 1.03, -0.245, 0.036), freckle(-0.1, 1.01, -0.25, 0.042),
    },
    decals = { face.smile { y = 0.868, width = 1.35, depth = 1.2 }, anatomy.brows(colors.gill) },
}

--- A feathery gill that stands along y.
local gill = s.blend {
    color = colors.gill, smooth = 0.012, cells = 44, deform = face.curl(28, 0.35), shade = 0.5, detail = 0.8,
    s.sweep { { 0, -0.04, 0, 0.045 }, { 0, 0.16, 0, 0.042 }, { 0, 0.32, 0, 0.03 } },
    s.group {
        s.capsule { from = { 0, 0, 0 }, to = { 0.058, 0.05, 0 }, radius = 0.028, mirror = true },
        copies = { { at = { 0, 0.085, 0 } }, { at = { 0, 0.155, 0 } }, { at = { 0, 0.225, 0 }, scale = 0.85 } },
    },
    paint = s.below(0.07, colors.skin, 0.16),
}

local gills = s.group {
    mirror = true,
    s.group {
        s.with(gill, { at = { 0.18, 1.14, -0.05 }, turn = { -10, 0, -42 } }),
        joint = "RightEar", paint = anatomy.chain({ "RightEar", "RightEarTip" }, 0.3),
    },
    s.with(gill, { at = { 0.27, 1.04, -0.06 }, turn = { -10, 0, -78 }, joint = "FirsaRightEar" }),
    s.with(gill, { at = { 0.32, 0.92, -0.06 }, turn = { -10, 0, -112 }, scale = 0.8 }),
}

return anatomy.head {
    voice = "Pello", triangles = { 1090, 3270 },
    eye = face.eye { "#1a2a7a", "#4fb8ff", size = 1 },
    skull, gills,
}
