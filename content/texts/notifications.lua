-- The reminders that the device shows while the player is away. They come in the order 4, 2, 3, 1, 5.
return {
    ["notifications.new_key"] = {
        en = "Your free key is ready. There's a box waiting to be opened!",
        es = "Tu llave gratis está lista. ¡Hay una caja esperándote!",
        ru = "Бесплатный ключ готов. Пора открыть сундук!",
    },
    ["notifications.reengage1"] = {
        en = "The time machine is gathering dust. Shall we give it a spin?",
        es = "La máquina del tiempo se llena de polvo. ¿La ponemos en marcha?",
        ru = "Машина времени пылится без дела. Прокатимся?",
    },
    ["notifications.reengage2"] = {
        en = "Gorvo is making off with the gold. After him!",
        es = "¡Gorvo se escapa con el oro! ¡A por él!",
        ru = "Горво удирает с золотом. В погоню!",
    },
    ["notifications.reengage3"] = {
        en = "Which sticker will you find next? Open a box and see!",
        es = "¿Cuál será tu próximo cromo? ¡Abre una caja y descúbrelo!",
        ru = "Какая наклейка попадётся следующей? Открой сундук и узнай!",
    },
    ["notifications.reengage4"] = {
        en = "Brolo has laced up his shoes. Ready for a run?",
        es = "Brolo ya se ha atado las zapatillas. ¿Echamos una carrera?",
        ru = "Броло уже зашнуровал кроссовки. Пробежимся?",
    },
    ["notifications.reengage5"] = {
        en = "It feels like ages! The whole crew would love to see you.",
        es = "¡Parece que han pasado siglos! A toda la pandilla le encantaría verte.",
        ru = "Сто лет не виделись! Вся команда будет тебе рада.",
    },
}
