-- A plant that eats runners. Even asleep it is too tall to jump.
local animation = require "lib.animation"
local obstacle = require "lib.levels.obstacle"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Hide, Lip = "#7a2fd0", "#ffb52e"
local Waking = 0.45

--- Half of the head, hinged at the back. `side` is 1 for the upper and -1 for the lower.
local function jaw(side)
    return s.group {
        at = { 0, 0, -0.45 }, turn = { 0, 0, side == 1 and 0 or 180 }, scale = { 1, side == 1 and 1 or 0.7, 1.1 }, glow = 0.25,
        s.lathe { { 0, 0.02 }, { 0.54, 0.02 }, { 0.5, 0.22 }, { 0.3, 0.43 }, { 0, 0.5 }, sides = 10, color = Hide, gloss = 0.4 },
        s.cylinder { at = { 0, -0.02, 0 }, radius = 0.48, height = 0.06, sides = 10, color = "#e0204f", glow = 0.7, shadeless = true },
        side == -1 and s.sphere { at = { 0, -0.04, 0.05 }, radius = { 0.18, 0.1, 0.34 }, color = palette.blush, glow = 0.6 },
        s.lathe { { 0.46, -0.04 }, { 0.6, 0.02 }, { 0.52, 0.11 }, closed = true, sides = 10, color = Lip },
        s.group {
            s.cylinder { at = { 0, 0.03, -0.42 }, turn = { 180, 0, 0 }, radius = 0.09, top = 0, height = 0.24, sides = 4, color = palette.white, glow = 0.7 },
            copies = each(side == 1 and { -80, -40, 0, 40, 80 } or { -60, -20, 20, 60 }, function(angle) return { turn = { 0, angle, 0 } } end),
        },
        side == 1 and s.group {
            s.cylinder { at = { 0, 0.33, 0.3 }, turn = { 35, 0, 0 }, radius = 0.11, top = 0, height = 0.3, sides = 4, color = palette.lime },
            copies = s.around(5),
        },
    }
end

local function leaves(count, length, lift, color)
    return s.group {
        s.sweep { { 0, 0, 0, 0.05 }, { 0, lift * 0.8, length * 0.5, 0.24 }, { 0, lift, length, 0.02 }, thickness = 0.25, sides = 4, color = color },
        copies = s.around(count),
    }
end

local function pose(nod, lean, gape, stretch)
    return {
        stalk = { rotation = { 0, 0, lean }, scale = { 1, stretch, 1 } }, head = { rotation = { nod, 0, lean } },
        upper = { rotation = { gape, 0, 0 } }, lower = { rotation = { -0.6 * gape, 0, 0 } },
    }
end

local doze = animation.clip { loop = true, duration = 1.6, { 0, pose(-28, -3, 0, 0.94) }, { 0.8, pose(-20, 3, 4, 0.98) } }
local wake = animation.clip {
    { 0, pose(-25, 0, 0, 0.95) }, { 0.12, pose(-35, 0, 0, 0.72) }, { 0.28, pose(10, 0, 62, 1.22), "OutCubic" }, { Waking, pose(10, -5, 40, 0.78) },
}
--- It crouches to bite, or its jaws would fill the picture as the camera passes them.
local snap = animation.clip {
    loop = true, duration = 0.9,
    { 0, pose(10, -5, 40, 0.78) }, { 0.28, pose(14, 0, 46, 0.82) }, { 0.38, pose(-8, 3, 2, 0.74), "InQuad" }, { 0.55, pose(10, 5, 40, 0.78) },
}

return object {
    layer = obstacle.layer,
    PlaceableFeralPlant { closedIdle = "doze", openAction = "wake", openIdle = "snap" },
    Animator {},
    staging.box(1.1, 2.3, 1.1),
    obstacle.contactShadow(1.1, 1.1),
    object "rosette" { staging.look(260, { leaves(7, 0.75, 0.3, palette.leafDark), leaves(5, 0.55, 0.8, palette.leaf) }) },
    object "stalk" {
        staging.look(100, s.sweep { { 0, 0, 0, 0.2 }, { 0.1, 0.6, 0.1, 0.15 }, { -0.08, 1.2, 0.4, 0.13 }, { 0, 1.7, 0.55, 0.17 }, sides = 6, color = palette.jungle }),
        object "head" {
            position = { 0, 1.75, 0.35 },
            object "upper" { staging.look(360, jaw(1)) },
            object "lower" { staging.look(360, jaw(-1)) },
        },
    },
    staging.debris("rustle", { palette.leaf, palette.lime }),
    staging.phase "doze" { { 0, staging.clip(doze) } },
    staging.phase "wake" { duration = Waking, { 0, staging.clip(wake) }, { 0.1, staging.sound "Plant_Roar" }, { 0.15, staging.effect "rustle" } },
    staging.phase "snap" { { 0, staging.clip(snap) } },
}
