-- The items of a reward, as the backend writes them.
local reward, isCurrency = {}, {}
for _, entry in ipairs(require("../currencies").entries) do isCurrency[entry.id] = true end

function reward.currency(id, amount)
    if not isCurrency[id] then error(("there is no currency '%s'"):format(id), 2) end
    return { t = "CURRENCY", v = id, a = amount }
end

--- A skin, an era ("era-2") or its special path ("era-2_special").
function reward.unlock(id)
    return { t = "UNLOCK", v = id, a = 1 }
end

return reward
