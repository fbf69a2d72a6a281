-- The items of a reward, as the backend writes them.
local reward = {}

function reward.currency(id, amount)
    return { t = "CURRENCY", v = id, a = amount }
end

--- A skin, an era ("era-2") or its special path ("era-2_special").
function reward.unlock(id)
    return { t = "UNLOCK", v = id, a = 1 }
end

--- What one box of that kind holds, without the box.
function reward.contentsOf(box)
    return { t = "STICKER_PACK", v = box, a = 1 }
end

return reward
