# cmake --install build/release --prefix DIR makes a copy of the game that needs no checkout. The program finds its parts
# by where it lies itself, so they stay together, and DIR/bin only leads there.
set(KQ_HOME lib/kestrel-quest)

install(TARGETS kestrel-quest kq_film
    RUNTIME_DEPENDENCY_SET kq_dependencies
    RUNTIME DESTINATION ${KQ_HOME}/bin
    LIBRARY DESTINATION ${KQ_HOME}/bin)
# Every release of Debian has another version of this one. All others come from the system.
install(RUNTIME_DEPENDENCY_SET kq_dependencies
    PRE_INCLUDE_REGEXES "^libfmt" PRE_EXCLUDE_REGEXES "."
    DESTINATION ${KQ_HOME}/bin)
set_target_properties(kestrel-quest kq_film PROPERTIES INSTALL_RPATH "$ORIGIN")

install(DIRECTORY ${PROJECT_BINARY_DIR}/assets DESTINATION ${KQ_HOME})
install(FILES ${PROJECT_BINARY_DIR}/assets/icon.png
    DESTINATION share/icons/hicolor/256x256/apps RENAME kestrel-quest.png)
install(FILES ${PROJECT_BINARY_DIR}/assets/third-party-notices.txt DESTINATION share/doc/kestrel-quest)

install(CODE "set(home \"${KQ_HOME}\")\nset(entry \"${PROJECT_SOURCE_DIR}/cmake/kestrel-quest.desktop\")")
install(CODE [[
    cmake_path(ABSOLUTE_PATH CMAKE_INSTALL_PREFIX OUTPUT_VARIABLE prefix)
    set(root "$ENV{DESTDIR}${prefix}")
    file(MAKE_DIRECTORY "${root}/bin" "${root}/share/applications")
    file(CREATE_LINK ../${home}/bin/kestrel-quest "${root}/bin/kestrel-quest" SYMBOLIC)
    configure_file("${entry}" "${root}/share/applications/kestrel-quest.desktop" @ONLY)
]])
