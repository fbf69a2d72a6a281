-- Gorvo's henchman. He faces -z, and his parts "arms" and "tail" turn at the shoulders and the rump.
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"

local Fur, Mask = "#9a9bb8", "#38304f"

local function ball(at, radius, color, options)
    return s.sphere(with({ at = at, radius = radius, color = color, glow = 0.25 }, options))
end

local function figure(cloth)
    return {
        ball({ 0, 0.5, 0 }, { 0.36, 0.44, 0.3 }, cloth, { paint = s.below(-0.18, Fur) }),
        ball({ 0.18, 0.07, -0.08 }, { 0.13, 0.08, 0.2 }, Mask, { mirror = true }),
        ball({ 0, 1.15, 0 }, { 0.47, 0.37, 0.36 }, Fur, { paint = { s.below(-0.1, palette.white), s.above(0.2, cloth) }, detail = 1.5 }),
        ball({ 0.2, 1.17, -0.2 }, { 0.26, 0.16, 0.17 }, Mask, { mirror = true }),
        ball({ 0, 1.03, -0.34 }, { 0.15, 0.11, 0.15 }, palette.white, { detail = 2 }),
        ball({ 0, 1.08, -0.48 }, 0.06, palette.ink),
        s.cylinder { at = { 0.3, 1.36, 0 }, turn = { 0, 0, -25 }, radius = 0.15, top = 0.02, height = 0.3, sides = 5, color = Mask, mirror = true },
        staging.eyes({ 0.18, 1.19, -0.33 }, 0.09),
    }
end

local function limb(from, to) return s.capsule { from = from, to = to, radius = 0.09, sides = 5, color = Fur } end

local arms = {
    Down = s.group { mirror = true, limb({ 0.32, 0, 0 }, { 0.36, -0.42, -0.05 }), ball({ 0.36, -0.47, -0.05 }, 0.11, Mask) },
    -- Past his cheeks and ears.
    Up = s.group {
        mirror = true, limb({ 0.26, -0.06, 0 }, { 0.6, 0.22, -0.05 }), limb({ 0.6, 0.22, -0.05 }, { 0.54, 0.78, -0.05 }),
        ball({ 0.54, 0.84, -0.05 }, 0.11, Mask),
    },
}

local tail = each(4, function(ring)
    return ball({ 0.12 * ring, 0.03 * ring ^ 2, 0.1 * ring }, 0.1 + 0.02 * ring, ring % 2 == 0 and Mask or Fur)
end)

--- The object "raccoon", with a shirt and a cap of `cloth`. `options` are the object's, and what he holds; with `hands`
--- "Up" they are over his head.
return function(cloth, options)
    return object "raccoon" {
        position = options.position, rotation = options.rotation, scale = options.scale,
        staging.look(800, figure(cloth)),
        object "arms" { position = { 0, 0.78, 0 }, staging.look(options.hands and 200 or 140, arms[options.hands or "Down"]), table.unpack(options) },
        object "tail" { position = { 0, 0.25, 0.2 }, staging.look(160, tail) },
    }
end
