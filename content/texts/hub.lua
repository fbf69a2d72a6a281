return {
    ["Hub.Go"] = { en = "Go!", es = "¡Vamos!", ru = "Вперёд!" },
    ["Hub.Boxes"] = { en = "Boxes", es = "Cajas", ru = "Сундуки" },
    ["Hub.TimeMachine"] = { en = "Machine", es = "Máquina", ru = "Машина" },
}
