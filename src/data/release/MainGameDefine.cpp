/*
 * Turns stage ids and release rules into localised text for the player. A stage id is split into a
 * cycle, a block letter and a number, and the cycle then picks the area's name and colour. A
 * release rule first becomes a bare condition with the key of a sentence; the condition is then
 * tinted and put into that sentence. Nothing is kept between calls, so the master data must be
 * loaded before a stage is named.
 */
#include "data/release/MainGameDefine.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/define/TextSpriteType.h"
#include "core/utility/NumberUnit.h"
#include "data/master/MasterDataManager.h"
#include "engine/text/Format.h"
#include "engine/text/Utf8.h"
#include "engine/text/font/FontFamily.h"

namespace Vessil::Data::MainGameDefine {
namespace {

using Localization::GetText;

// A block has one letter, so a cycle can hold 520 stages before the letters run past `Z`.
constexpr int StagesPerBlock = 20;
/// The further passes through all areas, each with its own suffix, before the endless area begins.
constexpr int AddStageNameCount = 4;
constexpr int StageMaxLoopCycle = 999;
constexpr int EndlessCycle = -1;

// Works greedily from the largest symbol down, with pairs such as `CM` and `IV` as symbols of
// their own. 999 gives `CMXCIX`. There is no `M`, so 1000 would give `CMC`, which is why the
// caller caps the number. Zero gives an empty text.
std::string RomanNumeral(int number) {
  static constexpr std::pair<int, const char*> symbols[] = {
      {900, "CM"}, {500, "D"}, {400, "CD"}, {100, "C"}, {90, "XC"}, {50, "L"},
      {40, "XL"},  {10, "X"},  {9, "IX"},   {5, "V"},   {4, "IV"},  {1, "I"},
  };
  std::string numeral;
  for (const auto& [value, letters] : symbols) {
    for (; number >= value; number -= value) numeral += letters;
  }
  return numeral;
}

// Starts at 1 so that an empty table cannot cause a division by zero in the callers.
template <class Row>
int Largest(const std::vector<Row>& rows, int Row::* key) {
  int largest = 1;
  for (const Row& row : rows) largest = std::max(largest, row.*key);
  return largest;
}

struct Area {
  std::string colorCode;
  std::string name;
};

// With 10 areas, cycles 1 to 10 take the plain names, 11 to 50 repeat them with the suffixes of
// passes 1 to 4, and from 51 on the endless row is used with a numeral: 51 - 10 * 5 = 1, so `I`. A
// cycle without a row gives an empty area.
Area AreaOf(int cycle) {
  const auto& rows = Director::I().MasterData().StageStatusMasterDataList();
  const auto named = [&](int rowCycle, const std::string& suffix) {
    const auto row = std::ranges::find(rows, rowCycle, &StageStatusMasterData::Cycle);
    return row != rows.end() ? Area{row->ColorCode, row->Name() + suffix} : Area{};
  };
  const int areaCount = Largest(rows, &StageStatusMasterData::Cycle);
  const int loop = (cycle - 1) / areaCount;
  if (loop == 0) return named(cycle, "");
  if (loop <= AddStageNameCount)
    return named((cycle - 1) % areaCount + 1, GetText(LocalizeSheet::Stage, "StageAddName", loop));
  const int endlessCount = cycle - areaCount * (AddStageNameCount + 1);
  return named(EndlessCycle, " " + RomanNumeral(std::min(endlessCount, StageMaxLoopCycle)));
}

struct Condition {
  std::string text;
  // Key of the sentence around the condition; an empty key marks a type that has no text.
  std::string_view sentenceTerm = "Common/ReleaseRequest";
};

Condition ConditionOf(const ReleaseRule& rule) {
  using enum ReleaseRequestType;
  const std::string value = fmt::to_string(rule.Value);
  const auto level = [&] { return GetText("Common/Lv") + value; };
  // Relies on the release types of a range keeping the order of the ids they stand for, without
  // gaps: the first maps to 1, the next to 2.
  const auto countedFrom = [&](ReleaseRequestType first) {
    return static_cast<int>(rule.Type) - static_cast<int>(first) + 1;
  };

  if (rule.Type >= AttackLevel && rule.Type <= SuperCriticalAttackRateLevel) {
    const std::string name = LevelUpStatusMasterData::GetName(static_cast<HeroStatusType>(countedFrom(AttackLevel)));
    // Only East Asian writing stands apart from "Lv" by itself.
    const bool needsBlank = !name.empty() && Utf8::Decode(name).back() < FirstEastAsianCharacter;
    return {name + (needsBlank ? " " : "") + level()};
  }
  if (rule.Type >= GoldDungeonClear && rule.Type <= BossRushDungeonClear) {
    return {
        GetText(LocalizeSheet::Dungeon, countedFrom(GoldDungeonClear)) + Format(GetText("Common/FloorNumber"), value),
        "Common/ReleaseClearRequest"};
  }
  if (rule.Type >= Comrade1Level && rule.Type <= Comrade12Level) {
    return {GetText(LocalizeSheet::Comrade, countedFrom(Comrade1Level)) + " " + level()};
  }
  switch (rule.Type) {
    case HeroLevel: return {Define::GetTextSprite(TextSpriteType::Hero) + level(), "Common/ReleaseHeroLevel"};
    case StageProgress: return {GetStageNameAndNumber(SaturatingCast<int>(rule.Value)), "Common/ReleaseClearRequest"};
    case AssultLevel: return {GetText("Common/AssaultLevel") + value};
    case HeartLevel: return {GetText("Common/HeartLevel") + value};
    case SmashLevel: return {GetText("Common/SmashLevel") + value};
    case StrategyLevel: return {GetText("Common/StrategyLevel") + value};
    case Comrade10Release: return {GetText("Common/LoginBonus")};
    case Comrade11Release: return {GetText("Shop/ItemPackTitle_12"), "Common/BillingRelease"};
    case Comrade12Release: return {GetText("Shop/ItemPackTitle_13"), "Common/BillingRelease"};
    case MissionProgress: return {value, "Common/MissionRelease"};
    case ComradeCount: return {Format(GetText("Common/ComradeCount"), value)};
    case ChallengeDungeonDamage:
      return {GetText(LocalizeSheet::Dungeon, static_cast<int>(DungeonType::ChallengeDungeon)) +
              Format(GetText("Common/ScoreMore"), NumberUnit::ToReadableString(rule.Value))};
    case GuardianCount: return {Format(GetText("Common/GuardianCount"), value)};
    case ReincarnationCount: return {Format(GetText("Common/ReincarnationCountUpwards"), value)};
    case OpenLag: return {GetText("Common/GetResearchItem")};
    case OpenTraining: return {GetText("Common/GetProtein")};
    case GetSacredTreasure: return {GetText("Common/GetSacredTreasure")};
    case OpenRankingBattle: return {GetText("Ranking/RankingBattle")};
    default: return {"", ""};
  }
}

}  // namespace

// With 100 stages in a cycle, id 127 has index 126: cycle 2, position 26, so block `B` and number
// 7. Ids below 1 are read as 1.
std::string GetStageNameAndNumber(int stageId, bool isColor) {
  const int stagesPerCycle =
      Largest(Director::I().MasterData().StageContentMasterDataList(), &StageContentMasterData::Stage);
  const int index = std::max(stageId, 1) - 1;
  const int position = index % stagesPerCycle;
  const char block = static_cast<char>('A' + position / StagesPerBlock);
  const std::string number = std::to_string(position % StagesPerBlock + 1);

  const Area area = AreaOf(index / stagesPerCycle + 1);
  if (!isColor) return fmt::format("{} {}-{}", area.name, block, number);
  return fmt::format("<color={}>{}</color> {}-{}", area.colorCode, area.name, block,
                     Define::ColorHtmlText(number, Color::White()));
}

std::string GetReleaseText(const ReleaseRule& rule, bool isFormat, bool isNewLine, std::optional<Color> color) {
  const Condition condition = ConditionOf(rule);
  // Leaves before the tinting, so that a type without a text yields an empty string and no colour
  // tags.
  if (condition.sentenceTerm.empty()) return {};
  const std::string text = Define::ColorHtmlText(condition.text, color);
  const std::string sentence = isFormat ? GetText(condition.sentenceTerm) : "";
  // A sentence with no localised text also falls back to the bare condition, without the line
  // break.
  return sentence.empty() ? text : Format(sentence, isNewLine ? text + "\n" : text);
}

}  // namespace Vessil::Data::MainGameDefine
