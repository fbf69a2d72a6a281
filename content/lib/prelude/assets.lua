-- Globals for assets, links and pictures.
local prelude = {}

--- Several assets from one file, by name: each gets the file's path, a slash and its name.
function prelude.assets(byName)
    return { ["$assets"] = byName }
end

--- A link to an asset, which may be given from the running file's folder: asset "./head", asset "ui/button#label".
function prelude.asset(assetPath)
    return "@" .. path(assetPath)
end

--- Hands a description to one of the builders in tools/cook/Builders.cpp, whose result takes its place.
function prelude.build(builder, description)
    return with(description, { ["$build"] = builder })
end

--- The asset, declaring names that other assets' fields may use, by vocabulary: { ["text key"] = { "Play" } }.
function prelude.defining(names, asset)
    return with(asset, { ["$defines"] = names })
end

--- The bytes of a file as they are, such as a font's.
function prelude.bytes(file)
    return prelude.build("bytes", { file = path(file) })
end

--- A file that the game opens by its path among the streaming assets, such as a film, instead of from a bundle.
--- It holds bytes or a text. Fields name it by the vocabulary "streamed file".
--- The path of one that only tests use starts with "tests/".
function prelude.streamedFile(file, bytes)
    return prelude.defining({ ["streamed file"] = { file } }, { ["$file"] = file, bytes = bytes })
end

--- An SVG document of that size around some elements: a text, or a list of texts and lists.
function prelude.svg(width, height, elements)
    local function join(part)
        return type(part) == "table" and table.concat(each(part, join)) or part or ""
    end
    return ('<svg xmlns="http://www.w3.org/2000/svg" width="%s" height="%s" viewBox="0 0 %s %s">%s</svg>'):format(
        width, height, width, height, join(elements))
end

--- A picture is SVG text or the path of an SVG file, alone or as the first item of a table of options.
local function describePicture(picture)
    local description = with(type(picture) == "string" and { picture } or picture)
    description.svg = description[1]:find("<") and description[1] or read(description[1])
    description[1] = nil
    return description
end

--- A texture from one picture. Options: scale, mipmaps, repeat, halvable (see below, but false by default).
function prelude.picture(picture)
    return prelude.build("picture", describePicture(picture))
end

--- A texture of many pictures, and a sprite for each at the atlas's path, a slash and its name.
---   folder:  every SVG file in it is a sprite, named after the file.
---   sprites: pictures by name, with the options border, pivot and scale; for a file of `folder`, only the options.
---   scale, mipmaps: for the whole atlas.
---   halvable: true by default. A small screen is then given half the size, so enlarge no sprite much.
function prelude.atlas(description)
    local sprites = {}
    for _, file in ipairs(description.folder and files(description.folder) or {}) do
        local name = file:match("([^/]+)%.svg$")
        if name then
            sprites[name] = { file }
        end
    end
    for name, picture in pairs(description.sprites or {}) do
        sprites[name] = with(sprites[name], type(picture) == "string" and { picture } or picture)
    end
    for name, picture in pairs(sprites) do
        sprites[name] = describePicture(picture[1] and picture or error(("the sprite '%s' has no picture"):format(name), 2))
    end
    local atlas = with(description, { sprites = sprites })
    atlas.folder = nil
    return prelude.build("atlas", atlas)
end

return prelude
