-- Each ready-made effect, stopped until it is played.
local effects = require "lib.effects"

local Scales = { confetti = 0.7, streak = 0.35 }

local shown = {}
for _, name in ipairs { "sparkle", "twinkle", "puff", "stars", "confetti", "glow", "streak", "dust" } do
    shown[#shown + 1] = effects[name](name) { autoplay = false, seed = 4, scale = Scales[name] }
end

return object { shown, effects.trail "trail" {} }
