-- The icons that a text can show. In the order of TextSprite::Icon, with the time machine's parts and the boxes after them.
return {
    "gold-bars", "keys", "hard-currency", "rare-sticker", "outfit",
    "resource-1", "resource-2", "resource-3", "resource-4", "resource-5", "resource-6",
    "running-box", "premium-box", "epic-box", "time-machine-box", "time-machine-thick-box",
}
