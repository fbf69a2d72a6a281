-- The bank that is always loaded: the buses, the global controls and the sounds of the UI kit.
local music = require("lib.music")
local sound = require("lib.sound")
local effect, run = sound.effect, sound.run
local bell, glass, mallet, pop, whoosh, burst = sound.bell, sound.glass, sound.mallet, sound.pop, sound.whoosh, sound.burst

local small_room = { Time = 0.35, Mix = 0.18 }
local hall = { Time = 1.1, Mix = 0.35 }

local function click(pitch)
    return burst(pitch, 0.015, { Volume = 0.5 })
end

local function twinkle(pitches, every, at, volume)
    return run(pitches, every, glass(nil, 0.3, { At = at, Volume = volume }))
end

local fanfare_tune = "[g4 c5 e5] g5! [- e5] g5 | c6! - - ."
local fanfare = music.jingle { Tempo = 190, Parts = {
    music.part("trumpet", fanfare_tune, { Volume = 1 }),
    music.part("glockenspiel", ". | [c6 e6] [g6 c7] . .", { Volume = 0.45, Pan = 0.4, Reverb = 0.6 }),
    music.part("brass", ". c4+e4+g4' . b3+d4+g4 | c4+e4+g4+c5! - - .", { Volume = 0.75, Pan = -0.3 }),
    music.part("tuba", ". c2' . g1 | c2! - - .", { Volume = 0.6 }),
    music.drums("[snare? snare? snare?] snare . [snare? snare] | kick+crash . . .", { Volume = 0.55 }),
} }

local success = music.jingle { Tempo = 200, Parts = {
    music.part("marimba", "[c5 e5] [g5 b5] c6+e6! .", { Volume = 1 }),
    music.part("glockenspiel", ". . c6+g6 -", { Volume = 0.4, Reverb = 0.6 }),
    music.part("pizzicato", "c3 g3 c4+e4! .", { Volume = 0.7 }),
} }

