return { fur = "#1fbdb8", furLight = "#5fe0d0", furDark = "#0f8494", bib = "#e9fff2" }
