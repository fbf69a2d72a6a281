-- What characters sound like on every screen: their feet, their mishaps, their power-ups and their voices.
local music = require("lib.music")
local sound = require("lib.sound")
local effect, run, voice = sound.effect, sound.run, sound.voice
local bell, glass, mallet, pop, whoosh, burst = sound.bell, sound.glass, sound.mallet, sound.pop, sound.whoosh, sound.burst

local room = { Time = 0.4, Mix = 0.15 }
local hall = { Time = 1, Mix = 0.3 }
--- A runner far down the track is not heard.
local Earshot = 40

local function step(pitch, seed)
    return effect { pop({ pitch, pitch * 0.55 }, 0.06), burst({ 1900, 700 }, 0.05, { Volume = 0.45 }), Seed = seed }
end

local function chirp(at, pitch)
    return { At = at, Pitch = { pitch, pitch * 1.35, pitch * 1.1 }, Length = 0.08, Attack = 0.01, Release = 0.03 }
end

local function tone(pitch, changes)
    return with({ Pitch = pitch, Length = 1, Attack = 0, Release = 0 }, changes)
end

local sounds = {
    Step = { Volume = 0.16, VolumeSpread = 0.03, PitchSpread = 1.5, Range = Earshot, step(190, 1), step(215, 2), step(170, 3) },
    Jump = { Volume = 0.4, PitchSpread = 1, Range = Earshot,
        effect { pop({ 230, 420, 760 }, 0.17, { Decay = 3, Wave = "Triangle" }), whoosh({ 700, 2400 }, 0.2, { Volume = { 0, 0.5, 0 } }) } },
    Land = { Volume = 0.34, PitchSpread = 1, Range = Earshot, effect { pop({ 190, 85 }, 0.11), burst({ 1400, 450 }, 0.1, { Volume = 0.5 }) } },
    Slide = { Volume = 0.36, PitchSpread = 1, Range = Earshot,
        effect { pop({ 170, 90 }, 0.08, { Volume = 0.5 }), whoosh({ 2600, 1500, 700 }, 0.65, { Volume = { 0.9, 1, 0.7, 0.4, 0 }, Resonance = 1 }) } },
    Swish = { Volume = 0.3, PitchSpread = 1.5, Range = Earshot,
        effect { whoosh({ 800, 2800, 1500 }, 0.17) }, effect { whoosh({ 1000, 2400, 1100 }, 0.16), Seed = 1 } },
    Swish_Down = { Volume = 0.36, effect { whoosh({ 3000, 500 }, 0.2), pop({ 700, 240 }, 0.16, { Volume = 0.25 }) } },
    Swish_Long = { Volume = 0.4, PitchSpread = 1, effect { whoosh({ 400, 2200, 600 }, 0.6) } },
    Scramble = { Volume = 0.45, Range = Earshot, effect { run({ "c5", "g4", "d5", "a4", "e5", "b4", "f5", "c5", "g5" }, 0.055, mallet(nil, 0.06)) } },

    Bump = { Volume = 0.6, PitchSpread = 1,
        effect { pop({ 260, 110 }, 0.13, { Drive = 1 }), burst(1300, 0.06), mallet({ "g4", "d4" }, 0.16, { Volume = 0.5 }), Reverb = room } },
    Crash = { Volume = 0.68,
        effect { pop({ 240, 70 }, 0.2, { Drive = 1.5 }), burst({ 2200, 500 }, 0.14), mallet("e5", 0.14, { Volume = 0.7 }),
            { At = 0.08, Wave = "Triangle", Pitch = { 330, 180 }, Length = 0.4, Decay = 4, Vibrato = { Rate = 17, Depth = 2.5 }, Volume = 0.5 },
            Reverb = room } },
    Crash_Big = { Volume = 0.72,
        effect { pop({ 200, 50 }, 0.3, { Drive = 2 }), burst({ 2600, 350 }, 0.28), bell("a3", 0.5, { Volume = 0.5 }),
            { At = 0.3, Pitch = { 1300, 420 }, Length = 0.34, Attack = 0.03, Release = 0.05, Volume = 0.25 }, Reverb = room } },
    Thud = { Volume = 0.5, effect { pop({ 150, 60 }, 0.16, { Drive = 1 }), burst({ 900, 300 }, 0.12, { Volume = 0.5 }) } },
    Splash = { Volume = 0.7,
        effect { burst({ 900, 3200, 1400 }, 0.55, { Decay = 4 }), pop({ 160, 520 }, 0.12),
            each(5, function(bubble) return pop({ 260 + 50 * bubble, 700 + 110 * bubble }, 0.07, { At = 0.6 + 0.11 * bubble, Volume = 0.35 }) end),
            Reverb = room } },
    Birdies = { Volume = 0.22, effect { chirp(0, 2300), chirp(0.11, 2600), chirp(0.42, 2100), chirp(0.53, 2500), chirp(0.64, 2800), Reverb = room } },
    Revive = { Volume = 0.55, effect { run({ "c5", "e5", "g5", "c6", "e6", "g6" }, 0.05, glass(nil, 0.35)), whoosh({ 600, 5000 }, 0.4), Reverb = hall } },

    -- Both are only octaves of one note, which goes with any chord.
    Gold_Bar = { Volume = 0.72, MaxVoices = 3, Key = music.key("g5"), Climb = { 0, 2, 4, 7, 9, 12, 14, 16, 19 },
        effect { bell("g4", 0.07, { Volume = 0.6 }), bell("g5", 0.26, { At = 0.04 }), Reverb = room } },
    Gold_Pile = { Volume = 0.5, Key = music.key("g5"),
        effect { run({ "g4", "g5", "g6", "g5", "g6", "g7" }, 0.04, bell(nil, 0.3)), Reverb = hall } },

    Magnet_Start = { Volume = 0.4,
        effect { { Wave = "Saw", Pitch = { 110, 440 }, Length = 0.35, Release = 0.12, LowPass = { 500, 3000 }, Resonance = 4, Tremolo = { Rate = 24, Depth = 0.6 } } } },
    Shield_Start = { Volume = 0.42, effect { pop({ 200, 620 }, 0.28, { Decay = 2 }), glass("e6", 0.5, { At = 0.18, Volume = 0.4 }), Reverb = hall } },
    Shield_Pop = { Volume = 0.75,
        effect { pop({ 300, 1300 }, 0.07), burst({ 5000, 1500 }, 0.2), run({ "e7", "b6", "g6", "e6" }, 0.045, glass(nil, 0.25, { Volume = 0.4 })), Reverb = hall } },
    Jetpack_Start = { Volume = 0.6, effect { pop({ 140, 60 }, 0.2, { Drive = 2 }), whoosh({ 250, 900, 2600 }, 0.8, { Volume = { 1, 1, 0.6, 0 } }) } },
    Jetpack_End = { Volume = 0.45, effect { each(4, function(cough) return burst(620 - 90 * cough, 0.09, { At = 0.03 * cough * cough }) end) } },
    Boost_Start = { Volume = 0.45, MaxVoices = 1, effect { whoosh({ 500, 4200 }, 0.5), pop({ 300, 1200 }, 0.35, { Wave = "Triangle", Volume = 0.3 }) } },
    Power_Warning = { Volume = 0.9, MaxVoices = 1, effect { mallet("a5", 0.09) } },
    Power_End = { Volume = 0.32, MaxVoices = 1, effect { run({ "g5", "e5", "c5" }, 0.06, mallet(nil, 0.12)), Reverb = room } },
}

