return { fur = "#bd7a42", furLight = "#dea468", furDark = "#7d4a2e" }
