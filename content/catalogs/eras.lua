local era = require "lib.levels.era"

return assets {
    catalog = EraCatalog { entries = { asset "./eras/prehistoric", asset "./eras/ancient", asset "./eras/pirates" } },

    prehistoric = era.entry("eras/prehistoric", {
        id = "EraPrehistoric", eraLevel = 1, eraPortalColor = "#8fdc4a", music = "Prehistoric",
        phases = { { 2, 1 }, { 2, 2 }, { 3, 2 } },
    }),

    ancient = era.entry("eras/ancient", {
        id = "EraAncient", eraLevel = 2, eraPortalColor = "#ffc94a", music = "Ancient",
        phases = { { 2, 1 }, { 2, 2 }, { 3, 2 } },
    }),

    pirates = era.entry("eras/pirates", {
        id = "EraPirates", eraLevel = 3, eraPortalColor = "#2fd6d0", music = "Pirates",
        -- The second phase counts its intro, and the storm only ends if a `Special2` follows that.
        phases = { { 1, 3 }, { 2, 3 }, { 2, 4 } },
    }),
}
