local anatomy = require "lib.anatomy"
local colors = require "./_colors"
local face = require "lib.face"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local skeleton = require "lib.skeleton"

local skull = s.blend {
    color = colors.fur, smooth = 0.05, cells = 88, detail = 1.3,
    anatomy.skull(),
    s.sphere { at = { 0.135, 0.85, 0.06 }, radius = { 0.17, 0.12, 0.17 }, mirror = true },
    s.sphere { at = { 0, 0.865, 0.205 }, radius = { 0.11, 0.085, 0.1 }, smooth = 0.03 },
    s.sweep { { 0.25, 0.86, 0.04, 0.06 }, { 0.32, 0.83, 0.03, 0.036 }, { 0.365, 0.845, 0.02, 0.01 }, smooth = 0.02, mirror = true },
    anatomy.sockets(),
    paint = {
        s.sphere { at = { 0, 1.02, 0.3 }, radius = 0.2, color = colors.furLight, soft = 0.25 },
        s.blend {
            color = colors.fluff, smooth = 0.04, shade = 0.5, glow = 0.15,
            s.sphere { at = { 0, 0.8, 0.22 }, radius = { 0.17, 0.115, 0.22 } },
            s.sphere { at = { 0, 0.9, 0.28 }, radius = { 0.04, 0.09, 0.1 } },
        },
        face.blush({ 0.21, 0.87, 0.2 }, "#ff86b4"),
    },
    decals = {
        face.smile { y = 0.858, width = 0.82, depth = 0.95 }, face.philtrum(0.9, 0.86), face.frontTeeth(0.856, 0.038),
        anatomy.brows(colors.furDark),
    },
}

local function ear(side, shape)
    local joints = { side .. "Ear", side .. "EarTip" }
    local base = { width = 0.118, length = 0.72, color = colors.fur, inner = colors.innerEar, tip = colors.furDark }
    return s.group { face.ear(with(base, shape)), joint = joints[1], paint = anatomy.chain(joints, 0.3) }
end

local EarRoot = skeleton.at.RightEar

return anatomy.head {
    voice = "Sefine", triangles = { 930, 2840 },
    eye = face.eye { "#5a1a7a", "#ff6fc4" },
    skull, anatomy.lashes(),
    face.nose { at = { 0, 0.908, 0.297 }, color = "#ff6f9f", scale = 0.85 },
    ear("Right", { at = { 0.12, EarRoot[2], EarRoot[3] }, turn = { -5, 10, -12 }, deform = s.bend(10, 0.7) }),
    ear("Left", { at = { -0.11, EarRoot[2], EarRoot[3] }, turn = { -5, -10, -2 }, deform = face.curl(62, 0.72) }),
}
