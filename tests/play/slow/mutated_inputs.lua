-- Whatever has become of the save, the configuration document or the downloaded lists, the game starts, every screen of
-- a short tour can be left, and nothing that could not be read is thrown away.
-- Arguments: how many spoilt inputs to try at least, and the number of the first case. A case's number decides all of it.
local files = require "lib.files"
local mutation = require "lib.mutation"
local random = require "lib.random"
local relaunch = require "lib.relaunch"
local samples = require "lib.samples"
local saves = require "lib.saves"
local tour = require "lib.tour"

local IsLong = tonumber(arg[1]) ~= nil
local Kinds = { "save", "database", "downloads", "save", "save", "save", "save" }
local DownloadsInACase = IsLong and 8 or 1
local TriesForAList = 3
local ReadsLists = { lootBoxesButton = true, timeMachineButton = true, character0 = true, rouletteBox = true }
local NextDay = "2024-01-11T12:00:00Z"

-- One case, in a process of its own.

local function spoil(kind, text)
    local spoilt, what = mutation.of(text)
    print(("spoilt %s: %s"):format(kind, what))
    return spoilt
end

local function isGarbled(text)
    return text:find "%S" and not pcall(json.decode, text)
end

local function start()
    watchdog(tour.Patience)
    host { video = "reward", banner = true, interstitial = true, network = math.random(6) > 1 }
    ignore_missing_texts()
    launch()
    wait_until(function() return screen() and screen() ~= "StartupState" end, nil, "the game to load")
end

local function storePreferences(sound)
    for _, preference in ipairs(sound.preferences) do set_pref(table.unpack(preference)) end
end

local steps = {}

--- The player, the reward queue, two other preferences and the document that the host holds, all at once.
function steps.save(sound)
    local original = random.oneOf(sound.players)
    local stored, queue = spoil("player", original), spoil("queue", sound.queue)
    storePreferences(sound)
    set_pref(saves.PlayerStore, saves.Player, stored)
    set_pref(saves.GameStore, saves.RewardQueue, queue)
    for _ = 1, 2 do
        local store, key, text = table.unpack(table.remove(sound.preferences, math.random(#sound.preferences)))
        set_pref(store, key, spoil("preference " .. key, text))
    end
    config(spoil("document", sound.document))
    start()

    local created = json.decode(original).cDT
    if isGarbled(stored) or stored:find('"cDT":"' .. created, 1, true) and player().cDT ~= created then
        assert(pref(saves.PlayerStore, "PersistenceManager::Unreadable.0"), "the unreadable player is gone")
    end
    if isGarbled(queue) then
        assert(pref(saves.GameStore, saves.RewardQueue .. ".Unreadable"), "the unreadable rewards are gone")
    end
    tour.walk()
end

--- The files were spoilt before this process began.
function steps.database(sound)
    start()
    local isSamePlayer = player().cDT == json.decode(sound.players[1]).cDT
    local spoilt, kept = files.read(data_dir() .. "/spoilt.db"), files.read(data_dir() .. "/save.damaged-1.db")
    assert(isSamePlayer or kept or spoilt == "", "the game is lost, and no damaged file was kept")
    assert(not kept or kept == spoilt, "the damaged file has been written to")
    assert(isSamePlayer or not files.read(data_dir() .. "/had-backup"), "the backup was not used")
    tour.walk()
end

--- Downloads spoilt lists until the game has taken one of each. One that it refuses, or reads as the shipped list,
--- leaves it as it was shipped, so another may take its place without a tour. Returns the entry that names them.
local function downloadLists(sound)
    local lists, inUse, announcement = {}, sound.lists, nil
    for _ = 1, TriesForAList do
        for _, name in ipairs { "levels", "rewards", "stickers" } do
            if inUse[name] == sound.lists[name] then lists[name] = spoil(name, sound.lists[name]) end
        end
        announcement = saves.withLists(sound.document, lists)
        config(announcement)
        frames(12)
        inUse = configuration()
    end
    return announcement:match '^{"cIsCs":%b[],'
end

--- Each walk has a document, which arrives on its first screen. New lists come there and on every screen that reads them.
function steps.downloads(sound, count)
    storePreferences(sound)
    set_pref(saves.PlayerStore, saves.Player, random.oneOf(sound.players))
    start()
    host { network = true }
    for _ = 1, count do
        watchdog(tour.Patience)
        saves.enrich()
        local document, entry = spoil("document", sound.document), nil
        tour.walk(function(button)
            if entry and not ReadsLists[button] then return end
            entry = downloadLists(sound)
            config((document:gsub("^{", entry)))
            frames(4)
        end)
    end
end

--- The last of those downloads come back from the cache.
function steps.cached()
    start()
    tour.walk()
end

if arg[1] and not IsLong then
    local step, count = arg[1]:match "(%a+) (%d+)"
    steps[step](json.decode(files.read(data_dir() .. "/../samples.json")), tonumber(count))
    for id in pairs(tour.visits) do print("visited " .. id) end
    return
end

-- The run through the cases.

local Folder = data_dir() .. "/case"
local tally, inputs, failures = {}, 0, 0

local function spoilDatabase()
    local sound = files.read(data_dir() .. "/save.db")
    local spoilt, what = mutation.ofBytes(sound)
    files.write(Folder .. "/save.db", spoilt)
    files.write(Folder .. "/spoilt.db", spoilt)
    if math.random(3) > 1 then
        files.write(Folder .. "/save.backup.db", sound)
        files.write(Folder .. "/had-backup", "")
    end
    return ("spoilt database: %s\n"):format(what)
end

local function play(case)
    local function run(step, ...)
        local argument = ("%s %d"):format(step, DownloadsInACase)
        return relaunch(argument, "--data-dir", Folder, "--seed", tostring(case), "--fps", "20", ...)
    end
    local kind = Kinds[(case - 1) % #Kinds + 1]
    assert(os.execute(("rm -rf '%s' && mkdir '%s'"):format(Folder, Folder)))
    math.randomseed(case)
    local log = kind == "database" and spoilDatabase() or ""
    local code, output = run(kind, "--time", NextDay)
    if code == 0 and kind == "downloads" then
        log = output
        code, output = run "cached"
    end
    return code, log .. output
end

files.write(data_dir() .. "/samples.json", json.encode(samples.take()))
local case = tonumber(arg[2]) or 1
repeat
    local code, output = play(case)
    for verb, kind in ("\n" .. output):gmatch "\n(%a+) (%a+)" do
        inputs = inputs + (verb == "spoilt" and 1 or 0)
        if verb == "spoilt" or verb == "visited" then tally[kind] = (tally[kind] or 0) + 1 end
    end
    if code ~= 0 then
        failures = failures + 1
        print(("CASE %d ENDED WITH %d\n%s"):format(case, code, output))
    end
    case = case + 1
until inputs >= (tonumber(arg[1]) or 10)
print(("%d inputs up to case %d: %s"):format(inputs, case - 1, json.encode(tally)))
assert(failures == 0, failures .. " cases failed")
