local eraPortals = require "lib.portals.era_portals"
local views = require "lib.cartoon.era_views"

return eraPortals("Prehistoric", { color = "#8fdc4a", view = views.prehistoric })
