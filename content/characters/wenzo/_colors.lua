return { wool = "#fff4dc", fur = "#f5d7a8", hoof = "#8a5a44", innerEar = "#f7a08e" }
