-- The time machine's screen; part of the bank "Hub".
local sound = require("lib.sound")
local effect, run = sound.effect, sound.run
local bell, glass, mallet, pop, whoosh, burst = sound.bell, sound.glass, sound.mallet, sound.pop, sound.whoosh, sound.burst

local room = { Time = 0.4, Mix = 0.2 }

local function ratchet(teeth, every)
    return each(teeth, function(tooth) return burst(1300 + 110 * tooth, 0.04, { At = every * (tooth - 1), Volume = 0.6 }) end)
end

local sounds = {
    Machine_Browse = { Volume = 0.45, PitchSpread = 0.7, effect { ratchet(3, 0.06), pop({ 300, 170 }, 0.08, { At = 0.2 }) } },
    Machine_Ready = { Volume = 0.5, MaxVoices = 1, effect { run({ "g5", "c6", "e6", "g6" }, 0.07, glass(nil, 0.5)), Reverb = room } },
    Machine_Rattle = { Volume = 0.35, PitchSpread = 1, effect { run({ 2100, 1700, 2300, 1800 }, 0.06, bell(nil, 0.07)) } },
    Machine_Drain = { Volume = 0.35, PitchSpread = 2, effect { run({ { 620, 300 }, { 520, 250 }, { 420, 200 } }, 0.07, pop(nil, 0.08)) } },
    Machine_Upgrade = { Volume = 0.55, effect {
        pop({ 180, 60 }, 0.2),
        ratchet(22, 0.06),
        { Pitch = { "c3", "g3", "c5" }, Length = 1.9, Volume = { 0, 0.3, 0.45, 0.5, 0 }, Fm = { Ratio = 2, Depth = { 0.6, 1.6 } } },
        whoosh({ 250, 900, 5200 }, 1.2, { At = 1.1, Volume = { 0, 0.3, 0.6, 1, 0 } }),
        run({ "c5", "e5", "g5", "c6", "e6", "g6", "c7" }, 0.07, bell(nil, 0.6, { At = 1.4, Volume = 0.5 })),
        Reverb = room,
    } },
}

--- Cog, battery, spring, bulb, crystal and hourglass, as each flies to its vial.
local Parts = {
    ratchet(5, 0.045),
    { Pitch = { "c4", "c6" }, Length = 0.25, Decay = 3, Fm = { Ratio = 1.5, Depth = 2 } },
    pop({ 180, 620, 330, 560, 420 }, 0.4),
    bell("a6", 0.5),
    run({ "e6", "b6", "e7" }, 0.05, glass(nil, 0.4)),
    run({ "g5", "d5", "g5" }, 0.09, mallet(nil, 0.2)),
}
for resource, layers in ipairs(Parts) do
    sounds["Machine_Part" .. resource] = { Volume = 0.5, effect { layers, whoosh({ 700, 3000 }, 0.3, { At = 0.25, Volume = { 0, 0.4, 0 } }) } }
end

for _, described in pairs(sounds) do
    described.Bus = "Sfx"
end
return sounds
