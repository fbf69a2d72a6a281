-- How each level's reward looks on the machine's screen: a film for an unlock, a picture for a box.
local film = require "lib.film"
local icons = require "ui.art._icons"

local FilmSide, FilmSeconds, DrawnSide = 320, 1.6, 512

local made = {}

for id, trailer in pairs(require "./_trailers") do
    local file = ("Video/TimeMachine/%s.mp4"):format(id)
    made[id .. "_film"] = film.make {
        File = file, Width = FilmSide, Height = FilmSide, Rate = 25,
        { Length = FilmSeconds, Draw = function(t) return film.place({ Scale = FilmSide / DrawnSide }, trailer(t / FilmSeconds)) end },
    }
    made[id] = TimeMachineRewardViewConfig {
        type = id:find "special" and "SpecialPath" or "Era",
        eraLevel = tonumber(id:match "%d"),
        videoPath = file,
    }
end

for _, box in ipairs { "time-machine-box", "time-machine-thick-box" } do
    made[box] = TimeMachineRewardViewConfig {
        type = "TimeMachineLootBox",
        currencyType = box,
        rewardTexture = picture { icons[box], scale = 3, mipmaps = true },
    }
end

return assets(made)
