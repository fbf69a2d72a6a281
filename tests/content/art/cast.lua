-- Everybody in their default skin, each alone and all in a row.
local anatomy = require "lib.anatomy"

local Spacing = 1.2
local Names = { "firsa", "wenzo", "sefine", "brolo", "dorbo", "pello", "gorvo" }

local figures, row = {}, {}
for index, name in ipairs(Names) do
    local folder = "characters." .. name
    local figure = anatomy.figure(require(folder .. ".head"), require(folder .. ".default_skin"))
    figures[name] = copy(figure, { Animator {} })
    row[index] = object(name) { from = figure, position = { ((#Names + 1) / 2 - index) * Spacing, 0, 0 } }
end

return assets(with(figures, { row = object(row) }))
