set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)

set(CMAKE_CXX_FLAGS_RELEASE "-O2")
set(CMAKE_CXX_FLAGS_SANITIZE "-Og -g1 -fno-omit-frame-pointer -D_GLIBCXX_ASSERTIONS")

# -Wrestrict misfires in g++ 12, the next two in g++ 14.
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers
    -Wno-restrict -Wno-dangling-reference -Wno-maybe-uninitialized)
# So that a seed gives the same run on every machine.
add_compile_options(-ffp-contract=off)
add_compile_definitions(GLM_FORCE_LEFT_HANDED GLM_FORCE_CTOR_INIT)
add_link_options(-fuse-ld=mold -Wl,--as-needed)

set(KQ_SANITIZERS "" CACHE STRING "The value of -fsanitize=, or empty")
if(KQ_SANITIZERS)
    add_compile_options(-fsanitize=${KQ_SANITIZERS} -fno-sanitize-recover=all)
    add_link_options(-fsanitize=${KQ_SANITIZERS})
endif()

# Paths are hashed relative to the checkout, so every clone and worktree shares one cache.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_INODECACHE=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()
