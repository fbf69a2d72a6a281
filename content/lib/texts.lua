-- Turns files of texts into the tables that the game loads. Each file gives its keys in every language, side by side:
--
--   return { ["Shop.Price"] = { en = "Buy for {0}", es = "Comprar por {0}", ru = "Купить за {0}" } }
local texts = {}

--- The numbers of the placeholders in a text, in one spelling whatever their order.
local function placeholdersOf(text)
    local numbers = {}
    for number in text:gmatch("{(%d+)[^}]*}") do
        numbers[number] = true
    end
    local sorted = {}
    for number in pairs(numbers) do
        sorted[#sorted + 1] = number
    end
    return table.concat(sorted, " ")
end

local function findFault(translations, languages)
    local unknown = with(translations)
    for _, language in ipairs(languages) do
        local text = translations[language]
        if type(text) ~= "string" or text == "" then
            return ("has no text in '%s'"):format(language)
        elseif placeholdersOf(text) ~= placeholdersOf(translations[languages[1]]) then
            return ("has other placeholders in '%s' than in '%s'"):format(language, languages[1])
        end
        unknown[language] = nil
    end
    return next(unknown) and ("has a text in '%s', which is not one of the languages"):format(next(unknown))
end

--- Of two equal keys in one table, Lua silently keeps the last.
local function findRepeatedKey(file)
    local seen = {}
    for key in ("\n" .. read(file)):gmatch '\n%s*%["([^"]+)"%]%s*=' do
        if seen[key] then return key end
        seen[key] = true
    end
end

local function gather(folder, languages)
    local byKey, fileOfKey = {}, {}
    for _, file in ipairs(files(folder)) do
        local repeated = file:match "%.lua$" and findRepeatedKey(file)
        if repeated then error(("%s: '%s' is in it twice"):format(file, repeated), 0) end
        for key, translations in pairs(file:match("%.lua$") and require(file) or {}) do
            local fault = fileOfKey[key] and "is in " .. fileOfKey[key] .. " too" or findFault(translations, languages)
            if fault then
                error(("%s: '%s' %s"):format(file, key, fault), 0)
            end
            byKey[key], fileOfKey[key] = translations, file
        end
    end
    return byKey
end

--- The asset "key", which lists the keys, and one for each language with its texts in the same order.
function texts.tables(folder, languages)
    local byKey, keys = gather(folder, languages), {}
    for key in pairs(byKey) do
        keys[#keys + 1] = key
    end
    local tables = { key = defining({ ["text key"] = keys }, LocalizationAsset { values = keys }) }
    for _, language in ipairs(languages) do
        tables[language] = LocalizationAsset { values = each(keys, function(key) return byKey[key][language] end) }
    end
    return assets(tables)
end

return texts
