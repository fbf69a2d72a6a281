-- The assets of an era's "portals.lua": the portal that leads into it, and the cut scene that opens it for the first time.
local eraUnlock = require "lib.portals.era_unlock"
local timePortal = require "lib.portals.time_portal"

--- `name` is the era's id without "Era". The `look` is as for `timePortal.vortex`.
return function(name, look)
    return assets {
        [("ptl_%s_Portal"):format(name)] = object { RunnerPortalView {}, timePortal.vortex(look) },
        unlock_portal = eraUnlock(look),
    }
end
