-- The two ways in which a character celebrates, on any screen.
local animation = require "lib.animation"
local timeline = require "lib.timeline"
local view = require "./_view"

local sound = timeline.sound
--- Their timelines end a little before the clips, when the character has struck its last pose.
local Seconds = 1.3

local function celebration(name, move, cues)
    return { name, clip = view.move("standing/" .. move), cues = with(cues, { duration = Seconds }), animation.after "Idle" }
end

return {
    hooray = celebration("Hooray", "hooray", { sound { "Jump", at = 0.16 }, sound { "Cry_Yay", at = 0.2 }, sound { "Land", at = 1 } }),
    backFlip = celebration("BackFlip", "back_flip", { sound { "Cry_Hup", at = 0.18 }, sound { "Swish", at = 0.4 }, sound { "Land", at = 0.75 } }),
    --- Needs the integer "Celebration".
    either = view.oneOf("Celebrate", "Celebration", { { "Hooray", 1 }, { "BackFlip", 1 } }),
}
