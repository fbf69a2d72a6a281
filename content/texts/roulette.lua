return {
    ["Roulette.Title"] = { en = "Prize wheel", es = "Ruleta de premios", ru = "Колесо удачи" },
    ["Roulette.Spin"] = { en = "Spin!", es = "¡Gira!", ru = "Крутить!" },
    ["Roulette.WatchAd"] = { en = "Spin again", es = "Otra tirada", ru = "Ещё раз" },
}
