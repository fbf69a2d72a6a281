return {
    ["dialog.ok"] = { en = "OK", es = "Entendido", ru = "Понятно" },
    ["dialog.yes"] = { en = "Yes", es = "Sí", ru = "Да" },
    ["dialog.no"] = { en = "No", es = "No", ru = "Нет" },

    ["exit_game.title"] = { en = "Leaving already?", es = "¿Ya te vas?", ru = "Уже уходишь?" },
    ["exit_game.text"] = {
        en = "Gorvo still has the time stones! Do you really want to quit?",
        es = "¡Gorvo aún tiene las piedras del tiempo! ¿Seguro que quieres salir?",
        ru = "Камни времени всё ещё у Горво! Точно хочешь выйти?",
    },
    ["exit_game.exit"] = { en = "Quit", es = "Salir", ru = "Выйти" },
    ["exit_game.keep_playing"] = { en = "Keep playing", es = "Seguir jugando", ru = "Играть дальше" },

    ["video_not_available.title"] = { en = "No video", es = "No hay vídeos", ru = "Нет видео" },
    ["video_not_available.text"] = {
        en = "There is no video to watch right now. Try again in a little while!",
        es = "Ahora mismo no hay ningún vídeo. ¡Vuelve a probar en un rato!",
        ru = "Сейчас нет доступных видео. Попробуй чуть позже!",
    },

    ["no_internet.title"] = { en = "No connection", es = "Sin conexión", ru = "Нет связи" },
    ["no_internet.text"] = {
        en = "We can't reach the internet. Check your connection and try again.",
        es = "No hay acceso a internet. Revisa tu conexión y vuelve a intentarlo.",
        ru = "Нет доступа к интернету. Проверь подключение и попробуй снова.",
    },

    ["game_wall.text"] = { en = "Opening the mini-games...", es = "Abriendo los minijuegos...", ru = "Открываем мини-игры..." },
    ["support_message.text"] = {
        en = "Our support team has sent you a reply.",
        es = "Nuestro equipo de soporte te ha respondido.",
        ru = "Служба поддержки прислала тебе ответ.",
    },
}
