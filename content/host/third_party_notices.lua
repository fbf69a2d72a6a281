-- A file by itself too, so that every copy of the game has them where anyone can read them.
return streamedFile("third-party-notices.txt", read "./third-party-notices.txt")
