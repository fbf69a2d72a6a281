-- Wherever the game is killed on a new player's road, the player can still finish it.
-- With the arguments "share 2 3" it tries only the second of every three moments, so that CTest can run the shares at once.
local relaunch = require "lib.relaunch"
local road = require "lib.road"

local Survived = "the road ended first"

-- A moment is just before a step, or just after its input, while the screens are changing.
local lastMoment = tonumber(arg[1])
if lastMoment then
    local moment = 0
    road.walk(function(step)
        moment = moment + 1
        if moment == lastMoment then
            print("killed at " .. step)
            io.stdout:flush()
            kill()
        end
    end)
    return print(Survived)
elseif arg[1] == "finish" then
    return road.walk()
end

for moment = tonumber(arg[2]) or 1, math.huge, tonumber(arg[3]) or 1 do
    local folder = ("%s/%d"):format(data_dir(), moment)
    local code, death = relaunch(tostring(moment), "--data-dir", folder, "--fps", "30")
    assert(code == 0, death)
    if death:find(Survived) then break end

    local finishCode, output = relaunch("finish", "--data-dir", folder, "--fps", "30")
    assert(finishCode == 0, death .. output)
end
