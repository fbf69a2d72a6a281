kq_add_program(cook cook/main.cpp kq_cook)

# What the program was made from. A builder's cached work stays good until one of its own sources changes.
add_custom_command(TARGET cook POST_BUILD VERBATIM WORKING_DIRECTORY ${PROJECT_SOURCE_DIR}
    COMMAND sh -c "find src tools -type f | LC_ALL=C sort | xargs sha1sum > \"$0\"" ${PROJECT_BINARY_DIR}/cook-sources.txt)

# Every preset uses build/cook-cache. Unless that is a real folder already, it leads to the user's cache folder.
option(KQ_SHARE_COOK_CACHE "Share built models, pictures and sounds with the user's other checkouts" ON)
cmake_path(REPLACE_FILENAME PROJECT_BINARY_DIR cook-cache OUTPUT_VARIABLE cookCache)
set(userCache "$ENV{XDG_CACHE_HOME}")
if(NOT userCache AND IS_DIRECTORY "$ENV{HOME}")
    set(userCache $ENV{HOME}/.cache)
endif()
if(KQ_SHARE_COOK_CACHE AND userCache AND NOT EXISTS ${cookCache})
    execute_process(COMMAND ${CMAKE_COMMAND} -E make_directory ${userCache}/kestrel-quest/cook RESULT_VARIABLE failed)
    if(NOT failed)
        file(CREATE_LINK ${userCache}/kestrel-quest/cook ${cookCache} SYMBOLIC)
    endif()
endif()

# It runs with every build, and finds out by itself what has changed.
add_custom_target(content ALL COMMAND cook COMMENT "Cooking the content" USES_TERMINAL)
