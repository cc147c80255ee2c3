/*
 * Brings a player on the shipped tables to the last stage and checks that the numbers there are
 * still positive and printable. One test walks through the figures of stages and dungeons without
 * fighting. The other raises a player in memory, saves it, writes higher levels into the saved
 * data and lets the game scene load the result and fight. That order matters: `StoreLevels` comes
 * after the save, which would overwrite it, and before the player is dropped, since it reads the
 * player's lists.
 */
#include <gmock/gmock.h>

#include <cmath>
#include <ranges>

#include "core/Director.h"
#include "data/save/DataStore.h"
#include "drive/Screen.h"
#include "engine/base/Enum.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "gamescene/MainGameManager.h"
#include "rules/PlayerControllers.h"
#include "rules/stages/BattleStageData.h"
#include "support/PlayerFixture.h"
#include "ui/screen/SceneManager.h"

namespace Testing {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

constexpr int LastStage = 10'000;
// For what has no highest level: more than that stage's income pays for.
constexpr double StatusPriceDigits = 410;
// `EndlessLevel` stands in for the highest level wherever a node has none, which lets the loops
// below end.
constexpr int ComradeLevel = 12'000, EndlessLevel = 200;

// The text has to match as a whole: digits with separators, then at most three letters. "12.3abc"
// passes, while "inf", "-5" and "1e+30" fail.
void ExpectSound(const NumeralEx& number, std::string_view what) {
  EXPECT_GT(number, NumeralEx()) << what;
  EXPECT_THAT(number.ToString(), testing::MatchesRegex("[0-9][0-9.,]*[A-Za-z]{0,3}")) << what;
}

/// The shipped tables at the far end of the game.
class ExtremeTest : public PlayerFixture {
 protected:
  void ReachLastStage() const {
    while (player->StageDataController().StageId() < LastStage) player->StageDataController().NextStage();
  }

  void MaximiseItems() {
    // The element type is spelled out because the four controllers have different classes, and a
    // plain braced list of their addresses would have no common type to deduce.
    for (LevelUpItemStatusController* family : std::initializer_list<LevelUpItemStatusController*>{
             &player->WeaponStatusController(), &player->ArmorStatusController(),
             &player->SpecialMoveStatusController(), &player->TacticsStatusController()}) {
      // The copies come first, as levelling draws on them. The loop with the empty body then
      // spends points until a call answers false; the similar loops below work the same way and
      // would not end if a call kept answering true.
      for (const auto* item : family->LevelUpItemStatusDataList()) Give(item->Id(), 2000);
      family->AllLevelUp();
      while (family->ItemPointLevelUp()) {
      }
      // Walked from the back, so the items at the end of the list are the first to be offered a
      // slot. Families without slots fail the cast and are merely checked for their highest level.
      for (const auto* item : family->LevelUpItemStatusDataList() | std::views::reverse) {
        EXPECT_TRUE(item->IsMaxLevel());
        if (auto* slots = dynamic_cast<SlottedItemController*>(family)) slots->AddEquipmentId(item->Id(), -1);
      }
      // Weapons and armour wear a single piece, so the highest one is chosen after the whole
      // family has been raised.
      if (auto* gear = dynamic_cast<IWeaponArmorStatusController*>(family)) {
        gear->SetEquipmentId(gear->GetHighestStatusData()->Id());
      }
    }
    for (const auto& collection : player->CollectionDataController().CollectionDataList()) {
      while (collection->IsPossibleLevelUp()) collection->LevelUp();
    }
    ResearchDataController& lab = player->ResearchDataController();
    for (const auto& move : lab.ResearchDataList()) {
      while (!move->IsMaxLevel()) move->ResearchLevelUp();
    }
    while (lab.ResearchPointLevelUp()) {
    }
  }

