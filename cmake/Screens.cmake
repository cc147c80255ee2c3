# quillo_register_screens(<target> <folder>...): defines RegisterScreenComponents, which calls the function
# `void Register...Components(ComponentRegistry&)` of every Components.cpp below the folders. So a new group of screens
# needs no line here.
function(quillo_register_screens target)
  list(TRANSFORM ARGN APPEND /Components.cpp)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${ARGN})
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${files})
  set(declarations "")
  set(calls "")
  foreach(file IN LISTS files)
    file(READ ${file} text)
    if(NOT text MATCHES "void (Register[A-Za-z]+Components)\\(")
      message(FATAL_ERROR "${file} defines no Register...Components function")
    endif()
    string(APPEND declarations "void ${CMAKE_MATCH_1}(ComponentRegistry&);\n")
    string(APPEND calls "  ${CMAKE_MATCH_1}(registry);\n")
  endforeach()
  file(CONFIGURE OUTPUT ScreenComponents.cpp @ONLY CONTENT [[
#include "app/Components.h"

namespace Vessil::MainGame::UI {
@declarations@
void RegisterScreenComponents(ComponentRegistry& registry) {
@calls@}
}  // namespace Vessil::MainGame::UI
]])
  target_sources(${target} PRIVATE ${PROJECT_BINARY_DIR}/ScreenComponents.cpp)
endfunction()
