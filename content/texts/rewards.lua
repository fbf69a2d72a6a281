return {
    ["Rewards.TapToContinue"] = { en = "Tap to collect", es = "Toca para recoger", ru = "Нажми, чтобы забрать" },
    ["Rewards.Gold"] = { en = "Gold!", es = "¡Oro!", ru = "Золото!" },
    ["Rewards.Keys"] = { en = "Keys!", es = "¡Llaves!", ru = "Ключи!" },
    ["Rewards.Gems"] = { en = "Gems!", es = "¡Gemas!", ru = "Кристаллы!" },
    ["Rewards.Stickers"] = { en = "New stickers!", es = "¡Cromos nuevos!", ru = "Новые наклейки!" },
    ["Rewards.Parts"] = { en = "Time machine parts!", es = "¡Piezas de la máquina!", ru = "Детали машины времени!" },
    ["Rewards.BoxWon"] = { en = "New box!", es = "¡Caja nueva!", ru = "Новый сундук!" },
    ["Rewards.AlbumComplete"] = { en = "Album complete!", es = "¡Álbum completo!", ru = "Альбом собран!" },
    ["Rewards.NewOutfit"] = { en = "New outfit!", es = "¡Traje nuevo!", ru = "Новый костюм!" },
    ["Rewards.TryOutfit"] = { en = "Try it on", es = "Pruébatelo", ru = "Примерить" },
    ["Rewards.Jackpot"] = { en = "Jackpot!", es = "¡Premio gordo!", ru = "Джекпот!" },
}