return sound.bank {
    Buses = {
        -- Brings the music to 17 LUFS below full scale. The limiter sees to the peaks.
        { Name = "Master", Volume = 1.1, MutedBy = "Global_State/Global_Mute" },
        { Name = "Ui", Parent = "Master", MutedBy = "Mute_Unmute_SFX/Mute_SFX" },
        { Name = "Game", Parent = "Master" },
        { Name = "Music", Parent = "Game" },
        { Name = "Sfx", Parent = "Game", MutedBy = "Mute_Unmute_SFX/Mute_SFX" },
        { Name = "RunLoops", Parent = "Sfx" },
        { Name = "Characters", Parent = "Sfx" },
    },

    Events = {
        Pause_Music = { sound.pause_bus("Music") },
        Resume_Music = { sound.resume_bus("Music") },
        Pause_Global = { sound.pause_bus("Game") },
        Resume_Global = { sound.resume_bus("Game") },
        Stop_All_Loop_Runner = { sound.stop_bus("RunLoops", 0.15) },
        Stop_All_SFX_Global = { sound.stop_bus("Sfx", 0.1) },
        Stop_Character_Global = { sound.stop_bus("Characters", 0.05) },
    },

    Music = { ["Music/Silence"] = { Fade = 0.6 } },

    Bus = "Ui",
    Sounds = with(require("./_rewards"), require("./_tutorial"), {
        Ui_Press = { Volume = 0.6, PitchSpread = 0.7,
            effect { click(2600), pop({ "c5", "g5", "a5" }, 0.09), mallet("c6", 0.1, { At = 0.025, Volume = 0.35 }),
                Reverb = small_room } },
        Ui_Back = { Volume = 0.55, PitchSpread = 0.5,
            effect { click(1800), pop({ "g5", "c5", "g4" }, 0.11), mallet("c5", 0.1, { At = 0.04, Volume = 0.35 }),
                Reverb = small_room } },
        Ui_Toggle = { Volume = 0.5,
            effect { click(3200), run({ "e5", "a5" }, 0.05, mallet(nil, 0.09)), Reverb = small_room } },
        Ui_Select = { Volume = 0.5, PitchSpread = 0.4,
            effect { click(3000), run({ "g5", "c6" }, 0.06, mallet(nil, 0.16)), Reverb = small_room } },
        Ui_Denied = { Volume = 0.55, MaxVoices = 1,
            effect { run({ "a3", "f3" }, 0.12, { Wave = "Square", Length = 0.11, Decay = 1.5, Release = 0.03,
                LowPass = { 1700, 700 }, Resonance = 2 }), Reverb = small_room } },
        Ui_PopUpOpen = { Volume = 0.55,
            effect { whoosh({ 500, 2600 }, 0.2), pop({ "g4", "c5", "c6" }, 0.12, { At = 0.1, Volume = 0.6 }),
                mallet("e6", 0.18, { At = 0.18, Volume = 0.25 }), Reverb = small_room } },
        Ui_PopUpClose = { Volume = 0.45,
            effect { whoosh({ 2400, 450 }, 0.2), pop({ "g5", "g4", "e4" }, 0.13, { At = 0.04, Volume = 0.5 }),
                Reverb = small_room } },
        Ui_Whoosh = { Volume = 0.4, PitchSpread = 1.5,
            effect { whoosh({ 350, 2200, 900 }, 0.32) },
            effect { whoosh({ 500, 1800, 2600 }, 0.28), Seed = 1 } },
        Ui_Pop = { Volume = 0.45, PitchSpread = 2,
            effect { pop({ 380, 1100 }, 0.07), Reverb = small_room } },
        Ui_Stamp = { Volume = 0.7,
            effect { pop({ 240, 90, 60 }, 0.2, { Drive = 1 }), burst({ 1800, 500 }, 0.1), Reverb = small_room } },
        Ui_CountTick = { Volume = 0.3, MaxVoices = 2, Key = music.key("c6"), Climb = { 0, 2, 4, 5, 7, 9, 11, 12, 14, 16 },
            effect { click(4200), mallet("c6", 0.045) } },
        Ui_Coin = { Volume = 0.42, MaxVoices = 3, Climb = { 0, 2, 4, 5, 7 },
            effect { click(6000), bell("g5", 0.1, { Volume = 0.7 }), bell("d6", 0.38, { At = 0.055 }),
                Reverb = small_room } },
        Ui_Gem = { Volume = 0.45, MaxVoices = 3, PitchSpread = 0.5,
            effect { twinkle({ "e6", "g6", "b6", "e7" }, 0.04, 0, 1), glass("e5", 0.4, { Volume = 0.4 }),
                Reverb = hall } },
        Ui_Key = { Volume = 0.45, MaxVoices = 3, PitchSpread = 0.6,
            effect { run({ 2350, 3100, 2700, 3500 }, 0.035, bell(nil, 0.12, { Volume = 0.45 })), click(5000),
                bell("a5", 0.45, { At = 0.14 }), bell("e6", 0.45, { At = 0.14, Volume = 0.5 }), Reverb = small_room } },
        Ui_Notification = { Volume = 0.4, MaxVoices = 1,
            effect { run({ "g5", "e6" }, 0.11, glass(nil, 0.4)), Reverb = hall } },
        Ui_Unlock = { Volume = 0.6,
            effect { burst(2200, 0.04), burst(1200, 0.07, { At = 0.09 }), pop({ 300, 160 }, 0.09, { At = 0.09 }),
                twinkle({ "c6", "e6", "g6", "c7" }, 0.06, 0.2, 0.7), Reverb = hall } },
        Ui_Sparkle = { Volume = 0.45, MaxVoices = 2,
            effect { twinkle({ "c6", "e6", "g6", "a6", "c7", "g6", "e7", "c7", "g7" }, 0.05, 0, 1),
                whoosh({ 4000, 9000 }, 0.6, { Volume = { 0, 0.3, 0.15, 0 }, LowPass = 12000 }),
                Echo = { Delay = 0.15, Feedback = 0.25 }, Reverb = hall } },
        Ui_Success = { Volume = 0.6, MaxVoices = 1, success },
        Ui_Fanfare = { Volume = 0.75, MaxVoices = 1, fanfare },
    }),
}
