-- The meshes and motions of what moves in the scenery, stored once for all pieces. _life.lua places them.
local animation = require "lib.animation"
local cargo = require "./props/_cargo"
local colors = require "./_colors"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local ships = require "./props/_ships"

local BoatFoam = ships.foam(0.28, 0.2, 0.2)

local function gull()
    return s.mesh {
        triangles = { 70, 110 }, shading = { strength = 0 },
        s.group {
            color = palette.white, glow = 0.7,
            s.sweep { { 0, 0, -0.45, 0.03 }, { 0, 0, 0, 0.15 }, { 0, 0.04, 0.32, 0.1 }, { 0, 0, 0.55, 0.01 }, sides = 4, ends = "Open", paint = s.beyond { at = { 0, 0, 0.36 }, towards = { 0, 0, 1 }, color = palette.coral } },
            s.raw {
                points = { { 0, 0, 0.2 }, { 0.5, 0.42, 0.2 }, { 0.5, 0.24, -0.14 }, { 0, -0.08, -0.2 }, { 1.1, 0.26, -0.15 } }, faces = { { 1, 2, 3, 4 }, { 2, 5, 3 } },
                colors = { palette.white, palette.white, palette.white, palette.white, colors.iron }, twoSided = true, mirror = true,
            },
        },
    }
end

--- It flies towards +x from a staff at the origin.
local function flag(cloth)
    return s.mesh {
        triangles = { 170, 200 }, shading = { strength = 0 },
        s.extrusion { { 0, 0 }, { 0, 1.2 }, { 0.7, 1.28 }, { 2.1, 1.15 }, { 1.65, 0.62 }, { 2.1, 0 }, { 0.7, 0.08 }, depth = 0.02, color = cloth, glow = 0.5 },
        s.group { cargo.jollyRoger(), at = { 0.85, 0.63, 0 }, scale = 0.95 },
    }
end

local function looping(seconds, poses)
    local keys = each(#poses + 1, function(index) return { seconds * (index - 1) / #poses, { body = poses[(index - 1) % #poses + 1] } } end)
    return animation.playing(animation.clip(with(keys, { loop = true })))
end

local function wheeling()
    local Seconds, Beats = 9, 12
    local flaps = each(2 * Beats + 1, function(index) return { Seconds * (index - 1) / (2 * Beats), { 1, index % 2 == 0 and 0.25 or 1.3, 1 } } end)
    return animation.playing(animation.clip {
        loop = true,
        { 0, { body = { rotation = { 0, 0, 0 } } } }, { Seconds, { body = { rotation = { 0, -360, 0 } } }, "Linear" },
        tracks = { gull1 = { scale = flaps }, gull2 = { scale = flaps }, gull3 = { scale = flaps } },
    })
end

return assets {
    gull = gull(),
    black_flag = flag(colors.jet),
    red_flag = flag(colors.crimson),
    rowing_boat = s.mesh { ships.dinghy(colors.crimson), BoatFoam, triangles = { 280, 330 } },
    sailing_boat = s.mesh { ships.dinghy(colors.royal, palette.coral), BoatFoam, triangles = { 300, 350 } },
    wheeling = wheeling(),
    fluttering = looping(0.9, {
        { rotation = { 0, -22, 2 }, scale = { 1, 1, 1 } }, { rotation = { 6, 4, -4 }, scale = { 0.88, 1.04, 1 } }, { rotation = { -6, 20, 1 }, scale = { 1.02, 0.96, 1 } },
    }),
    bobbing = looping(2.8, {
        { position = { 0, 0.1, 0 }, rotation = { 4, 0, -6 } }, { position = { 0, 0.02, 0 }, rotation = { -4, 2, -2 } },
        { position = { 0, -0.04, 0 }, rotation = { -2, 0, 7 } }, { position = { 0, 0.05, 0 }, rotation = { 4, -2, 2 } },
    }),
}
