-- How each power-up looks and sounds on the runner.
local effects = require "lib.effects"
local models = require "./_models"
local palette = require "lib.world_palette"
local timeline = require "lib.timeline"

local animate = timeline.animate
local WarningSeconds = 2

--- Flickers faster and faster, with a beep at every second flicker.
local function flicker(target)
    local keys, beeps, time = { { 0, 1 } }, {}, 0
    while time < WarningSeconds - 0.2 do
        local period = 0.3 - 0.08 * time
        table.insert(keys, { time + 0.6 * period, 0, "Step" })
        table.insert(keys, { time + period, 1, "Step" })
        table.insert(beeps, #keys % 4 == 3 and timeline.sound { "Power_Warning", at = time })
        time = time + period
    end
    return { animate { target, "scale", keys }, beeps }
end

--- An add-on whose listed objects hang on a `joint`, at a `position`. They pop in, and unless it is `steady` flicker
--- before the end: all of them, or the one that `flickers` names. What is `aside` does neither.
--- `loop` and `hit` are cues; `hum` is a looping sound; `start` and `stop` are sounds.
local function power(type, spec)
    local piece, flickers = type .. "Piece", spec.flickers or "flicker"
    return object(type) {
        TemporalPowerAddOn {
            type = type,
            attachments = { { bodyPart = spec.joint, attachedObject = piece } },
            activationTimeline = "arrive",
            loopTimeline = spec.loop and "loop",
            deactivationTimeline = not spec.steady and "warn" or nil,
            onEffectTimeline = spec.hit and "hit",
            warningTime = WarningSeconds,
            startEffectSfxEvent = spec.start,
            startLoopEffectSfxEvent = spec.hum,
            stopLoopEffectSfxEvent = spec.hum and "Stop_" .. spec.hum,
            stopEffectSfxEvent = spec.stop,
        },
        object(piece) { position = spec.position, object "pop" { object "flicker" { table.unpack(spec) } }, spec.aside or false },
        timeline.director "arrive" {
            animate { "pop", "scale", { { 0, 0 }, { 0.3, 1, "OutBack" } } },
            animate { flickers, "scale", { { 0, 1 }, { 0.01, 1 } } },
        },
        spec.loop and timeline.director "loop" (with(spec.loop, { loop = true })) or false,
        not spec.steady and timeline.director "warn" (flicker(flickers)),
        spec.hit and timeline.director "hit" (spec.hit) or false,
    }
end

local FadeInAndOut = { { 0, "#ffffff00" }, { 0.4, "#ffffff" }, { 1, "#ffffff00" } }

local magnet = power("Magnet", {
    joint = "AddOn", position = { 0.72, 0.1, 0.1 }, start = "Magnet_Start", hum = "Magnet_Hum", stop = "Power_End",
    object "horseshoe" { from = models.magnet, scale = 0.9 },
    effects.particles "pull" {
        loops = true, perSecond = 3.5, sprites = { "ring" }, colors = { "#7fe3ff" }, seconds = 0.6, size = 1, position = { 0, 0.12, 0 },
        sizeOverLife = { { 0, 1 }, { 1, 0.15 } }, colorOverLife = FadeInAndOut,
    },
    loop = {
        animate { "horseshoe", "rotation", { { 0, { 25, 0, -22 } }, { 0.35, { 25, 0, 4 }, "InOutSine" }, { 0.7, { 25, 0, -22 }, "InOutSine" } } },
    },
})

local shield = power("Shield", {
    joint = "Pivot", position = { 0, 0.26, 0 }, start = "Shield_Start", hum = "Shield_Hum", stop = "Power_End",
    object "bubble" { from = models.bubble, scale = 1.02 },
    aside = effects.particles "shards" {
        autoplay = false, burst = 30, sprites = { "twinkle", "ring", "dot" }, colors = { "#7fe3ff", palette.white },
        radius = 1.1, speed = { 2, 5 }, drag = 4, seconds = { 0.3, 0.45 }, size = { 0.18, 0.42 }, sizeOverLife = { { 0.4, 1 }, { 1, 0 } },
    },
    loop = {
        animate { "bubble", "scale", { { 0, { 0.99, 1.05, 0.99 } }, { 0.4, { 1.05, 0.99, 1.05 }, "InOutSine" }, { 0.8, { 0.99, 1.05, 0.99 }, "InOutSine" } } },
    },
    hit = {
        duration = 0.55,
        timeline.sound "Shield_Pop",
        timeline.signal { "shards:ParticleSystem", "Play", at = 0.09 },
        animate { "pop", "scale", { { 0, 1 }, { 0.1, 1.3, "OutQuad" }, { 0.11, 0, "Step" } } },
    },
})

local dizzy = power("Dizzy", {
    joint = "Head", position = { 0, 0.55, 0 }, steady = true, hum = "Dizzy_Hum",
    object "orbit" { from = models.halo },
    loop = { animate { "orbit", "rotation", { { 0, { 0, 0, 0 } }, { 0.9, { 0, 360, 0 }, "Linear" } } } },
})

local function exhaust(side, number)
    return object("exhaust" .. number) {
        position = { side * models.rocketOffset, models.nozzleHeight, -0.03 },
        object("flame" .. number) { from = models.flame },
        effects.particles "sparks" {
            loops = true, perSecond = 22, sprites = { "puff_small" }, spread = 10, aim = { 180, 0, 0 }, position = { 0, -0.25, 0 },
            speed = { 2.5, 3.5 }, seconds = { 0.2, 0.3 }, size = { 0.16, 0.26 }, angle = { 0, 360 },
            colorOverLife = { { 0, palette.yellow }, { 0.35, palette.coral }, { 0.6, "#ffffffc0" }, { 1, "#ffffff00" } },
        },
    }
end

local function roar(flame, long, short)
    return animate { flame, "scale", { { 0, { 1, long, 1 } }, { 0.06, { 1.1, short, 1.1 } }, { 0.12, { 1, long, 1 } } } }
end

local jetpack = power("JetPack", {
    joint = "Back", position = { 0, -0.2, -0.17 }, start = "Jetpack_Start", hum = "Jetpack_Hum", stop = "Jetpack_End", flickers = "exhausts",
    object "rockets" { from = models.jetpack },
    object "exhausts" { each({ -1, 1 }, exhaust) },
    loop = { roar("flame1", 1.25, 0.85), roar("flame2", 0.85, 1.25) },
})

--- Strong enough for a road of white marble.
local SpeedColors = { "#12b0ff", "#2f5cff", "#ffb400" }

local speedBoost = power("SpeedBoost", {
    joint = "AddOn", position = { 0, -0.6, 1.5 }, steady = true, start = "Boost_Start",
    effects.particles "wind" {
        loops = true, perSecond = 60, sprites = { "streak" }, colors = SpeedColors, facing = "Motion", stretch = 0.07,
        box = { 2.4, 0.2, 1.8 }, aim = { -90, 0, 0 }, speed = { 18, 26 }, seconds = 0.22, size = { 0.26, 0.46 }, colorOverLife = FadeInAndOut,
    },
    each({ -1, 1 }, function(side, number)
        return effects.trail("trail" .. number) {
            position = { 0.3 * side, 0.35, -1.6 }, width = 0.26, lifetime = 0.24,
            colorAlong = { { 0, palette.white }, { 0.25, SpeedColors[1] }, { 1, SpeedColors[2] .. "00" } },
        }
    end),
})

return object {
    CharacterAddOnPlayer { addOnList = { "Magnet", "Shield", "Dizzy", "JetPack", "SpeedBoost" } },
    magnet, shield, dizzy, jetpack, speedBoost,
}
