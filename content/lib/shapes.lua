-- The shapes that models are made of. docs/models.md shows them all.
-- Wherever three numbers are wanted (scale, radius, size), one number stands for three equal ones.
local shapes = {}

--- The shapes in a list, in the plain lists within it, and so on. `false` is skipped.
local function flatten(items, found)
    found = found or {}
    for _, item in ipairs(items) do
        if item and item["$type"] then
            found[#found + 1] = item
        elseif item then
            flatten(item, found)
        end
    end
    return found
end

--- A table's list and its named fields.
local function split(spec)
    local fields = with(spec)
    for index = 1, #spec do fields[index] = nil end
    return table.move(spec, 1, #spec, 1, {}), fields
end

--- Removes fields from a table and returns their values.
local function take(fields, key, ...)
    if not key then return end
    local value = fields[key]
    fields[key] = nil
    return value, take(fields, ...)
end

local function finish(shape)
    shape.paint = shape.paint and flatten { shape.paint }
    shape.decals = shape.decals and flatten { shape.decals }
    if shape.deform and shape.deform.kind then shape.deform = { shape.deform } end
    return shape
end

--- A maker of shapes of one type, whose list goes into the field `listField`.
local function maker(typeName, listField, adjust)
    return function(spec)
        local list, shape = split(spec)
        shape["$type"] = typeName
        if listField and #list > 0 then shape[listField] = listField == "children" and flatten(list) or list end
        if adjust then adjust(shape) end
        return finish(shape)
    end
end

shapes.sphere = maker("SphereShape")
shapes.box = maker("BoxShape")
shapes.rock = maker("RockShape")
shapes.raw = maker("RawShape")
shapes.lathe = maker("LatheShape", "points")
shapes.extrusion = maker("ExtrusionShape", "points")
shapes.sweep = maker("SweepShape", "path")
shapes.group = maker("GroupShape", "children")
shapes.blend = maker("BlendShape", "children")
shapes.patches = maker("PatchesShape")
shapes.beyond = maker("HalfSpaceShape")

--- { from, to, radius }; the radius may be a pair, one for each end.
shapes.capsule = maker("SweepShape", nil, function(shape)
    local from, to, radius = take(shape, "from", "to", "radius")
    if type(radius) == "number" then radius = { radius, radius } end
    shape.path = { { from[1], from[2], from[3], radius[1] }, { to[1], to[2], to[3], radius[2] } }
end)

--- { radius, height, top = radius }, standing on y = 0.
shapes.cylinder = maker("LatheShape", nil, function(shape)
    local radius, height, top = take(shape, "radius", "height", "top")
    shape.points = { { 0, 0 }, { radius, 0 }, { top or radius, height }, top ~= 0 and { 0, height } or nil }
end)

--- { radius, tube }, lying flat; the tube may be a pair: its half width and half height.
shapes.torus = maker("LatheShape", nil, function(shape)
    local radius, tube = take(shape, "radius", "tube")
    if type(tube) == "number" then tube = { tube, tube } end
    shape.points = { { radius + tube[1], 0 }, { radius, tube[2] }, { radius - tube[1], 0 }, { radius, -tube[2] } }
    shape.closed, shape.curved = true, true
end)

--- A surface of { columns, rows } quads. point(column, row), counted from 0, gives a position and perhaps a colour.
--- It faces up when columns run along x and rows along z.
shapes.sheet = maker("RawShape", nil, function(shape)
    local columns, rows, point = take(shape, "columns", "rows", "point")
    local points, colors, faces = {}, {}, {}
    for row = 0, rows do
        for column = 0, columns do
            local index = #points + 1
            points[index], colors[index] = point(column, row)
            if row > 0 and column > 0 then
                local before = index - columns - 1
                local even = (row + column) % 2 == 0
                faces[#faces + 1] = even and { before - 1, index - 1, index, before }
                    or { index - 1, index, before, before - 1 }
            end
        end
    end
    shape.points, shape.faces, shape.colors = points, faces, colors[1] and colors or nil
end)

--- Land over the grid lines { xs, zs }, both rising. ground(x, z) gives the height and perhaps a colour.
function shapes.terrain(spec)
    local fields = with(spec)
    local xs, zs, ground = take(fields, "xs", "zs", "ground")
    fields.columns, fields.rows, fields.solid, fields.ground = #xs - 1, #zs - 1, true, true
    function fields.point(column, row)
        local x, z = xs[column + 1], zs[row + 1]
        local height, color = ground(x, z)
        return { x, height, z }, color
    end
    return shapes.sheet(fields)
end

--- A copy of a shape with some fields changed.
function shapes.with(shape, changes)
    return finish(with(shape, changes))
end

function shapes.carve(shape) return shapes.with(shape, { combine = "Carve" }) end
function shapes.clip(shape) return shapes.with(shape, { combine = "Clip" }) end

--- One shape for each level of detail: make(1) on the lowest, make(2), and make(3) on the highest.
function shapes.byLevel(make)
    local versions = {}
    for index, level in ipairs { "Low", "Mid", "High" } do
        versions[index] = shapes.with(make(index), { minLevel = level, maxLevel = level })
    end
    return shapes.group(versions)
end

-- Copies.

--- `count` copies round the y axis.
function shapes.around(count)
    return each(count, function(index) return { turn = { 0, 360 * (index - 1) / count, 0 } } end)
end

--- `count` copies in a row, `step` apart.
function shapes.row(count, step)
    return each(count, function(index)
        return { at = { step[1] * (index - 1), step[2] * (index - 1), step[3] * (index - 1) } }
    end)
end

-- Paint. With `soft`, the width of the fade, these are gradients.

function shapes.above(y, color, soft)
    return shapes.beyond { at = { 0, y, 0 }, towards = { 0, 1, 0 }, color = color, soft = soft }
end

function shapes.below(y, color, soft)
    return shapes.beyond { at = { 0, y, 0 }, towards = { 0, -1, 0 }, color = color, soft = soft }
end

--- { color, color, ..., from, step, count }: crisp bands that take the colours in turn, from a point onwards.
function shapes.stripes(spec)
    return each(spec.count, function(index)
        local at = each(3, function(axis) return spec.from[axis] + spec.step[axis] * (index - 1) end)
        return shapes.beyond { at = at, towards = spec.step, color = spec[(index - 1) % #spec + 1] }
    end)
end

--- An oval of { at, radius = { x, y } } stamped along z, `depth` deep: bellies, cheeks, spots.
function shapes.stamp(spec)
    local fields = with(spec)
    local radius = take(fields, "radius")
    local x, y = table.unpack(radius)
    fields.points, fields.curved = { { x, 0 }, { 0, y }, { -x, 0 }, { 0, -y } }, true
    fields.depth = fields.depth or 2 * math.max(x, y)
    return shapes.extrusion(fields)
end

-- Deformers. `turn` turns their axes.

function shapes.bend(degrees, length, turn) return { kind = "Bend", amount = degrees, length = length, turn = turn } end
function shapes.taper(factor, length, turn) return { kind = "Taper", amount = factor, length = length, turn = turn } end
function shapes.noise(amount, size, seed) return { kind = "Noise", amount = amount, length = size, seed = seed } end

-- Models. The list holds the shapes.

local function describeModel(spec)
    local list, model = split(spec)
    model.children = flatten(list)
    return model
end

--- A mesh asset.
function shapes.mesh(spec) return build("mesh", describeModel(spec)) end

--- An object that draws a model in chunks: one for each of its `materials` in each stretch between its `splits`.
function shapes.chunkedModel(spec) return build("chunkedModel", describeModel(spec)) end

--- An object that draws a small rigid model with the usual material, shaded as if it stood on a floor.
function shapes.prop(spec)
    local mesh = shapes.mesh(with({ shading = { floor = true } }, spec))
    return object { MeshRenderer { mesh = mesh, materials = { "materials/world/solid" } } }
end

return shapes
