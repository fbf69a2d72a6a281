-- `cook` runs every content file through this one. Content sees only the environment made here: no clock, no files
-- outside the content, no globals of its own, and nothing whose order could differ from one run to the next.
local cookedFile = ...

local environment = {
    null = null,
    -- The path of the asset that the file being cooked makes.
    cookedPath = cookedFile:match("^(.*)%.lua$"),
    -- The configuration document's section of that key, as the game has it built in.
    builtInSection = builtInSection,
    assert = assert, error = error, pcall = pcall, print = print, select = select,
    type = type, tonumber = tonumber, tostring = tostring, ipairs = ipairs,
    getmetatable = getmetatable, setmetatable = setmetatable,
    rawequal = rawequal, rawget = rawget, rawlen = rawlen, rawset = rawset,
    math = math, string = string, table = table, utf8 = utf8,
}

-- Order

local unstableSort = table.sort

local function keyBefore(a, b)
    if type(a) ~= type(b) then
        return type(a) < type(b)
    end
    return a < b
end

local function sortedKeys(record)
    local keys = {}
    for key in next, record do
        keys[#keys + 1] = key
    end
    unstableSort(keys, keyBefore)
    return keys
end

--- Numbers first, then texts, each ascending; an `ordered` table goes in its own order.
function environment.pairs(record)
    local metatable = getmetatable(record)
    local keys, position = metatable and metatable.__order or sortedKeys(record), 0
    return function()
        repeat
            position = position + 1
        until keys[position] == nil or rawget(record, keys[position]) ~= nil
        return keys[position], rawget(record, keys[position])
    end
end

function environment.next(record, previous)
    for _, key in ipairs(sortedKeys(record)) do
        if previous == nil or keyBefore(previous, key) then
            return key, record[key]
        end
    end
    return nil
end

--- Stable, unlike Lua's own, which also picks its pivots by the clock.
function table.sort(list, before)
    before = before or function(a, b) return a < b end
    local items, positions = table.move(list, 1, #list, 1, {}), {}
    for position = 1, #items do
        positions[position] = position
    end
    unstableSort(positions, function(a, b)
        return before(items[a], items[b]) or (a < b and not before(items[b], items[a]))
    end)
    for index, position in ipairs(positions) do
        list[index] = items[position]
    end
end

-- Each file has an interpreter of its own, so it always draws the same numbers.
local seedRandom = math.randomseed
seedRandom(1)

function math.randomseed(seed)
    seedRandom((assert(seed, "a seed is needed")))
end

-- Files

local running = {}
local modules = {}

--- A path in the content. One that starts with "./" or "../" is taken from the folder of the file whose top level is
--- running, whichever helper it is passed to.
function environment.path(text)
    if not text:match("^%.%.?/") then
        return text
    end
    local steps = {}
    for step in (running[#running] .. "/../" .. text):gmatch("[^/]+") do
        if step == ".." then
            steps[#steps] = nil
        elseif step ~= "." then
            steps[#steps + 1] = step
        end
    end
    return table.concat(steps, "/")
end

--- The text of a file.
function environment.read(file)
    file = environment.path(file)
    return readFile(file) or error("there is no file " .. describeFile(file), 2)
end

--- The paths of the files in a folder, at any depth, sorted.
function environment.files(folder)
    return listFiles((environment.path(folder):gsub("/?$", "/", 1)))
end

local function run(file)
    local text = readFile(file) or error("there is no file " .. describeFile(file), 3)
    for _, outer in ipairs(running) do
        if outer == file then
            error("files require each other: " .. table.concat(running, ", ") .. ", " .. file, 3)
        end
    end
    local chunk, problem = load(text, "@" .. describeFile(file), "t", environment)
    if not chunk then
        error(problem, 0)
    end
    running[#running + 1] = file
    local result = chunk()
    running[#running] = nil
    return result
end

--- What another file returns, by a name such as "lib.shapes" or a path such as "./colors".
function environment.require(name)
    local file = (name:find("/") and environment.path(name):gsub("%.lua$", "") or name:gsub("%.", "/")) .. ".lua"
    if modules[file] == nil then
        modules[file] = run(file) or false
    end
    return modules[file]
end

-- Globals

local function typeMaker(name)
    return function(fields)
        local record = { ["$type"] = name }
        for key, value in next, fields do
            record[key] = value
        end
        return record
    end
end

local globals = {}

for name, constants in next, { GameLayers = GameLayers, TrackMeasures = TrackMeasures } do
    environment[name] = setmetatable(constants, {
        __index = function(_, key) error(("there is no '%s' among the %s"):format(key, name), 2) end,
    })
end

setmetatable(environment, {
    __index = function(_, name)
        globals[name] = globals[name] or isType(name) and typeMaker(name)
        return globals[name] or error(("there is no variable or type '%s'"):format(name), 2)
    end,
    __newindex = function(_, name)
        error(("'%s' would be a global; declare it with 'local'"):format(name), 2)
    end,
})

for _, library in ipairs { "lib.prelude.tables", "lib.prelude.objects", "lib.prelude.assets" } do
    for name, value in next, environment.require(library) do
        rawset(environment, name, value)
    end
end

local result = run(cookedFile)
if result == nil then
    error(describeFile(cookedFile) .. ": returns nothing", 0)
end
local isAsset = type(result) == "table" and (rawget(result, "$type") or rawget(result, "$build") or rawget(result, "$assets")
    or rawget(result, "$file"))
return isAsset and result or nil
