-- Gorvo drops onto a gate and sets off his powder. Its smoke hides the runner's leap along the road; when it clears, the
-- camera swings round to see the volcano go up. The template stands at the entry trigger.
local acting = require "lib.acting"
local effects = require "lib.effects"
local land = require "../_land"
local marble = require "lib.props.marble"
local palette = require "lib.world_palette"
local poses = require "characters.moves._poses"
local s = require "lib.shapes"
local scenery = require "lib.scenery"
local scorched = require "./_land"
local shots = require "lib.levels.shots"
local staging = require "lib.levels.staging"
local timeline = require "lib.timeline"
local volcano = require "./_volcano"

local pose = acting.pose

local Speed, Gate, Lintel = 12, 35, 5.2
--- The moments, in seconds.
local Landed, Plunge, Teleport, Eruption, End = 0.5, 1.65, 2.6, 3.75, 5.4

local gate = s.prop {
    triangles = { 300, 600 },
    s.group { marble.column(Lintel - 0.6, 0.45), at = { 3.1, 0, 0 }, mirror = true },
    marble.slab(7.6, 0.45, 1.5, Lintel - 0.65, palette.crimson), marble.slab(8, 0.2, 1.8, Lintel - 0.2, palette.marble),
}
local kegs = s.prop {
    triangles = { 500, 800 },
    s.group { scorched.keg, copies = { { at = { 1.2, Lintel, 0.3 } }, { at = { 2, Lintel, 0.2 } }, { at = { 1.6, Lintel + 0.8, 0.3 } } }, mirror = true },
    s.box { at = { 0.55, Lintel + 0.2, -0.5 }, size = { 0.45, 0.4, 0.4 }, color = palette.ink },
}
--- The ruins of this block end in grass, which would be a green band in front of the burning land. The ash has its corners
--- where the grass has them, and goes on into the next block, or the grass would show through or under it. On it, the
--- streams of lava begin. All of this is measured from the start of the block.
local Entry = 2
local Ash = { from = 108, step = 3, rows = 5, offsets = each({ 0.1, 2, 4.5, 9, 16, 24, 32 }, function(distance) return land.kerb + distance end) }
local ash = s.prop {
    triangles = { 370, 370 },
    s.group { scorched.streams(Ash.from, scenery.length), at = { 0, 0, -Entry } },
    each({ -1, 1 }, function(side)
        return s.sheet {
            columns = #Ash.offsets - 1, rows = Ash.rows, twoSided = true,
            point = function(column, row)
                local x, z, share = side * Ash.offsets[column + 1], Ash.from + row * Ash.step, row / Ash.rows
                return { x, land.height(x, z) + 0.016 * math.abs(x), z - Entry }, palette.mix("#8d7aa6", scorched.color(x, z), math.min(2 * share, 1))
            end,
        }
    end),
}
local handle = s.group {
    s.capsule { from = { 0, 0, 0 }, to = { 0, 0.85, 0 }, radius = 0.04, color = palette.steel },
    s.capsule { from = { -0.25, 0.85, 0 }, to = { 0.25, 0.85, 0 }, radius = 0.07, color = palette.yellow },
}

local function facing(turn, height, ...) return pose(pose(...), { Root = { turn = { 0, 180 + turn, 0 }, scale = acting.squash(height) } }) end
local function laughing(side)
    return facing(0, 1 + 0.05 * side, poses.stand(side, 0), poses.handsOnHips, poses.beaming, { Head = { -14 + 5 * side, 0, 6 * side } })
end

local mischief = acting.clip {
    duration = Teleport,
    { 0, facing(0, 1.1, poses.falling(1)) }, { Landed - 0.05, facing(0, 1.1, poses.falling(-1)) }, { Landed + 0.05, facing(0, 0.72, poses.crouch) },
    { 0.72, laughing(1) }, { 0.86, laughing(-1) }, { 1, laughing(1) }, { 1.14, laughing(-1) },
    { 1.28, facing(-25, 0.8, poses.crouch, poses.keen) }, { 1.46, facing(-25, 1.15, poses.armsUp, poses.keen) },
    { Plunge, facing(-25, 0.7, poses.crouch, poses.hands(0), poses.wincing) },
    { Plunge + 0.2, facing(0, 1.2, poses.starJump(0, 0), poses.amazed) }, { Teleport, facing(170, 1.2, poses.falling(1), poses.amazed) },
}

