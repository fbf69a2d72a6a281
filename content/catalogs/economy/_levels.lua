-- The time machine. The first five running boxes pay for the first four levels, and each later one brings about five of
-- every resource. So the second era takes some nine boxes, a quarter of an hour, and the third some sixteen.
local reward = require "./_reward"

local Box = reward.currency("time-machine-box", 1)

local Opening = {
    { needs = { 3, 3, 3, 0, 0, 0 }, gives = Box },
    { needs = { 3, 3, 3, 3, 3, 2 }, gives = Box },
    { needs = { 6, 5, 6, 3, 5, 5 }, gives = reward.unlock "era-1_special" },
    { needs = { 6, 7, 7, 8, 6, 6 }, gives = Box },
    { needs = { 15, 15, 16, 16, 15, 16 }, gives = reward.unlock "era-2" },
    { needs = { 8, 6, 8, 6, 8, 6 }, gives = Box },
    { needs = { 8, 10, 8, 10, 8, 10 }, gives = reward.unlock "era-2_special" },
    { needs = { 9, 8, 9, 8, 9, 8 }, gives = Box },
    { needs = { 12, 12, 12, 12, 12, 12 }, gives = reward.unlock "era-3" },
    { needs = { 10, 9, 10, 9, 10, 9 }, gives = Box },
    { needs = { 12, 14, 12, 14, 12, 14 }, gives = reward.unlock "era-3_special" },
}

local LevelCount = 36

--- After the unlocks, boxes for the albums: slowly dearer, with each level asking most of another pair of resources.
local function laterLevel(number)
    local base = 10 + (number - #Opening) // 3
    return { needs = each(6, function(resource) return base + (resource + number) % 3 * 2 end), gives = Box }
end

return each(LevelCount, function(number)
    local level = Opening[number] or laterLevel(number)
    local record = { r = level.gives }
    for resource, amount in ipairs(level.needs) do
        record["rA" .. resource] = amount
    end
    return record
end)
