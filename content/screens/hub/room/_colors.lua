return strict {
    floor = { "#e9a257", "#df944a", "#f0b068", "#e39c52" },
    wood = "#c9783c",
    woodDark = "#8c4a34",
    wall = "#23a0a8",
    wallStripe = "#2fb3b5",
    brick = { "#f6d9ae", "#eec493" },
    stage = "#8f7fd8",
    stageTop = "#b9aaf0",
    carpet = "#e8384f",
    rug = "#7a4fd6",
    lamp = "#ffe9a0",
    bright = { "#f0433a", "#ffd23e", "#2f8cf0", "#7ccb3c", "#ff74c8", "#ff9a2e", "#a670ff" },
}
