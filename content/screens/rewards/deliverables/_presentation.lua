-- What the presentations of rewards share. Each hangs on a canvas in front of the world camera, in the UI's units.
local effects = require "lib.effects"
local timeline = require "lib.timeline"
local ui = require "lib.ui"

local presentation = { PrizeY = 250, Icons = 5 }

--- Nearer than the stage, so that everything on the canvas covers it.
local PlaneDistance = 5

function presentation.canvas(name)
    return function(parts)
        return ui.screen(name) { [":Canvas"] = { renderMode = "ScreenCamera", planeDistance = PlaneDistance }, parts }
    end
end

--- One of `lib.effects`, at the canvas's scale, that waits to be played.
function presentation.effect(kind, name, options)
    return effects[kind](name)(with({ canvas = true, layer = 0, autoplay = false, order = 8 }, options))
end

function presentation.play(effect, at)
    return timeline.signal { effect .. ":ParticleSystem", "Play", at = at }
end

-- Whatever comes and goes is authored at scale 0.

function presentation.grow(object, at, duration)
    return timeline.change { object, "scale", at = at, from = 0, to = 1, duration = duration or 0.3, ease = "OutBack" }
end

function presentation.shrink(object, at, duration)
    return timeline.change { object, "scale", at = at, from = 1, to = 0, duration = duration or 0.2, ease = "InBack" }
end

local grow, shrink = presentation.grow, presentation.shrink

local function breathing(cues)
    return timeline.director "breathing" { autoplay = true, loop = true, cues }
end

--- `keyForOne` makes it a `countedTitle`.
function presentation.title(name, key, color, y, keyForOne)
    return ui.ribbon(name) { y = y or 620, width = 860, key = key, keyForOne = keyForOne, color = color, scale = 0 }
end

function presentation.hint()
    return ui.box "hint" {
        at = "bottom", y = 40, size = { 680, 96 }, scale = 0,
        ui.image "pill" { sprite = "track", zoom = 1.5 },
        ui.label "words" { fill = { 50, 4, 50, 0 }, key = "Rewards.TapToContinue", fontSize = 52 },
        breathing { timeline.pulse { "words", to = 1.05, duration = 1.1 } },
    }
end

function presentation.shine(y, size)
    return ui.box "shine" { y = y, size = size, scale = 0, ui.shine "light" { size = size, color = "#fff3a0b0" } }
end

--- A counter in the top right corner that jumps when something arrives.
function presentation.counter(icon)
    return ui.box "counter" { at = "topRight", x = -50, y = -60, size = { 320, 92 }, scale = 0, ui.currency "balance" { size = { 320, 92 }, icon = icon } }
end

--- "prize": the listed pictures, afloat in a shine over the "gain", and "origin", from where it flies in.
function presentation.prize(key, color, pictures, keyForOne)
    return {
        presentation.shine(presentation.PrizeY, 1000),
        presentation.title("title", key, color, nil, keyForOne),
        object "origin" { position = { 0, -500, 0 } },
        object "prizePlace" { position = { 0, presentation.PrizeY, 0 } },
        object "prize" {
            position = { 0, presentation.PrizeY, 0 },
            scale = 0,
            object "afloat" { pictures },
            breathing { timeline.animate { "afloat", "position.y", { { 0, 0 }, { 0.9, 22, "InOutSine" }, { 1.8, 0, "InOutSine" } } } },
        },
        ui.label "gain" { y = presentation.PrizeY - 280, size = { 800, 200 }, style = "gold", fontSize = 170, text = "+0", scale = 0 },
        presentation.effect("sparkle", "arrival", { position = { 0, presentation.PrizeY, 0 }, scale = 1.9 }),
    }
end

--- Three of an icon, the largest in front.
function presentation.heap(icon)
    return {
        ui.icon "left" { icon = icon, size = 250, x = -175, y = 10, rotation = { 0, 0, 20 } },
        ui.icon "right" { icon = icon, size = 250, x = 175, y = 10, rotation = { 0, 0, -20 } },
        ui.icon "middle" { icon = icon, size = 380 },
    }
end

