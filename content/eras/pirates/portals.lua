local eraPortals = require "lib.portals.era_portals"
local views = require "lib.cartoon.era_views"

return eraPortals("Pirates", { color = "#2fd6d0", view = views.pirates })
