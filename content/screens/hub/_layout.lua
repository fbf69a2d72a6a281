-- Where things stand in the hub. The camera looks along +z, so what faces the player is turned by 180 degrees.
local layout = {
    camera = { position = { 0, 6.6, -12 }, rotation = { 17.6, 0, 0 }, fieldOfView = 39 },
    wall = 6.4,
    stageHeight = 0.9,
    portal = { 0, 2.7, 5 },
    portalOpening = 1.72,
    gemOrbit = 2.2,
    --- From where the portal is seen, from its own centre: the camera flies in, and the wheel turns.
    portalSeenFrom = { space = { { -4, -4, -17 }, { 4, 4, -3 } } },
    hero = { 0, 0.9, 3.1 },
    heroScale = 1.45,
    table = { -0.6, 0, -1.05 },
    seatHeight = 0.36,
    machine = { 1.85, 0, 1.2 },
    machineTurn = 10,
    roulette = { height = 2.2, z = 1.8 },
}

--- The five places at the table, from left to right: { x, z, turn }. They leave the near side open to the camera.
layout.seats = each({ -104, -40, 0, 40, 104 }, function(bearing)
    local angle = math.rad(bearing)
    return { x = layout.table[1] + 1.2 * math.sin(angle), z = layout.table[3] + 1.2 * math.cos(angle), turn = 180 + bearing * 0.36 }
end)

return strict(layout)
