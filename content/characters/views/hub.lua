-- A character in the hub. The one at position 0 stands before the portal; the others sit round the table.
local animation = require "lib.animation"
local timeline = require "lib.timeline"
local ui = require "lib.ui"
local view = require "./_view"

local on, after, move = animation.on, animation.after, view.move
local Gently = { fade = 0.2 }

--- By story index, from 0.
local HeroBreaks = { "wave", "stretch", "hooray", "look_around", "twirl" }
local TableStories = { "laugh", "sway", "clap", "chat", "doze" }
--- By position, from 1.
local TableBreaks = { "look_around", "stretch", "wave", "chat", "doze" }

local controller = {
    triggers = { "Blink", "IdleBreak", "Story", "Go" },
    parameters = { GameIntro = false, Position = 0, StoryIndex = 0 },
    any = { on("Go and Position == 0", "Ready"), on("Go", "SeeOff") },
    layers = { view.blinking() },
}

local stand = { "Stand", clip = move "idle", on("GameIntro and Position == 0", "Ready") }
local sit = { "Sit", clip = move "seated/idle" }
for _, state in ipairs {
    stand, sit,
    { "Ready", clip = move "standing/jog" },
    { "SeeOff", clip = move "seated/cheer", cues = { timeline.sound "Cry_Yay" }, after "SeeOff" },
} do
    table.insert(controller, state)
end

local function act(idle, when, name, clip)
    table.insert(idle, on(when, name, Gently))
    table.insert(controller, { name, clip = move(clip), after(idle[1], Gently) })
end

for number = 1, 5 do
    -- Each sits down at another moment of the clip, so that they do not move as one.
    table.insert(stand, on("Position == " .. number, "Sit", { fade = 0, offset = number * 0.37 % 1 }))
    act(stand, "IdleBreak and StoryIndex == " .. number - 1, "HeroBreak" .. number, "standing/" .. HeroBreaks[number])
    act(sit, "IdleBreak and Position == " .. number, "TableBreak" .. number, "seated/" .. TableBreaks[number])
    act(sit, "Story and StoryIndex == " .. number - 1, "Story" .. number, "seated/" .. TableStories[number])
end

return view.assets {
    controller = controller,
    base = object { copy(ui.touchFeedback {}, { enableManualConfiguration = false }) },
}