  void MaximiseGuardiansAndTreasures() {
    GuardianStatusController& guardians = player->GuardianStatusController();
    for (const auto& guardian : guardians.GuardianStatusDataList() | std::views::reverse) {
      Give(guardian->Id(), guardian->MaxQuantity());
      while (!guardian->IsMaxLevel()) guardian->LevelUp();
      // One slot for each entry of the list, opened once the guardian stands at its highest level.
      for (int slot = 0; slot < std::ssize(guardian->MasterData().OpenSlotLevelList); ++slot) guardian->OpenSlot(slot);
      guardians.AddEquipmentId(guardian->Id(), -1);
    }
    while (guardians.SpiritPointLevelUp()) {
    }

    HiddenTreasureStatusController& hidden = player->HiddenTreasureStatusController();
    for (const auto& treasure : hidden.HiddenTreasureStatusDataList()) {
      // Stops short of the limit so that there is still a level to buy: its price is checked first
      // and `LevelUp` is called afterwards.
      treasure->ReincarnationLevelUp(HiddenTreasureStatusData::MaxLimitLevel - 2,
                                     HiddenTreasureStatusData::MaxLimitBreakCount);
      ExpectSound(treasure->Fragment(), "a treasure's last level");
      treasure->LevelUp();
      hidden.SetEquipId(treasure->Id());
    }
    while (hidden.CollectorLevelUp()) {
    }

    for (const auto& treasure : player->SacredTreasureStatusController().SacredTreasureStatusDataList()) {
      Give(treasure->Id(), treasure->MaxLevel());
      treasure->MaxLevelUp();
    }
  }

  void MaximiseSkills() const {
    for (const auto& node : player->TrainingDataController().TrainingDataList()) {
      // An infinite node is loaded to 200 levels, the others to their own maximum.
      node->ReincarnationLevelUp(node->IsInfinite() ? EndlessLevel : node->MaxLevel());
    }
    for (const auto& node : player->KizunaBoostController().KizunaBoostDataList()) {
      while (!node->IsMaxLevel() && node->Level() < EndlessLevel) node->LevelUp();
    }
    player->RankingBattleDataController().SetRankingClass(RankingClass::CompetGod);
  }

  /// So many levels are quicker loaded than bought.
  void StoreLevels() const {
    std::vector<LevelUpStatusSaveData> statuses;
    for (const auto& status : player->HeroStatusController().LevelUpStatusDataList()) {
      statuses.push_back(status->SaveData());
      // The price grows by a constant factor per level, so its number of digits is about the level
      // times the logarithm of that factor. With a factor of 1.1 this gives 410 / 0.04139, cut to
      // level 9905. Working in logarithms avoids the price itself, which would overflow a double.
      // The factor must be above 1, or the division has no usable result.
      const auto affordable = static_cast<int>(StatusPriceDigits / std::log10(status->MasterData().RisingGold));
      statuses.back().Level = std::min(affordable, status->MasterData().MaxLevel());
    }
    DataStore::LevelUpStatus::SaveLevelUpStatusData(statuses);

    std::vector<ComradeStatusSaveData> comrades;
    for (const auto& comrade : player->ComradeStatusController().ComradeStatusDataList()) {
      // Refers into the vector, so it holds only until the next row is added.
      ComradeStatusSaveData& row = comrades.emplace_back(comrade->SaveData());
      row.IsOpen = true;
      row.Level = ComradeLevel;
      row.EvolutionCount = static_cast<int>(comrade->EvolutionDataList().size());
      row.EquipKnowledgeIndexList = {1, 2};
    }
    DataStore::Comrade::SaveComradeStatusData(comrades);
  }

