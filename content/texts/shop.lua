return {
    ["Shop.Title"] = { en = "Shop", es = "Tienda", ru = "Магазин" },
    ["Shop.Ok"] = { en = "Got it", es = "Entendido", ru = "Понятно" },
    ["Shop.Outfit"] = { en = "Outfit", es = "Traje", ru = "Костюм" },
    ["Shop.Owned"] = { en = "Owned", es = "Ya lo tienes", ru = "Уже есть" },
    ["Shop.NotEnough"] = { en = "You need more gems", es = "Necesitas más gemas", ru = "Не хватает кристаллов" },
    ["Shop.Paid"] = {
        en = "It's yours! Collect it on your way out",
        es = "¡Ya es tuyo! Recógelo al salir",
        ru = "Куплено! Забери на выходе",
    },
    needed = { en = "You need {0} more", es = "Necesitas {0} más", ru = "Нужно ещё {0}" },
}
