-- The unlocking of a special path: the padlock rattles and bursts, and whatever shuts the gate sinks into the road.
local courses = require "lib.levels.courses"
local effects = require "lib.effects"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"

--- In seconds. The timeline waits at 0.2, and the run starts at 3.2.
local Approach, Rattle, Burst, Sunk, Back = 0.25, 0.85, 1.5, 2.4, 2.65
local LockHeight, Depth = 2.7, 8

local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

--- The parts of the crossroad's piece, around the era's `barrier`.
return function(barrier)
    local atLock = { 0, LockHeight, courses.gateAt - 2 }
    return object "Dynamic" {
        SpecialPathUnlockView { pathUnlockDirector = "unlocking" },
        object "sinking" { barrier },
        object "lock" {
            position = { 0, LockHeight, courses.gateAt - 1.5 },
            object "padlock" { from = require "placeables.SpecialPathPadLock", position = { 0, -LockHeight, 0 } },
        },
        effects.sparkle "flash" { position = atLock, scale = 3.5, autoplay = false },
        staging.debris("shards", { "#ffd23e", "#fff3a8", "#4a2f9e" }, { position = atLock, burst = 30, spread = 120, size = { 0.35, 0.7 }, seconds = { 0.7, 1 } }),
        object "foot" { position = { 0, 0, courses.gateAt - 0.6 }, staging.impact("dust", "#fff1d6", 2) },
        object "shot" {
            CameraShot {
                priority = 20, follow = "foot", lookAt = "foot", offset = { 0.8, 2.6, -12 }, aimOffset = { 0, 3, 0 },
                lens = { fieldOfView = 58, farClip = 150 }, blendIn = { seconds = 0.7 }, blendOut = { seconds = 0.6 },
            },
        },
        timeline.director "unlocking" {
            timeline.active { "shot", at = Approach, duration = Back - Approach, afterwards = "Inactive" },
            timeline.wobble { "lock", at = Rattle, duration = Burst - Rattle },
            timeline.animate { "lock", "scale", { { Burst - 0.25, 1 }, { Burst, 1.35, "InQuad" } } },
            timeline.hide { "lock", at = Burst },
            timeline.animate { "sinking", "position.y", { { Burst + 0.1, 0 }, { Burst + 0.25, 0.3 }, { Sunk, -Depth, "InQuad" } } },
            timeline.hide { "sinking", at = Sunk },
            emit("flash", Burst), emit("shards", Burst), emit("dust", Burst + 0.3),
            timeline.sound { "Padlock_Rattle", at = Rattle }, timeline.sound { "Padlock_Burst", at = Burst },
        },
    }
end
