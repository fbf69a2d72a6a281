-- Every way out of every dialog, and what each tells the screen that asked.
local expect = require "lib.expect"

local Film, Exit = "GameIntroVideoState", "ExitGameState"

local function leave(way, below)
    if way == "back" then
        back()
    elseif way == "background" then
        tap_at(0.5, 0.05)
    else
        tap(way)
    end
    wait_screen(below, 2)
end

launch()
wait_screen(Film)

for _, way in ipairs { "background", "back" } do
    back()
    wait_screen(Exit)
    shot "exit"
    leave(way, Film)
end

-- The film waits under this dialog for as long as the rest takes.
back()
wait_screen(Exit)

for _, case in ipairs { { "positiveButton", "yes" }, { "negativeButton", "no" }, { "closeButton" }, { "background" }, { "back" } } do
    push("CustomDialogState", "exit_game.title", "exit_game.text")
    wait_screen "CustomDialogState"
    shot "question"
    leave(case[1], Exit)
    expect.equal(table.concat(answers()), case[2] or "")
end

for _, notice in ipairs { { "VideoNotAvailableState", network = true }, { "NoInternetConnectionState", network = false } } do
    host { network = notice.network }
    for _, way in ipairs { "okButton", "closeButton", "background", "back" } do
        push "PlayVideoState"
        wait_screen(notice[1])
        shot(notice[1])
        leave(way, Exit)
    end
end

back()
wait_screen(Film)
for _, video in ipairs { { "skip", "NoReward" }, { "reward", "Success" } } do
    host { network = true, video = video[1] }
    seconds(1)
    push "PlayVideoState"
    wait_screen "PlayVideoState"
    wait_screen(Film)
    expect.equal(table.concat(answers()), video[2] .. " on " .. Film)
end

back()
wait_screen(Exit)
assert(not quit_requested(), "the game quit unasked")
tap "exitButton"
assert(quit_requested(), "the exit button did not quit")
