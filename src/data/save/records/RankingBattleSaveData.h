#pragma once

#include "core/define/RankingClass.h"
#include "core/utility/NumeralEx.h"

namespace Vessil::Data {

enum class RankingClassChangeDirectionType { None, RankStay, RankUp, RankDown };
enum class RankingBattleChallengeBonusStatus { None, Play, Receaved };

/// The player's standing in the ranking battle. `Last` members describe the end of the last season.
struct RankingBattleSaveData {
  bool IsEntry = false;
  bool IsDailyReward = false;  ///< Today's reward is waiting.
  int AdBattleCount = 0;
  int GemBattleCount = 0;
  RankingClass NowRankingClass = RankingClass::Beginner;
  RankingClass HighestRankingClass = RankingClass::Beginner;
  bool IsClassUpReward = false;   ///< Waiting to be taken.
  bool IsTopOrderReward = false;  ///< Waiting to be taken.
  RankingClass LastRankingClass = RankingClass::Beginner;
  int LastClassOrder = 0;
  RankingClassChangeDirectionType ClassChangeDirection = RankingClassChangeDirectionType::None;
  NumeralEx LastScore;
  NumeralEx Score;
  bool IsLastEntry = false;
  bool IsFirstEntry = false;  ///< The player has entered at least once.

  void Fields(auto& field) {
    field("a", IsEntry);
    field("b", IsDailyReward);
    field("c", AdBattleCount);
    field("d", GemBattleCount);
    field("e", NowRankingClass);
    field("f", HighestRankingClass);
    field("g", IsClassUpReward);
    field("h", IsTopOrderReward);
    field("i", LastRankingClass);
    field("j", LastClassOrder);
    field("k", ClassChangeDirection);
    field("l", LastScore);
    field("m", Score);
    field("n", IsLastEntry);
    field("o", IsFirstEntry);
  }
};

struct RankingBattleShopSaveData {
  RankingBattleShopSaveData() = default;
  explicit RankingBattleShopSaveData(int id) : Id(id) {}

  int Id = 0;
  bool IsSale = false;  ///< Already bought.

  void Fields(auto& field) {
    field("a", Id);
    field("b", IsSale);
  }
};

}  // namespace Vessil::Data
