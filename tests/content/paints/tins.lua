return assets { red = Material { shader = "shaders/lit" }, brush = object { MeshRenderer {} } }
