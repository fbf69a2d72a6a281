-- The volcano stands where the fog has all but closed, so it takes only a little of it. Whatever the lava has passed fades
-- into the mountain, which belongs to the sky. The backdrops all lie at one depth, so they must not write it: rounding
-- would hide bits of the later ones.
return assets {
    clearing = Material { shader = "shaders/unlit", queue = 2404, blend = "Alpha", depthWrite = false, floats = { _Backdrop = 1 } },
    mountain = Material { shader = "shaders/unlit", queue = 2405, depthWrite = false, floats = { _Fog = 0.1, _Backdrop = 1 } },
    wave = Material { shader = "shaders/unlit", floats = { _Fog = 0.1 } },
    cloud = Material { shader = "shaders/particles", floats = { _Fog = 0 } },
}
