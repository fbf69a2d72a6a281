return {
    ["restore.title"] = { en = "Choose your game", es = "Elige tu partida", ru = "Выбери игру" },
    ["restore.new_game"] = { en = "New game", es = "Partida nueva", ru = "Новая игра" },
    ["restore.saved_game"] = { en = "Saved game", es = "Partida guardada", ru = "Сохранение" },
    ["restore.current_game"] = { en = "Current game", es = "Partida actual", ru = "Текущая игра" },
    ["restore.start"] = { en = "Start", es = "Empezar", ru = "Начать" },
    ["restore.load"] = { en = "Load", es = "Cargar", ru = "Загрузить" },
    ["restore.continue"] = { en = "Continue", es = "Continuar", ru = "Продолжить" },
    ["restore.dialog_question"] = { en = "Start over?", es = "¿Empezar de cero?", ru = "Начать заново?" },
    ["restore.dialog_warning"] = {
        en = "Your saved game will be lost for good.",
        es = "Tu partida guardada se perderá para siempre.",
        ru = "Сохранённая игра пропадёт навсегда.",
    },
}
