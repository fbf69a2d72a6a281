-- The start of the chase: Gorvo jeers from his bike, and the runner somersaults onto the one that he has left standing.
local acting = require "lib.acting"
local effects = require "lib.effects"
local poses = require "characters.moves._poses"
local riding = require "vehicles.motorbikes._riding"
local staging = require "./_staging"
local timeline = require "lib.timeline"

local at, pose, seated, tipped, squashed = staging.intro, acting.pose, riding.seated, riding.tipped, riding.squashed

--- The template stands at the zoom point.
local function anchor(name, z) return object(name) { position = { 0, 0, z - at.zoom } } end

--- Seconds: the loop before the bookmark, and the moments after it.
local Wait, Seated, GorvoOff, Launch, Away = 0.8, 0.5, 1.15, 1.25, 2.2
local RunUp, Ride = at.bike - at.mount, at.finish - at.bike
--- The boarding starts when the runner has come that near to the mark.
local HeadStart = 0.9
local Still = { { 0, 0 } }

local Parked = { turn = { 0, -24, 9 } }
local waiting = riding.move {
    duration = Wait / 4, loop = true, wheels = Still, { 0, with(Parked, squashed(1.025)) }, { Wait / 8, with(Parked, squashed(0.975)) },
}

--- How far the bike has come: it speeds up evenly.
local function ridden(time) return Ride * (math.max(time - Launch, 0) / (Away - Launch)) ^ 2 end

local function speeding(time, tilt)
    return { time, tipped(tilt, { 0, 0, ridden(time) }), pose(seated(0.6, tilt % 2 * 2 - 1), poses.beaming), ease = time == Away and "Linear" or nil }
end

local mounting = riding.move {
    duration = Away, flames = { { 0, false }, { 0.8, true }, { 0.95, false }, { 1.1, true } },
    wheels = { { 0, 0 }, { Launch - 0.2, 0 }, { Away, 1440, "InQuad" } },
    { 0, Parked, poses.crouch, root = { move = { 0, 0, -RunUp - HeadStart } } },
    { 0.12, Parked, poses.tuck(100), root = { move = { 0, 1, -0.66 * RunUp } }, ease = "Linear" },
    { 0.28, Parked, poses.tuck(260), root = { move = { 0, 1.5, -0.28 * RunUp } } },
    { 0.42, Parked, pose(poses.falling(0), { Pivot = { 360, 0, 0 } }), root = { move = { 0, 0.9, -0.2 } } },
    { Seated, squashed(0.74), pose(seated(0.7, 0), poses.wincing, { Pivot = { move = { 0, 0.27, -0.14 }, turn = { 360, 0, 0 } } }) },
    { Seated + 0.001, squashed(0.74), pose(seated(0.7, 0), poses.wincing), ease = "Step" },
    { 0.66, squashed(1.08), pose(seated(0, 1), poses.amazed) },
    { 0.84, with(tipped(-6), squashed(0.97)), pose(seated(0.1, -1), poses.beaming, { LeftArm = { 0, 10, -84 } }) },
    { 1.02, tipped(3), pose(seated(0.5, 1), poses.keen) },
    { Launch, with(tipped(5), squashed(0.9)), pose(seated(0.9, -1), poses.keen) },
    speeding(1.4, -27), speeding(1.55, -34), speeding(1.7, -31), speeding(1.85, -26), speeding(2, -15), speeding(2.1, -6), speeding(Away, 0),
}

local Across = { turn = { 0, 68, 0 } }
local function jeer(time, beat) return { time, with(Across, squashed(1 + 0.04 * beat)), riding.taunting(beat) } end

local jeering = riding.move { duration = Wait / 2, loop = true, wheels = Still, jeer(0, 1), jeer(Wait / 4, -1) }

local bolting = riding.move {
    duration = Away, flames = { { 0, false }, { 0.9, true } },
    jeer(0, 1), jeer(0.2, -1), jeer(0.4, 1),
    { 0.62, with(Across, { move = { 0, 0.25, 0 } }), pose(riding.taunting(0), poses.armsUp, poses.amazed, { Pivot = { move = { 0, 0.8, -0.14 } } }) },
    { 0.9, with(squashed(0.85), { turn = { 0, 20, 0 } }), pose(seated(0.9, 0), poses.amazed) },
    { GorvoOff, tipped(-32), seated(0.8, 1) },
    { 1.8, tipped(-26), seated(0.8, -1) },
    { Away, {}, seated(0.3, 0) },
}

local function act(move, rider, vehicle, options)
    return {
        timeline.play(with({ false, move.rider, name = rider, hold = false }, options)),
        timeline.play(with({ false, move.bike, name = vehicle, hold = false }, options)),
    }
end

local function signal(method, time) return timeline.signal { "..:PlaceableSpecialPathPrehistoricIntro", method, at = time } end
local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

