-- One blink. It moves only the lids, so it can play on a layer over any other move.
local acting = require "lib.acting"

local lidsLow = { Lid = acting.eyesShut.Lid }

return acting.clip {
    duration = 0.22,
    { 0, {} },
    { 0.06, lidsLow, "InQuad" },
    { 0.065, acting.eyesShut, "Step" },
    { 0.11, lidsLow, "Step" },
    { 0.22, {}, "OutBack" },
}
