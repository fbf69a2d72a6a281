local files = {}

--- The whole file, or nil without one.
function files.read(path)
    local file <close> = io.open(path, "rb")
    return file and file:read "a"
end

function files.write(path, bytes)
    local file <close> = assert(io.open(path, "wb"))
    file:write(bytes)
end

return files
