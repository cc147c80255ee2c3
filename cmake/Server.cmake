# Build settings that the game and its server must agree on. The environment variable of the same name overrides each
# when a program starts. The keys tell one app from another; they are in every copy of the game and guard nothing.
set(QUILLO_API_KEY "QuilloLocalGameApiKey000000000000001" CACHE STRING "Key of the game API")
set(QUILLO_COOPERATION_API_KEY "QuilloLocalCooperationApiKey00000000000000000001" CACHE STRING
    "Key of the cooperation API")
set(QUILLO_OAUTH2_CLIENT_ID "quillolocalclient000000001" CACHE STRING "Client id at the sign-in host")
foreach(setting QUILLO_API_KEY QUILLO_COOPERATION_API_KEY QUILLO_OAUTH2_CLIENT_ID)
  set_property(SOURCE server/Options.cpp src/network/ServerConfig.cpp APPEND PROPERTY
               COMPILE_DEFINITIONS DEFAULT_${setting}="${${setting}}")
endforeach()

# quillo_embed_pages(<target>): compiles server/pages/ into the target, so that the server is one file to copy.
function(quillo_embed_pages target)
  set(folder ${PROJECT_SOURCE_DIR}/server/pages)
  file(GLOB pages CONFIGURE_DEPENDS ${folder}/style.css ${folder}/*/*)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${pages})
  set(entries "")
  foreach(page IN LISTS pages)
    file(RELATIVE_PATH path ${folder} ${page})
    file(READ ${page} text)
    string(APPEND entries "  if (path == \"${path}\") return R\"html(${text})html\";\n")
  endforeach()
  file(CONFIGURE OUTPUT EmbeddedPages.cpp @ONLY CONTENT [[
#include "server/base/Texts.h"

std::string_view Server::Texts::File(std::string_view path) {
@entries@  return {};
}
]])
  target_sources(${target} PRIVATE ${PROJECT_BINARY_DIR}/EmbeddedPages.cpp)
endfunction()
