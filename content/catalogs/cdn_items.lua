local json = require "lib.json"

local function item(name, module)
    return { Name = name, ConfigurationJson = json.encode(require(module)) }
end

return ShippedCdnItems {
    Configurations = {
        item("KVMN4_TIME_MACHINE_LEVELS", "./economy/_levels"),
        item("KVMN4_REWARDS", "./economy/_pools"),
        item("KVMN4_STICKERS", "./economy/_stickers"),
    },
}
