# quillo_default(<variable> <value>): what a variable holds unless -D<variable>=... says otherwise. A cache variable
# would keep the value of the first build for ever.
macro(quillo_default variable value)
  if(NOT DEFINED ${variable})
    set(${variable} "${value}")
  endif()
endmacro()

# Build settings. -DQUILLO_HelpHost=https://... changes one, and the code reads it as BuildSettings::HelpHost from the
# generated header "core/BuildSettings.h".
set(settings "")
macro(quillo_setting name default description)
  quillo_default(QUILLO_${name} "${default}")
  string(APPEND settings "/// ${description}.\n"
                         "inline constexpr std::string_view ${name} = R\"setting(${QUILLO_${name}})setting\";\n")
endmacro()

quillo_setting(SaveDataPassword 9c52e07ac35f8d26b1f0c47e5a9d3c18
               "Encrypts the save files: 32 hexadecimal digits. Changing it makes every existing save unreadable")

quillo_setting(SupportHost "" "The support website; empty for the pages that come with the game's server")
quillo_setting(LegalHost "" "Host of the terms and the privacy policy; empty for the game's server")
quillo_setting(HelpHost "" "Host of the help and notice pages; empty for the game's server")
quillo_setting(StoreHost "" "The app store's website; empty for the pages that come with the game's server")

quillo_setting(PackageId com.tolvek.quillo "This app in the store")
quillo_setting(FenwispJapanesePackageId com.tolvek.fenwisp.jp "A partner app in the store")
quillo_setting(FenwispEnglishPackageId com.tolvek.fenwisp.en "A partner app in the store")
quillo_setting(FenwispKoreanPackageId com.tolvek.fenwisp.kr "A partner app in the store")
quillo_setting(FenwispChinesePackageId com.tolvek.fenwisp.tw "A partner app in the store")
quillo_setting(CorvendPackageId com.tolvek.corvend "A partner app in the store")
quillo_setting(TenhollowPackageId com.tolvek.tenhollow "A partner app in the store")
quillo_setting(DralmoorPackageId com.tolvek.dralmoor "A partner app in the store")

# Accounts with the outside services. The defaults are made up, and mean something only to the desktop stand-ins.
quillo_setting(DirectAdUnitId stand-in-ad0000000000000001/0000000001 "Rewarded unit of the direct ad network")
quillo_setting(MediationAdUnitId 0000000000000001 "Rewarded unit of the ad mediation network")
string(REPEAT 0 78 padding)
quillo_setting(MediationSdkKey stand-in${padding} "Key of the ad mediation network")
string(REPEAT 0 53 padding)
quillo_setting(OfferwallSdkKey standin${padding} "Key of the offer wall")

# quillo_tokens(<prefix> <count>): sets `tokens` to "<prefix>01 <prefix>02 ...".
function(quillo_tokens prefix count)
  foreach(number RANGE 1 ${count})
    string(REGEX REPLACE "^.$" "0\\0" digits ${number})
    list(APPEND all ${prefix}${digits})
  endforeach()
  list(JOIN all " " tokens)
  return(PROPAGATE tokens)
endfunction()

quillo_setting(AdjustAppToken quillo000001 "This app at the attribution service")
quillo_setting(StartupToken launch "Event token of a launch")
quillo_setting(AnyPurchaseToken bought "Event token of any purchase")
quillo_setting(ReincarnationToken reborn "Event token of a reincarnation")
quillo_tokens(shop 99)
string(REGEX REPLACE "shop(2[789])" "sal\\1a/sal\\1b/sal\\1c" tokens "${tokens}")
quillo_setting(PurchaseTokens "${tokens}" "Event tokens by ShopItemType; a/b/c where each sale has its own")
quillo_tokens(hero 31)
quillo_setting(HeroLevelTokens "${tokens}" "Event tokens of the hero level milestones, rising")
quillo_tokens(rank 24)
quillo_setting(RankingClassTokens "${tokens}" "Event tokens by ranking class")
quillo_tokens(advt 22)
quillo_setting(AdVideoTokens "${tokens}" "Event tokens by AdVideo")

file(CONFIGURE OUTPUT generated/core/BuildSettings.h @ONLY CONTENT
  "#pragma once\n\n#include <string_view>\n\nnamespace Vessil::BuildSettings {\n@settings@}\n")
