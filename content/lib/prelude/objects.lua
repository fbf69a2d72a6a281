-- Globals for scene objects, templates and scenes. An object is a plain table that is never changed once it is made,
-- so one can be used in any number of places.
local objects = {}

local function isPart(value)
    return value["$type"] or value["$build"]
end

local function isObject(value)
    return value["$type"] == "SceneObject"
end

--- Appends the components and children in the list part of `source`: plain lists are spliced in, `false` is skipped.
local function addParts(parts, source)
    for key, item in pairs(source) do
        if type(key) == "number" and item then
            if type(item) ~= "table" or (not isPart(item) and type(next(item)) == "string") then
                error(("item %d is no component, object or list of them"):format(key), 0)
            elseif isPart(item) then
                parts[#parts + 1] = item
            else
                addParts(parts, item)
            end
        end
    end
    return parts
end

local function isRecord(value)
    return type(value) == "table" and type(next(value)) == "string"
end

--- Records are merged field by field; lists, other values and records that name a type replace what was there.
local function merge(original, changes)
    if not isRecord(original) or not isRecord(changes) or isPart(changes) then
        return changes
    end
    local result = with(original)
    for key, value in pairs(changes) do
        result[key] = merge(original[key], value)
    end
    return result
end

--- The positions in "$parts" that lead to the nearest object of that name below `object`.
local function routeToNearest(object, name)
    local queue = { { object = object } }
    for _, place in ipairs(queue) do
        for position, part in ipairs(place.object["$parts"] or {}) do
            if isObject(part) then
                local route = table.move(place, 1, #place, 1, { object = part })
                route[#route + 1] = position
                if part.name == name then
                    return route
                end
                queue[#queue + 1] = route
            end
        end
    end
    error(("there is no object '%s' to change"):format(name), 0)
end

local function positionOfComponent(object, typeName)
    for position, part in ipairs(object["$parts"] or {}) do
        if part["$type"] == typeName then
            return position
        end
    end
    error(("'%s' has no %s to change"):format(object.name or "the root", typeName), 0)
end

local function routeTo(object, link)
    local names, component = link:match("^([^:]*):?(.*)$")
    local route = {}
    for name in names:gmatch("[^/]+") do
        local steps = routeToNearest(object, name)
        table.move(steps, 1, #steps, #route + 1, route)
        object = steps.object
    end
    route[#route + 1] = component ~= "" and positionOfComponent(object, component) or nil
    return route
end

local function withParts(object, parts)
    return with(object, { ["$parts"] = parts })
end

local function copyOfParts(object)
    local parts = object["$parts"] or {}
    return table.move(parts, 1, #parts, 1, {})
end

local function changeAt(object, route, depth, changes)
    if depth > #route then
        return changes and objects.copy(object, changes)
    end
    local parts, position = copyOfParts(object), route[depth]
    parts[position] = changeAt(parts[position], route, depth + 1, changes)
    if not parts[position] then
        table.remove(parts, position)
    end
    return withParts(object, parts)
end

--- Any asset, component or object with some fields changed. For an object or a scene, `changes` may also list further
--- parts and reach inside: ["/icon"] = { active = false }, ["label:Text"] = { text = "Buy" }, ["/badge"] = false.
function objects.copy(original, changes)
    if not original["$parts"] then
        return merge(original, changes)
    end
    local result = withParts(original, addParts(copyOfParts(original), changes))
    for key, value in pairs(changes) do
        if type(key) == "string" and key:find("[/:]") then
            result = changeAt(result, routeTo(result, key), 1, value)
        elseif type(key) == "string" then
            result[key] = value
        end
    end
    return result
end

local function makeObject(name, description)
    local result = objects.copy(description.from or { ["$type"] = "SceneObject", ["$parts"] = {} }, description)
    result.name = name or result.name
    result.from = nil
    return result
end

--- object "name" { fields, components, children }. A template's root needs no name: it gets its file's.
--- With `from = template` it starts as a copy of that one, and takes the same changes as `copy`.
function objects.object(nameOrDescription)
    if type(nameOrDescription) == "table" then
        return makeObject(nil, nameOrDescription)
    end
    return function(description)
        return makeObject(nameOrDescription, description)
    end
end

--- A scene of the listed objects.
function objects.scene(description)
    return objects.copy({ ["$type"] = "SceneAsset", ["$parts"] = {} }, description)
end

return objects
