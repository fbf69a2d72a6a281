-- Reads a layout's picture: three lines, the left lane first, in which each character is one row of track.
local obstacle = require "lib.levels.obstacle"
local track = require "lib.track"

local picture = {}

picture.rowLength = TrackMeasures.RowLength
picture.rows = track.pieceLength // picture.rowLength
--- Gold is spaced by time, so that it rings at the same pace, and pays the same, at every speed.
picture.secondsPerBar = 0.16

--- The z of a row's middle.
function picture.middleOf(row)
    return (row - 0.5) * picture.rowLength
end

function picture.rowAt(z)
    return math.floor(z / picture.rowLength) + 1
end

--- The legend's entries, as lanes[-1 to 1][row].
function picture.read(lines, legend)
    local lanes = {}
    for lane = -1, 1 do
        local line = assert(lines[lane + 2], "a picture has three lines")
        assert(#line == picture.rows, ("%q has %d rows instead of %d"):format(line, #line, picture.rows))
        lanes[lane] = each(#line, function(row)
            return legend[line:sub(row, row)] or error(("%q is not in the legend"):format(line:sub(row, row)), 0)
        end)
    end
    return lanes
end

--- The kind of obstacle in the row at z, if any.
function picture.kindAt(lane, z)
    local entry = lane[picture.rowAt(z)]
    return entry and entry.meets
end

--- The height of what is run on in a lane.
function picture.floorAt(lane, z)
    local kind = picture.kindAt(lane, z)
    if kind == "ramp" then return obstacle.kinds.ramp.height * (z % picture.rowLength) / picture.rowLength end
    return kind == "deck" and obstacle.kinds.deck.height or 0
end

return picture
