local function quoted(text)
    return "'" .. text:gsub("'", [['\'']]) .. "'"
end

--- Runs the current script again in a process of its own, with `step` as its first argument, on a data folder that all
--- such runs share. Further arguments are options of playtest, among which `--data-dir` gives the run another folder.
--- Returns the exit code and all that it printed.
return function(step, ...)
    local folder = data_dir() .. "/relaunched"
    local words = { arg[-1], arg[0], "--no-draw", "--out", folder, ... }
    if not table.concat(words, " "):find(" --data-dir ", 1, true) then
        table.move({ "--data-dir", folder }, 1, 2, #words + 1, words)
    end
    table.move({ "--", step }, 1, 2, #words + 1, words)
    for index, word in ipairs(words) do
        words[index] = quoted(word)
    end
    local process = io.popen(table.concat(words, " ") .. " 2>&1")
    local output = process:read "a"
    local _, ending, code = process:close()
    return ending == "exit" and code or -code, output
end
