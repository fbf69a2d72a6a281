-- Brolo as a cartoon puppet. His origin is at the hips, 120 above the soles, and he faces right.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local colors = require "characters.brolo._colors"
local tints = require("ui._palette").tints

local fill, line, ellipse, circle = draw.fill, draw.line, draw.ellipse, draw.circle
local at, solid, flat, pair, symmetric, Ink = brush.at, brush.solid, brush.flat, brush.pair, brush.symmetric, brush.ink

local Fur = { light = "#ffc65a", base = colors.fur, deep = colors.furDark }
local Cream = { light = "#ffffff", base = "#fff6e4", deep = "#f2cfb4" }
local Paws = { light = "#b8663a", base = colors.paws, deep = "#672c1e" }
local Scarf = tints.teal

local ear = solid("M-44 14C-78 -50 -52 -140 2 -196Q9 -201 14 -193C68 -130 80 -44 40 18Z", Fur, 8, {
    fill("M-60 -210H70V-138L24 -156L10 -146L-4 -158L-50 -140Z", Paws.base),
    fill("M-30 8C-56 -40 -38 -102 5 -140C48 -98 56 -38 26 10Z", Cream.base),
    fill("M-20 -4C-40 -42 -26 -88 5 -119C36 -86 42 -40 18 -2Z", { "#ff7f86", colors.innerEar, "#ffc0a8" }),
    fill("M-28 8L-24 -36L-10 -24L0 -52L9 -24L23 -36L24 10Z", Cream.base),
})

local Skull = symmetric("M0 -92C60 -92 102 -58 106 -4Q124 8 150 0Q146 20 130 30L144 38Q130 54 110 54L116 68Q98 74 82 69C60 88 30 95 0 95")
local Muzzle = symmetric("M0 8C20 8 22 30 52 31C80 32 92 12 112 2L190 -10L190 110L0 110")

local function eye(x, pupil, look)
    local white = ellipse(x, -10, 27, 33)
    local centre = x * 0.9 + look
    return {
        fill(ellipse(x, -12, 31, 38), Ink),
        fill(white, { "#d8dcf8", "#ffffff", "#ffffff" }),
        fill(ellipse(centre, -8, 20 * pupil, 26 * pupil), { "#0b5c78", "#14b4b0", "#7dffe0" }),
        fill(ellipse(centre, -11, 13 * pupil, 17 * pupil), "#1c1038"),
        fill(circle(centre - 7 * pupil, -8 - 13 * pupil, 8 * pupil), "#ffffff"),
        fill(circle(centre + 8 * pupil, -8 + 9 * pupil, 4 * pupil), "#ffffff"),
    }
end

local function openMouth(shape, tongueY)
    return { flat(shape, "#7a1638"), draw.clipped(shape, fill(ellipse(2, tongueY, 20, 14), "#ff7088")) }
end

local smile = {
    openMouth(symmetric("M0 43Q16 52 35 42C32 68 16 79 0 79"), 76),
    pair(line("M0 32V42Q20 54 41 37", Ink, 5)),
}

local function brows(shape)
    return pair(line(shape, Paws.base, 9))
end

local faces = {
    happy = { eye(-44, 1, 2), eye(44, 1, 2), brows("M28 -63Q44 -73 62 -62"), smile },
    eager = { eye(-44, 0.95, 6), eye(44, 0.95, 6), pair(line("M22 -54Q42 -64 66 -66", Paws.deep, 11)), smile },
    startled = {
        eye(-44, 0.5, 4), eye(44, 0.5, 4), brows("M26 -74Q46 -80 64 -62"), openMouth(ellipse(0, 64, 17, 20), 82),
    },
    asleep = {
        pair { line("M22 -4Q44 14 68 -6", Ink, 7), line("M0 32V42Q14 52 28 43", Ink, 5) },
        brows("M28 -42Q44 -48 62 -38"),
    },
}

local brolo = {}

--- Round its own centre. `turn` moves the face to the right, `ears` spreads the ears and `wind` blows them back.
function brolo.head(pose)
    local turn, spread, wind = pose.turn or 0, pose.ears or 30, pose.wind or 0
    return {
        at(-58, -58, 1, ear, -spread - wind),
        at(58, -58, 1, draw.moved("scale(-1 1)", ear), spread - wind),
        at(turn * 0.5, 0, 1, solid("M-24 -80Q-30 -102 -22 -114Q-14 -106 -8 -102Q-6 -122 8 -132Q10 -114 16 -104L28 -112Q32 -96 24 -80Z", Fur, 4)),
        solid(Skull, Fur, 9, {
            fill(ellipse(-28, -70, 34, 12), "#ffffff40"),
            at(turn, 0, 1, { fill(Muzzle, { Cream.light, Cream.base, Cream.base, Cream.deep }), pair(brush.glow(74, 44, 26, "#ff8f8f")) }),
        }),
        at(turn, 0, 1, {
            faces[pose.face or "happy"],
            fill(symmetric("M0 14Q17 14 16 22Q12 33 0 36"), Ink),
            fill(ellipse(-4, 20, 6, 3), "#ffffffb0"),
        }),
    }