local events = {}

for name, hum in pairs {
    Magnet_Hum = { Volume = 0.07, effect { LoopLength = 1, tone(110, { Wave = "Triangle", Tremolo = { Rate = 7, Depth = 0.7 } }), tone(221, { Volume = 0.4 }) } },
    Shield_Hum = { Volume = 0.05, effect { LoopLength = 1, tone(392), tone(394), tone(588, { Volume = 0.4 }) } },
    Dizzy_Hum = { Volume = 0.12, effect { LoopLength = 0.9, chirp(0, 2300), chirp(0.11, 2600), chirp(0.45, 2100), chirp(0.56, 2500) } },
    Jetpack_Hum = { Volume = 0.24, effect { LoopLength = 1.5, { Wave = "Rumble", Pitch = 900, Length = 1.9, Attack = 0.4, Release = 0.4 } } },
} do
    sounds[name] = with(hum, { Bus = "RunLoops" })
    events["Stop_" .. name] = { sound.stop(name, 0.15) }
end

--- How many semitones above the cries as they are written each character speaks.
local Voices = { Brolo = 0, Sefine = 5, Dorbo = -8, Pello = 8, Wenzo = -4, Firsa = 3, Gorvo = -13 }

--- Syllables of { vowels, notes, seconds, start }.
local Cries = {
    Hup = { { "au", { "e4", "a4" }, 0.13 } },
    Oof = { { "ou", { "g4", "c4" }, 0.18 } },
    Ouch = { { "aau", { "b4", "d5", "e4" }, 0.36 } },
    Yay = { { "ia", { "e4", "a4" }, 0.16 }, { "uu", { "a4", "e5", "c#5" }, 0.3, 0.18 } },
    Whee = { { "uii", { "e4", "c5", "e5", "d5" }, 0.55 } },
}

for cry, syllables in pairs(Cries) do
    local plays = {}
    for character, semitones in pairs(Voices) do
        local layers = each(syllables, function(syllable)
            local pitches = each(syllable[2], function(note) return sound.hertz(note, semitones) end)
            return voice(syllable[1], pitches, syllable[3], { At = syllable[4] })
        end)
        local name = cry .. "_" .. character
        sounds[name] = { Bus = "Characters", Volume = 0.36, PitchSpread = 0.6, MaxVoices = 1, effect(layers) }
        table.insert(plays, sound.play(name, { When = "Character/" .. character }))
    end
    events["Cry_" .. cry] = plays
end

return sound.bank { Sounds = sounds, Events = events }
