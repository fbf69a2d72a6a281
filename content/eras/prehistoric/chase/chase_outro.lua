-- The end of the chase: both bikes leap a river of lava, and the last bone catches Gorvo as he lands.
-- The run carries the riders along the level; all their height is in these clips.
local acting = require "lib.acting"
local effects = require "lib.effects"
local moves = require "vehicles.motorbikes._moves"
local poses = require "characters.moves._poses"
local riding = require "vehicles.motorbikes._riding"
local staging = require "./_staging"
local timeline = require "lib.timeline"

local at, timeAt = staging.leap, staging.timeAt
local pose, seated, tipped, squashed = acting.pose, riding.seated, riding.tipped, riding.squashed

local Foot, Lip, Land, Throw = timeAt(at.rampFoot), timeAt(at.rampLip), timeAt(at.landing), staging.throwTime
local Dismount, End = Land + 0.25, Land + 0.85
local Lead = at.gap / at.speed
local RampAngle = math.deg(math.atan(at.rampHeight, at.rampLip - at.rampFoot))

--- The height of the leap, on the character's clock.
local function height(time)
    if time <= Lip then return at.rampHeight * math.max(time - Foot, 0) / (Lip - Foot) end
    local share = math.min((time - Lip) / (Land - Lip), 1)
    return at.rampHeight * (1 - share) + 9 * share * (1 - share)
end

local function aloft(time, pitch, yaw, roll)
    return { move = { 0, height(time), 0 }, turn = { pitch, yaw or 0, roll or 0 } }
end

local function holding(swing, face) return pose(seated(0.3, 0), moves.throwing(swing), face) end
local function cheering() return pose(seated(0, 1), poses.armsUp, poses.beaming, { Pivot = { move = { 0, 0.55, -0.14 } } }) end
local function leftBehind(z) return { move = { 0.25 * z, 0, z }, turn = { 0, 9 * z, -6 * z } } end

local leaping = riding.move {
    duration = End, flames = { { 0, true }, { Lip + 0.3, false } },
    { 0, tipped(-22), holding(-0.4, poses.keen) },
    { Foot - 0.04, {}, holding(-0.5, poses.keen) },
    { Foot + 0.06, aloft(Foot + 0.06, -RampAngle), holding(-0.7, poses.keen) },
    { Lip, aloft(Lip, -RampAngle), holding(-1.1, poses.keen), ease = "Linear" },
    { Throw - 0.04, aloft(Throw - 0.04, -18, 6), holding(-1.2, poses.keen) },
    { Throw + 0.04, aloft(Throw + 0.04, -14, -6), holding(1, poses.keen) },
    { Throw + 0.3, aloft(Throw + 0.3, -6, -14, 8), holding(0.9, poses.amazed) },
    { Throw + 0.5, aloft(Throw + 0.5, 0, 16, -10), cheering() },
    { Land - 0.2, aloft(Land - 0.2, 8), cheering() },
    { Land, {}, seated(0.5, 0), ease = "Linear" },
    { Land + 0.08, squashed(0.72), pose(seated(1, 0), poses.wincing) },
    { Dismount, squashed(1.05), seated(0.4, 1) },
    { Dismount + 0.16, leftBehind(-0.6), poses.tuck(110), root = { move = { 0, 1.4, 0 } } },
    { Dismount + 0.32, leftBehind(-2.4), poses.tuck(260), root = { move = { 0, 1.6, 0 } } },
    { End - 0.1, leftBehind(-5), pose(poses.falling(1), { Pivot = { 360, 0, 0 } }), root = { move = { 0, 0.7, 0 } } },
    { End, leftBehind(-7.5), pose(poses.falling(-1), { Pivot = { 366, 0, 0 } }), root = {}, ease = "Linear" },
}

local GorvoLand = Land - Lead
local GorvoStop, GorvoGo = GorvoLand + 0.3, Land + 0.05

--- His view is larger than the character's, and so is every move in it.
local GorvoScale = 1.2
local function gorvoAloft(time, pitch, yaw, roll)
    return with(aloft(time, pitch, yaw, roll), { move = { 0, height(time) / GorvoScale, 0 } })
end

local function reeling(phase) return pose(seated(0, 0), poses.groggy(phase), poses.armsOut) end
local function spun(x, y, yaw, changes) return with({ move = { x, y, 0 }, turn = { 0, yaw, 0 } }, changes) end

--- On one wheel, after that share of his way to the horizon. He is taken off the track at its end.
--- He keeps to the verge, where nothing stands in his way.
local function racing(share)
    local time, way, aside = GorvoGo + share * (End - GorvoGo), 110 * share ^ 2, 1 + 1.1 * math.min(share / 0.4, 1)
    return { time, with(tipped(-30, { aside, 0, way }), { turn = { -30, 720, 0 } }), seated(0.8, 0), ease = "Linear" }
end

