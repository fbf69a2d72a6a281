-- Every skin that is won or bought, each alone and all in a row.
local anatomy = require "lib.anatomy"

local Spacing = 1.2
local Skins = { "firsa_diver", "wenzo_explorer", "sefine_pirate", "brolo_cyber", "brolo_roman", "dorbo_gladiator", "pello_dino" }
--- The joints that headgear hides, as in the game.
local Covered = { dorbo_gladiator = { "DorboWenzoLeftEar", "DorboWenzoRightEar" } }

local figures, row = {}, {}
for index, id in ipairs(Skins) do
    local character, skin = id:match("(%a+)_(%a+)")
    local folder = "characters." .. character .. "."
    local figure = anatomy.figure(require(folder .. "head"), require(folder .. skin .. "_skin"))
    local changes = { Animator {} }
    for _, joint in ipairs(Covered[id] or {}) do changes["/" .. joint] = { scale = { 0, 0, 0 } } end
    figures[id] = copy(figure, changes)
    row[index] = object(id) { from = figures[id], position = { ((#Skins + 1) / 2 - index) * Spacing, 0, 0 } }
end

return assets(with(figures, { row = object(row) }))
