return {
    ["Selection.Select"] = { en = "Select", es = "Elegir", ru = "Выбрать" },
    ["Selection.Locked"] = {
        en = "Find its stickers in boxes to unlock it!",
        es = "¡Busca sus cromos en las cajas para desbloquearlo!",
        ru = "Чтобы открыть, ищи его наклейки в сундуках!",
    },
}
