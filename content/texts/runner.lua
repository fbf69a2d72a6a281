return {
    ["runner.new_high_score"] = { en = "New record!", es = "¡Nuevo récord!", ru = "Новый рекорд!" },
}
