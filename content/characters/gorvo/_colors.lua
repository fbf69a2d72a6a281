return { hide = "#9a5ce0", hideLight = "#c08cf5", snout = "#ee94d4", nostril = "#5c2068", navy = "#3c42a0", bristle = "#2b2a6e" }
