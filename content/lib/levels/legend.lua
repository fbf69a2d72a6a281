-- What the characters of a layout stand for. An entry has any of
--   template: what is placed; of a list, a row takes one
--   wide:     what is placed instead, once, when all three lanes of the row have it
--   meets:    the kind of obstacle that the runner has to treat it as
--   gold:     "line" along whatever is run on, or "arc" as a jump flies
--   offset, turn, scale, data, children, ignoresMirroring: as for a placement (see lib.levels.block)
local obstacle = require "lib.levels.obstacle"

local legend = {}

legend.goldBar = "placeables/GoldBar"

--- A flight needs a long stretch ahead, which the slow stages seldom have. Where they do, nothing else is offered;
--- elsewhere a jetpack turns into another power-up by itself.
local function powerUpsAt(speed)
    local LastSlowSpeed = 20
    return { PowerUpGeneratorData { powerUps = speed <= LastSlowSpeed and { "JetPack" } or { "Magnet", "Shield", "JetPack" } } }
end

--- The characters that all eras share. `obstacles` are the era's templates by path.
function legend.standard(obstacles)
    local function entry(kind, gold)
        local byLanes = { [1] = {}, [3] = {} }
        for assetPath, template in pairs(obstacles) do
            local record = obstacle.recordOf(template)
            assert(record, assetPath .. " is none of the kinds of obstacle")
            if record.kind == kind then table.insert(byLanes[record.lanes], assetPath) end
        end
        assert(#byLanes[1] > 0, ("the era needs a %s for one lane"):format(kind))
        return { template = byLanes[1], wide = byLanes[3][1] and byLanes[3], meets = kind, gold = gold }
    end

    return {
        ["."] = {},
        ["o"] = { gold = "line" },
        ["^"] = { gold = "arc" },
        ["j"] = entry "hurdle",
        ["J"] = entry("hurdle", "arc"),
        ["s"] = entry "arch",
        ["S"] = entry("arch", "line"),
        ["X"] = entry "pillar",
        ["/"] = entry "ramp",
        ["="] = entry "deck",
        ["#"] = entry("deck", "line"),
        ["$"] = { template = "placeables/GoldPile" },
        ["?"] = { template = "placeables/PowerUpGenerator", data = powerUpsAt },
        [">"] = { template = "placeables/SpeedPad", data = { SpeedPadData { TriggerEffect = true } } },
    }
end

return legend
