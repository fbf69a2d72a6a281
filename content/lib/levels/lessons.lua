-- The scripted layouts of the first run, in whichever era that is. Only the swipe that a lesson asks for gets through,
-- so the runner's way is known: all the gold lies on it, and nothing can be hit.
local picture = require "lib.levels.picture"

local Slowest = { 12, 12 }
--- How far before its obstacle the world stops for a move, and from how far a quick player's own swipe counts.
local Leap, Dodge, EarlyLeap = 3.6, 7, 6

local function trigger(row, lead, data)
    return { template = "placeables/TutorialTrigger", at = { 0, 0, picture.middleOf(row) - lead }, data = { TutorialTriggerData(data) } }
end

local function lesson(direction, row, lead)
    return trigger(row, lead, { swipeDirection = direction })
end

local function early(direction, row)
    return trigger(row, EarlyLeap, { swipeDirection = direction, optional = true })
end

return {
    lesson_start = {
        type = "RaceStart", speeds = Slowest, bend = { 0, -0.6 },
        "..............................",
        "..............oooooo...ooooooo",
        "..............................",
    },
    lesson_moves = {
        speeds = Slowest, bend = { 0, -0.6 },
        "..j.........s.........X.......",
        "ooJooo...oooSooo......X.......",
        "..j.........s.........oooooo..",
        place = { early("Up", 3), lesson("Up", 3, Leap), early("Down", 13), lesson("Down", 13, Leap), lesson("Right", 23, Dodge) },
    },
    lesson_in_the_air = {
        speeds = Slowest, bend = { 0, -0.6 },
        "..X.........jX........X.......",
        "..ooooooo...jX........oooo..$.",
        "..X.........j.ooooo...X.......",
        place = {
            lesson("Left", 3, Dodge), lesson("Up", 13, Leap), lesson("Right", 13, 0.8), lesson("Left", 23, Dodge),
            trigger(27, 0, { endTutorial = true }),
        },
    },
    lesson_alone = {
        speeds = Slowest,
        "..........ooooo.........j.....",
        ".oooooo.........X...ooooJoo...",
        "..........ooooo.........j.....",
    },
}
