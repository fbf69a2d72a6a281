-- The page that tells how likely each reward is.
return {
    ["Odds.Percent"] = { en = "{0}%", es = "{0}\u{A0}%", ru = "{0}\u{A0}%" },
    ["Odds.TimeMachineBox"] = { en = "Time machine's box", es = "Caja de la máquina", ru = "Сундук машины времени" },
    ["Odds.ThickBox"] = { en = "Time machine's red box", es = "Caja roja de la máquina", ru = "Красный сундук машины" },
    ["Odds.FirstBoxes"] = {
        en = "In the first boxes, parts and stickers are chosen, not random.",
        es = "Las primeras traen piezas y cromos elegidos, no al azar.",
        ru = "В первых сундуках детали и наклейки подобраны заранее.",
    },
    -- How many prizes come from the list below.
    ["Odds.Draws"] = { en = "{0} × one of these:", es = "{0} × una de estas cosas:", ru = "{0} × что-то одно из этого:" },
    ["Odds.Stickers"] = { en = "Stickers", es = "Cromos", ru = "Наклейки" },
    ["Odds.OwnedStickers"] = { en = "Repeat stickers turn into gold.", es = "Los cromos repetidos dan oro.", ru = "За повторные дают золото." },
    -- A number of stickers and the chance of each.
    ["Odds.Each"] = { en = "{0}, each {1}", es = "{0}, cada uno {1}", ru = "{0}, каждая {1}" },
    ["Odds.Common"] = { en = "common", es = "común", ru = "обычная" },
    ["Odds.Rare"] = { en = "rare", es = "raro", ru = "редкая" },
    ["Odds.Epic"] = { en = "epic", es = "épico", ru = "эпическая" },
    ["Odds.Legendary"] = { en = "legendary", es = "legendario", ru = "легендарная" },
}
