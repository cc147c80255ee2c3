if(NOT CMAKE_CXX_COMPILER_ID MATCHES "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
  message(FATAL_ERROR "Quillo needs clang 19 or later: g++ 12 frees the captures of an awaited lambda twice. "
                      "On Debian, ./play and ./check install it.")
endif()

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)

# No fused multiply-add: the economy's arithmetic must be the same on every machine.
add_compile_options(-ffp-contract=off -Wall -Wextra -Wno-unused-parameter -Wno-missing-field-initializers
                    -ferror-limit=8 -ftemplate-backtrace-limit=4)

# Some libraries ask for this, and clang takes no precompiled header that was built without.
add_compile_options(-pthread)

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

find_program(CCACHE ccache)
if(CCACHE)
  # ccache needs the first and the last of these before it will cache files that use a precompiled header. Without the
  # second, a header with only a comment edited brings back the precompiled one from before it, which clang refuses.
  set(CMAKE_CXX_COMPILER_LAUNCHER
      env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime CCACHE_DEPEND=1 ${CCACHE})
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
endif()

# libstdc++ 12 builds std::stable_sort on a function that it deprecates, and clang 19 reports that at every call.
add_compile_options(-Wno-deprecated-declarations)
