local relaunch = require "lib.relaunch"

--- Plays each function of the table in a process of its own, as a new game. Given an argument, plays only that one.
return function(cases)
    if arg[1] then
        return cases[arg[1]]()
    end
    for name in pairs(cases) do
        local code, output = relaunch(name, "--data-dir", data_dir() .. "/" .. name)
        assert(code == 0, output)
    end
end
