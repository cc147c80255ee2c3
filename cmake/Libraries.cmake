# Every library comes from a Debian package named in tools/packages.txt.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

pkg_check_modules(EngineLibraries REQUIRED IMPORTED_TARGET
  sdl2 glesv2 egl libpng harfbuzz icu-uc icu-i18n openal pugixml gumbo libcurl libcrypto libzip zlib fmt)
pkg_check_modules(ServerLibraries REQUIRED IMPORTED_TARGET sqlite3 libcrypto fmt)
pkg_check_modules(HttpServerLibraries REQUIRED IMPORTED_TARGET libmicrohttpd)
