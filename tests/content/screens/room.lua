return scene { object "room" { BaseStateWorldView {} } }
