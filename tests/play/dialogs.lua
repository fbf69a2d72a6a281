-- Every way out of every dialog, and what each tells the screen that asked.
local expect = require "lib.expect"

local Root = "GameIntroVideoState"

local function leave(way)
    if way == "back" then
        back()
    elseif way == "background" then
        tap_at(0.5, 0.05)
    else
        tap(way)
    end
    wait_screen(Root, 2)
end

host { language = arg[1] }
launch()
wait_screen(Root)

for _, case in ipairs { { "positiveButton", "yes" }, { "negativeButton", "no" }, { "closeButton" }, { "background" }, { "back" } } do
    push("CustomDialogState", "exit_game.title", "exit_game.text")
    wait_screen "CustomDialogState"
    shot "question"
    leave(case[1])
    expect.equal(table.concat(answers()), case[2] or "")
end

for _, way in ipairs { "background", "back" } do
    push "ExitGameState"
    wait_screen "ExitGameState"
    shot "exit"
    leave(way)
end

for _, notice in ipairs { { "VideoNotAvailableState", network = true }, { "NoInternetConnectionState", network = false } } do
    host { network = notice.network }
    for _, way in ipairs { "okButton", "closeButton", "background", "back" } do
        push "PlayVideoState"
        wait_screen(notice[1])
        shot(notice[1])
        leave(way)
    end
end

for _, video in ipairs { { "skip", "NoReward" }, { "reward", "Success" } } do
    host { network = true, video = video[1] }
    seconds(1)
    push "PlayVideoState"
    wait_screen "PlayVideoState"
    wait_screen(Root)
    expect.equal(table.concat(answers()), video[2] .. " on " .. Root)
end
