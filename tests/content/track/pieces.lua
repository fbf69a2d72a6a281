local track = require "lib.track"

local function paved(paths)
    return object { paths, PathMeshGenerator { pathCreator = ".", roadMaterial = "materials/world/road" } }
end

return assets {
    straight = paved(track.straight()),
    -- The right lane peels off and climbs.
    fork = paved(track.paths {
        { { z = 0 }, { z = 30, name = "fork", lanes = "||." }, { z = 70, lanes = "|||" }, { z = 120 } },
        { { from = "fork", lane = 1, lanes = ".|." }, { x = 12, y = 3, z = 70, heading = 15 }, { x = 20, z = 120 } },
    }),
}
