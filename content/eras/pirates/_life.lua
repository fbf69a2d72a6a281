-- What moves in the scenery: objects to list in a piece, beside its model.
local coast = require "./_coast"

local life = {}

local Fittings = "eras/pirates/fittings/"

local function drawn(mesh)
    return MeshRenderer { mesh = Fittings .. mesh, materials = { "materials/world/solid" } }
end

local function moving(name, motion, placing, body)
    return object(("%s%d"):format(name, placing.position[3] // 1))(with(placing, { Animator { controller = Fittings .. motion }, object "body" { body } }))
end

--- Three gulls that circle beside the road; over it they would fly into the camera. `side` is -1 for the left.
function life.gulls(side, y, z)
    return moving("gulls", "wheeling", { position = { 8.5 * side, y, z } }, each(3, function(index)
        local angle, radius = 1.9 * index, 1.6 + 0.5 * index
        return object("gull" .. index) {
            position = { radius * math.cos(angle), 0.6 * index, radius * math.sin(angle) }, rotation = { 0, -math.deg(angle), 18 }, drawn "gull",
        }
    end))
end

--- "black_flag" or "red_flag", with its foot at a point. It flies towards the pier.
function life.flag(mesh, x, y, z)
    return moving("flag", "fluttering", { position = { x, y, z }, rotation = { 0, x > 0 and 180 or 0, 0 } }, drawn(mesh))
end

--- "rowing_boat" or "sailing_boat".
function life.boat(mesh, x, z, turn)
    return moving("boat", "bobbing", { position = { x, coast.seaLevel, z }, rotation = { 0, turn, 0 } }, drawn(mesh))
end

return life
