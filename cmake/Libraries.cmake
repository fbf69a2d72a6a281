find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(GTest REQUIRED)
find_package(meshoptimizer REQUIRED)

pkg_check_modules(CoreLibraries REQUIRED IMPORTED_TARGET fmt libcrypto zlib)
pkg_check_modules(EngineLibraries REQUIRED IMPORTED_TARGET
    sdl2 glesv2 egl freetype2 harfbuzz fribidi stb libcurl)
pkg_check_modules(FilmLibraries REQUIRED IMPORTED_TARGET
    libavcodec libavformat libavutil libswresample libswscale)
pkg_check_modules(HostLibraries REQUIRED IMPORTED_TARGET sqlite3)
pkg_check_modules(ToolLibraries REQUIRED IMPORTED_TARGET lua5.4-c++ librsvg-2.0 fluidsynth)

# One precompiled header serves every target, so all of them must compile with the same definitions.
foreach(group Core Engine Film Host Tool)
    set_property(TARGET PkgConfig::${group}Libraries PROPERTY INTERFACE_COMPILE_OPTIONS "")
endforeach()
