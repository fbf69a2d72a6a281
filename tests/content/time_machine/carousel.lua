return require "screens.time_machine._carousel"