--- The prize appears, within 0.7 s: out of the box, or in place.
function presentation.arriving(isFromBox)
    return {
        isFromBox and timeline.fly { "prize", from = "origin", to = "prizePlace", duration = 0.36, ease = "OutCubic" },
        timeline.animate { "prize", "scale", {
            { 0, 0 }, { 0.16, { 0.7, 1.15, 1 } }, { 0.32, { 1.25, 1.05, 1 } }, { 0.44, { 0.95, 1.02, 1 } }, { 0.55, 1 },
        } },
        grow("shine", 0.15, 0.4),
        presentation.play("arrival", 0.26),
        grow("title", 0.2),
        grow("gain", 0.3),
        grow("hint", 0.5, 0.2),
    }
end

function presentation.leaving(at)
    return { shrink("prize", at), shrink("gain", at), shrink("title", at + 0.05), shrink("shine", at, 0.25) }
end

--- The directors "show", "showFromBox" and "showSound"; `cues` are added to both ways of appearing.
function presentation.showTimelines(cues)
    return {
        timeline.director "show" { presentation.arriving(false), timeline.sound "Reward_Out", cues },
        timeline.director "showFromBox" { presentation.arriving(true), cues },
        timeline.director "showSound" { timeline.sound "Reward_Out" },
    }
end

--- The fields that go with `prize` and `showTimelines`.
presentation.Links = {
    canvas = "canvas",
    showTimeline = "show",
    showFromLootboxTimeline = "showFromBox",
    soundTimeline = "showSound",
    receiveTimeline = "receive",
    flyLootboxPosition = "origin",
}

function presentation.flyingIcons(icon)
    return each(presentation.Icons, function(number)
        return object("flyer" .. number) { scale = 0, ui.icon "picture" { icon = icon, size = 190 } }
    end)
end

--- The icons leave the prize `interval` apart, and take `seconds` to the object `goal`.
function presentation.flights(goal, sound, seconds, interval)
    return timeline.stagger(presentation.Icons, interval, function(number)
        local flyer, side = "flyer" .. number, (number % 2 == 0 and 1 or -1) * (0.15 + 0.07 * number)
        return timeline.group("RewardIcon " .. number) {
            timeline.fly { flyer, from = "prizePlace", to = goal, duration = seconds, arc = { side, -0.2, 0 }, ease = "InQuad" },
            timeline.animate { flyer, "scale", { { 0, 0 }, { 0.1, 1.15 }, { seconds - 0.02, 0.6 }, { seconds, 0 } } },
            timeline.sound { sound, at = seconds },
        }
    end)
end

--- "character", a place for a figure, who stands in a shine under confetti. `layer` is the figure's: drawn elsewhere,
--- the smoke would catch the shadow at its feet.
function presentation.showcase(layer)
    return {
        -- Well behind the figure, which leans back.
        object "backdrop" {
            position = { 0, 0, 700 },
            ui.box "spotlight" { y = 0, size = 1500, scale = 0, ui.shine "light" { size = 1500, color = "#fff3a0b0" } },
        },
        object "pedestal" {
            position = { 0, -690, 0 },
            object "character" { active = false, rotation = { -8, 180, 0 }, scale = 600 },
        },
        presentation.effect("puff", "smoke", { position = { 0, -300, 0 }, scale = 3, burst = 16, layer = layer }),
        presentation.effect("confetti", "confetti", { position = { 0, -400, 0 }, scale = 2 }),
    }
end

--- The figure springs out of a cloud, within 1.1 s.
function presentation.entrance(title)
    return {
        presentation.play("smoke", 0),
        timeline.show { "character", at = 0.1 },
        timeline.animate { "pedestal", "scale", { { 0.1, 0.01 }, { 0.3, { 0.85, 1.2, 0.85 }, "OutCubic" }, { 0.45, { 1.08, 0.92, 1.08 } }, { 0.6, 1 } } },
        timeline.spin { "pedestal", at = 0.1, to = { 0, 360, 0 }, duration = 0.7, ease = "OutCubic" },
        grow("spotlight", 0.05, 0.5),
        grow(title, 0.35),
        presentation.play("confetti", 0.2),
        timeline.sound { "Ui_Fanfare", at = 0.1 },
    }
end

return presentation
