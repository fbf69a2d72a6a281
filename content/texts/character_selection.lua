return {
    ["Selection.Select"] = { en = "Select", es = "Elegir", ru = "Выбрать" },
    ["Selection.Locked"] = {
        en = "Find its stickers in boxes to unlock it!",
        es = "¡Busca sus cromos en las cajas!",
        ru = "Ищи его наклейки в сундуках!",
    },
}
