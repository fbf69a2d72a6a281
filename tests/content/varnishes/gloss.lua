return Material { shader = "shaders/lit" }
