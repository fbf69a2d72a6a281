return {
    ["Selection.Select"] = { en = "Select", es = "Elegir", ru = "Выбрать" },
}
