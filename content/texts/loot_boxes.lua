return {
    ["lootboxes.title"] = { en = "Boxes", es = "Cajas", ru = "Сундуки" },
    ["lootboxes.running"] = { en = "Runner's box", es = "Caja del corredor", ru = "Сундук бегуна" },
    ["lootboxes.running_text"] = { en = "Parts and stickers", es = "Piezas y cromos", ru = "Детали и наклейки" },
    ["lootboxes.no_box"] = { en = "Your next box", es = "Tu próxima caja", ru = "Следующий сундук" },
    ["lootboxes.run"] = { en = "Run!", es = "¡Corre!", ru = "Бежим!" },
    ["lootboxes.premium"] = { en = "Premium box", es = "Caja prémium", ru = "Премиум-сундук" },
    ["lootboxes.premium_text"] = { en = "More stickers and gold", es = "Más cromos y oro", ru = "Больше наклеек и золота" },
    ["lootboxes.epic"] = { en = "Epic box", es = "Caja épica", ru = "Эпический сундук" },
    ["lootboxes.epic_text"] = { en = "The biggest haul of all", es = "El mayor botín de todos", ru = "Самая богатая добыча" },
    -- With the page's address and the link's colour.
    ["lootbox.regular_chest_rewards"] = {
        en = 'Boxes hold random rewards.\n<link="{0}"><color={1}><u>See the odds of each</u></color></link>',
        es = 'Cada caja trae premios al azar.\n<link="{0}"><color={1}><u>Mira las probabilidades</u></color></link>',
        ru = 'Награды в сундуках случайны.\n<link="{0}"><color={1}><u>Узнать шансы</u></color></link>',
    },
    -- With the key's icon.
    ["lootboxes.open"] = { en = "Open {0}", es = "Abrir {0}", ru = "Открыть {0}" },
    ["lootboxes.watch_ad"] = { en = "Free {0}", es = "Gratis {0}", ru = "Даром {0}" },
}
