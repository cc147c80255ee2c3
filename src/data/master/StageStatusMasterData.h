#pragma once

#include <string>

#include "core/localization/Localization.h"
#include "data/master/ILotteryData.h"

namespace Vessil::Data {

/// An area: one cycle of stages, with its strength, its rewards and the rarities of its drops.
struct StageStatusMasterData : ILotteryData {
  int Cycle = 0;  ///< -1 for the endless area beyond the others.
  float HitPointRate = 0;
  float AttackRate = 0;
  float GoldRate = 0;
  float MatatabiRate = 0;
  float ItemRate = 0;
  std::string ColorCode;  ///< Such as "#8FE36B".
  float OfflineGoldRate = 0;
  float OfflineMatatabiRate = 0;
  float BossHitPointRate = 0;
  float BossAttackRate = 0;
  int StageNumber = 0;

  std::string Name() const { return Localization::GetText(LocalizeSheet::Stage, "StageName", Cycle); }

  void Fields(auto& field) {
    field("a", Cycle);
    field("c", HitPointRate);
    field("d", AttackRate);
    field("e", GoldRate);
    field("f", MatatabiRate);
    field("g", ItemRate);
    field("h", ColorCode);
    field("i", OfflineGoldRate);
    field("j", OfflineMatatabiRate);
    field("k", BossHitPointRate);
    field("l", BossAttackRate);
    field("m", StageNumber);
    field("aa", CommonRate);
    field("ab", UncommonRate);
    field("ac", RareRate);
    field("ad", EpicRate);
    field("ae", LegendRate);
    field("af", UltimateRate);
    field("ag", GodRate);
  }
};

}  // namespace Vessil::Data
