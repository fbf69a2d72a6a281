-- Random taps, swipes, back keys, interruptions, resizes and host outcomes over all screens. Nothing may crash or hang,
-- and the ledger must balance after every frame.
-- Arguments: the frames to play, and the player: "restored" (the default), "veteran" or "new". The seed picks the play.
local ledger = require "lib.ledger"
local monkey = require "lib.monkey"

local Frames = tonumber(arg[1]) or 20000
local FramesPerSecond = 60

monkey.seedPlayer(arg[2] or "restored")
monkey.changeHost()
monkey.watchScreens()
launch()

-- Whoever declines the backup gives up all that was in it.
repeat
    monkey.act()
until stack()[1] == "MainState" or stack()[1] == "GameIntroVideoState"

local causes = {}
ledger.open(nil, function(_, movements)
    for _, event in ipairs(movements) do
        local cause = event.eid .. (event.p2 and "/" .. event.p2 or "")
        causes[cause] = (causes[cause] or 0) + 1
    end
end)
while elapsed() * FramesPerSecond < Frames do
    monkey.act()
end

print(("%.0f frames"):format(elapsed() * FramesPerSecond))
print("visits: " .. monkey.describe(monkey.visits))
print("money moved: " .. monkey.describe(causes))
