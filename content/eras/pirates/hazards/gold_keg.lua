-- A keg that never held any rum.
local cargo = require "../props/_cargo"
local colors = require "eras.pirates._colors"
local staging = require "lib.levels.staging"

return staging.breakable { shards = { cargo.kegColor, colors.woodDark }, sound = "Break_Wood", cargo.goldKeg() }
