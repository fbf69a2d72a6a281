local gold = require "./_gold"
local s = require "lib.shapes"

return object {
    PlaceableGoldBar { mesh = "mesh", obstacleName = "GoldBar" },
    object "mesh" {
        position = { 0, 0.55, 0 },
        MeshRenderer { mesh = s.mesh { gold.ingot { turn = { -20, 0, 22 } } }, materials = { gold.material } },
    },
}
