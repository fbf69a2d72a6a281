return {
    ["Tutorial.Go"] = { en = "GO!", es = "¡VAMOS!", ru = "ВПЕРЁД!" },
}