end

local tail = solid("M6 10C-50 40 -132 14 -146 -56C-152 -90 -142 -122 -122 -148C-112 -120 -84 -112 -64 -90C-42 -66 -46 -30 4 -22Z", Fur, 10,
    fill("M-170 -40L-136 -62L-126 -44L-110 -76L-88 -64L-88 -92L-56 -96L-110 -170H-170Z", { Cream.light, Cream.base, Cream.deep }))
local scarfEnds = {
    solid("M0 0Q-50 -6 -98 36Q-40 44 0 10Z", Scarf, 5),
    solid("M0 0Q-50 -42 -124 -16Q-60 22 0 10Z", Scarf, 5),
}
local backpack = {
    solid(draw.rect(-88, -92, 62, 80, 20), { light = "#fbe6bc", base = "#e8c690", deep = "#c29660" }, 6),
    solid(draw.rect(-93, -98, 68, 38, 15), tints.red, 6),
}
local torso = solid(symmetric("M0 -112C30 -112 42 -90 47 -56C58 -6 38 26 0 26"), Fur, 9, {
    fill(ellipse(12, -34, 29, 48), { Cream.deep, Cream.base, Cream.base }),
    line("M-24 -108Q-16 -66 -50 -44", Paws.base, 9),
})
local collar = { solid("M-16 -96H44L18 -58Z", Scarf, 5), solid(draw.rect(-52, -114, 106, 28, 14), Scarf, 6) }
local paw = { solid(circle(0, 0, 22), Paws, 5), line("M4 -20V-9M14 -15L12 -6", Ink, 3.5) }
local boot = solid("M-22 -8C-20 -22 12 -24 20 -12C44 -12 50 6 44 20H-20Q-27 8 -22 -8Z", Paws, 4, fill(draw.rect(-30, 13, 80, 10), colors.innerEar))

local function leg(hipX, foot, bend)
    return { brush.limb({ hipX, 4 }, foot, bend, 33, Fur), at(foot[1], foot[2], 1, boot, foot[3]) }
end

local function arm(shoulderX, hand)
    return { brush.limb({ shoulderX, -78 }, hand, hand[1] < shoulderX and -18 or -26, 27, Fur), at(hand[1], hand[2], 1, paw) }
end

local Standing = { nearFoot = { -26, 98 }, farFoot = { 28, 98 }, nearHand = { -66, -8 }, farHand = { 70, -10 }, knees = 6 }

--- Takes what `head` and `brush.stride` take and give, and the angles `tail`, `scarf` and `nod`.
function brolo.figure(changes)
    local pose = with(Standing, changes)
    return {
        at(-30, -4, 1, tail, pose.tail),
        at(-40, -100, 1, scarfEnds, pose.scarf),
        arm(34, pose.farHand),
        leg(20, pose.farFoot, pose.knees),
        backpack,
        leg(-18, pose.nearFoot, pose.knees),
        torso,
        collar,
        at(0, -110, 1, at(4, -84, 1, brolo.head(pose)), pose.nod),
        arm(-38, pose.nearHand),
    }
end

--- Running to the right, `phase` strides into the run.
function brolo.running(phase)
    local swing = math.sin(phase * 4 * math.pi)
    local pose = with(brush.stride(phase, 104), {
        face = "eager", turn = 20, knees = 34, ears = 22, wind = 16 + 5 * swing, tail = -28 + 9 * swing, scarf = 12 * swing, nod = -8,
    })
    return at(0, -12 * swing - 8, 1, brolo.figure(pose), 14)
end

--- In mid-air, with one fist ahead. `flutter` swings between -1 and 1.
function brolo.leaping(flutter)
    return at(0, 0, 1, brolo.figure {
        turn = 12, knees = 36, wind = 6 + 3 * flutter, tail = -14 + 6 * flutter, scarf = 8 + 8 * flutter, nod = -12,
        nearFoot = { -92, 72, 62 }, farFoot = { 88, 62, -28 }, nearHand = { -118, -34 }, farHand = { 138, -100 },
    }, 8)
end

return brolo
