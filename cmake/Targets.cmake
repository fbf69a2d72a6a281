# Only headers from outside the project are precompiled: editing ours never rebuilds everything,
# and the result is the same in every checkout.
set(KQ_PRECOMPILED_HEADERS
    <algorithm> <array> <atomic> <cmath> <coroutine> <cstdint> <deque> <filesystem> <functional> <map> <memory>
    <mutex> <optional> <set> <span> <string> <string_view> <unordered_map> <unordered_set> <utility> <variant>
    <vector> <fmt/format.h> <glm/glm.hpp> <glm/gtc/quaternion.hpp>)

function(kq_add_precompiled_header name)
    file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/Empty.cpp CONTENT "")
    add_library(${name} OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
    target_precompile_headers(${name} PRIVATE ${KQ_PRECOMPILED_HEADERS} ${ARGN})
endfunction()

kq_add_precompiled_header(kq_precompiled)

if(KQ_SANITIZERS MATCHES address)
    add_library(kq_sanitizer_options STATIC ${PROJECT_SOURCE_DIR}/tools/SanitizerOptions.cpp)
    target_link_options(kq_sanitizer_options INTERFACE -Wl,--undefined=__asan_default_options)
    link_libraries(kq_sanitizer_options)
endif()

# Sources are found by folder, so adding a file touches no list. A file named main.cpp belongs to a program.
function(kq_find_sources result)
    list(TRANSFORM ARGN APPEND /*.cpp)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${ARGN})
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    set(${result} ${sources} PARENT_SCOPE)
endfunction()

# kq_add_library(name FOLDERS folder... USES target...)
function(kq_add_library name)
    cmake_parse_arguments(arg "" "" "FOLDERS;USES" ${ARGN})
    kq_find_sources(sources ${arg_FOLDERS})
    add_library(${name} STATIC ${sources} ${PROJECT_BINARY_DIR}/Empty.cpp)
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name} PUBLIC ${arg_USES})
    target_precompile_headers(${name} REUSE_FROM kq_precompiled)
endfunction()

# The same, for code that the program loads when it first needs it, and that uses the program's own symbols.
function(kq_add_lazy_library name)
    cmake_parse_arguments(arg "" "" "FOLDERS;USES" ${ARGN})
    kq_find_sources(sources ${arg_FOLDERS})
    add_library(${name} SHARED ${sources})
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name} PUBLIC ${arg_USES})
    set_target_properties(${name} PROPERTIES LIBRARY_OUTPUT_DIRECTORY ${CMAKE_RUNTIME_OUTPUT_DIRECTORY})
endfunction()

# kq_add_program(name main.cpp target...). Symbols are exported so that stack traces have names.
function(kq_add_program name main)
    add_executable(${name} ${main})
    target_link_libraries(${name} PRIVATE ${ARGN})
    target_link_options(${name} PRIVATE -rdynamic)
    target_precompile_headers(${name} REUSE_FROM kq_precompiled)
endfunction()
