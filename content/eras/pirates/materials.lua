return assets {
    -- The water's own colours are in its vertices, so that it pales round every shore. Distance only deepens them.
    sea = Material {
        shader = "shaders/sea",
        colors = { _NearColor = "#ffffff", _FarColor = "#9ccfff" },
        floats = { _WavesFadeDistance = 16, _WavesFadeWidth = 55, _WavesIntensity = 0.8, _Foam = 0.75, _Haze = 0.15 },
    },
}
