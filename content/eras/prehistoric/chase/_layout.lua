-- Layouts that Gorvo rides through. A fourth line, `gorvo`, has his lane in each row: "<", "-" or ">". The triggers that
-- steer him along it, and make him jump and duck, follow from that.
-- An "R" is the foot of a ramp across the road. What gold the picture has under the flight hangs in the air.
local fairness = require "lib.levels.fairness"
local picture = require "lib.levels.picture"
local shots = require "lib.levels.shots"
local staging = require "./_staging"
local track = require "lib.track"

local Lanes = { ["<"] = -1, ["-"] = 0, [">"] = 1 }
local Answers = { j = "Jump", J = "Jump", s = "Duck", S = "Duck" }

local Ramp = "eras/prehistoric/chase/big_ramp"
--- A flight lasts equally long at any speed. Its top is so far above the ramp's lip, and after it the road stays bare for
--- a moment. It is filmed from so far before the lip that the picture also shows that of Gorvo, who rides ahead.
local Flight = { seconds = 1.4, rise = 2.8, landing = 0.8, filmed = 18 }
--- The share of the flight at which it is highest.
local Top = 1 / (1 + math.sqrt(1 + staging.ramp.height / Flight.rise))

local function order(action, z)
    return { template = "placeables/MovementTrigger", at = { 0, 0, z }, data = { PlaceableMovementTriggerData { MovementAction = action } } }
end

local function steering(name, layout, speed)
    local orders, lane = {}, 0
    for row = 1, picture.rows do
        local z, wanted = picture.middleOf(row), Lanes[layout.gorvo:sub(row, row)]
        assert(math.abs(wanted - lane) <= 1, name .. ": Gorvo changes one lane at a time")
        if wanted ~= lane then table.insert(orders, order(wanted < lane and "SwitchLeft" or "SwitchRight", z - picture.rowLength)) end
        lane = wanted

        local ahead = layout[lane + 2]:sub(row, row)
        assert(not ahead:find "[X/=#]", ("%s: Gorvo cannot pass row %d"):format(name, row))
        if Answers[ahead] then table.insert(orders, order(Answers[ahead], z - speed * fairness.jump.duration / 2)) end
    end
    assert(lane == 0, name .. ": Gorvo ends in the middle lane")
    return orders
end

--- A parabola from the lip down to the road: its height above the lip after that share of the flight, and its slope.
local function flightAt(share)
    return Flight.rise * (1 - (share / Top - 1) ^ 2), -2 * Flight.rise * (share / Top - 1) / Top
end

local function rampData(speed)
    local length = Flight.seconds * speed
    local curve = each({ 0, Top, 1 }, function(share) return { share, flightAt(share) } end)
    return { BigRampData { characterJumpCurve = curve, characterJumpDistance = length, gorvoJumpCurve = curve, gorvoJumpDistance = length } }
end

--- Takes the gold under a flight out of the picture, and gives it as placements along the curve, with the camera's gates.
local function liftGold(name, layout, speed)
    local foot = layout[2]:find "R"
    if not foot then return layout, {} end
    local lip, length = (foot - 1) * picture.rowLength + staging.ramp.length, Flight.seconds * speed
    local landing, ready = picture.rowAt(lip + length), picture.rowAt(lip + length + Flight.landing * speed)
    -- Up there Gorvo would miss his orders.
    local gorvo = layout.gorvo
    assert(gorvo:sub(foot, landing) == gorvo:sub(foot, foot):rep(landing - foot + 1), name .. ": Gorvo changes lanes on the ground")

    local placements = { shots.from(lip - Flight.filmed, "BigJump"), shots.from(lip + length + 1, "Behind25") }
    local spacing, lifted = picture.secondsPerBar * speed, with({}, layout)
    for lane = -1, 1 do
        local line = layout[lane + 2]
        assert(not line:sub(foot + 1, ready):find "[^.o]", ("%s: at speed %d, rows %d to %d are for the landing"):format(name, speed, foot + 1, ready))
        for z = lip + spacing / 2, lip + length, spacing do
            local row = picture.rowAt(z)
            if line:sub(row, row) == "o" then
                table.insert(placements, {
                    template = "placeables/GoldBar", at = { lane * track.laneWidth, staging.ramp.height + flightAt((z - lip) / length), z },
                })
            end
        end
        lifted[lane + 2] = line:sub(1, foot) .. line:sub(foot + 1, landing):gsub("o", ".") .. line:sub(landing + 1)
    end
    return lifted, placements
end

local legend = { R = { template = Ramp, wide = Ramp, offset = { 0, 0, (staging.ramp.length - picture.rowLength) / 2 }, data = rampData } }

--- A set, with a layout for each speed in place of each that is given.
return function(layouts)
    local set = {}
    for name, layout in pairs(layouts) do
        for _, speed in ipairs(TrackMeasures.SpecialPathSpeeds) do
            local lifted, placements = liftGold(name, layout, speed)
            for _, steer in ipairs(steering(name, layout, speed)) do table.insert(placements, steer) end
            set[name .. speed] = with(lifted, { name = name, speeds = { speed, speed }, legend = legend, place = placements })
            set[name .. speed].gorvo = nil
        end
    end
    return set
end
