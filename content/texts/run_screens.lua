-- Pause, the offer to go on after a crash, and game over.
return {
    ["pause.title"] = { en = "Paused", es = "En pausa", ru = "Пауза" },
    ["pause.continue"] = { en = "Continue", es = "Continuar", ru = "Продолжить" },
    ["pause.quit"] = { en = "End run", es = "Terminar", ru = "Закончить" },

    ["save_me.title"] = { en = "Keep running?", es = "¿Seguimos?", ru = "Бежим дальше?" },
    ["save_me.free"] = { en = "Free", es = "Gratis", ru = "Даром" },
    ["save_me.give_up"] = { en = "Tap to give up", es = "Toca para rendirte", ru = "Нажми, чтобы сдаться" },

    ["game_over.title"] = { en = "What a run!", es = "¡Qué carrera!", ru = "Вот это забег!" },
    ["game_over.play"] = { en = "Again!", es = "¡Otra!", ru = "Ещё!" },
    ["game_over.hint"] = { en = "Collect gold to earn boxes", es = "Reúne oro para ganar cajas", ru = "Собирай золото на сундуки" },
    ["game_over.key_hint"] = { en = "Use keys to open boxes", es = "Abre las cajas con llaves", ru = "Открывай сундуки ключами" },
}
