-- Layouts that the fairness check must pass or refuse. A wrong verdict stops the cooking of the test content.
local fairness = require "lib.levels.fairness"
local picture = require "lib.levels.picture"

local Legend = {
    ["."] = {}, j = { meets = "hurdle" }, s = { meets = "arch" }, X = { meets = "pillar" },
    ["/"] = { meets = "ramp" }, ["="] = { meets = "deck" },
}

local function across(line) return { line, line, line } end

local cases = {
    { "a wall", false, 12, across "..........X" },
    { "a row of hurdles", true, 24, across "..........j" },
    { "a row of arches", true, 24, across "..........s" },
    { "an arch two rows after a hurdle", false, 24, across "..........j.s" },
    { "the same with time to react", true, 24, across "..........j......s" },
    { "a deck that is jumped onto", true, 24, across "..........=====" },
    { "a pillar that is jumped from a deck", true, 12, across "........../===X" },
    { "a slow swerve over two lanes", true, 12, { "..........X", "..........X...X", "..............X" } },
    { "the same at full speed", false, 24, { "..........X", "..........X...X", "..............X" } },
    { "a pillar that meets who enters in its lane", false, 24, { "X", "", "" } },
    { "a hurdle that leaves no rest before the next block", false, 24, across ".............................j" },
}

for _, case in ipairs(cases) do
    local name, isFair, speed, lines = table.unpack(case)
    local padded = each(lines, function(line) return line .. ("."):rep(picture.rows - #line) end)
    local fault = fairness.faultOf(picture.read(padded, Legend), speed)
    assert((fault == nil) == isFair, ("%s: %s"):format(name, fault or "it was passed"))
end

return {}
