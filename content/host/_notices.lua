-- The notices as a screen of any width wants them: each paragraph is one line, and an underlined title is bold.
local paragraphs = {}
for paragraph in (read "./third-party-notices.txt" .. "\n"):gsub("\n%s*\n", "\0"):gmatch "%Z+" do
    local title = paragraph:match "^%s*([^\n]+)\n[=-]+%s*$"
    paragraphs[#paragraphs + 1] = title and "<b>" .. title .. "</b>" or paragraph:gsub("%s+", " "):match "^ ?(.-) ?$"
end
return table.concat(paragraphs, "\n\n")
