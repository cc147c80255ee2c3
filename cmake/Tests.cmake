enable_testing()

# Fixtures shared by tests and benchmarks.
quillo_sources(support_sources tests/support)
add_library(quillo_support STATIC ${support_sources} ${PROJECT_BINARY_DIR}/Empty.cpp)
target_include_directories(quillo_support PUBLIC tests)
target_link_libraries(quillo_support PUBLIC quillo_drive quillo_http_server GTest::gmock)
target_precompile_headers(quillo_support PRIVATE cmake/PrecompiledGame.h <gmock/gmock.h> <gtest/gtest.h>
                           tests/support/PrintValues.h)

# One test program for each folder of tests/, which mirrors src/.
include(GoogleTest)
file(GLOB test_folders CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR}/tests tests/*)
list(REMOVE_ITEM test_folders support)
foreach(folder IN LISTS test_folders)
  quillo_sources(sources tests/${folder})
  if(sources)
    add_executable(${folder}_tests ${sources})
    target_link_libraries(${folder}_tests PRIVATE quillo_support GTest::gmock_main)
    target_precompile_headers(${folder}_tests REUSE_FROM quillo_support)
    add_dependencies(${folder}_tests assets)
    gtest_discover_tests(${folder}_tests NO_PRETTY_VALUES DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60
                         PROPERTIES TIMEOUT 900)
  endif()
endforeach()

quillo_sources(bench_sources bench)
if(bench_sources)
  add_executable(quillo-bench ${bench_sources})
  target_link_libraries(quillo-bench PRIVATE quillo_support benchmark::benchmark_main)
  target_precompile_headers(quillo-bench REUSE_FROM quillo_support)
  add_dependencies(quillo-bench assets)
  # Each runs once, so that none rots; their times are not judged.
  add_test(NAME benchmarks COMMAND quillo-bench --benchmark_min_time=0)
  set_tests_properties(benchmarks PROPERTIES TIMEOUT 900 FAIL_REGULAR_EXPRESSION "ERROR OCCURRED")
endif()

add_test(NAME bake COMMAND ${QUILLO_PYTHON} -W ignore::ImportWarning -m unittest discover -s ../tests/bake
         WORKING_DIRECTORY ${PROJECT_SOURCE_DIR}/tools)

# The play-test scripts run through the real program, and are found beside bin/ like the assets.
file(RELATIVE_PATH scripts ${PROJECT_BINARY_DIR} ${PROJECT_SOURCE_DIR}/tests/drive)
file(CREATE_LINK ${scripts} ${PROJECT_BINARY_DIR}/scripts SYMBOLIC)
add_dependencies(drive_tests quillo-drive)
# Its tests are listed anew after it is linked, as it must be when a script comes or goes.
set_target_properties(drive_tests PROPERTIES LINK_DEPENDS ${PROJECT_SOURCE_DIR}/tests/drive)
add_dependencies(startup_tests quillo-server)
