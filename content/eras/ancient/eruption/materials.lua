-- The volcano stands where the fog has all but closed, so it takes only a little of it.
return assets {
    mountain = Material { shader = "shaders/unlit", floats = { _Fog = 0.1 } },
    cloud = Material { shader = "shaders/particles", floats = { _Fog = 0 } },
}
