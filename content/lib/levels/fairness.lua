-- Proves that a picture can be passed. It tries every swipe at every unit of track, with a runner who needs
-- `Reaction` after each move before the next. The runner enters in any lane and is ready again at the end, so
-- fair blocks are fair in any order.
local obstacle = require "lib.levels.obstacle"
local physics = require "runner.physics"
local picture = require "lib.levels.picture"
local track = require "lib.track"

local fairness = {}

--- The runner's jump: its height, and its seconds in the air.
fairness.jump = { height = physics.jumpHeight, duration = 2 * physics.jumpTime }

local Reaction = 0.35
--- By how many seconds a swipe may be late.
local Leeway = 0.08
local Gravity = 8 * fairness.jump.height / fairness.jump.duration ^ 2
--- The runner feels for obstacles this far above its feet and this far ahead.
local Feeler = { height = 0.25, reach = 1 }
--- How far the ground may rise in one unit.
local Step = 0.35

local Moves = {
    { duration = 0 },
    { duration = physics.laneChangeDuration, sideways = -1 },
    { duration = physics.laneChangeDuration, sideways = 1 },
    { duration = fairness.jump.duration, rise = Gravity * fairness.jump.duration / 2 },
    { duration = 0.6, slides = true }, -- less than the runner's, which the next swipe cuts short
}

local function hits(lane, z, reach, y, slides)
    for row = picture.rowAt(z), picture.rowAt(z + reach) do
        local kind = lane[row] and lane[row].meets
        local isSlope = kind == "ramp" or kind == "deck" and lane[row - 1] and lane[row - 1].meets == "ramp"
        if kind and not isSlope and not (slides and kind == "arch") then
            local size, middle = obstacle.kinds[kind], picture.middleOf(row)
            local isNear = z <= middle + size.depth / 2 and z + reach >= middle - size.depth / 2
            if isNear and y + Feeler.height < size.height then return true end
        end
    end
    return false
end

--- Where the runner is ready again after a move; nil if it crashes first.
local function attempt(lanes, speed, lane, start, move)
    local target, tick, reach = lane + (move.sideways or 0), 1 / speed, Feeler.reach + Leeway * speed
    if not lanes[target] then return nil end

    local busy = move.duration > 0 and move.duration + Reaction or tick
    local z, y, rise = start, picture.floorAt(lanes[lane], start), move.rise or 0
    repeat
        z = z + 1
        local isMoving = (z - start - 1) * tick < move.duration
        local floor, from = picture.floorAt(lanes[target], z), y
        y, rise = y + (rise - Gravity * tick / 2) * tick, rise - Gravity * tick
        local isDown = y <= floor and from + Step >= floor
        if isDown then y, rise = floor, 0 end

        if y < floor or hits(lanes[target], z, reach, y, isMoving and move.slides) then return nil end
        if isMoving and lane ~= target and hits(lanes[lane], z, reach, y) then return nil end
    until isDown and (z - start) * tick >= busy - tick / 2
    return z, target
end

--- Why the lanes cannot be passed at a speed; nil if they can.
function fairness.faultOf(lanes, speed)
    local known = { [-1] = {}, [0] = {}, [1] = {} }

    local function furthestFrom(z, lane)
        if not known[lane][z] then
            local furthest = z
            for _, move in ipairs(Moves) do
                if furthest == track.pieceLength then break end
                local readyAt, readyIn = attempt(lanes, speed, lane, z, move)
                if readyAt and readyAt <= track.pieceLength then furthest = math.max(furthest, furthestFrom(readyAt, readyIn)) end
            end
            known[lane][z] = furthest
        end
        return known[lane][z]
    end

    for lane = -1, 1 do
        local furthest = furthestFrom(0, lane)
        if furthest < track.pieceLength then
            return ("at speed %d, who enters in lane %d gets no further than row %d"):format(speed, lane, picture.rowAt(furthest))
        end
    end
end

return fairness