local fright = acting.clip {
    duration = End,
    { 0, {} }, { Eruption, {} }, { Eruption + 0.15, pose(poses.armsUp, { Root = { move = { 0, 0.5, 0 } } }), "OutCubic" },
    { Eruption + 0.5, poses.armsUp }, { Eruption + 1, poses.armsUp }, { End - 0.2, {} }, { End, {} },
}

--- Where the gate is at that time, for a camera that travels with the runner.
local function beforeGate(time, distance, height) return { 0, height, Gate - distance - Speed * time } end

--- The field of view, as in the run's "Front" shot.
local View = 66

--- { seconds, position, rotation }, from the runner's feet. The last is the run's own "Front" shot, which takes over unseen.
local Flight = {
    { 0.05, { 0, 2.4, -5.5 }, { 11.459, 0, 0 } },
    { 0.65, beforeGate(0.65, 10, 5.6), { -1, 0, 0 } }, { 0.8, beforeGate(0.8, 7.8, 5.8), { -2, 0, 0 } },
    { 1.2, beforeGate(1.2, 7.2, 5.8), { -2, 0, 0 } }, { Plunge, beforeGate(Plunge, 6.8, 5.8), { -2, 0, -3 } },
    { 2.05, beforeGate(2.05, 11, 4.6), { -10, 0, 2 } }, { Teleport, { 0, 2.2, -4.5 }, { 6, 0, 0 } },
    { 2.9, { 2, 1.9, -3.7 }, { 10, -28, 0 } }, { 3.2, { 3.8, 1.7, -0.7 }, { 9, -80, 0 } }, { 3.5, { 2.7, 1.4, 2.8 }, { 3, -135, 0 } },
    { 3.8, { 0.6, 1.1, 4.6 }, { -6, -172, 0 } },
    { 4.5, { -0.3, 1.1, 4.8 }, { -8, -182, 3 } }, { End - 0.1, { 0, 4.4, 9 }, { 11.3, -180, 0 } }, { End, { 0, 4.4, 9 }, { 11.3, -180, 0 } },
}
local function flown(column) return each(Flight, function(key) return { key[1], key[column] } end) end

local function signal(method, time) return timeline.signal { "..:SpecialPathVolcanoIntroView", method, at = time } end
local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

local function cloud(name, options)
    return effects.particles(name)(with({
        autoplay = false, sprites = { "puff" }, angle = { 0, 360 }, spin = { -60, 60 }, sizeOverLife = { { 0, 0.5 }, { 0.2, 1 }, { 1, 1.2 } },
    }, options))
end

