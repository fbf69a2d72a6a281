-- The shade under a runner, which stays on the ground during a jump. Gorvo runs outside the shadow camera's frame.
local shade = require "characters.shadow"

return assets {
    player = copy(shade, { ContactShadowComponent { isForLowQualityOnly = true } }),
    gorvo = copy(shade, { ContactShadowComponent {} }),
}
