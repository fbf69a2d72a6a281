return { fur = "#c7a2f7", furLight = "#e0c9ff", furDark = "#8f62d6", fluff = "#fff6fb", innerEar = "#ff9ec4" }
