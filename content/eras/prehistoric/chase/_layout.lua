-- Layouts that Gorvo rides through. A fourth line, `gorvo`, has his lane in each row: "<", "-" or ">". The triggers that
-- steer him along it, and make him jump and duck, follow from that.
local fairness = require "lib.levels.fairness"
local picture = require "lib.levels.picture"

local Speeds = { 14, 18, 24 }
local Lanes = { ["<"] = -1, ["-"] = 0, [">"] = 1 }
local Answers = { j = "Jump", J = "Jump", s = "Duck", S = "Duck" }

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

--- A set, with a layout for each speed in place of each that is given.
return function(layouts)
    local set = {}
    for name, layout in pairs(layouts) do
        for _, speed in ipairs(Speeds) do
            set[name .. speed] = with(layout, { name = name, speeds = { speed, speed }, place = steering(name, layout, speed) })
        end
    end
    return set
end
