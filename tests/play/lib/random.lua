-- Draws that the random scripts share.
local random = {}

function random.oneOf(list) return list[math.random(#list)] end

function random.chance(share) return math.random() < share end

return random
