-- Spoils texts at random, as a careless backend, another version of the game or a failing disk might.
-- Each function returns the spoilt text and a few words on what was done to it.
local random = require "lib.random"

local mutation = {}

local oneOf = random.oneOf

local Integers = { "0", "0", "-1", "1", "2", "7", "99", "1000000", "-1000000", "2147483647", "-2147483648" }
--- Most fields refuse these, and the whole document with them.
local OtherNumbers = {
    "9223372036854775807", "9223372036854775807", "-9223372036854775808", "18446744073709551615", "4294967296",
    "0.5", "1e-30", "3e38", "-3e38", "1e308",
}
local Texts = {
    "", " ", "unknown", "era-9", "era-0_special", "gorvo", "gorvo_default", "keys", "epic-box", "{0} {7} {", "<b><size=9999>", "../..",
    "0001-01-01T00:00:00Z", "9999-12-31T23:59:59Z", "\u{202E}\u{1F985}", ("x"):rep(3000),
}
local OtherTypes = { "true", "false", "[]", "{}", '"text"', '"12"', "3", "[null]", "[[]]", '{"a":1}' }

--- Whether the text in hand should stay readable: after one wrong type, nothing else in it is ever tried.
local isGentle

local function oddNumber()
    return oneOf(not isGentle and math.random(3) == 1 and OtherNumbers or Integers)
end

--- Stands for JSON that Lua has no value for, until the document has been written.
local function verbatim(text)
    return "@@" .. text:gsub('"', "'") .. "@@"
end

local function encode(document)
    return (json.encode(document):gsub('"@@(.-)@@"', function(text) return (text:gsub("'", '"')) end))
end

local function isContainer(value)
    return type(value) == "table" and value ~= json.null
end

--- Sorted, so that a seed always picks the same.
function mutation.keysOf(container)
    local keys = {}
    for key in pairs(container) do keys[#keys + 1] = key end
    table.sort(keys)
    return keys
end

--- How many different fields lie below. The entries of a list are all alike.
local function varietyOf(value)
    if not isContainer(value) then return 1 end
    if value[1] then return 1 + varietyOf(value[1]) end
    local variety = 1
    for _, inner in pairs(value) do variety = variety + varietyOf(inner) end
    return variety
end

local function pickKey(container)
    local tickets = {}
    for _, key in ipairs(mutation.keysOf(container)) do
        for _ = 1, math.ceil(varietyOf(container[key]) ^ 0.6) do tickets[#tickets + 1] = key end
    end
    return oneOf(tickets)
end

--- Goes down from the root by random steps, so that a long list gets little more attention than a number beside it.
local function pickPlace(root)
    local parent, key, path = root, 1, ""
    while isContainer(parent[key]) and next(parent[key]) and (parent == root or math.random(10) > 1) do
        parent, key = parent[key], pickKey(parent[key])
        path = path .. "/" .. key
    end
    return parent, key, path
end

local function copyOf(value)
    return json.decode(json.encode { value })[1]
end

local function oddValueLike(value, root)
    if type(value) == "string" and value:find "^@@" then
        return value
    elseif type(value) == "number" or type(value) == "string" and tonumber(value) then
        return type(value) == "string" and oddNumber() or verbatim(oddNumber())
    elseif type(value) == "boolean" then
        return not value
    elseif type(value) == "string" then
        local parent, key = pickPlace(root)
        return type(parent[key]) == "string" and math.random(2) == 1 and parent[key] or oneOf(Texts)
    end
    return verbatim(isContainer(value) and #value > 0 and "[]" or "{}")
end

local function drop(parent, key)
    if type(key) == "number" then table.remove(parent, key) else parent[key] = nil end
end

local function duplicate(parent, key)
    local list = type(key) == "number" and parent or parent[key]
    if not isContainer(list) or #list == 0 then return drop(parent, key) end
    local entry = oneOf(list)
    for _ = 1, oneOf { 1, 1, 5, 20 } do table.insert(list, math.random(#list), copyOf(entry)) end
end

local function setOdd(parent, key, root)
    parent[key] = oddValueLike(parent[key], root)
end

--- The same change to that field of every record in the document, such as every weight at 0.
local function setOddEverywhere(parent, key, root)
    local value = oddValueLike(parent[key], root)
    local function visit(container)
        for name, inner in pairs(container) do
            if name == key and type(key) == "string" then
                container[name] = value
            elseif isContainer(inner) then
                visit(inner)
            end
        end
    end
    visit(root)
    parent[key] = value
end

--- The first two are not gentle.
local Edits = {
    { "mistyped", function(parent, key) parent[key] = verbatim(oneOf(OtherTypes)) end },
    { "null", function(parent, key) parent[key] = json.null end },
    { "dropped", drop }, { "duplicated", duplicate },
    { "odd", setOdd }, { "odd", setOdd }, { "odd", setOdd }, { "odd", setOdd }, { "odd", setOdd },
    { "odd everywhere", setOddEverywhere }, { "odd everywhere", setOddEverywhere },
}

--- A few edits of any kind, or many that are likely to leave the text readable.
function mutation.ofStructure(text)
    local root, done = { json.decode(text) }, {}
    isGentle = math.random(2) == 1
    for number = 1, math.random(isGentle and 16 or 4) do
        local parent, key, path = pickPlace(root)
        local name, edit = table.unpack(parent == root and { "odd", setOdd } or Edits[math.random(isGentle and 3 or 1, #Edits)])
        edit(parent, key, root)
        done[number] = ("%s %s %.30s"):format(path, name, encode { parent[key] })
    end
    return encode(root[1]), table.concat(done, "; ")
end

--- Cuts the text short, blanks a stretch of it or flips some of its bits.
function mutation.ofBytes(text)
    local at, way = math.random(math.max(#text, 1)), math.random(4)
    if way == 1 or #text == 0 then
        return text:sub(1, at - 1), "cut at " .. at
    elseif way == 2 then
        local length = math.min(oneOf { 1, 16, 512, 4096 }, #text - at + 1)
        return text:sub(1, at - 1) .. ("\0"):rep(length) .. text:sub(at + length), ("%d blanked at %d"):format(length, at)
    end
    local flips = oneOf { 1, 1, 2, 20 }
    for _ = 1, flips do
        at = math.random(#text)
        text = text:sub(1, at - 1) .. string.char(text:byte(at) ~ 1 << math.random(0, 7)) .. text:sub(at + 1)
    end
    return text, ("%d flipped, the last at %d"):format(flips, at)
end

--- Whichever suits the text, which need not be JSON. The result always differs from it.
function mutation.of(text)
    local spoilt, what
    isGentle = false
    repeat
        if math.random(8) == 1 then
            spoilt, what = mutation.ofBytes(text)
        elseif text:find "^[%[{]" then
            spoilt, what = mutation.ofStructure(text)
        else
            spoilt = tonumber(text) and oddNumber() or oneOf(Texts)
            what = spoilt:sub(1, 30)
        end
    until spoilt ~= text
    return spoilt, what
end

return mutation
