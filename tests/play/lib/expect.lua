-- Checks that say what they found, at the line of the script.
local expect = {}

function expect.equal(actual, wanted)
    if actual ~= wanted then
        error(("expected %s, found %s"):format(json.encode(wanted), json.encode(actual)), 2)
    end
end

function expect.contains(text, part)
    if not text:find(part, 1, true) then
        error(("expected %q in %q"):format(part, text), 2)
    end
end

--- One of the visible texts is exactly this.
function expect.text(wanted)
    for _, text in ipairs(texts()) do
        if text == wanted then
            return
        end
    end
    error(("expected the text %q among %s"):format(wanted, json.encode(texts())), 2)
end

--- One of the visible texts is that number, with or without a currency's icon.
function expect.price(amount)
    for _, text in ipairs(texts()) do
        if text:match "^%s*(%d+)%s*$" == tostring(amount) then
            return
        end
    end
    error(("expected the price %d among %s"):format(amount, json.encode(texts())), 2)
end

--- Up to there, the limiter works without being noticed.
expect.highestPeak = 1.4

--- All these sounds have started since the script last listened, and the mix has not been overloaded.
function expect.heard(...)
    local heard, peak = {}, sound_peak()
    for _, name in ipairs(sounds()) do heard[name] = true end
    for _, name in ipairs { ... } do
        if not heard[name] then error(("expected the sound %s among %s"):format(name, json.encode(heard)), 2) end
    end
    if peak > expect.highestPeak then error(("the mix has peaked at %.2f"):format(peak), 2) end
end

function expect.failure(part, action, ...)
    local succeeded, message = pcall(action, ...)
    if succeeded or not message:find(part, 1, true) then
        error(("expected an error with %q, found %s"):format(part, message), 2)
    end
end

return expect
