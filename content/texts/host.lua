-- The pages, strips and notices of the desktop host, which owns up to what it simulates.
return {
    ["Host.Close"] = { en = "Close", es = "Cerrar", ru = "Закрыть" },

    ["Host.Video"] = { en = "Video", es = "Vídeo", ru = "Видео" },
    ["Host.Video.Words"] = {
        en = "A short film would play here.\nStay to the end for your reward.",
        es = "Aquí se vería un vídeo corto.\nQuédate hasta el final para llevarte el premio.",
        ru = "Здесь шёл бы короткий ролик.\nДосмотри до конца и получи награду.",
    },
    ["Host.Video.Skip"] = { en = "Skip", es = "Saltar", ru = "Пропустить" },
    ["Host.Video.Finish"] = { en = "Get reward", es = "Recoger", ru = "Забрать" },

    ["Host.Interstitial"] = { en = "Ad break", es = "Publicidad", ru = "Реклама" },
    ["Host.Interstitial.Words"] = {
        en = "On a phone, an advertisement would fill the screen now.",
        es = "En un móvil, ahora saldría un anuncio a pantalla completa.",
        ru = "На телефоне сейчас был бы рекламный ролик на весь экран.",
    },
    ["Host.Banner"] = {
        en = "Simulated banner\nNo real advertising is shown",
        es = "Anuncio simulado\nNo se muestra publicidad real",
        ru = "Имитация баннера\nНастоящей рекламы здесь нет",
    },

    ["Host.Store"] = { en = "Store", es = "Compra", ru = "Покупка" },
    ["Host.Store.Cancel"] = { en = "Cancel", es = "Cancelar", ru = "Отмена" },
    ["Host.Store.Buy"] = { en = "Buy", es = "Comprar", ru = "Купить" },
    ["Host.Store.Fail"] = { en = "Let it fail", es = "Que falle", ru = "Сбой оплаты" },
    ["Host.Store.Pending"] = { en = "Leave pending", es = "Pendiente", ru = "Отложить" },

    ["Host.Consent"] = { en = "For grown-ups", es = "Para adultos", ru = "Для взрослых" },
    ["Host.Consent.Words"] = {
        en = "Please let a grown-up answer: may ads be chosen to suit the player? You can change this in the settings.",
        es = "Que responda una persona adulta: ¿podemos elegir anuncios adaptados a quien juega? Se puede cambiar en los ajustes.",
        ru = "Пусть ответит взрослый: можно ли подбирать рекламу под игрока? Это можно изменить в настройках.",
    },

    ["Host.News"] = { en = "News", es = "Noticias", ru = "Новости" },
    ["Host.News.Words"] = {
        en = "Welcome, time traveller!\nRun, collect parts and power up the time machine to reach new eras.",
        es = "¡Te damos la bienvenida!\nCorre, reúne piezas y mejora la máquina del tiempo para llegar a nuevas eras.",
        ru = "Добро пожаловать!\nБегай, собирай детали и улучшай машину времени: впереди новые эпохи!",
    },

    ["Host.Support"] = { en = "Support", es = "Soporte", ru = "Поддержка" },
    ["Host.Support.Words"] = {
        en = "On a phone, you could ask us for help here.",
        es = "En un móvil, aquí podrías pedirnos ayuda.",
        ru = "На телефоне здесь можно было бы попросить нас о помощи.",
    },
    ["Host.Privacy"] = { en = "Privacy", es = "Privacidad", ru = "Приватность" },
    ["Host.Privacy.Words"] = {
        en = "Your progress is kept on this computer. Nothing about you is sent to anyone.",
        es = "Tu progreso se guarda en este ordenador. No se envía nada sobre ti a nadie.",
        ru = "Твой прогресс хранится на этом компьютере. О тебе никому ничего не отправляется.",
    },
    ["Host.Terms"] = { en = "Terms of use", es = "Condiciones de uso", ru = "Условия использования" },
    ["Host.Terms.Words"] = {
        en = "Play as much as you like. Nothing in this game costs real money here, and nobody has to agree to anything.",
        es = "Juega todo lo que quieras. Aquí nada cuesta dinero de verdad y nadie tiene que aceptar nada.",
        ru = "Играй сколько хочешь. Здесь ничего не стоит настоящих денег, и ни на что не нужно соглашаться.",
    },
    ["Host.Notices"] = { en = "Credits", es = "Créditos", ru = "Благодарности" },
    ["Host.Studio"] = { en = "Quenlo", es = "Quenlo", ru = "Quenlo" },
    ["Host.Studio.Words"] = {
        en = "We are the studio that makes Kestrel Quest. Have fun in every era!",
        es = "Somos el estudio que crea Kestrel Quest. ¡Diviértete en todas las eras!",
        ru = "Мы — студия, которая делает Kestrel Quest. Весёлых тебе эпох!",
    },
    ["Host.Odds"] = { en = "Reward odds", es = "Probabilidades", ru = "Шансы на награды" },

    ["Host.GameWall"] = { en = "More games", es = "Más juegos", ru = "Другие игры" },
    ["Host.GameWall.Words"] = {
        en = "On a phone, our other games would be on show here.",
        es = "En un móvil, aquí verías nuestros otros juegos.",
        ru = "На телефоне здесь были бы другие наши игры.",
    },

    ["Host.NoAds"] = {
        en = "Simulated: no real advertising is shown",
        es = "Simulación: no se muestra publicidad real",
        ru = "Имитация: настоящей рекламы здесь нет",
    },
    ["Host.NoMoney"] = { en = "Simulated: no money is taken", es = "Simulación: no se cobra nada", ru = "Имитация: деньги не списываются" },
    ["Host.NoTracking"] = {
        en = "Simulated: nothing about you leaves this computer",
        es = "Simulación: tus datos no salen de aquí",
        ru = "Имитация: данные остаются у тебя",
    },
    ["Host.NoServer"] = {
        en = "Simulated: this page comes with the game",
        es = "Simulación: esta página viene con el juego",
        ru = "Имитация: эта страница входит в игру",
    },
    ["Host.NoMessage"] = { en = "Simulated: no message is sent", es = "Simulación: no se envía ningún mensaje", ru = "Имитация: сообщения не отправляются" },
    ["Host.NoDownload"] = {
        en = "Simulated: this film comes with the game",
        es = "Simulación: esta película viene con el juego",
        ru = "Имитация: этот фильм входит в игру",
    },

    ["Host.Rating"] = {
        en = "Simulated: on a phone, the store would now ask for your rating.",
        es = "Simulación: en un móvil, la tienda te pediría ahora tu valoración.",
        ru = "Имитация: на телефоне магазин сейчас попросил бы поставить оценку.",
    },
    -- With the page's address.
    ["Host.NoBrowser"] = {
        en = "No browser could be started for {0}",
        es = "No se ha podido abrir un navegador para {0}",
        ru = "Не удалось открыть в браузере {0}",
    },
    ["Host.DamagedSave"] = {
        en = "Your saved game was damaged, so some progress may be missing. The damaged file has been kept in the data folder.",
        es = "Tu partida guardada estaba dañada y puede faltar parte del progreso. El archivo dañado sigue en la carpeta de datos.",
        ru = "Сохранённая игра была повреждена, часть прогресса могла пропасть. Повреждённый файл остался в папке с данными.",
    },
    ["Host.DiskFull"] = {
        en = "The disk is full, so your progress cannot be saved. The game keeps trying.",
        es = "El disco está lleno y no se puede guardar tu progreso. El juego lo sigue intentando.",
        ru = "Диск заполнен, поэтому прогресс не сохраняется. Игра будет пробовать снова.",
    },
    -- With the folder.
    ["Host.CannotSave"] = {
        en = "Your progress cannot be saved in {0}. The game keeps trying.",
        es = "No se puede guardar tu progreso en {0}. El juego lo sigue intentando.",
        ru = "Не удаётся сохранить прогресс в {0}. Игра будет пробовать снова.",
    },
}
