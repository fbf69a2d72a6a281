-- Sound effects and sound banks. An effect is layers added together; a layer is one oscillator:
--
--   sound.effect { sound.bell("e6", 0.3), { Wave = "Noise", Length = 0.1, Decay = 6, HighPass = 4000 } }
--
-- Wherever a layer takes hertz it also takes a note, or a list of either to glide through. Every effect comes out
-- equally loud, so balance sounds by their Volume in the bank.
local music = require("lib.music")

local sound = {}

local FILTER_KINDS = { "LowPass", "HighPass", "BandPass" }

local function named_fields(source)
    local fields = {}
    for name, value in pairs(source) do
        if type(name) == "string" then
            fields[name] = value
        end
    end
    return fields
end

local function as_list(value)
    return type(value) == "table" and value or { value }
end

--- Hertz, from a note such as "a4" or from hertz, moved by some semitones.
function sound.hertz(pitch, semitones)
    local hertz = type(pitch) == "string" and 440 * 2 ^ ((music.key(pitch) - 69) / 12) or pitch
    return hertz * 2 ^ ((semitones or 0) / 12)
end

local function as_hertz_list(pitches, semitones)
    local list = {}
    for index, pitch in ipairs(as_list(pitches)) do
        list[index] = sound.hertz(pitch, semitones)
    end
    return list
end

local function with_list(record, field)
    return record and with(record, { [field] = as_list(record[field]) })
end

