-- Proves every layout of an era at every speed at which it is used. CTest runs it once for each era.
--   playtest tests/play/slow/prove_layouts.lua --no-draw -- ERA [PATTERN or SET ...] [laps=N] [reaction=SECONDS] [shots]
local proof = require "lib.proof"

local patterns, options = {}, {}
for index = 2, #arg do
    local name, number = arg[index]:match "^(%a+)=([%d.]+)$"
    if name then
        options[name] = tonumber(number)
    elseif arg[index] == "shots" then
        options.shots = true
    else
        table.insert(patterns, arg[index])
    end
end
proof.era(assert(arg[1], "name an era, such as prehistoric"), patterns, options)
