-- Boxes, pictures, words and layouts. None of them takes touches.
local draw = require "lib.drawing"
local element = require "lib.ui.element"
local palette = require "ui._palette"

local helper, filling = element.helper, element.filling
local ui = {}

local MapWidth, BandHeight = 256, 4

--- The path of a sprite of the kit; a path stays as it is.
function ui.sprite(name)
    return name and (name:find("/") and name or "ui/kit/" .. name)
end

--- An empty rectangle.
ui.box = helper("", filling(), function(_, contents)
    return contents
end)

--- A `sprite` with its borders kept, or without one a plain `color`. `zoom` scales the borders.
--- With `blocks` it stops touches.
ui.image = helper("sprite color zoom blocks material", filling(), function(options, contents)
    local image = UiImage {
        sprite = ui.sprite(options.sprite),
        sliced = true,
        pixelsPerUnit = options.zoom and 1 / options.zoom,
        color = options.color,
        material = options.material,
        raycastTarget = options.blocks or false,
    }
    return { image, contents }
end)

--- A picture that keeps its shape: an `icon` (a currency's id, "trophy", ...), a `glyph` ("close", ...) or any `sprite`.
ui.icon = helper("icon glyph sprite color", { size = 128 }, function(options, contents)
    local name = options.icon and "icon_" .. options.icon or options.glyph and "glyph_" .. options.glyph or options.sprite
    return { UiImage { sprite = ui.sprite(name), preserveAspect = true, color = options.color, raycastTarget = false }, contents }
end)

local function topToBottom(top, bottom)
    return { topLeft = top, topRight = top, bottomLeft = bottom, bottomRight = bottom }
end

local Outlined = { fontMaterial = "ui/style/outlined" }

ui.textStyles = strict {
    title = with(Outlined, { size = 76, gradient = topToBottom(palette.white, "#ffeec2") }),
    gold = with(Outlined, { size = 96, gradient = topToBottom("#fffbb0", palette.tints.yellow.deep) }),
    label = with(Outlined, { size = 52 }),
    body = { fontMaterial = "ui/style/plain", size = 44, color = palette.text, wrap = true },
    light = { fontMaterial = "ui/style/plain", size = 44, color = "#ece4ff", wrap = true },
}

--- Words in a `style` of ui.textStyles, which shrink when they do not fit: a `text` as it is, or the translation of a
--- `key`. A `dynamic` label is translated by code. `fontSize`, `color`, `align` and `wrap` override the style.
--- One that is `dimmable` has a TextStyleComponent with a greyed look; one with `links` reports taps on them.
ui.label = helper("text key keyForOne dynamic style fontSize color align wrap dimmable links", filling { style = "label" }, function(options, contents)
    local style = ui.textStyles[options.style]
    local size = options.fontSize or style.size
    local text = UiText {
        text = options.text or options.key,
        font = "ui/style/font",
        fontMaterial = style.fontMaterial,
        spriteSheet = "ui/style/sprites",
        color = options.color or style.color,
        useGradient = style.gradient ~= nil,
        gradient = style.gradient,
        raycastTarget = options.links or false,
        format = {
            size = size,
            minSize = size * 0.4,
            shrinkToFit = true,
            align = options.align,
            wrap = with({ wrap = false }, style, options).wrap,
        },
    }
    return {
        text,
        (options.key or options.dynamic) and UiTextLocalizer {
            key = options.key, keyForOne = options.keyForOne, dynamic = options.dynamic or options.keyForOne ~= nil,
        },
        options.dimmable and TextStyleComponent {
            baseStyleObject = "@ui/style/text",
            disabledStyleObject = "@ui/style/text_disabled",
            useDisabledFontStyle = true,
            useFontAlignment = false,
        },
        options.links and HyperlinkTextEventDispatcher { uiText = "." },
        contents,
    }
end)

--- A vertical blend through `colors`, from the top down.
ui.gradient = helper("colors", filling(), function(options, contents)
    local last = #options.colors
    local keys = each(last, function(key) return { (key - 1) / (last - 1), options.colors[last + 1 - key] } end)
    return { UiImage { raycastTarget = false }, MultipleGradientComponent { gradient = keys }, contents }
end)

--- The assets "config" and "material" for images that are recoloured by brightness. Each gradient lists its colours from
--- dark to light. Use: `ui.image { material = ".../material", ui.recolored(".../config", 0) }`.
function ui.gradientMap(gradients)
    local bands, data = {}, {}
    for band, colors in ipairs(gradients) do
        local keys = each(colors, function(color, key) return { (key - 1) / (#colors - 1), color } end)
        local top = (#gradients - band) * BandHeight
        data[band] = { gradient = keys }
        bands[band] = draw.moved("matrix(0 1 1 0 0 0)", draw.fill(draw.rect(top, 0, BandHeight, MapWidth), colors))
    end
    local map = picture { svg(MapWidth, #gradients * BandHeight, bands), mipmaps = false }
    return assets {
        map = map,
        config = GradientMapConfig { gradientMapTexture = cookedPath .. "/map", gradientData = data },
        material = Material { shader = "shaders/ui", keywords = { "GRADIENT_MAP" }, textures = { _GradientMap = cookedPath .. "/map" } },
    }
end

function ui.recolored(config, index)
    return { UiUv1Setter {}, GradientMapComponent { gradientMapConfig = config, gradientIndex = index } }
end

local function line(direction)
    return helper("gap padding align stretch sized", filling { gap = 24 }, function(options, contents)
        local layout = LinearLayout {
            direction = direction,
            spacing = options.gap,
            padding = options.padding,
            childAlignment = options.align,
            stretchChildren = options.stretch,
            sizeChildren = options.sized,
        }
        return { layout, contents }
    end)
end

--- Children in a line, `gap` apart. With `stretch` they fill its breadth; `sized` ones are as long as their content.
ui.row = line("Row")
ui.column = line("Column")

--- Children in cells of the size `cell`, as many to a row as fit or as `columns` says.
ui.grid = helper("cell gap columns padding align", filling { gap = 24 }, function(options, contents)
    local layout = GridLayout {
        cellSize = options.cell,
        spacing = options.gap,
        columns = options.columns,
        padding = options.padding,
        childAlignment = options.align,
    }
    return { layout, contents }
end)

return ui
