return {
    ["Tutorial.Go"] = { en = "Go!", es = "¡Vamos!", ru = "Вперёд!" },
}
