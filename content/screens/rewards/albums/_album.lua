-- Albums and single stickers. They lie in the xy plane, are seen from -z, and are drawn in the order of `Order`.
local Art = "screens/rewards/albums/art/"
local Looks = "screens/rewards/albums/materials/"

local album = {
    Small = { name = "2x2", columns = 2, rows = 2, cell = 1.7 },
    Large = { name = "4x3", columns = 4, rows = 3, cell = 1 },
}

local Order = { page = 2, slot = 3, revealed = 6 }

local function place(layout, slot)
    return (slot - 1) % layout.columns, (slot - 1) // layout.columns
end

--- A unit square that shows that slot's part of the picture. Slots run row by row from the top left.
local function quad(layout, slot)
    local column, row = place(layout, slot)
    local corners = { { 0, 0 }, { 0, 1 }, { 1, 1 }, { 1, 0 } }
    return Mesh {
        positions = each(corners, function(corner) return { corner[1] - 0.5, corner[2] - 0.5, 0 } end),
        uvs = each(corners, function(corner) return { (column + corner[1]) / layout.columns, 1 - (row + 1 - corner[2]) / layout.rows } end),
        indices = { 0, 1, 2, 0, 2, 3 },
    }
end

local function face(layout, slot, look, order)
    return MeshRenderer { mesh = quad(layout, slot), materials = { Looks .. look }, sortingOrder = order }
end

local function stickerName(layout, slot)
    return ("sticker %s %d"):format(layout.name, slot)
end

local function eachSlot(layout, make)
    return each(layout.columns * layout.rows, make)
end

--- The names of the pasted stickers of both sizes of album.
function album.stickerNames()
    local names = {}
    for _, layout in ipairs { album.Small, album.Large } do
        eachSlot(layout, function(slot) table.insert(names, stickerName(layout, slot)) end)
    end
    return names
end

--- An AlbumWorldView, about 4.6 by 3.6 when large and 4 by 4 when small.
function album.view(layout)
    return object {
        AlbumWorldView {
            stickerList = eachSlot(layout, function(slot) return "slot" .. slot end),
            lockedMaterial = Looks .. "locked",
            specialLockedMaterial = Looks .. "special_locked",
        },
        object "touch" {
            layer = GameLayers.Showcase,
            BoxCollider { size = { layout.columns * layout.cell + 0.6, layout.rows * layout.cell + 0.6, 0.1 } },
        },
        object "page" {
            SpriteRenderer { sprite = Art .. "page_" .. layout.name, materials = { "effects/materials/canvas_paint" }, sortingOrder = Order.page },
        },
        eachSlot(layout, function(slot)
            local column, row = place(layout, slot)
            local position = { (column - (layout.columns - 1) / 2) * layout.cell, ((layout.rows - 1) / 2 - row) * layout.cell, 0 }
            return {
                object("slot" .. slot) {
                    position = position, scale = layout.cell,
                    StickerView { lockedSticker = ".", unlockedSticker = stickerName(layout, slot) },
                    face(layout, slot, "locked", Order.slot),
                },
                object(stickerName(layout, slot)) { position = position, scale = layout.cell, active = false, face(layout, slot, "pasted", Order.slot) },
            }
        end),
    }
end

--- A StickerWorldView, one unit wide, with its back towards +z.
function album.revealedSticker()
    local function faceNames(layout)
        return eachSlot(layout, function(slot) return ("face %s %d"):format(layout.name, slot) end)
    end
    local function back(name)
        return object(name) { active = false, rotation = { 0, 180, 0 }, face({ columns = 1, rows = 1 }, 1, name, Order.revealed) }
    end
    return object {
        StickerWorldView {
            sticker2X2List = faceNames(album.Small),
            sticker4X3List = faceNames(album.Large),
            normalStickerReverse = "back",
            specialStickerReverse = "special_back",
        },
        each({ album.Small, album.Large }, function(layout)
            return each(faceNames(layout), function(name, slot) return object(name) { active = false, face(layout, slot, "pasted", Order.revealed) } end)
        end),
        back "back",
        back "special_back",
    }
end

return album
