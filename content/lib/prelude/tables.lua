-- Globals for plain tables. None of them changes what it is given.
local tables = {}

--- A new table with the fields of all the given ones; later ones win.
function tables.with(...)
    local result = {}
    for index = 1, select("#", ...) do
        for key, value in pairs(select(index, ...) or {}) do
            result[key] = value
        end
    end
    return result
end

--- The list of `make(item, position)` for each item of a list, or of `make(position)` up to a count.
function tables.each(listOrCount, make)
    local result = {}
    local isCount = type(listOrCount) == "number"
    for position = 1, isCount and listOrCount or #listOrCount do
        result[#result + 1] = make(isCount and position or listOrCount[position], position)
    end
    return result
end

--- A map that keeps the order of its { key, value } entries. Maps with numbers for keys need it too.
function tables.ordered(entries)
    local map, keys = {}, {}
    for position, entry in ipairs(entries) do
        keys[position] = entry[1]
        map[entry[1]] = entry[2]
    end
    return setmetatable(map, { __order = keys })
end

--- The same fields, but reading one that is not there is an error instead of nil: for palettes and the like.
function tables.strict(fields)
    return setmetatable(tables.with(fields), {
        __index = function(_, key)
            error(("there is no '%s' in this table"):format(key), 2)
        end,
    })
end

return tables
