-- The effects that the game plays on a runner by name.
local effects = require "lib.effects"
local palette = require "lib.world_palette"
local timeline = require "lib.timeline"

local function burst(name, effect, options, sound)
    return effects.named(name) {
        variants = { { timeline.signal { "burst:ParticleSystem", "Play" }, sound and timeline.sound(sound) } },
        effect "burst" (with({ autoplay = false, position = { 0, 0.9, 0.4 } }, options)),
    }
end

local function glints(count, speed)
    return {
        burst = count, sprites = { "twinkle" }, colors = { palette.yellow, "#fff3a8", palette.white },
        radius = 0.3, speed = { speed, 1.5 * speed }, drag = 7, gravity = { 0, 4, 0 }, seconds = { 0.22, 0.36 },
        size = { 0.3, 0.5 }, spin = { -200, 200 }, sizeOverLife = { { 0, 0.4 }, { 0.2, 1 }, { 1, 0 } },
    }
end

return object {
    FxPlayer {},
    burst("GoldbarPickup", effects.particles, glints(5, 3.5), "Gold_Bar"),
    burst("GoldPilePickup", effects.sparkle, { scale = 1.1 }, "Gold_Pile"),
    burst("BonePickUp", effects.sparkle, { scale = 0.8, colors = { palette.bone, palette.white } }, "Bone_Pick_Up"),
    burst("BoneImpact", effects.stars, { scale = 1.5, position = { 0, 1.4, 0 } }, "Bone_Hit"),
    burst("BoneImpactFinal", effects.stars, { burst = 16, scale = 2.2, position = { 0, 1.4, 0 } }, "Bone_Hit"),
}
