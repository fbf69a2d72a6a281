return scene { object "easel" {} }
