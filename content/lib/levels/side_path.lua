-- What the side paths of all eras are made with. Each kind begins with a gate, whose sign shows from afar what is done there.
local animation = require "lib.animation"
local obstacle = require "lib.levels.obstacle"
local picture = require "lib.levels.picture"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local sidePath = {}

--- Clear of the road on both sides, and of a camera that follows a jump. The sign hangs so low that the counters do not
--- hide it from a runner who comes round the bend of a fork.
local HalfWidth, BeamHeight, SignHeight, SignSize = 3.3, 9, 6.35, 1.45
local FromStart = 2

local swaying = animation.clip { loop = true, duration = 2.4, tracks = { sign = { rotation = { { 0, { 0, 0, -5 } }, { 1.2, { 0, 0, 5 } } } } } }

--- { post = the shapes of the right one, beam and sign = shapes, rope = a colour }. The sign hangs round its own origin,
--- about two units across.
function sidePath.gate(spec)
    local ropes = s.capsule { from = { 0.55, 0.4, 0 }, to = { 0.75, BeamHeight - SignHeight, 0 }, radius = 0.05, sides = 4, mirror = true, color = spec.rope, shade = 0 }
    return object {
        PlaceableObstacleBehaviour { isIndistructible = true },
        Animator { controller = animation.playing(swaying) },
        staging.look(900, { s.group { spec.post, at = { HalfWidth, 0, 0 }, mirror = true }, s.group { spec.beam, at = { 0, BeamHeight, 0 } } }),
        object "sign" { position = { 0, BeamHeight, 0 }, staging.look(800, s.group { ropes, s.group { spec.sign, glow = 0.45, scale = SignSize }, at = { 0, SignHeight - BeamHeight, 0 } }) },
    }
end

--- The layouts of one kind of side path, which all begin with its gate.
function sidePath.kind(template, layouts)
    local gate, gated = { template = template, at = { 0, 0, FromStart } }, {}
    for name, layout in pairs(layouts) do
        gated[name] = with(layout, { place = { gate, table.unpack(layout.place or {}) } })
    end
    return gated
end

--- For a layout's `place`: a pile of gold on the deck of that lane and row.
function sidePath.pileOnDeck(lane, row)
    return { template = "placeables/GoldPile", at = { lane * track.laneWidth, obstacle.kinds.deck.height, picture.middleOf(row) } }
end

return strict(sidePath)
