-- The moments that the machine and the buttons over it share, in their timelines' seconds.
return strict {
    -- An upgrade, which plays one and a half times as fast: the lock bursts, the white comes in, it hides all, it is over.
    burst = 1.6,
    fade = 2.9,
    white = 3.4,
    length = 3.5,
    -- An offer's fill.
    iconLands = 0.55,
}
