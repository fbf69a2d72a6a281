-- The start of the sea route: the runner somersaults off the end of the pier into a boat, and Gorvo makes sail.
local acting = require "lib.acting"
local animation = require "lib.animation"
local captain = require "./_captain"
local effects = require "lib.effects"
local foam = require "vehicles.boat._foam"
local gunnery = require "./_gunnery"
local palette = require "lib.world_palette"
local poses = require "characters.moves._poses"
local riding = require "vehicles.motorbikes._riding"
local staging = require "./_staging"
local timeline = require "lib.timeline"

local at, pose, seated, squashed = staging.departure, acting.pose, riding.seated, riding.squashed

--- Seconds: the loop before the bookmark, and the moments after it.
local Wait, Seated, Launch, Away, GorvoGone = 1.6, 0.6, 1.5, 2.5, 5
--- The template stands where the leap starts.
local Moored, Finish = at.boat - at.leap, at.finish - at.leap

local function boat(z, chassis)
    chassis = chassis or {}
    return with(chassis, { move = { 0, chassis.lift or 0, z } })
end

local bobbing = riding.move {
    duration = Wait, loop = true, { 0, boat(Moored, { turn = { 2, 0, 4 } }) }, { Wait / 2, boat(Moored, { turn = { -2, 0, -4 }, lift = 0.08 }) },
}

local function sailed(time) return Moored + (Finish - Moored) * (math.max(time - Launch, 0) / (Away - Launch)) ^ 2 end

local function speeding(time, tilt)
    return { time, boat(sailed(time), { turn = { tilt, 0, 0 }, lift = -tilt / 90 }), pose(seated(0.5, tilt % 2 * 2 - 1), poses.beaming), ease = "Linear" }
end

local function leaping(height, share) return { move = { 0, height, share * Moored } } end

local boarding = riding.move {
    duration = Away,
    { 0, boat(Moored), poses.crouch, root = leaping(0, 0) },
    { 0.15, boat(Moored), poses.tuck(100), root = leaping(1.3, 0.3), ease = "Linear" },
    { 0.33, boat(Moored), poses.tuck(260), root = leaping(1.9, 0.65) },
    { 0.5, boat(Moored), pose(poses.falling(0), { Pivot = { 360, 0, 0 } }), root = leaping(1, 0.95) },
    { Seated, boat(Moored, squashed(0.72)), pose(seated(0.7, 0), poses.wincing, { Pivot = { move = { 0, 0.27, -0.14 }, turn = { 360, 0, 0 } } }) },
    { Seated + 0.001, boat(Moored, squashed(0.72)), pose(seated(0.7, 0), poses.wincing), ease = "Step" },
    { 0.8, boat(Moored, { turn = { -6, 0, 10 }, lift = 0.2 }), pose(seated(0, 1), poses.amazed) },
    { 1.1, boat(Moored, { turn = { 3, 0, -7 } }), pose(seated(0, -1), poses.beaming, { LeftArm = { 0, 10, -84 } }) },
    { Launch, boat(Moored, squashed(0.9)), pose(seated(0.8, -1), poses.keen) },
    speeding(1.65, -13), speeding(1.8, -20), speeding(1.95, -23), speeding(2.1, -20), speeding(2.25, -15), speeding(2.4, -8), speeding(Away, -5),
}

--- Moves the hull, and the foam round it, which stays level.
local function hullKeys(keys, options)
    local function track(field) return each(keys, function(key) return { key[1], key[field], key.ease } end) end
    local heading = each(keys, function(key) return { key[1], { 0, key[3][2], 0 }, key.ease } end)
    return animation.clip(with({
        tracks = { hull = { ["+position"] = track(2), rotation = track(3) }, foam = { ["+position"] = track(2), rotation = heading } },
    }, options))
end

local Here = { 0, 0, 0 }
local atAnchor = hullKeys({ { 0, Here, { 0, -18, 3 } }, { Wait / 2, Here, { 2, -18, -3 } } }, { duration = Wait, loop = true })

--- He bears away to port, and is out of the picture before he is taken off the water.
local fleeing = hullKeys({
    { 0, Here, { 0, -18, 3 } }, { Launch, Here, { 3, -12, -4 } }, { Away, { -1.5, 0, 9 }, { -7, -12, 6 } },
    { 3.6, { -12, 0, 32 }, { -4, -35, 10 } }, { GorvoGone, { -48, 0, 56 }, { -2, -60, 8 }, ease = "Linear" },
}, { duration = GorvoGone })

