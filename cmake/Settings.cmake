# Build settings. Each is a cache variable (-DQUILLO_HelpHost=https://...) that the code reads as
# BuildSettings::HelpHost from the generated header "core/BuildSettings.h".
set(settings "")
macro(quillo_setting name default description)
  set(QUILLO_${name} "${default}" CACHE STRING "${description}")
  string(APPEND settings "inline constexpr std::string_view ${name} = R\"setting(${QUILLO_${name}})setting\";\n")
endmacro()

quillo_setting(SaveDataPassword 9c52e07ac35f8d26b1f0c47e5a9d3c18
               "Encrypts the save files: 32 hexadecimal digits. Changing it makes every existing save unreadable")

quillo_setting(SupportHost "" "The support website; empty for the game's server")
quillo_setting(LegalHost "" "Host of the terms and the privacy policy; empty for the game's server")
quillo_setting(HelpHost "" "Host of the help and notice pages; empty for the game's server")
quillo_setting(StoreHost "" "The app store's website; empty for the game's server")

quillo_setting(PackageId com.tolvek.quillo "This app in the store")
quillo_setting(FenwispJapanesePackageId com.tolvek.fenwisp.jp "A partner app in the store")
quillo_setting(FenwispEnglishPackageId com.tolvek.fenwisp.en "A partner app in the store")
quillo_setting(FenwispKoreanPackageId com.tolvek.fenwisp.kr "A partner app in the store")
quillo_setting(FenwispChinesePackageId com.tolvek.fenwisp.tw "A partner app in the store")
quillo_setting(CorvendPackageId com.tolvek.corvend "A partner app in the store")
quillo_setting(TenhollowPackageId com.tolvek.tenhollow "A partner app in the store")
quillo_setting(DralmoorPackageId com.tolvek.dralmoor "A partner app in the store")

file(CONFIGURE OUTPUT generated/core/BuildSettings.h @ONLY CONTENT
  "#pragma once\n\n#include <string_view>\n\nnamespace Vessil::BuildSettings {\n@settings@}\n")
