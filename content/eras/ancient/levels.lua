local era = require "lib.levels.era"

return era.levels { spawned = { "placeables/sp_Ancient_Splash" } }
