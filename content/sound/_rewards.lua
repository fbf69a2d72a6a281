-- Boxes, vials and albums. Several screens show them, so they are part of the bank that is always loaded.
local sound = require("lib.sound")
local effect, run = sound.effect, sound.run
local bell, glass, mallet, pop, whoosh, burst = sound.bell, sound.glass, sound.mallet, sound.pop, sound.whoosh, sound.burst

local room = { Time = 0.4, Mix = 0.2 }
local hall = { Time = 1.1, Mix = 0.35 }

return {
    Box_Fall = { Volume = 0.45,
        effect { whoosh({ 2800, 1400, 500 }, 0.34), { Pitch = { "c7", "c6" }, Length = 0.32, Volume = { 0, 0.2, 0.3 } } } },
    Box_Land = { Volume = 0.6,
        effect { pop({ 190, 70, 50 }, 0.25, { Drive = 1 }), burst({ 1200, 300 }, 0.12),
            run({ 1900, 2500, 2100 }, 0.05, bell(nil, 0.1, { At = 0.04, Volume = 0.15 })),
            pop({ 170, 80 }, 0.1, { At = 0.24, Volume = 0.4 }), Reverb = room } },
    Box_Unlock = { Volume = 0.6,
        effect { run({ 3000, 3400, 3900 }, 0.04, { Wave = "Square", Length = 0.012, Volume = 0.3 }),
            burst(1400, 0.06, { At = 0.15 }), bell("e6", 0.3, { At = 0.15, Volume = 0.5 }), Reverb = room } },
    Box_Rattle = { Volume = 0.45,
        effect { run({ "c4", "d4", "e4", "g4", "a4", "c5", "d5", "e5", "g5" }, 0.06, mallet(nil, 0.1)),
            whoosh({ 400, 1200, 5000 }, 0.6, { Volume = { 0, 0.2, 0.5, 0.9 } }), Reverb = room } },
    Box_Burst = { Volume = 0.6, MaxVoices = 1,
        effect { pop({ 140, 420 }, 0.14, { Drive = 1 }), burst({ 2500, 6000 }, 0.3, { Volume = 0.5 }),
            run({ "c5", "g5", "c6", "e6" }, 0.015, bell(nil, 1, { Volume = 0.5 })),
            run({ "g6", "c7", "e7", "g7", "e7", "c7" }, 0.06, glass(nil, 0.4, { At = 0.12, Volume = 0.3 })), Reverb = hall } },
    Reward_Out = { Volume = 0.55,
        effect { pop({ "g4", "g5" }, 0.12), whoosh({ 600, 3000 }, 0.25, { Volume = { 0, 0.4, 0 } }),
            run({ "e6", "g6", "c7" }, 0.05, glass(nil, 0.35, { At = 0.22, Volume = 0.5 })), Reverb = hall } },
    Vial_Fill = { Volume = 0.45, MaxVoices = 2, PitchSpread = 1.5,
        effect { each(6, function(bubble)
            return pop({ 260 + 70 * bubble, 620 + 150 * bubble }, 0.07, { At = (bubble - 1) * 0.07 })
        end), Reverb = room } },
    Vial_Full = { Volume = 0.55, MaxVoices = 1,
        effect { run({ "g5", "c6", "g6" }, 0.07, glass(nil, 0.6)), Reverb = hall } },
    Album_Page = { Volume = 0.45, PitchSpread = 1,
        effect { whoosh({ 1500, 4200, 2200 }, 0.2), burst(900, 0.05, { At = 0.18, Volume = 0.5 }), Reverb = room } },
    Sticker_Flip = { Volume = 0.45, PitchSpread = 1,
        effect { whoosh({ 2000, 6000 }, 0.12), run({ "c6", "g6" }, 0.06, mallet(nil, 0.2, { At = 0.08 })), Reverb = room } },
}
