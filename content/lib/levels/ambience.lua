-- Scenery that moves, or is heard as the runner passes. The sounds are in the bank "Scenery".
local animation = require "lib.animation"
local s = require "lib.shapes"

local ambience = {}

--- For a piece's list: what is in it gets its controllers when the piece is laid.
function ambience.emitters(list)
    return object "Dynamic"(list)
end

--- `size` is "Normal", "Medium" or "Big": the bigger, the deeper its roar.
function ambience.waterfall(at, size)
    return object "waterfall" {
        position = at,
        PlaceableAudioScalable {
            data = { placeableSize = size }, audioEmitter = ".",
            normalAudioSwitch = "Size/Normal", mediumAudioSwitch = "Size/Medium", bigAudioSwitch = "Size/Big",
        },
        PlaceableAudioLoopEventAtDistance {
            data = { playDistance = 45, stopDistance = -20 }, audioEmitter = ".", playSoundEvent = "Waterfall", stopSoundEvent = "Stop_Waterfall",
        },
    }
end

--- Is played once, when the runner is that far before it along the track, and stops with its piece.
function ambience.call(sound, at, distance)
    return object(sound) { position = at, PlaceableAudioEventAtDistance { data = { distance = distance }, soundEvent = sound, audioEmitter = "." } }
end

--- A creature that cries out a moment after the runner has come near it.
function ambience.startled(sound, at)
    return object(sound) { position = at, PlaceableSoundAtDistance { data = { distance = 16, delay = 0.15, soundEvent = sound } } }
end

--- So many of a flyer, which heads for +z with its wings raised, wheeling round a point. They take one draw.
--- Beside the road: above it, they would sooner or later fly into the camera.
function ambience.flock(flyer, count, centre, radius)
    local Lap, Beats, Spread, Clearance = 12, 20, 1.3, 3
    assert(math.abs(centre[1]) - radius - 2 * Spread >= Clearance, "a flock must keep off the road")
    local flock = each(count, function(index)
        return s.group { s.group { flyer, at = { -radius - Spread * (index % 3), 0, 0 } }, turn = { 0, 135 / count * index + index ^ 3, 0 } }
    end)
    local wingbeats = each(2 * Beats, function(key) return { Lap * (key - 1) / (2 * Beats), { 1, key % 2 == 0 and 0.35 or 1.5, 1 } } end)
    local wheeling = animation.clip {
        loop = true, duration = Lap, tracks = { flock = { rotation = { { 0, { 0, 0, 0 } }, { Lap, { 0, 360, 0 }, "Linear" } }, scale = wingbeats } },
    }
    local mesh = s.mesh { flock, triangles = { 400, 800 }, shading = { strength = 0 } }
    return object {
        position = centre, rotation = { -14, 0, 8 }, Animator { controller = animation.playing(wheeling) },
        object "flock" { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" } } },
    }
end

return strict(ambience)