local function play(track, clip, options) return timeline.play(with({ false, clip, name = track, hold = false }, options)) end
local function signal(method, time) return timeline.signal { "..:PlaceableSpecialPathPiratesIntro", method, at = time } end
local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

--- The shot goes on being filmed while the run's camera takes over, so its focus sails on for that long.
local HandOver = 0.9
local FromTheWater = { 3.4, 1.2, 6 }

return object {
    PlaceableSpecialPathPiratesIntro {
        introAnimationAnchor = "leap", finishAnimationAnchor = "finish", gorvoIntroStartPoint = "anchorage",
        introTimeline = "intro", introAnimationCamera = "shot", characterAudioEmitter = "mooring",
    },
    PlaceableObstacleBehaviour { isIndistructible = true },
    object "leap" {},
    object "finish" { position = { 0, 0, Finish } },
    object "anchorage" { position = { -5.5, 0, at.gorvo - at.leap } },
    object "mooring" {
        position = { 0, 0, Moored },
        effects.puff "splash" { autoplay = false, burst = 18, shape = "Disc", radius = { 1.1, 1.3 }, colors = { palette.foam }, size = { 0.4, 0.8 }, position = { 0, 0.2, 0 } },
        object "astern" { position = { 0, 0, -1.2 }, scale = 0.7, gunnery.spout "spout" },
    },
    object "waterline" { position = { 0, 0, Moored }, foam },
    object "focus" {},
    object "shot" {
        CameraShot {
            follow = "focus", lookAt = "focus", offset = FromTheWater, aimOffset = { 0, 1.3, 0 },
            lens = { fieldOfView = 58, farClip = 150 }, blendIn = { seconds = 0 }, blendOut = { seconds = HandOver },
        },
    },

    timeline.director "intro" {
        -- The boat that the run goes on with has its own foam a moment later.
        timeline.active { "waterline", duration = Wait + Away + 0.03, afterwards = "Inactive" },
        play("BroloCharacter", bobbing.rider, { duration = Wait }), play("BroloVehicle", bobbing.bike, { duration = Wait }),
        play("GorvoCharacter", captain.gloat, { duration = Wait + Launch }), play("GorvoVehicle", atAnchor, { duration = Wait }),
        timeline.bookmark { "Intro", at = Wait },
        timeline.after(Wait, {
            play("BroloCharacter", boarding.rider, { hold = "after" }), play("BroloVehicle", boarding.bike, { hold = "after" }),
            play("GorvoCharacter", captain.struck, { at = Launch }),
            play("GorvoCharacter", captain.gloat, { at = Away, duration = GorvoGone - Away }),
            play("GorvoVehicle", fleeing, { hold = "after" }),

            timeline.animate { "waterline", "position.z", { { Launch, Moored }, { Away, Finish, "InQuad" } } },

            -- From the water, as the leap comes at it; then round the side, until Gorvo's ship shows beyond the boat.
            timeline.animate { "focus", "position.z", {
                { 0, 0.5 }, { Seated, Moored, "OutQuad" }, { Launch, Moored }, { Away, Finish, "InQuad" }, { Away + HandOver, Finish + 18 * HandOver, "Linear" },
            } },
            timeline.animate { "shot", "CameraShot.offset", {
                { 0, FromTheWater }, { 0.7, { 3.2, 1.4, 4.2 } }, { 1.1, { 5, 1.9, 0.4 } }, { 1.5, { 2, 2, -5 } }, { Away, { 1, 2.6, -6.5 } },
            } },
            timeline.animate { "shot", "CameraShot.aimOffset", { { 0, { 0, 1.4, 0 } }, { 0.9, { 0, 1, 0 } }, { 1.6, { -0.3, 1.8, 1 } } } },

            timeline.sound { "Cry_Hup", on = "mooring", at = 0.02 }, timeline.sound { "Boat_Splash", on = "mooring", at = Seated },
            timeline.sound { "Gorvo_Taunt", on = "mooring", at = 0.85 }, timeline.sound { "Boat_Cast_Off", on = "mooring", at = Launch - 0.1 },
            timeline.sound { "Cry_Whee", on = "mooring", at = Launch + 0.2 },
            emit("splash", Seated), emit("spout", Launch),
            signal("OnCharacterIntroEnd", Away), signal("OnGorvoIntroEnd", GorvoGone),
        }),
    },
}
