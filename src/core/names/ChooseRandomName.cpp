/*
 * Loads the name lists of five languages and draws a random name from the one that fits the
 * current language. `Init` has to run first.
 */
#include "core/names/ChooseRandomName.h"

#include "core/localization/Localization.h"
#include "core/names/WordList.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace Vessil {

void ChooseRandomName::Init() {
  nameLists = {{LocalizeType::English, LoadWordList("randomNameEnglish")},
               {LocalizeType::Japanese, LoadWordList("randomNameJapan")},
               {LocalizeType::Korean, LoadWordList("randomNameKorea")},
               {LocalizeType::TraditionalChinese, LoadWordList("randomNameTaiwan")},
               {LocalizeType::SimplifiedChinese, LoadWordList("randomNameSimplifiedCharacters")}};
}

std::string ChooseRandomName::GetRandomName() const {
  if (nameLists.empty()) {
    Log::Error("初期化が完了していません。");
    return {};
  }
  const LocalizeType language = Localization::Language();
  // `at` throws for an absent key, so a language without a list, such as French, is swapped for
  // English beforehand.
  const auto& names = nameLists.at(nameLists.contains(language) ? language : LocalizeType::English);
  // `LoadWordList` throws on an empty list, so there is at least one name to draw.
  return names[Random::Shared().Range(0, static_cast<int>(names.size()))];
}

}  // namespace Vessil
