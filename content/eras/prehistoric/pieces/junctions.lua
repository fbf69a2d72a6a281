local piece = require "lib.levels.piece"

return piece.junctions(require "../_junctions", "noon")