-- Spells out the short forms. `LowPass`, `HighPass` and `BandPass` share one `Resonance`.
local function expand(short)
    local layer = with(short)
    layer.Pitch = short.Pitch and as_hertz_list(short.Pitch)
    layer.Volume = short.Volume and as_list(short.Volume)
    layer.Fm = with_list(short.Fm, "Depth")
    layer.Vibrato = with_list(short.Vibrato, "Rate")
    layer.Tremolo = with_list(short.Tremolo, "Rate")

    local filters = with(short.Filters)
    for _, kind in ipairs(FILTER_KINDS) do
        if short[kind] then
            filters[#filters + 1] = { Kind = kind, Cutoff = as_hertz_list(short[kind]), Resonance = short.Resonance }
        end
        layer[kind] = nil
    end
    layer.Resonance = nil
    layer.Filters = filters[1] and filters
    return layer
end

local function add_layers(layers, items)
    for _, item in ipairs(items) do
        if item[1] then
            add_layers(layers, item)
        else
            layers[#layers + 1] = expand(item)
        end
    end
end

--- A clip made of layers and lists of layers. Named fields: Echo, Reverb, LoopLength, Seed.
function sound.effect(description)
    local effect = with({ Layers = {} }, named_fields(description))
    add_layers(effect.Layers, description)
    return { Effect = effect }
end

--- The layer once for each of the pitches, `every` seconds apart.
function sound.run(pitches, every, layer)
    local layers = {}
    for index, pitch in ipairs(pitches) do
        layers[index] = with(layer, { Pitch = pitch, At = (layer.At or 0) + (index - 1) * every })
    end
    return layers
end

-- Ready-made layers. Each takes a pitch, a length in seconds and, optionally, fields to change.
local function instrument(pitch_field, fields)
    return function(pitch, length, changes)
        return with(fields, { [pitch_field] = pitch, Length = length }, changes)
    end
end

--- Struck metal: coins, chimes.
sound.bell = instrument("Pitch", { Decay = 7, Fm = { Ratio = 3.5, Depth = { 1.1, 0.3, 0.1 } } })
--- Struck glass: gems, magic.
sound.glass = instrument("Pitch", { Decay = 6, Fm = { Ratio = 2, Depth = { 0.9, 0.2, 0 } } })
--- A wooden bar: friendly blips.
sound.mallet = instrument("Pitch", { Decay = 7, Fm = { Ratio = 3, Depth = { 1.3, 0.1, 0, 0, 0 } } })
--- A bubble when its pitch rises, a drum when it falls.
sound.pop = instrument("Pitch", { Decay = 5 })
--- Air rushing through the pitches.
sound.whoosh = instrument("BandPass", { Wave = "Noise", Resonance = 1.6, Volume = { 0, 0.6, 1, 0.35, 0 }, LowPass = 7000 })
--- A burst of noise round the pitch: a click when short, a splash or a crash when long.
sound.burst = instrument("BandPass", { Wave = "Noise", Decay = 8, Attack = 0.0005 })

local VOWEL_FORMANTS = { a = { 850, 1400 }, e = { 550, 2100 }, i = { 330, 2700 }, o = { 500, 900 }, u = { 350, 750 } }

--- A cartoon voice that glides through the vowels, such as "uo" or "ai".
function sound.voice(vowels, pitch, length, changes)
    local filters = {}
    for formant = 1, 2 do
        local cutoffs = {}
        for vowel in vowels:gmatch(".") do
            cutoffs[#cutoffs + 1] = VOWEL_FORMANTS[vowel][formant]
        end
        filters[formant] = { Kind = "Formant", Cutoff = cutoffs, Resonance = 6 }
    end
    return with({
        Wave = "Saw", Pitch = pitch, Length = length, Attack = 0.02, Release = length / 3, Volume = 0.3,
        Vibrato = { Rate = 7, Depth = 0.25 }, Filters = filters, LowPass = 3000,
    }, changes)
end

-- The actions of an event. `fade` is in seconds.
local function action(kind, field)
    return function(target, fade)
        return { Kind = kind, [field] = target, Fade = fade }
    end
end

--- Stops a sound on the emitter that the event is posted on; posted on none, everywhere.
sound.stop = action("Stop", "Sound")
sound.stop_bus = action("StopBus", "Bus")
sound.pause_bus = action("PauseBus", "Bus")
sound.resume_bus = action("ResumeBus", "Bus")

--- Options: Fade, Delay, and When, a switch value such as "Character/Brolo" that the emitter must have.
function sound.play(name, options)
    return with({ Kind = "Play", Sound = name }, options)
end

-- Turns a table by name into a list in the order of its names, each item holding its name under `key`.
local function listed(by_name, key, convert)
    local list = {}
    for name, item in pairs(by_name or {}) do
        list[#list + 1] = with(convert(item), { [key] = name })
    end
    return list
end

-- What other content may name, by vocabulary. A state or a switch value exists once a bank reacts to it.
local function defined_names(bank)
    local names = {}
    local function define(vocabulary, name)
        if name then
            names[vocabulary] = names[vocabulary] or {}
            table.insert(names[vocabulary], name)
        end
    end
    define("sound bank", cookedPath:match("^sound/(.+)"))
    for _, entry in ipairs(bank.Sounds) do
        define("sound", entry.Name)
        define("sound event", entry.Name)
    end
    for _, event in ipairs(bank.Events) do
        define("sound event", event.Name)
        for _, step in ipairs(event.Actions) do
            define("sound switch", step.When)
        end
    end
    for _, bus in ipairs(bank.Buses) do
        define("sound bus", bus.Name)
        define("sound state", bus.MutedBy)
    end
    for _, cue in ipairs(bank.Music) do
        define("sound state", cue.State)
    end
    return names
end

--- The sound bank of a file content/sound/NAME.lua.
---   Sounds: by name, each its clips (one is drawn each time) and any of Volume, VolumeSpread, Pitch, PitchSpread,
---           Climb, Range, MaxVoices and Bus. The name is also the event that plays the sound.
---   Bus: for the sounds that name none: "Ui", "Sfx" (the default), "RunLoops", "Characters" or "Music".
---   Events: by name, each a list of actions.
---   Music: by state, such as "Music/Hub", each { Sound, Fade }; without a Sound it is silence.
---   DefaultSwitches, Buses: lists.
function sound.bank(description)
    local bank = SoundBank(with({ Buses = {} }, description, {
        Sounds = listed(description.Sounds, "Name", function(entry)
            local clips = each(entry, function(clip) return build("clip", clip) end)
            return with({ Bus = description.Bus or "Sfx", Clips = clips }, named_fields(entry))
        end),
        Events = listed(description.Events, "Name", function(actions) return { Actions = actions } end),
        Music = listed(description.Music, "State", with),
    }))
    bank.Bus = nil
    return defining(defined_names(bank), bank)
end

return sound
