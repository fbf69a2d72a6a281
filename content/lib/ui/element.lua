-- What all UI helpers share. Each is called as `helper "name" { options, components, children }`, or without the name
-- for a template's root, and takes these options besides its own:
--   at:       the side or corner of its parent that it keeps to: "top", "bottomLeft", ...; by default the centre
--   x, y:     how far it is moved from there, rightwards and upwards
--   size:     { width, height }, or one number; also `width` and `height`
--   wide, tall, fill: it stretches across its parent, less this margin; `fill` may be { left, bottom, right, top }
--   pivot:    what it turns and grows about; by default its centre
--   active, scale, rotation, layer, and changes such as ["label:UiText"] = { ... }, as for any object
local element = {}

local Anchors = strict {
    topLeft = { 0, 1 }, top = { 0.5, 1 }, topRight = { 1, 1 },
    left = { 0, 0.5 }, center = { 0.5, 0.5 }, right = { 1, 0.5 },
    bottomLeft = { 0, 0 }, bottom = { 0.5, 0 }, bottomRight = { 1, 0 },
}
local Placing = "at x y size width height wide tall fill pivot "
local ObjectFields = "active scale rotation layer"

local function lists(names, name)
    return (" " .. names .. " "):find(" " .. name .. " ", 1, true)
end

local function component(value, index)
    return type(value) == "table" and value[index] or value
end

--- The width (axis 1) or height (axis 2) that the options ask for.
function element.length(options, axis)
    return options[axis == 1 and "width" or "height"] or component(options.size, axis) or 100
end

local function rectangle(options)
    local fields = { anchorMin = {}, anchorMax = {}, anchoredPosition = {}, sizeDelta = {}, pivot = options.pivot }
    for axis, names in ipairs { { offset = "x", stretch = "wide" }, { offset = "y", stretch = "tall" } } do
        local margin, pivot = options[names.stretch] or options.fill, component(options.pivot or 0.5, axis)
        local position, anchor = options[names.offset] or 0, Anchors[options.at or "center"][axis]
        if margin then
            local before, after = component(margin, axis), component(margin, axis + 2)
            fields.sizeDelta[axis] = -before - after
            fields.anchoredPosition[axis] = position + before - (before + after) * pivot
        else
            fields.sizeDelta[axis] = element.length(options, axis)
            fields.anchoredPosition[axis] = position + (pivot - anchor) * fields.sizeDelta[axis]
        end
        fields.anchorMin[axis], fields.anchorMax[axis] = margin and 0 or anchor, margin and 1 or anchor
    end
    return RectTransform(fields)
end

--- A helper with its own options and their defaults, which may be a function of what was given.
--- `make(options, contents)` gives the object's parts, among them `contents`: what the caller listed.
function element.helper(ownOptions, defaults, make)
    local function build(name, description)
        local given, contents, changes = {}, {}, { name = name }
        for key, value in pairs(description) do
            if type(key) == "number" then
                contents[#contents + 1] = value
            elseif key:find("[/:]") or lists(ObjectFields, key) then
                changes[key] = value
            elseif lists(Placing .. ownOptions, key) then
                given[key] = value
            else
                error(("there is no option %q; there are: %s%s"):format(key, Placing, ownOptions), 3)
            end
        end
        local options = with(type(defaults) == "function" and defaults(given) or defaults, given)
        return copy(object { rectangle(options), make(options, contents) }, changes)
    end
    return function(nameOrDescription)
        if type(nameOrDescription) == "table" then
            return build(nil, nameOrDescription)
        end
        return function(description)
            return build(nameOrDescription, description)
        end
    end
end

--- Defaults under which a helper covers its parent unless it is given a size.
function element.filling(defaults)
    return function(given)
        return with(defaults, { fill = not (given.size or given.width or given.height) and 0 or nil })
    end
end

return element
