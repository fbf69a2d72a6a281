-- One blink. It moves only the lids, so it can play on a layer over any other move.
local acting = require "lib.acting"

return acting.clip {
    duration = 0.22,
    { 0, {} },
    { 0.06, acting.eyesShut, "InQuad" },
    { 0.11, acting.eyesShut },
    { 0.22, {}, "OutBack" },
}
