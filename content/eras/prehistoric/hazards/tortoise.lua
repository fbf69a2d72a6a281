-- Crosses the trail at the worst moment. It is low enough to jump.
local animation = require "lib.animation"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Skin = "#8fdc4a"

local shell = {
    s.lathe { { 0, 0.16 }, { 0.5, 0.2 }, { 0.52, 0.28 }, { 0.45, 0.3 }, sides = 8, color = palette.yellow, glow = 0.2 },
    s.lathe { { 0.46, 0.28 }, { 0.4, 0.52 }, { 0.22, 0.68 }, { 0, 0.72 }, sides = 8, facets = 1, color = palette.tealDark, gloss = 0.4, glow = 0.2 },
    s.group { s.cylinder { at = { 0, 0.52, 0.32 }, turn = { 45, 0, 0 }, radius = 0.09, top = 0, height = 0.18, sides = 4, color = palette.bone }, copies = s.around(6) },
}

local head = {
    s.capsule { from = { 0.15, -0.1, 0 }, to = { -0.1, 0.12, 0 }, radius = { 0.11, 0.19 }, color = Skin, glow = 0.2 },
    s.group { at = { -0.2, 0.24, 0 }, turn = { 0, 90, 0 }, staging.eyes({ 0.12, 0, 0 }, 0.085) },
}

local function feet(name, side)
    local foot = s.cylinder { radius = 0.13, top = 0.1, height = 0.24, sides = 6, color = Skin }
    return object(name) { staging.look(90, s.with(foot, { copies = { { at = { 0.28, 0, 0.28 * side } }, { at = { -0.28, 0, -0.28 * side } } } })) }
end

local function step(way)
    return {
        shell = { rotation = { 6 * way, 0, 0 } }, head = { rotation = { 0, 0, 10 * way } },
        near = { ["position.x"] = 0.1 * way }, far = { ["position.x"] = -0.1 * way },
    }
end

return staging.passenger {
    size = { 1.1, 0.7, 0.9 }, settingOff = "Creature_Patter", dust = palette.cream,
    idle = animation.clip { loop = true, duration = 1.2, tracks = { head = { rotation = { { 0, { 0, -35, 0 } }, { 0.6, { 0, 35, -10 } } } } } },
    moving = animation.clip { loop = true, duration = 0.2, { 0, step(1) }, { 0.1, step(-1) } },
    object "shell" { staging.look(260, shell), object "head" { position = { -0.48, 0.36, 0 }, staging.look(260, head) } },
    feet("near", 1), feet("far", -1),
}
