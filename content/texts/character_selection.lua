return {
    ["Selection.Select"] = { en = "Select", es = "Elegir", ru = "Выбрать" },
    ["Selection.Locked"] = {
        en = "Find the stickers in boxes to unlock this!",
        es = "¡Busca los cromos en las cajas!",
        ru = "Собери наклейки из сундуков!",
    },
}
