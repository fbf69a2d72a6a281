-- Gorvo as a cartoon puppet. His origin is at the hips, 110 above the soles, and he faces right.
local brush = require "lib.cartoon.brush"
local draw = require "lib.drawing"
local tints = require("ui._palette").tints

local fill, line, ellipse, circle, rect = draw.fill, draw.line, draw.ellipse, draw.circle, draw.rect
local at, solid, flat, pair, symmetric, Ink = brush.at, brush.solid, brush.flat, brush.pair, brush.symmetric, brush.ink

local Hide = { light = "#c08cf5", base = "#9a5ce0", deep = "#6e3cb8" }
local Snout = { light = "#ffc4ea", base = "#ee94d4", deep = "#c462b4" }
local Ivory = { light = "#ffffff", base = "#fff6e0", deep = "#e2c8a4" }
local Coat = { light = "#ff6a62", base = "#e0304a", deep = "#a01c48" }
local Navy = { light = "#5058b0", base = "#343884", deep = "#242460" }
local Sacking = { light = "#e8bc7c", base = "#c89254", deep = "#96623a" }
local Gold = tints.yellow

local hat = {
    solid("M-30 -110C-60 -190 -130 -204 -176 -176Q-150 -172 -142 -160L-160 -150Q-130 -148 -120 -136L-130 -126Q-80 -124 -60 -96Z", tints.teal, 7),
    solid(symmetric("M0 -178C56 -178 72 -122 116 -112Q142 -108 160 -122C160 -74 120 -56 92 -58Q46 -78 0 -76"), Navy, 8,
        pair(line("M0 -174C56 -174 70 -118 116 -108Q142 -104 160 -118", Gold.base, 17))),
    flat("M-17 -142H17Q17 -126 4 -118Q17 -110 17 -94H-17Q-17 -110 -4 -118Q-17 -126 -17 -142Z", { Ivory.light, Gold.base }),
}

local function slyEyes(look)
    local white = "M16 -28L66 -46C76 -14 60 -2 42 -2Q20 -2 16 -28Z"
    return {
        pair(flat(white, "#fff8d0")),
        each({ -42, 42 }, function(x)
            return { fill(circle(x + look, -20, 11), Ink), fill(circle(x + look - 3, -24, 3.5), "#ffffff") }
        end),
        pair(fill("M6 -24L12 -44L70 -66L84 -46Z", Ink)),
    }
end

local function mouth(depth)
    local shape = symmetric(("M0 52Q46 54 80 30C76 %s 40 %s 0 %s"):format(depth - 14, depth, depth))
    return {
        flat(shape, "#5c1034"),
        draw.clipped(shape, {
            fill(ellipse(0, depth + 6, 36, 22), "#ff7088"),
            line("M-80 34Q0 104 80 34", "#ffffff", 26),
            fill("M14 56L34 52L38 77L16 82Z", Gold.base),
            line("M-36 50L-39 76M-11 56V81M14 56L16 81M34 50L38 76", Ink, 3),
        }),
    }
end

local faces = {
    sly = { slyEyes(9), mouth(88) },
    wary = { slyEyes(-11), mouth(88) },
    laughing = { pair { line("M66 -34L24 -18L62 -8", Ink, 8), line("M18 -46Q44 -64 74 -52", Ink, 13) }, mouth(118) },
}

local gorvo = {}

--- Round its own centre. `turn` moves the face to the right and `hat` lifts the hat.
function gorvo.head(pose)
    local turn = pose.turn or 0
    return {
        pair {
            solid("M84 -50Q130 -76 166 -50Q150 -4 98 -8Z", Hide, 5, fill("M104 -38Q128 -54 148 -44Q134 -20 104 -22Z", Snout.base)),
            flat("M96 -6L142 8L124 24L150 44L124 52L136 80L90 80Z", Navy.deep),
        },
        solid(symmetric("M0 -88C56 -88 92 -58 100 -12C126 10 126 66 92 94C66 118 30 126 0 126"), Hide, 11),
        at(turn, 0, 1, {
            faces[pose.face or "sly"],
            pair(solid("M56 62C92 72 122 38 108 -22C98 12 84 32 58 38Q50 50 56 62Z", Ivory, 6)),
            at(turn * 0.4, 0, 1, {
                solid(symmetric("M0 -14C30 -14 50 8 50 28C50 50 24 54 0 54"), Snout, 7, fill(ellipse(-10, -2, 18, 6), "#ffffff80")),
                pair(fill(ellipse(19, 25, 9, 14), "#5c2068")),
            }),
        }),
        at(0, -(pose.hat or 0), 1, hat, -5),
    }
