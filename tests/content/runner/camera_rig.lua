return require "screens.runner._camera_rig"
