-- The river at the end of the volcano's path, for its piece and its layout. All are z in the block.
return strict { from = 54, to = 76, exit = 62 }
