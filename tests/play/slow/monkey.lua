-- Random taps, swipes, back keys, interruptions, resizes and host outcomes over all screens. Nothing may crash or hang,
-- and the ledger must balance after every frame.
-- Arguments: the frames to play, and the player: "restored" (the default), "veteran" or "new". The seed picks the play.
local monkey = require "lib.monkey"

monkey.play(tonumber(arg[1]) or 20000, arg[2] or "restored")
