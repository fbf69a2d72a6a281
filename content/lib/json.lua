-- Writes JSON text, for the documents that the game reads just as it would read a download.
local json = {}

local function quote(text)
    return '"' .. text:gsub('[%c"\\]', function(character) return ("\\u%04x"):format(character:byte()) end) .. '"'
end

--- Compact, with sorted keys. An empty table is a list.
function json.encode(value)
    if type(value) ~= "table" then
        return type(value) == "string" and quote(value) or tostring(value)
    elseif value[1] ~= nil or next(value) == nil then
        return "[" .. table.concat(each(value, json.encode), ",") .. "]"
    end
    local members = {}
    for key, member in pairs(value) do
        members[#members + 1] = quote(key) .. ":" .. json.encode(member)
    end
    return "{" .. table.concat(members, ",") .. "}"
end

return json
