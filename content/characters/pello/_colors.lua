return { skin = "#ffa3c2", skinLight = "#ffdbe4", gill = "#f5337f", frill = "#ff6fa8" }
