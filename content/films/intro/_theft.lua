-- The first four shots: Gorvo takes the gems from the portal that Brolo guards, gloats, wakes him and flees.
local brolo = require "lib.cartoon.brolo"
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local film = require "lib.film"
local gorvo = require "lib.cartoon.gorvo"
local portal = require "lib.cartoon.portal"
local scenery = require "lib.cartoon.scenery"
local sound = require "lib.sound"
local stage = require "./_stage"
local tints = require("ui._palette").tints

local fill, circle, at, keys, wave, place = draw.fill, draw.circle, brush.at, film.keys, film.wave, film.place

local PortalX, PortalY, PortalScale = 270, 350, 0.56
local Gems = {
    { x = 186, y = 590, takenAt = 2.0, note = "e6" },
    { x = 270, y = 600, takenAt = 2.4, note = "g6" },
    { x = 354, y = 590, takenAt = 2.8, note = "c7" },
}
local FlightSeconds = 0.3

local function stars(t)
    return each(16, function(index)
        return draw.glint(index * 197 % 540, 20 + index * index * 53 % 360, 7 + wave(t, 0.8, 3, index * 0.37), "#fff6c8")
    end)
end

local function garden(t)
    return {
        stage.backdrop { "#1c1460", "#4430a8", "#b060c8", "#ffa8a0", "#ffa8a0" },
        stars(t),
        brush.glow(450, 130, 110, "#b8a8ff"),
        fill("M462 84A48 48 0 1 0 496 146A40 40 0 0 1 462 84Z", "#fff6c8"),
        at(-60, 490, 1, scenery.waves(660, 420, 70, 200, "#5840a8")),
        at(26, 570, 0.9, scenery.cypress),
        at(516, 570, 1.05, scenery.cypress),
        fill("M0 560Q270 500 540 560V960H0Z", { "#38a878", "#1c6468", "#22305c" }),
        fill(draw.ellipse(270, 730, 310, 140), { "#a88cc8", "#6858a4" }),
        brush.solid(draw.rect(130, 506, 280, 56, 14), tints.purple, 8),
        at(20, 950, 0.9, scenery.fern("#1f8468", "#1c2450"), 16),
        at(530, 960, 0.9, scenery.fern("#1f8468", "#1c2450"), -16),
    }
end

--- `opening` runs from 0, shut, to 1.
local function gateway(t, opening)
    return at(PortalX, PortalY, PortalScale, {
        at(0, 0, opening, brush.glow(0, 0, 520, "#a8f0ff")),
        fill(circle(0, 0, portal.radius), "#20145890"),
        at(0, 0, opening, portal.whirl(-t * 300)),
        at(0, 0, 1, portal.ring, opening * t * 60),
    })
end

local pedestals = each(Gems, function(gem)
    return at(gem.x, gem.y, 0.6, {
        brush.solid(draw.rect(-26, 0, 52, 80, 8), tints.grey, 9),
        brush.solid(draw.rect(-46, -14, 92, 26, 11), tints.yellow, 6),
    })
end)

local function stolenGems(t)
    return each(Gems, function(gem, index)
        local flown = keys(t, { gem.takenAt, 0 }, { gem.takenAt + FlightSeconds, 1, "linear" })
        local y = gem.y - 46 + wave(t, 0.7, 5, index / 3) + flown * 130 - film.arc(flown, 0, 1, 170)
        return flown < 1 and at(gem.x + (474 - gem.x) * flown, y, 0.7 - 0.3 * flown, portal.shiningGem(index), flown * 300)
    end)
end

local function sleeper(t)
    local breath = wave(t, 0.6, 1)
    local figure = brolo.figure {
        face = "asleep", nod = -12 + 3 * breath, ears = 46 + 3 * breath, tail = -22, knees = 14,
        nearFoot = { 80, 30, -64 }, farFoot = { 118, 14, -70 }, nearHand = { -6, -22 }, farHand = { 44, -30 },
    }
    local snores = each(3, function(index)
        local risen = (t * 0.5 + index / 3) % 1
        return at(140 - 50 * risen, 610 - 130 * risen, math.sin(risen * math.pi), draw.line("M-11 -12H11L-11 12H11", "#ffffff", 6), -12)
    end)
    return { stage.shadow(140, 816, 90), place({ X = 140, Y = 800, Scale = 0.52, Squash = 1 + 0.02 * breath }, figure), snores }
end

