-- Legend entries for things that move. Their character stands where the runner meets them, wherever they come from.
-- Distances and speeds follow the block's speed, so that the warning lasts equally long at any.
local picture = require "lib.levels.picture"
local track = require "lib.track"

local traffic = {}

--- A group's record, for a `share` of the runner's speed; with a negative one it runs the runner's way.
function traffic.pace(share, speed)
    return AutomaticMovableGroupData { moveSpeed = share * speed }
end

--- Comes down its lane towards the runner. Keep the five rows beyond it clear.
function traffic.oncoming(template, meets)
    return {
        template = "placeables/AutomaticGroup", meets = meets, children = { { template = template } },
        data = function(speed) return { traffic.pace(0.35, speed) } end,
    }
end

--- Waits so many `lanes` to the right, or to the left if that is negative, and crosses to its place as the runner
--- nears. The template's head is on its left.
function traffic.crossing(template, meets, lanes)
    local SecondsAhead, SecondsToCross = 1.9, 0.8
    local way = lanes * track.laneWidth
    return {
        template = "placeables/TriggerableGroup", meets = meets, children = { { template = template } },
        offset = { way, 0, 0 }, turn = lanes < 0 and 180 or nil,
        data = function(speed)
            local move = { duration = SecondsToCross, endPositionOffset = { -way, 0, 0 }, positionCurve = "InOutSine" }
            return { TriggerableMovableGroupData { triggerDistance = SecondsAhead * speed, rotateIfBlockMirrored = true, movementData = { move } } }
        end,
    }
end

--- For a layout's `place`: so many breakables from that row on, near enough to set each other off.
function traffic.chain(template, count, lane, row)
    local Spacing = 0.72
    return each(count, function(index)
        return { template = template, at = { lane * track.laneWidth, 0, picture.middleOf(row) + (index - 1) * Spacing } }
    end)
end

--- For a layout's `place`: who crashes between these rows goes on at the second. The middle lane must be free beyond it,
--- as nothing is cleared.
function traffic.savePoint(from, to)
    return each({ from, to }, function(row)
        return { template = "placeables/SavePointTrigger", at = { 0, 0, picture.middleOf(row) } }
    end)
end

return strict(traffic)