end

local Trunk = symmetric("M0 -170C60 -170 92 -130 106 -66C120 4 76 42 0 42")
local trunk = solid(Trunk, Coat, 13, {
    fill("M-6 -170H56C84 -90 96 -20 70 50H-14C-34 -20 -26 -100 -6 -170Z", { Ivory.deep, Ivory.base, Ivory.deep }),
    line("M-24 -88Q30 -72 80 -90M-26 -56Q30 -38 86 -58", "#4a6ad8", 13),
    fill("M-40 -20Q30 0 100 -24V60H-40Z", Navy.base),
    line("M-26 -18Q30 2 88 -22", "#5c3020", 22),
    flat(rect(14, -25, 38, 32, 7) .. rect(25, -16, 16, 14, 2), Gold.base),
    line("M-6 -170C-26 -100 -34 -20 -14 50M56 -170C84 -90 96 -20 70 50", Ink, 17),
    line("M-6 -170C-26 -100 -34 -20 -14 50M56 -170C84 -90 96 -20 70 50", Gold.base, 10),
    each(3, function(row) return flat(circle(-48, -100 + row * 30, 7), Gold.base) end),
})
local coatTails = solid("M30 -20L-40 -40C-70 0 -90 30 -118 58Q-50 92 30 50Z", Coat, 8, line("M-118 58Q-50 92 30 50", Gold.base, 18))
local epaulette = { flat("M-30 0L-34 26L-20 18L-14 30L-3 19L6 30L14 18L28 25L28 0Z", Gold.deep), solid(ellipse(0, 0, 32, 14), Gold, 4) }
local fist = { solid(circle(0, 0, 27), Hide, 6), line("M2 -26V-12M15 -21L12 -9", Ink, 4) }
local boot = {
    solid("M-24 -20H20V-8C50 -10 60 8 54 22H-24Z", { light = "#8a5638", base = "#5c3020", deep = "#401e20" }, 4),
    flat(rect(-30, -32, 56, 20, 7), "#a86c40"),
}
local sack = {
    solid("M0 0C-20 -40 -90 -66 -136 -24C-180 20 -160 96 -96 100C-34 104 -4 50 0 0Z", Sacking, 12, {
        fill(draw.polygon({ -138, 22, -104, 14, -96, 48, -130, 56 }, 4), tints.teal.deep),
        line("M-12 4Q-40 -4 -62 4M-10 14Q-30 26 -40 46", Sacking.deep, 5),
    }),
}

local function leg(hipX, foot, bend)
    return { brush.limb({ hipX, 14 }, foot, bend, 42, Navy), at(foot[1], foot[2], 1, boot, foot[3]) }
end

local function arm(shoulderX, hand)
    return {
        brush.limb({ shoulderX, -122 }, hand, -30, 44, Coat),
        flat(circle(hand[1] + (shoulderX - hand[1]) * 0.12, hand[2] + (-110 - hand[2]) * 0.12, 29), Gold.base),
        at(hand[1], hand[2], 1, fist),
    }
end

local Standing = { nearFoot = { -44, 88 }, farFoot = { 44, 88 }, nearHand = { -122, -34 }, farHand = { 128, -40 }, knees = 8 }

--- Takes what `head` and `brush.stride` take and give, the angles `coat` and `nod`, and `sack`, the size of his loot.
function gorvo.figure(changes)
    local pose = with(Standing, changes)
    return {
        at(-84, -150, pose.sack or 0, sack, pose.coat),
        at(-50, 0, 1, coatTails, pose.coat),
        arm(78, pose.farHand),
        leg(36, pose.farFoot, pose.knees),
        leg(-34, pose.nearFoot, pose.knees),
        trunk,
        arm(-80, pose.nearHand),
        at(-84, -140, 1, epaulette, -24),
        at(86, -140, 1, epaulette, 24),
        at(10, -150, 1, at(0, -84, 1, gorvo.head(pose)), pose.nod),
    }
end

--- Running to the right with his loot, `phase` strides into the run.
function gorvo.running(phase, changes)
    local swing = math.sin(phase * 4 * math.pi)
    local pose = with(brush.stride(phase, 100), {
        face = "wary", turn = 8, knees = 26, sack = 1, coat = 18 + 8 * swing, hat = 8 + 7 * swing, nod = -10,
        nearHand = { -74, -70 }, farHand = { 150, -110 + 24 * swing },
    }, changes)
    return at(0, -10 * swing - 6, 1, gorvo.figure(pose), 10)
end

return gorvo
