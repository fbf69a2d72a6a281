-- The road that is laid at run time, in lengths of one row, and its holes.
local colors = require "../_colors"
local gaps = require "./_gaps"
local palette = require "lib.world_palette"
local s = require "lib.shapes"
local track = require "lib.track"

local Edge, Batten = 2.2, track.laneWidth / 2
--- From where to where each type reaches, across the road and from its own origin.
local Spans = {
    Left = { track.laneWidth - Edge, Batten }, Center = { -Batten, Batten }, Right = { -Batten, Edge - track.laneWidth }, Full = { -Edge, Edge },
}
local Battens = { Left = { Batten }, Center = {}, Right = { -Batten }, Full = { -Batten, Batten } }
local Variants = 2

local function segment(kind, variant)
    local left, right = table.unpack(Spans[kind])
    local middle, width = (left + right) / 2, right - left
    --- Flat, since an edge would be a bright slit in the runner's shadow.
    local function board(x, breadth, y, from, to, color)
        return s.sheet {
            columns = 1, rows = 1, color = color, shade = 0.2,
            point = function(column, row) return { x + (column - 0.5) * breadth, y, row == 0 and from or to } end,
        }
    end
    local shapes = {
        each(gaps.length, function(plank)
            local color = palette.mix(colors.plank, colors.plankDark, 0.2 + (plank * 3 + variant * 2) % 5 / 9)
            return board(middle, width, 0, plank - 0.98, plank - 0.02, color)
        end),
        -- What shows between the planks, and beside a hole.
        s.box { at = { middle, -0.07, gaps.length / 2 }, size = { width - 0.02, 0.11, gaps.length + 0.04 }, color = colors.seam, shade = 0.2 },
        each(Battens[kind], function(x) return board(x, 0.09, 0.015, 0, gaps.length, "#f7dfba") end),
    }
    return object {
        PlaceableObstacleBehaviour { isIndistructible = true },
        MeshRenderer { mesh = s.mesh { triangles = { 130, 130 }, shapes }, materials = { "materials/world/road" } },
    }
end

local made, segments = {}, {}
for kind in pairs(Spans) do
    local variants = each(Variants, function(variant)
        local name = ("planks_%s_%d"):format(kind:lower(), variant)
        made[name] = segment(kind, variant)
        return path("./planking/" .. name)
    end)
    table.insert(segments, { pieceType = kind, piecePrefab = variants })
end

local function hole(edge)
    return object { PlaceableRoadHole { holeCollider = "." }, PlaceableObstacleBehaviour {}, gaps.pit(), edge }
end

return assets(with(made, {
    plank_road = object {
        PlaceableRoadWithHoles { roadPiecesData = RoadPiecesData { segments = segments } },
        PlaceableObstacleBehaviour { isIndistructible = true },
    },
    plank_hole = hole(gaps.splinters()),
    -- What follows the first row of a long hole.
    plank_hole_onward = hole(false),
}))
