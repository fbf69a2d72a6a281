-- The part of the ledger that spans frames: what is earned by playing or watching is paid once, and is not forgotten.
-- None of it is stored until it is paid, so each launch starts afresh.
local earnings = {}

--- The screen whose every visit earns one of these.
local Sources = { RouletteState = "spin", PlayVideoState = "video", SaveMeState = "continue" }

local unclaimed, wasOnStack = {}, {}
local runGold, creditedGold = 0, 0
local isVideoUnanswered, isContinuePaid = false, false

function earnings.claim(what)
    assert(unclaimed[what], ("one %s was booked twice, or never earned"):format(what))
    unclaimed[what] = nil
end

function earnings.payForContinue()
    earnings.claim "continue"
    isContinuePaid = true
end

function earnings.creditRun(gold)
    creditedGold = creditedGold + gold
end

local function arrive(id)
    assert(id ~= "RouletteRewardSequenceState" or not unclaimed.spin, "the wheel's prize was not credited")
    if id == "PlayVideoState" then
        assert(not isVideoUnanswered, "the outcome of the video before this one reached nobody")
        isVideoUnanswered = true
    end
    if Sources[id] then unclaimed[Sources[id]] = true end
end

local function watchRun(isOpen)
    local now = isOpen and run()
    if now then
        runGold = now.gold
    elseif not isOpen then
        assert(creditedGold == runGold, ("a run collected %d gold, but %d was credited"):format(runGold, creditedGold))
        runGold, creditedGold = 0, 0
    end
end

--- Call it after every frame with that frame's analytics events, before anything is claimed.
function earnings.watch(events)
    local isOnStack = {}
    for _, id in ipairs(stack()) do
        isOnStack[id] = true
        if not wasOnStack[id] then arrive(id) end
    end
    -- The credit may come in the very frame in which the run leaves the stack, and is booked after this.
    local isRunOpen = isOnStack.RunnerState or wasOnStack.RunnerState
    wasOnStack = isOnStack
    if isContinuePaid and not isOnStack.SaveMeState then
        assert(run() and run().state ~= "Dead", "a continue was paid for, but the run does not go on")
        isContinuePaid = false
    end
    watchRun(isRunOpen)
    for _, event in ipairs(events) do
        if event.gid == "video-offers" and (event.eid == "complete" or event.eid == "fail") then
            isVideoUnanswered = false
        end
    end
end

return earnings
