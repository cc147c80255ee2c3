#pragma once

#include <vector>

#include "data/item/AddItemData.h"
#include "rules/PlayerDataManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/pass/PassController.h"

namespace Vessil::MainGame::Data {

/// The boost that opens the premium rewards and quests.
SpecialStatusData& PremiumPassOf(const PlayerDataManager& player);
std::string SeasonName(const PassController& pass);

/// The rewards of the running season, and which of them the player may take. The listed ranks have a free and a premium
/// side; every rank above them pays the loop row's free reward.
class PassTrack {
 public:
  static constexpr int LoopRank = -1;

  explicit PassTrack(PlayerDataManager& player);

  /// In table order, without the loop row.
  const std::vector<const PassMasterData*>& Rows() const { return rows; }
  int LastListedRank() const { return lastListedRank; }
  /// The lowest rank above the listed ones that is still to be taken, or else to be reached.
  int NextLoopRank() const;

  /// `rank` may be `LoopRank`. A side without a reward has an id that names no item.
  AddItemData Reward(int rank, bool isPass) const;
  bool IsTakeable(int rank, bool isPass) const;
  bool HasTakeable() const;
  /// Grants a takeable reward to the saved quantities, records it and saves.
  void Take(int rank, bool isPass) const;

 private:
  int RecordedRank(int rank) const { return rank == LoopRank ? NextLoopRank() : rank; }

  PlayerDataManager& player;
  PassController& pass;
  std::vector<const PassMasterData*> rows;
  int lastListedRank = 0;
};

}  // namespace Vessil::MainGame::Data
