return {
    ["Shop.Title"] = { en = "Shop", es = "Tienda", ru = "Магазин" },
    ["Shop.Ok"] = { en = "Got it", es = "Entendido", ru = "Понятно" },
    ["Shop.Owned"] = { en = "Owned", es = "Ya lo tienes", ru = "Уже есть" },
    ["Shop.NotEnough"] = { en = "You need more gems", es = "Necesitas más gemas", ru = "Не хватает кристаллов" },
    ["Shop.CollectFirst"] = {
        en = "Collect your gems first: leave the shop",
        es = "Primero recoge tus gemas: sal de la tienda",
        ru = "Сначала забери кристаллы: выйди из магазина",
    },
    ["Shop.ComeBack"] = {
        en = "Come back later for more offers",
        es = "Vuelve más tarde para ver más ofertas",
        ru = "Загляни позже: будут новые предложения",
    },
    needed = { en = "You need {0} more", es = "Necesitas {0} más", ru = "Нужно ещё {0}" },
}
