-- The squash of a landing. It starts and ends at rest, to be added on top of the run.
local acting = require "lib.acting"

local function jolt(amount)
    return {
        Root = { scale = acting.squash(1 - 0.22 * amount) }, Head = { 8 * amount, 0, 0 },
        Ear = { 10 * amount, 0, -22 * amount }, EarTip = { 8 * amount, 0, -18 * amount }, Tail = { -16 * amount, 0, 0 },
    }
end

return acting.clip { duration = 0.32, { 0, {} }, { 0.05, jolt(1), "OutQuad" }, { 0.18, jolt(-0.25) }, { 0.32, {} } }
