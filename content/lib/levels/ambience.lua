-- Scenery that is heard as the runner passes. The sounds are in the bank "Scenery".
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

return strict(ambience)
