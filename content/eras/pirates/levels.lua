local era = require "lib.levels.era"

return era.levels {}
