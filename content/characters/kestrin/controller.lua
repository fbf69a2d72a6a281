-- What Kestrin does: he ticks away, blinks, looks round and hops, and flaps when the machine can be upgraded.
local acting = require "lib.acting"
local animation = require "lib.animation"

local on, after = animation.on, animation.after

--- Every pose names every moving part, so that one leads into any other.
local function pose(spec)
    local flap = spec.flap or 0
    return {
        Root = { ["+position"] = { 0, spec.hop or 0, 0 }, scale = acting.squash(spec.squash or 1) },
        Body = { ["+rotation"] = spec.body or { 0, 0, 0 } },
        Head = { ["+rotation"] = spec.head or { 0, 0, 0 } },
        Crest = { scale = spec.crest or 1 },
        LeftWing = { ["+rotation"] = { 0, 0, -flap } },
        RightWing = { ["+rotation"] = { 0, 0, flap } },
        Tail = { ["+rotation"] = { flap * 0.2, 0, 0 } },
    }
end

local idle = animation.clip {
    loop = true, duration = 4,
    { 0, pose {} },
    { 0.9, pose { squash = 1.03, flap = 6 } },
    { 1.1, pose { head = { -4, 22, 10 } }, "OutBack" },
    { 2.1, pose { head = { -4, 22, 10 }, squash = 1.03, flap = 6 } },
    { 2.3, pose { head = { 4, -14, -12 } }, "OutBack" },
    { 3.6, pose { head = { 4, -14, -12 }, squash = 1.03, flap = 6 } },
    tracks = { Key = { ["+rotation"] = { { 0, { 0, 0, 0 } }, { 4, { 0, 0, 720 }, "Linear" } } } },
}

local lookRound = animation.clip {
    { 0, pose {} },
    { 0.25, pose { body = { 24, 0, 0 }, head = { 26, 0, 0 }, flap = 20 } },
    { 0.35, pose { body = { 14, 0, 0 } } },
    { 0.47, pose { body = { 24, 0, 0 }, head = { 26, 0, 0 }, flap = 20 } },
    { 0.75, pose { head = { -10, 0, 0 }, crest = 1.4 }, "OutBack" },
    { 1, pose { squash = 0.82 } },
    { 1.2, pose { hop = 0.22, squash = 1.12, flap = 90 }, "OutQuad" },
    { 1.4, pose { squash = 0.88 }, "InQuad" },
    { 1.6, pose {} },
    events = { { 0.2, "Post", "Kestrin_Chirp" } },
}

local function flutter()
    local Beats, Beat = 10, 0.12
    local keys = { { 0, pose {} }, { 0.15, pose { squash = 0.8 } }, events = { { 0.15, "Post", "Kestrin_Cheer" } } }
    for beat = 1, Beats do
        local height = 0.16 * math.sin(math.pi * beat / Beats)
        table.insert(keys, { 0.15 + beat * Beat, pose { hop = height, flap = beat % 2 * 95 + 20, crest = 1.4, head = { -14, 0, 0 } } })
    end
    table.insert(keys, { 0.4 + Beats * Beat, pose {} })
    return animation.clip(keys)
end

local shut = { { 0, { 1, 1, 1 } }, { 0.07, { 1, 0.08, 1 } }, { 0.2, { 1, 1, 1 } } }
local blink = animation.clip { tracks = { LeftEye = { scale = shut }, RightEye = { scale = shut } } }

return animation.controller {
    triggers = { "IdleBreak", "Upgrade", "Blink", "Reset" },
    any = { on("Reset", "Idle"), on("Upgrade", "Upgrade") },
    { "Idle", clip = idle, on("IdleBreak", "IdleBreak") },
    { "IdleBreak", clip = lookRound, after "Idle" },
    { "Upgrade", clip = flutter(), after "Idle" },
    layers = {
        { name = "Eyes", { "Open", on("Blink", "Blink", { fade = 0 }) }, { "Blink", clip = blink, after("Open", { fade = 0 }) } },
    },
}