local function thief(t)
    local x = keys(t, { 0.2, 660 }, { 1.8, 396, "linear" })
    local pose = { face = t > 1.2 and t < 1.6 and "wary" or "sly", turn = 14, sack = keys(t, { 2.2, 0.6 }, { 3.1, 1.1 }) }
    local bob = 0
    if t < 1.8 then
        pose = with(brush.stride(t * 1.25, 92), pose, { knees = 30, nearHand = { 10, -100 }, farHand = { 140, -130 } })
        bob = math.abs(wave(t, 1.25, 16))
    else
        pose.nearHand, pose.farHand = { -74, -70 }, { 160, -170 + wave(t, 2.5, 60, 0.25) }
    end
    return { stage.shadow(x, 812, 80), place({ X = x, Y = 756 - bob, Scale = 0.5, ScaleX = -1, Rotate = -6 }, gorvo.figure(pose)) }
end

local theft = {
    Length = 3.2,
    Sounds = each(Gems, function(gem)
        return { At = gem.takenAt, Volume = 0.4, Clip = sound.effect { sound.glass(gem.note, 0.5), sound.pop({ 380, 1100 }, 0.07) } }
    end),
    Draw = function(t)
        local scene = { garden(t), gateway(t, 0), pedestals, sleeper(t), thief(t), stolenGems(t) }
        return stage.zoomed(280, 820, keys(t, { 0, 1 }, { 3.2, 1.05, "linear" }), scene)
    end,
}

local gloat = {
    Length = 0.8,
    Sounds = { { Volume = 0.7, Clip = sound.effect {
        sound.run({ { 170, 140 }, { 160, 130 }, { 150, 120 }, { 140, 90 } }, 0.18, sound.voice("oa", nil, 0.15, { Drive = 1 })),
    } } },
    Draw = function(t)
        local shake = wave(t, 5.5, 1)
        local figure = gorvo.figure {
            face = "laughing", nod = 4 * shake, hat = 8 + 8 * shake, nearHand = { -150, -110 }, farHand = { 156, -120 },
        }
        return {
            stage.burst(t, { "#3a1880", "#c03ca8", "#3a1880" }),
            at(262, 830 + 6 * shake, keys(t, { 0, 1.1 }, { 0.25, 1.3, "back" }), figure),
            each(3, function(index)
                return at(index * 140 - 10, (index == 2 and 190 or 236) + wave(t, 2, 10, index / 3), 1, portal.shiningGem(index), index * 16 - 32)
            end),
        }
    end,
}

local alarm = {
    Length = 0.8,
    Sounds = { { Volume = 0.55, Clip = sound.effect { sound.voice("ua", { "e4", "c5", "g5" }, 0.35) } } },
    Draw = function(t)
        local figure = brolo.figure {
            face = t < 0.08 and "asleep" or t < 0.56 and "startled" or "eager",
            ears = keys(t, { 0.04, 56 }, { 0.5, 18, "elastic" }),
            nearHand = { -112, -70 }, farHand = { 116, -70 },
        }
        return {
            stage.burst(t, { "#0e7c90", "#5cf0d8", "#0e7c90" }),
            place({ X = 264, Y = 850, Scale = 1.42, Squash = keys(t, { 0, 1.18 }, { 0.6, 1, "elastic" }) }, figure),
        }
    end,
}

--- A runner who leaves the ground at `leapAt` and is drawn into the whirl.
local function diver(t, leapAt, fromX, facing, figure)
    local gone = keys(t, { leapAt, 0 }, { leapAt + 0.6, 1, "linear" })
    local takeOffX = PortalX - facing * 110
    local x = keys(t, { leapAt - 0.45, fromX }, { leapAt, takeOffX, "linear" }) + (PortalX - takeOffX) * gone
    local y = 760 + (PortalY - 760) * gone - film.arc(gone, 0, 1, 130)
    return place({ X = x, Y = y, Scale = 0.56 * (1 - gone ^ 2), ScaleX = facing, Rotate = facing * 320 * gone ^ 3 }, figure)
end

local escape = {
    Length = 1.6,
    Sounds = {
        { Volume = 0.5, Clip = sound.effect { sound.whoosh({ 120, 900, 3000 }, 1.5), sound.glass({ "c4", "c6" }, 0.5, { Volume = 0.3 }) } },
        stage.whoosh(0.25),
        stage.whoosh(0.9),
    },
    Draw = function(t)
        return {
            stage.zoomed(PortalX, PortalY, keys(t, { 1.15, 1 }, { 1.6, 4.5, "in" }), {
                garden(t),
                gateway(t, keys(t, { 0, 0.1 }, { 0.3, 1, "out" })),
                pedestals,
                diver(t, 0.25, 470, -1, gorvo.running(t * 2.5)),
                diver(t, 0.9, -140, 1, t < 0.9 and brolo.running(t * 2.8) or brolo.leaping(wave(t, 5, 1))),
            }),
            stage.flash(1.6 - t, 0.15),
        }
    end,
}

return { theft = theft, gloat = gloat, alarm = alarm, escape = escape }
