return {
    ["Hub.Go"] = { en = "GO!", es = "¡VAMOS!", ru = "ВПЕРЁД!" },
    ["Hub.Boxes"] = { en = "Boxes", es = "Cajas", ru = "Сундуки" },
    ["Hub.TimeMachine"] = { en = "Machine", es = "Máquina", ru = "Машина" },
}