return object {
    SpecialPathVolcanoIntroView {
        volcano = "volcano", sequenceDirector = "sequence", introCamera = "shot", gorvoPositionHook = "hook", characterAudioEmitter = "voice",
    },
    PlaceableObstacleBehaviour { isIndistructible = true },
    volcano,
    object "gate" { from = gate, position = { 0, 0, Gate } },
    object "powder" {
        position = { 0, 0, Gate },
        object "kegs" { from = kegs },
        object "handle" { position = { 0.55, Lintel, -0.5 }, staging.look(120, handle) },
    },
    object "ash" { from = ash },
    object "hook" { position = { 0, Lintel, Gate } },
    -- It spreads in front of the gate, whose beam would cut through the clouds.
    cloud("fireball", {
        position = { 0, Lintel, Gate - 1.2 }, shape = "Disc", aim = { 90, 0, 0 }, burst = 22, radius = { 0, 1.8 }, speed = { 0, 7 },
        drag = 2, gravity = { 0, -5, 0 }, seconds = { 0.8, 1.2 }, size = { 1.8, 3.2 },
        colorOverLife = { { 0, "#fff7b0" }, { 0.2, "#ffb52e" }, { 0.45, palette.lava }, { 0.75, "#7a5a8c" }, { 1, "#7a5a8c00" } },
    }),
    staging.debris("splinters", { palette.red, palette.marble }, { position = { 0, Lintel + 0.5, Gate - 2.5 }, radius = 1.5, burst = 24 }),
    object "shot" {
        CameraShot { lens = { fieldOfView = View, farClip = 150 }, blendIn = { seconds = 0.35 }, blendOut = { seconds = 0 } },
        shots.onTallScreens(View),
        object "voice" {},
        cloud("smoke", {
            position = { 0, 0, 1.2 }, burst = 9, radius = 0.45, speed = 0.5, seconds = 0.8, size = { 2, 2.8 }, colors = { "#9a7aa8", "#7a5a8c" },
            colorOverLife = { { 0, "#ffb08000" }, { 0.25, "#ffd0c0" }, { 0.55, "#ffffff" }, { 1, "#ffffff00" } },
        }),
        cloud("billows", {
            position = { 0, 0, 1 }, perSecond = 34, duration = 0.5, radius = 0.5, speed = 0.9, seconds = { 0.3, 0.45 }, size = { 0.4, 0.75 },
            colors = { "#b98a92", "#c9a3cc", "#8f6ba3" },
            colorOverLife = { { 0, "#ffffff00" }, { 0.25, "#ffffff" }, { 0.6, "#ffffff" }, { 1, "#ffffff00" } },
        }),
    },
    timeline.director "sequence" {
        duration = End + 0.1,
        timeline.play { false, fright, name = "Character Animation Track", additive = true, hold = false },
        timeline.play { false, mischief, name = "Gorvo Animation Track" },
        timeline.active { false, name = "Gorvo Activation Track", duration = Teleport },
        timeline.animate { false, "position", {
            { 0, { 0, 9, 0 } }, { Landed, { 0, 0, 0 }, "InQuad" }, { 1.28, { 0, 0, 0 }, "Linear" }, { 1.46, { 0.1, 0.7, 0 }, "OutQuad" },
            { Plunge, { 0.15, 0, 0 }, "InQuad" }, { Plunge + 0.08, { 0.15, 0, 0 }, "Linear" }, { Teleport, { -1.5, 12, -2 }, "OutSine" },
        }, name = "Gorvo Position Track" },
        timeline.active { "powder", duration = Plunge + 0.2, afterwards = "Active" },
        timeline.change { "handle", "position.y", from = Lintel, to = Lintel - 0.4, at = Plunge - 0.08, duration = 0.08 },
        timeline.animate { "shot", "position", flown(2) }, timeline.animate { "shot", "rotation", flown(3) },
        timeline.animate { "shot", "CameraShot.shake", {
            { 0, { 0, 0, 0 } }, { Plunge + 0.1, { 2, 1.2, 2 }, "Step" }, { Teleport, { 0.2, 0.1, 0.2 }, "Linear" },
            { Eruption, { 2.2, 1.2, 2 }, "Step" }, { End, { 0.1, 0.06, 0.15 }, "OutQuad" },
        } },
        signal("OnCameraAnimationStart", 0.02), signal("OnCharacterTeleport", Teleport), signal("OnTimelineEnd", End),
        emit("fireball", Plunge + 0.1), emit("splinters", Plunge + 0.1), emit("smoke", Teleport - 0.28), emit("billows", Teleport - 0.3),
        emit("blast", Eruption), emit("bombs", Eruption),
        timeline.sound { "Thud", at = Landed }, timeline.sound { "Gorvo_Taunt", at = 0.62 },
        timeline.sound { "Powder_Blast", at = Plunge }, timeline.sound { "Gorvo_Blast_Off", at = Plunge + 0.2 },
        timeline.sound { "Volcano_Eruption", at = Eruption - 0.3 }, timeline.sound { "Cry_Ouch", on = "voice", at = Eruption + 0.1 },
    },
}