local fleeing = riding.move {
    duration = End, flames = { { 0, true }, { GorvoLand, false }, { GorvoGo - 0.1, true } },
    { 0, {}, seated(0.8, 0) },
    { Foot - Lead + 0.06, gorvoAloft(Foot + 0.06, -RampAngle), seated(0.8, 1) },
    { Lip - Lead, gorvoAloft(Lip, -RampAngle), seated(0.8, -1), ease = "Linear" },
    { Lip - Lead + 0.25, gorvoAloft(Lip + 0.25, -10, 24, -12), riding.taunting(1) },
    { Lip - Lead + 0.5, gorvoAloft(Lip + 0.5, -2, 34, -16), riding.taunting(-1) },
    { GorvoLand - 0.25, gorvoAloft(Land - 0.25, 8, 20, -6), pose(riding.taunting(1), poses.amazed) },
    { GorvoLand, {}, pose(riding.taunting(0), poses.amazed), ease = "Linear" },
    { GorvoLand + 0.06, spun(0, 0, 30, squashed(0.65)), pose(seated(1, 0), poses.wincing) },
    { GorvoLand + 0.2, spun(0.5, 0.7, 270), reeling(0) },
    { GorvoStop + 0.1, spun(1, 0, 540), reeling(0.5) },
    { GorvoGo - 0.08, spun(1, 0, 700, squashed(0.8)), reeling(1) },
    racing(0.15), racing(0.4), racing(0.7), racing(1),
}

local function act(move, rider, vehicle)
    return { timeline.play { false, move.rider, name = rider, blendIn = 0.1 }, timeline.play { false, move.bike, name = vehicle, blendIn = 0.1 } }
end

local function signal(method, time) return timeline.signal { "..:PlaceableSpecialPathPrehistoricOutro", method, at = time } end
local function emit(effect, time) return timeline.signal { effect .. ":ParticleSystem", "Play", at = time } end

local Start = at.bigJump - 1
local CutIn, CutOut, Blend = Foot - 0.25, Land - 0.42, 0.42

local focusKeys = each(25, function(index)
    local time = Land * (index - 1) / 24
    return { time, { 0, height(time), Start + at.speed * time }, "Linear" }
end)

return object {
    PlaceableSpecialPathPrehistoricOutro {
        targetSpeed = at.speed, characterAudioEmitter = "focus", startSpeedBoostSfx = "Bike_Launch",
        characterTimeline = "leap", gorvoTimeline = "flight",
    },
    PlaceableObstacleBehaviour { isIndistructible = true },
    object "focus" { position = { 0, 0, Start } },
    object "shot" {
        active = false,
        CameraShot {
            follow = "focus", lookAt = "focus", lens = { fieldOfView = 66, farClip = 150 }, blendIn = { seconds = Blend }, blendOut = { seconds = Blend },
        },
    },
    effects.puff "landingDust" { autoplay = false, burst = 16, shape = "Disc", size = { 0.7, 1.2 }, colors = { "#fff1d6" }, position = { 0, 0.6, at.landing + 1.5 } },
    -- From both verges: scraps over the road would hit the camera.
    effects.confetti "confetti" {
        autoplay = false, burst = 45, position = { -3, 1, at.landing + 12 }, spread = 20,
        effects.confetti "opposite" { autoplay = false, burst = 45, position = { 6, 0, 0 }, spread = 20 },
    },
    each({ -1, 1 }, function(side)
        return effects.particles("fountain" .. side) {
            loops = true, headStart = 2, perSecond = 22, position = { 3.4 * side, -1, at.rampLip + 13 + 3 * side }, sprites = { "dot", "puff_small" },
            spread = 9, radius = 0.4, speed = { 8, 13 }, gravity = { 0, -12, 0 }, seconds = { 1.2, 1.7 }, size = { 0.3, 0.8 },
            colorOverLife = { { 0, "#fff07a" }, { 0.4, "#ffb52e" }, { 1, "#f0433a" } }, sizeOverLife = { { 0, 1 }, { 0.7, 0.8 }, { 1, 0 } },
        }
    end),

    timeline.director "leap" {
        act(leaping, "BroloCharacter", "BroloVehicle"),
        timeline.animate { "focus", "position", focusKeys },

        -- Low beside the ramp, over the shoulder for the throw, and up again for the landing.
        timeline.active { "shot", duration = End, afterwards = "Inactive" },
        timeline.animate { "shot", "CameraShot.priority", { { 0, 0 }, { CutIn, 20, "Step" }, { CutOut, 0, "Step" } } },
        timeline.animate { "shot", "CameraShot.offset", {
            { CutIn, { 0.8, 2, -5 } }, { Lip - 0.1, { 1.7, 1.3, -4.4 } }, { Throw + 0.1, { 1.2, 2.2, -4.2 } }, { CutOut, { 0.7, 2.8, -4.6 } },
        } },
        timeline.animate { "shot", "CameraShot.aimOffset", {
            { CutIn, { 0, 1.2, 2 } }, { Lip - 0.1, { 0, 1.1, 1 } }, { Throw + 0.1, { 0, 0.9, 1.6 } }, { CutOut, { 0, 0.6, 2.6 } },
        } },

        timeline.sound { "Cry_Whee", on = "focus", at = Lip - 0.1 }, timeline.sound { "Bone_Throw", on = "focus", at = Throw },
        timeline.sound { "Cry_Yay", on = "focus", at = Throw + 0.5 }, timeline.sound { "Thud", on = "focus", at = Land },
        timeline.sound { "Jump", on = "focus", at = Dismount },
        emit("landingDust", Land), emit("confetti", Land - 0.1),
        signal("OnCharacterLand", Land),
        signal("OnTimelineEnd", End),
    },

    timeline.director "flight" {
        act(fleeing, "GorvoCharacter", "GorvoVehicle"),
        timeline.sound { "Gorvo_Taunt", on = "focus", at = Lip - Lead }, timeline.sound { "Bike_Skid", on = "focus", at = GorvoLand + 0.05 },
        timeline.sound { "Bike_Launch", on = "focus", at = GorvoGo },
        signal("OnGorvoSpeedStop", GorvoStop),
        signal("OnGorvoSpeedContinue", GorvoGo),
    },
}