--- The shot goes on being filmed while the run's camera takes over, so its focus rides on for that long.
local HandOver = 0.7
local FromTheGate = { 0, 3.9, -12 }
local focusKeys = { { 0, -RunUp }, { Seated, 0, "OutQuad" }, { Launch, 0 }, { Away, Ride, "InQuad" }, { Away + HandOver, Ride + 18 * HandOver, "Linear" } }

local function smoke(name, z, colors)
    return effects.puff(name) { autoplay = false, burst = 20, shape = "Disc", colors = colors, size = { 0.5, 0.75 }, position = { 0, 0.35, z - at.zoom } }
end

return object {
    PlaceableSpecialPathPrehistoricIntro {
        characterIntroAnimationAnchor = "bike", characterSwitchToAnimationAnchor = "mount", characterFinishAnimationAnchor = "finish",
        gorvoIntroAnimationAnchor = "gorvo", cameraZoomInStartPoint = "zoom",
        characterAudioEmitter = "bike", introContainerAudioEmitter = "gorvo", gorvoIntroAudio = "Gorvo_Taunt",
        introTimeline = "intro", cameraTimeline = "filming", introAnimationCamera = "shot",
    },
    PlaceableObstacleBehaviour { isIndistructible = true },
    QualityAssetSelector { enableList = { "stage/shade" } },
    anchor("zoom", at.zoom), anchor("mount", at.mount), anchor("bike", at.bike), anchor("finish", at.finish), anchor("gorvo", at.gorvo),
    smoke("landingDust", at.bike, { "#fff1d6" }), smoke("launchDust", at.bike - 0.7, { "#fff1d6", "#fadb96" }),
    smoke("gorvoDust", at.gorvo - 0.7, { "#b9a6e0", "#fff1d6" }),

    object "stage" {
        position = { 0, 0, at.bike - at.zoom },
        object "focus" { position = { 0, 0, -RunUp } },
        -- For `Low`, where no shadow is projected. The bike brings its own to the ride.
        object "shade" { active = false, from = require "characters.shadow", scale = { 1.2, 1, 2.3 } },
    },
    object "shot" {
        CameraShot {
            follow = "focus", lookAt = "focus", offset = FromTheGate,
            lens = { fieldOfView = 58, farClip = 150 }, blendIn = { seconds = 0.7 }, blendOut = { seconds = HandOver },
        },
    },

    timeline.director "intro" {
        act(waiting, "BroloCharacter", "BroloVehicle", { duration = Wait }),
        act(jeering, "GorvoCharacter", "GorvoVehicle", { duration = Wait }),
        timeline.bookmark { "Intro", at = Wait },
        timeline.after(Wait, {
            act(mounting, "BroloCharacter", "BroloVehicle", { hold = "after" }),
            act(bolting, "GorvoCharacter", "GorvoVehicle", { blendOut = 0.2 }),
            timeline.animate { "focus", "position.z", focusKeys },
            timeline.animate { "shade", "position.z", { { Launch, 0 }, { Away, Ride, "InQuad" } } },
            timeline.animate { "shade", "+scale", { { 0, 1 }, { Away, 0, "Step" } } },
            signal("PlayGorvoSfx", 0.05),
            timeline.sound { "Cry_Hup", on = "bike", at = 0.02 }, timeline.sound { "Thud", on = "bike", at = Seated },
            timeline.sound { "Bike_Rev", on = "bike", at = 0.75 }, timeline.sound { "Bike_Launch", on = "bike", at = Launch - 0.1 },
            timeline.sound { "Cry_Whee", on = "bike", at = Launch + 0.1 },
            emit("landingDust", Seated), emit("gorvoDust", GorvoOff), emit("launchDust", Launch),
            signal("OnGorvoIntroEnd", GorvoOff),
            signal("OnCharacterIntroEnd", Away),
        }),
    },

    -- Round the side to the rider's face, then down behind the rear wheel.
    timeline.director "filming" {
        timeline.animate { "shot", "CameraShot.offset", {
            { 0, FromTheGate }, { 0.4, { 0.8, 2.9, -7 } }, { 0.75, { 3.5, 2.4, -4.2 } }, { 1.06, { 4.4, 1.9, 0.4 } }, { 1.36, { 2.8, 1.5, 4.2 } },
            { 1.5, { 3, 1.5, 4 } }, { 1.85, { 4.4, 1.6, 0.2 } }, { 2.2, { 2.4, 1.9, -4.2 } }, { 2.55, { 0.3, 3.2, -5.8 } },
        } },
        timeline.animate { "shot", "CameraShot.aimOffset", { { 0, { 0, 1, -1.5 } }, { 0.8, { 0, 1.5, 0 } }, { 1.2, { 0, 1, 0.1 } }, { 2.1, { 0, 1.1, 0.2 } }, { 2.55, { 0, 1.2, 3 } } } },
    },
}
