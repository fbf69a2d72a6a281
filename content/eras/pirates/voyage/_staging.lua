-- What the templates, the layouts and the scenery of the sea route agree on.
local staging = {}

local Folder = "eras/pirates/voyage/"

--- The water of the lanes lies just under the level that is run on.
staging.waterLevel = -0.2

--- All are z in the block.
staging.departure = strict { leap = 28, pierEnd = 30, boat = 33, finish = 44, gorvo = 58 }
staging.arrival = strict { exit = 79, pierStart = 84 }

function staging.template(name) return Folder .. name end

--- What code asks for by name.
staging.spawned = each({
    "ship/obs_Pirates_Gorvoship", "ship/obs_Pirates_Gorvoship_Intro", "weather/sky_Pirates_Storm", "cannon_balls/fired_ball",
    "sp_Pirates_AbandonedBoat",
    "cannon_fish/obs_Pirates_Climb_1x1x1_CannonFishProjectile", "cannon_fish/obs_Pirates_Climb_1x1x1_CannonFishWarning",
}, staging.template)

return strict(staging)
