/*
 * Picks from a level's row the one column that belongs to a dungeon type. The three lookups share
 * a layout: five types have a case, and `default` answers with the gold dungeon's column. A new
 * dungeon type therefore needs a case in each of them, or it takes the gold dungeon's values.
 */
#include "data/master/DungeonLevelMasterData.h"

namespace Vessil::Data {

int DungeonLevelMasterData::GetStageId(DungeonType type) const {
  switch (type) {
    case DungeonType::MatatabiDungeon: return MatatabiDungeonStageId;
    case DungeonType::TreasureDungeon: return TreasureDungeonStageId;
    case DungeonType::BossRushDungeon: return BossRushDungeonStageId;
    case DungeonType::ChallengeDungeon: return ChallengeDungeonStageId;
    // The row has no stage column for this type, so 0 stands for no stage.
    case DungeonType::PreviousLifeDungeon: return 0;
    default: return GoldDungeonStageId;
  }
}

int DungeonLevelMasterData::GetContentId(DungeonType type) const {
  switch (type) {
    case DungeonType::MatatabiDungeon: return MatatabiDungeonContentId;
    case DungeonType::TreasureDungeon: return TreasureDungeonContentId;
    case DungeonType::BossRushDungeon: return BossRushDungeonContentId;
    case DungeonType::ChallengeDungeon: return ChallengeDungeonContentId;
    case DungeonType::PreviousLifeDungeon: return PreviousLifeDungeonContentId;
    default: return GoldDungeonContentId;
  }
}

double DungeonLevelMasterData::GetRewardValue(DungeonType type) const {
  switch (type) {
    case DungeonType::MatatabiDungeon: return MatatabiDungeonRewardRate;
    case DungeonType::TreasureDungeon: return TreasureDungeonRewardValue;
    case DungeonType::BossRushDungeon: return BossRushDungeonRewardValue;
    case DungeonType::ChallengeDungeon: return ChallengeDungeonRewardValue;
    // This type has no reward column either; only its content id comes from the row.
    case DungeonType::PreviousLifeDungeon: return 0;
    default: return GoldDungeonRewardRate;
  }
}

}  // namespace Vessil::Data
