#pragma once

#include "core/define/RankingClass.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// A class of the ranking battle: how one moves on from it, its skill and its rewards.
struct RankingBattleMasterData : SkillMasterData {
  RankingClass Ranking{};
  int ClassUpOrder = 0;    ///< Places up to this are promoted; -1 for none.
  int ClassDownOrder = 0;  ///< Places from this on are demoted; -1 for none.
  int BattleReward = 0;
  int ClassUpRewardItemId = 0;
  int ClassUpRewardItemCount = 0;
  int EveryDayRewardItemId = 0;
  int EveryDayRewardItemCount = 0;
  float Value = 0;  ///< Of the skill.
  int StageId = 0;  ///< The stage whose strength the battles take.
  int Order1ItemId1 = 0;
  int Order1ItemCount1 = 0;
  int Order1ItemId2 = 0;
  int Order1ItemCount2 = 0;
  int Order2ItemId1 = 0;
  int Order2ItemCount1 = 0;
  int Order2ItemId2 = 0;
  int Order2ItemCount2 = 0;
  int Order3ItemId1 = 0;
  int Order3ItemCount1 = 0;
  int Order3ItemId2 = 0;
  int Order3ItemCount2 = 0;
  int Order4_10ItemId1 = 0;
  int Order4_10ItemCount1 = 0;
  int Order4_10ItemId2 = 0;
  int Order4_10ItemCount2 = 0;

  void Fields(auto& field) {
    field("a", Ranking);
    field("b", ClassUpOrder);
    field("c", ClassDownOrder);
    field("d", BattleReward);
    field("e", ClassUpRewardItemId);
    field("f", ClassUpRewardItemCount);
    field("g", EveryDayRewardItemId);
    field("h", EveryDayRewardItemCount);
    field("i", SkillId);
    field("j", Value);
    field("k", StageId);
    field("aa", Order1ItemId1);
    field("ab", Order1ItemCount1);
    field("ac", Order1ItemId2);
    field("ad", Order1ItemCount2);
    field("ba", Order2ItemId1);
    field("bb", Order2ItemCount1);
    field("bc", Order2ItemId2);
    field("bd", Order2ItemCount2);
    field("ca", Order3ItemId1);
    field("cb", Order3ItemCount1);
    field("cc", Order3ItemId2);
    field("cd", Order3ItemCount2);
    field("da", Order4_10ItemId1);
    field("db", Order4_10ItemCount1);
    field("dc", Order4_10ItemId2);
    field("dd", Order4_10ItemCount2);
  }
};

}  // namespace Vessil::Data
