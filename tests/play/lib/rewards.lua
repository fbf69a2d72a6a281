-- Opening rewards, and getting through their presentation.
local rewards = { Screen = "LootBoxRewardState" }

function rewards.stickers(...)
    local ids = {}
    for index, number in ipairs { ... } do
        ids[index] = ("sticker-%04d"):format(number)
    end
    return ids
end

--- Takes the arguments of `push`.
function rewards.open(...)
    push(rewards.Screen, ...)
    wait_screen(rewards.Screen)
end

function rewards.tap()
    tap_at(0.5, 0.5)
end

function rewards.isShowing(text)
    for _, shown in ipairs(texts()) do
        if shown == text then
            return true
        end
    end
    return false
end

--- Calls `step` until the screen is leaving, and waits for the next one.
function rewards.finish(step)
    local deadline = elapsed() + 60
    while screen() == rewards.Screen and settled() do
        assert(elapsed() < deadline, "the presentation does not end")
        step()
    end
    wait_until(settled)
end

--- What each closed screen has reported, oldest first, as "skipped/available".
function rewards.skips()
    local reports = {}
    for _, event in ipairs(events()) do
        if event.eid == "rewards-skip" then
            table.insert(reports, ("%s/%s"):format(event.p3, event.p4))
        end
    end
    return reports
end

return rewards
