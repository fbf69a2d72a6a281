-- A character in the showcase. The integer "Random" chooses between the two variants of each move.
local animation = require "lib.animation"
local celebrating = require "./_celebrating"
local view = require "./_view"

local on = animation.on

local function act(name, clip)
    return { name, clip = view.move("standing/" .. clip), animation.after("Idle", { fade = 0.2 }) }
end

return view.assets {
    controller = {
        triggers = { "BreakIdle", "SelectMe", "SwapOutfit", "Celebrate", "Blink" },
        parameters = { Random = 0 },
        any = { on("Celebrate and Random == 0", "Hooray"), on("Celebrate", "BackFlip") },
        layers = {
            view.blinking(true),
            {
                name = "Outfit", additive = true, any = { on("SwapOutfit", "Bounce", { fade = 0 }) },
                { "Worn" },
                { "Bounce", clip = view.move "land", animation.after "Worn" },
            },
        },
        {
            "Idle", clip = view.move "idle",
            on("BreakIdle and Random == 0", "Stretch"), on("BreakIdle", "LookAround"),
            on("SelectMe and Random == 0", "Wave"), on("SelectMe", "Twirl"),
        },
        act("Stretch", "stretch"), act("LookAround", "look_around"), act("Wave", "wave"), act("Twirl", "twirl"),
        with(celebrating.hooray, { timeline = "Character-characterSelection-celebration1-TL" }),
        with(celebrating.backFlip, { timeline = "Character-characterSelection-celebration2-TL" }),
    },
    lqShadow = "characters/shadow",
}
