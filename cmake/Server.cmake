# Build settings that the game and its server must agree on. The environment variable of the same name overrides each
# when a program starts. The keys tell one app from another; they are in every copy of the game and guard nothing.
quillo_default(QUILLO_API_KEY QuilloLocalGameApiKey000000000000001)
quillo_default(QUILLO_COOPERATION_API_KEY QuilloLocalCooperationApiKey00000000000000000001)
quillo_default(QUILLO_OAUTH2_CLIENT_ID quillolocalclient000000001)
foreach(setting QUILLO_API_KEY QUILLO_COOPERATION_API_KEY QUILLO_OAUTH2_CLIENT_ID)
  set_property(SOURCE server/Options.cpp src/network/ServerConfig.cpp APPEND PROPERTY
               COMPILE_DEFINITIONS DEFAULT_${setting}="${${setting}}")
endforeach()
