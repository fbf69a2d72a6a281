-- A new player sees the film to its end, with a break to think about leaving, is asked for consent, and reaches the hub.
local expect = require "lib.expect"

local FilmSeconds = 11.6

host { consent = "ask" }
launch()
sound_level()
wait_screen "GameIntroVideoState"
local started = elapsed()
seconds(2)
shot "film"
assert(sound_level() > 0.005, "the film is silent")

local left = elapsed()
back()
wait_screen "ExitGameState"
shot "exit"
seconds(FilmSeconds)
expect.equal(screen(), "ExitGameState")
tap "keepPlayingButton"
wait_screen "GameIntroVideoState"
local paused = elapsed() - left

wait_screen "ComplianceState"
local played = elapsed() - started - paused
assert(math.abs(played - FilmSeconds) < 0.5, ("the film played for %.1f s"):format(played))
expect.equal(#stack(), 1)

wait_until(function() return visible "hostAccept" end)
seconds(0.5)
shot "consent"
tap "hostAccept"
wait_until(function() return not visible "hostAccept" end)
wait_screen "MainState"
expect.equal(#stack(), 1)
