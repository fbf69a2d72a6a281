-- What is heard between runs.
local sound = require("lib.sound")

return sound.bank {
    Sounds = { Music_Hub = { Bus = "Music", require("sound.tunes.hub") } },
    Music = { ["Music/Hub"] = { Sound = "Music_Hub" } },
}
