-- The pirates' paint box.
return strict {
    plank = "#dcb088", plankDark = "#b98560", seam = "#96603f",
    wood = "#b06a3b", woodDark = "#6f3d2a", rope = "#ffe6b0", sail = "#fff6e2",
    navy = "#27408f", royal = "#2f6fe0", crimson = "#e02f44", iron = "#3b3a58", jet = "#2a2140", gold = "#ffc933", lamp = "#ffe98a",
    sand = "#ffe9b4", wetSand = "#f2c987", rock = "#8d84b5", rockDark = "#5e5890", masonry = "#f0cf9e", masonryDark = "#c99a73",
    deep = "#08b4cf", lagoon = "#19dcd2", shallows = "#9dfbe0",
}
