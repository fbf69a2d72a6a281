-- The gates at which the run's camera takes another shot, for a layout's `place`, and how a shot fits the screen.
local track = require "lib.track"

local shots = {}

local OneLane = { 0.25, 1, 1 }
--- How far behind a fork nobody on the other road touches the gate of a branch, which begins as one lane.
local Apart = 4

--- The gate spans the road, or only the `lane` given.
function shots.from(z, shot, lane)
    return {
        template = "placeables/CameraTrigger", at = { (lane or 0) * track.laneWidth, 0, z }, scale = lane and OneLane,
        data = { CameraTriggerData { cameraType = shot } },
    }
end

--- Leans into a road's bend, and out of it again.
local function alongBend(road, speed)
    local bend, pace = road.bend, speed < 16 and "Low" or speed < 22 and "Mid" or "High"
    local function lean(side) return ("Turn%s%sSP"):format(side < 0 and "Left" or "Right", pace) end
    local function gate(z, shot, scale)
        return with(shots.from(z, shot), { at = { road.centre(z), 0, z }, turn = road.heading(z), scale = scale, ignoresMirroring = true })
    end
    return
        gate(bend.from + Apart, lean(bend.side), bend.isBranch and OneLane or nil),
        gate((bend.from + bend.to) / 2, lean(-bend.side)),
        gate(bend.to, "Behind")
end

--- What every layout has, for its `camera` and its roads.
function shots.along(roads, speed, camera)
    local gates = camera == "BehindFar" and { shots.from(1, camera), shots.from(track.pieceLength - 1, "Behind") } or {}
    for _, road in ipairs(roads) do
        if road.bend then table.move({ alongBend(road, speed) }, 1, 3, #gates + 1, gates) end
    end
    return gates
end

--- To list beside a `CameraShot`: on a taller screen the view grows upwards and downwards, and keeps its width.
function shots.onTallScreens(fieldOfView)
    local halfHeight = math.tan(math.rad(fieldOfView / 2)) * 21 / 16
    return CameraAspectRatioAdjusterComponent { aspectRatioFovList = { { widthHeight = { 9, 21 }, fieldOfView = 2 * math.deg(math.atan(halfHeight)) } } }
end

return strict(shots)
