local eraPortals = require "lib.portals.era_portals"
local views = require "lib.cartoon.era_views"

return eraPortals("Ancient", { color = "#ffc94a", view = views.ancient })
