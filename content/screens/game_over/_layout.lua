-- Where things stand on the island. The camera looks along +z.
return strict {
    camera = { position = { 0, 3.9, -14.6 }, rotation = { 11.6, 0, 0 }, fieldOfView = 39 },
    portal = { 0, 1.93, 1.9 },
    portalScale = 0.92,
    podiumHeight = 0.32,
    hero = { 0, 0.32, -1.3 },
    heroScale = 1.55,
}
