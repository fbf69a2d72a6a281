-- What a hole in the pier is made of, however it got there.
local colors = require "../_colors"
local s = require "lib.shapes"
local staging = require "lib.levels.staging"
local track = require "lib.track"

local gaps = { length = 4 }

--- The box that the road leaves out, and the splash of whoever falls into it.
function gaps.pit()
    return {
        BoxCollider { size = { track.laneWidth, 1, gaps.length } },
        CollisionReactionsComponent { collisionReactions = { { type = "Front", action = "SplashCrash" } } },
    }
end

--- Snapped planks that stick up at the near edge, so that a hole shows from afar.
function gaps.splinters(options)
    return object "splinters"(with({
        staging.look(150, each(5, function(index)
            local height = 0.3 + 0.07 * (index * 3 % 4)
            return s.extrusion {
                { -0.11, 0 }, { -0.11, 0.7 * height }, { -0.02, height }, { 0.03, 0.6 * height }, { 0.11, 0.85 * height }, { 0.11, 0 }, depth = 0.05,
                at = { 0.24 * (index - 3), -0.03, -gaps.length / 2 }, turn = { 30, 0, 7 * (3 - index) }, glow = 0.5,
                color = index % 2 == 0 and colors.sail or colors.crimson,
            }
        end)),
    }, options))
end

return gaps
