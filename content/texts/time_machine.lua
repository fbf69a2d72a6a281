return {
    ["TimeMachine.Title"] = { en = "Time machine", es = "Máquina del tiempo", ru = "Машина времени" },
    ["TimeMachine.Upgrade"] = { en = "Upgrade", es = "Mejorar", ru = "Улучшить" },
    ["TimeMachine.Offer"] = { en = "Need more parts?", es = "¿Te faltan piezas?", ru = "Не хватает деталей?" },
    ["TimeMachine.Free"] = { en = "Free", es = "Gratis", ru = "Даром" },
    ["TimeMachine.Locked"] = {
        en = "Find parts in boxes to unlock this!",
        es = "¡Busca piezas en las cajas para desbloquearlo!",
        ru = "Собери детали из сундуков!",
    },
}
