return { fur = "#ff9526", furLight = "#ffb648", furDark = "#e2621b", paws = "#8f4423", innerEar = "#ff9c8f" }
