-- Somebody's savings.
local palette = require "lib.world_palette"
local savings = require "./_savings"
local staging = require "lib.levels.staging"

return staging.breakable { shards = { savings.clay, palette.ink }, sound = "Break_Pottery", savings.jar }
