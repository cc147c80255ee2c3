# The lower layers share a precompiled header of standard and library headers, so editing one of our own rebuilds only
# the files that include it.
file(CONFIGURE OUTPUT Empty.cpp CONTENT "")
add_library(quillo_precompiled OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
target_precompile_headers(quillo_precompiled PRIVATE ${PROJECT_SOURCE_DIR}/cmake/Precompiled.h)
set(quillo_precompiled quillo_precompiled)

# quillo_precompile_game(<library>): the libraries declared from here on share one that also holds the widgets.
macro(quillo_precompile_game library)
  add_library(quillo_precompiled_game OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
  target_link_libraries(quillo_precompiled_game PRIVATE ${library})
  target_precompile_headers(quillo_precompiled_game PRIVATE ${PROJECT_SOURCE_DIR}/cmake/PrecompiledGame.h)
  set(quillo_precompiled quillo_precompiled_game)
endmacro()

# quillo_sources(<variable> <folder>...): every source file below the folders.
function(quillo_sources variable)
  list(TRANSFORM ARGN APPEND /*.cpp)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${ARGN})
  set(${variable} ${sources} PARENT_SCOPE)
endfunction()

# quillo_library(<name> <folder>... [EXCLUDE <file>...] LINK <library>...)
function(quillo_library name)
  cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "EXCLUDE;LINK")
  quillo_sources(sources ${arg_UNPARSED_ARGUMENTS})
  list(REMOVE_ITEM sources ${arg_EXCLUDE} "")
  add_library(quillo_${name} STATIC ${sources} ${PROJECT_BINARY_DIR}/Empty.cpp)
  target_include_directories(quillo_${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(quillo_${name} PUBLIC ${arg_LINK} Threads::Threads)
  target_precompile_headers(quillo_${name} REUSE_FROM ${quillo_precompiled})
endfunction()

# quillo_program(<name> <main file> <library>...)
function(quillo_program name main)
  add_executable(${name} ${main})
  target_link_libraries(${name} PRIVATE ${ARGN})
endfunction()
