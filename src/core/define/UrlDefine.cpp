/*
 * Builds the addresses of the support, legal, help, notice and store pages. The public functions
 * pick a page and a language, and the helpers join a host from LinkSettings with a language folder
 * from Localization::Path. Where no support or store host is set, a page shipped in the assets
 * folder takes its place.
 */
#include "core/define/UrlDefine.h"

#include <fmt/format.h>

#include "core/BuildSettings.h"
#include "core/define/Define.h"
#include "core/define/LinkSettings.h"
#include "core/localization/Localization.h"
#include "engine/assets/Assets.h"

namespace Vessil::UrlDefine {
namespace {

std::string PageFile(std::string_view folder, std::string_view name) {
  return fmt::format("{}/Pages/{}/{}.html", Assets::FolderBesideProgram("assets"), folder, name);
}

// Takes the language as a parameter so that SupportOnDataBreak can pass the device's language in
// place of the player's. Support pages use the short language list, so Spanish gets the English
// path, en.
std::string SupportPage(LocalizeType language) {
  const std::string& host = LinkSettings::I().supportHost;
  const std::string_view path = Localization::Path(language, false);
  return host.empty() ? PageFile(path, "support") : fmt::format("{}/games-support-{}/", host, path);
}

// The language folder appears twice, as directory and as file suffix: the Korean license ends in
// /html/prod/kr/terms/license_kr.html.
std::string LegalPage(std::string_view name) {
  return fmt::format("{0}/html/prod/{1}/terms/{2}_{1}.html", LinkSettings::I().legalHost,
                     Localization::Path(Localization::Language(), false), name);
}

// Help and notices use the full language list, so Thai gets th, not en. The result ends in a
// slash, and callers append the file name directly.
std::string HelpFolder(std::string_view section) {
  return fmt::format("{}/{}/html/{}/{}/", LinkSettings::I().helpHost, DownloadServerName, section,
                     Localization::Path(Localization::Language(), true));
}

// With no store host, every package leads to the same English page and the id goes unused.
std::string StorePage(std::string_view packageId) {
  const std::string& host = LinkSettings::I().storeHost;
  return host.empty() ? PageFile("en", "store") : fmt::format("{}/store/apps/details?id={}", host, packageId);
}

}  // namespace

std::string SupportOnDataBreak() { return SupportPage(Define::GetSystemLocalizeType()); }
std::string Support() { return SupportPage(Localization::Language()); }
std::string TermsOfService() { return LegalPage("license"); }
std::string PrivacyPolicy() { return LegalPage("privacypolicy"); }

std::string HelpPage() { return HelpFolder("help") + "index.html"; }
std::string ReincarnationHelpPage() { return HelpFolder("help") + "about_reincarnation.html"; }
std::string PreviousLifeDungeonHelpPage() { return HelpFolder("help") + "about_reincarnation_dungeon.html"; }
std::string CollabomissionHelpPage() { return HelpFolder("help") + "about_collabomission.html"; }
std::string InformationPath() { return HelpFolder("info"); }

std::string Store() { return StorePage(BuildSettings::PackageId); }
std::string CorvendStore() { return StorePage(BuildSettings::CorvendPackageId); }
std::string TenhollowStore() { return StorePage(BuildSettings::TenhollowPackageId); }
std::string DralmoorStore() { return StorePage(BuildSettings::DralmoorPackageId); }

// This game has a package per language. Simplified Chinese has no case of its own and takes the
// English package, unlike Traditional Chinese.
std::string FenwispStore() {
  switch (Localization::Language()) {
    case LocalizeType::Japanese: return StorePage(BuildSettings::FenwispJapanesePackageId);
    case LocalizeType::Korean: return StorePage(BuildSettings::FenwispKoreanPackageId);
    case LocalizeType::TraditionalChinese: return StorePage(BuildSettings::FenwispChinesePackageId);
    default: return StorePage(BuildSettings::FenwispEnglishPackageId);
  }
}

}  // namespace Vessil::UrlDefine
