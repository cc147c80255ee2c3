# Bakes content/ into the asset tree beside bin/, where the programs look for it. The bake works out for itself what
# changed, so it runs on every build. It needs the system's Python, which is the one that sees Debian's modules.
quillo_default(QUILLO_PYTHON /usr/bin/python3)

add_custom_target(assets ALL
  COMMAND ${QUILLO_PYTHON} -m bake ${PROJECT_BINARY_DIR}
  WORKING_DIRECTORY ${PROJECT_SOURCE_DIR}/tools
  COMMENT "Baking content"
  VERBATIM)