  static void ExpectSoundParty(PlayerDataManager& party) {
    party.CalculationCombatPoint();
    ExpectSound(party.CombatPoint().Value(), "combat point");
    const HeroStatusController& hero = party.HeroStatusController();
    // Shows that the stored levels have really been loaded. The small numbers of a fresh hero
    // would pass the other checks just as well.
    EXPECT_GT(hero.HeroLevel(), 500);
    for (const auto& status : hero.LevelUpStatusDataList()) {
      ExpectSound(status->Value(), EnumName(status->StatusType()));
      ExpectSound(status->Gold(), EnumName(status->StatusType()));
    }
    // Walks the enum by number, which needs the values from `NormalAttack` to `EnemyMoveSpeed` to
    // be consecutive. These are checked for being above zero, not for their text.
    for (int type = static_cast<int>(HeroStatusType::NormalAttack);
         type <= static_cast<int>(HeroStatusType::EnemyMoveSpeed); ++type) {
      EXPECT_GT(hero.GetNormalData(HeroStatusType{type}).Value(), NumeralEx()) << type;
    }
    for (const auto& comrade : party.ComradeStatusController().ComradeStatusDataList()) {
      ExpectSound(comrade->Attack(), "a comrade's attack");
      ExpectSound(comrade->Matatabi(), "a comrade's price");
    }
    ExpectSound(party.GuardianStatusController().GuardianAttack(), "the guardian's attack");
  }
};

TEST_F(ExtremeTest, StagesAndDungeonsGrowSoundlyToTheLast) {
  Boot();
  const StageDataController& stages = player->StageDataController();
  // Visits each stage up to 1200 and then every hundredth, which still lands on 10,000. The
  // comparison is with the stage directly before in both ranges, and the first stage that fails
  // ends the walk.
  for (int stage = 2; stage <= LastStage && !HasFailure(); stage += stage < 1200 ? 1 : 100) {
    const auto now = stages.GetBattleStageStatusData(stage), before = stages.GetBattleStageStatusData(stage - 1);
    for (const auto figure :
         {&BattleStageStatusData::HitPointRate, &BattleStageStatusData::AttackRate,
          &BattleStageStatusData::BossAttackRate, &BattleStageStatusData::Gold, &BattleStageStatusData::Matatabi}) {
      // A figure may dip by a thousandth and must stay below double: after 1000, 999 passes and
      // 2000 does not.
      EXPECT_GE(now.*figure, before.*figure * 0.999) << stage;
      EXPECT_LT(now.*figure, before.*figure * 2) << stage;
    }
  }

  // The offline reward checked below takes no stage as an argument; it follows the player's own
  // progress.
  ReachLastStage();
  const BattleStageStatusData last = stages.GetBattleStageStatusData(LastStage);
  for (const NumeralEx& number : {last.HitPointRate, last.AttackRate, last.BossHitPointRate, last.BossAttackRate,
                                  last.Gold, last.Matatabi, stages.GetOfflineRewardData().Gold}) {
    ExpectSound(number, "the last stage");
  }
  const DungeonDataController& dungeons = player->DungeonDataController();
  for (const auto& dungeon : dungeons.DungeonStatusDataList()) {
    // This one gives back items of an earlier life, so there is no reward by level to look at.
    if (dungeon->DungeonType() == DungeonType::PreviousLifeDungeon) continue;
    // Climbs to the first level set at the last stage, or to the dungeon's highest level if that
    // comes earlier.
    int level = 1;
    while (level < dungeon->MaxLevel() && dungeon->GetStageId(level) < LastStage) ++level;
    ExpectSound(dungeons.GetRewardValue(dungeon->DungeonType(), level), EnumName(dungeon->DungeonType()));
  }
}

TEST_F(ExtremeTest, APartyWithEverythingFightsTheLastStageWithSoundNumbers) {
  Boot();
  MaximiseItems();
  MaximiseGuardiansAndTreasures();
  MaximiseSkills();
  ReachLastStage();
  player->SaveData(SaveDataUpload::Not);
  StoreLevels();
  player.reset();

  Director::I().Scene().LoadScene(SceneName::GameScene);
  // Gives the scene change time to happen before the new scene's manager is looked up.
  engine.Step(2);
  PlayerDataManager& loaded = World::I().SceneRoot().GetComponentInChildren<MainGameManager>()->Player();
  ExpectSoundParty(loaded);
  for (int second = 0; second < 12 && !HasFailure(); ++second) {
    engine.Wait(1);
    for (Label* label : Drive::Screen::VisibleLabels()) {
      // Rejects an error text, "inf" or "nan" as whole words, and a negative number at the start
      // or after a space. A hyphen between digits, as in "1-2", is allowed.
      EXPECT_THAT(label->PlainText(), Not(testing::ContainsRegex("ERROR|\\b(inf|nan)\\b|(^| )-[0-9]")))
          << label->GetNode().Path();
    }
  }
  ExpectSound(NumeralEx(loaded.ItemStatusController().GoldStatusData().RealQuantity()), "the gold won");
}

}  // namespace
}  // namespace Testing
