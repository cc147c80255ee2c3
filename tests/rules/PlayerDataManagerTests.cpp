#include "rules/DefeatTip.h"
#include "rules/PlayerControllers.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

class PlayerData : public Testing::RulesFixture {
 protected:
  int Uploads() const { return RequestCount("/savedata/upload"); }
  void ReachStage(int stageId) const {
    while (player->StageDataController().MaxStageId() < stageId) player->StageDataController().NextStage();
  }
  HeroLevelUpStatusData& Status(HeroStatusType type) const {
    return player->HeroStatusController().GetLevelUpData(type);
  }
  double Value(HeroStatusType type) const { return Status(type).Value().GetValueD(); }
  /// Gives sacred treasure 700001 these skills alone, each at that value.
  void SetSacredSkills(std::initializer_list<int> skillIds, float value) {
    auto& skills = tables.SacredTreasureStatus[0].SacredTreasureMasterDataList;
    skills.clear();
    for (const int id : skillIds) {
      skills.emplace_back().SkillId = id;
      skills.back().BaseValue = value;
    }
  }
  double CombatPoint() const { return player->CombatPoint().Value().GetValueD(); }
};

TEST_F(PlayerData, UploadsAreThrottledUnlessForced) {
  Boot();
  EXPECT_EQ(Uploads(), 1);
  player->SaveData(SaveDataUpload::Normal);
  EXPECT_EQ(Uploads(), 1);
  player->SaveData(SaveDataUpload::Force);
  Wait(0.6);
  player->SaveData(SaveDataUpload::Not);
  EXPECT_EQ(Uploads(), 2);
  player->SaveData(SaveDataUpload::Normal);
  Wait(0.6);
  NextDay(true);
  EXPECT_EQ(Uploads(), 4) << "the two resets and the start share one upload";
  EXPECT_EQ(RequestCount("/users/update"), 4);
  EXPECT_TRUE(apiHost.dialogs.empty());
}

TEST_F(PlayerData, AReincarnationTopsUpTicketsButOnlyANewDayRenewsTheGifts) {
  Boot();
  Give(ItemType::GoldDungeonTicket, 1);
  Give(ItemType::MatatabiDungeonTicket, 5);
  player->ShopDataController().SetFreeGemReceaveFlag(FreeGemKind::Limited, false);
  DataStore::Login::SaveReincarnationFirstLogin(true);
  Reload();
  EXPECT_EQ(Count(ItemType::GoldDungeonTicket), 3);
  EXPECT_EQ(Count(ItemType::MatatabiDungeonTicket), 5);
  EXPECT_FALSE(player->ShopDataController().IsFreeGemReceave(FreeGemKind::Limited));

  Crash();
  Item(ItemType::GoldDungeonTicket).Use(3);
  Reload();
  EXPECT_EQ(Count(ItemType::GoldDungeonTicket), 0) << "a reset runs once";
  NextDay();
  EXPECT_EQ(Count(ItemType::GoldDungeonTicket), 3);
  EXPECT_TRUE(player->ShopDataController().IsFreeGemReceave(FreeGemKind::Limited));
}

TEST_F(PlayerData, TheFirstLoginBonusComesWithItsStageAndOnlyOnce) {
  Boot();
  UserStatusManager& user = player->UserStatusManager();
  ReachStage(12);
  EXPECT_FALSE(user.IsPossibleReceaveLoginBonus());
  ReachStage(13);
  EXPECT_TRUE(user.IsPossibleReceaveLoginBonus());
  user.AddLoginBonusCount();
  ReachStage(14);
  EXPECT_FALSE(user.IsPossibleReceaveLoginBonus());
}

TEST_F(PlayerData, EachUnlockFiresOnceWhenItsOwnFigureGetsThere) {
  using enum ReleaseRequestType;
  Boot();
  struct Case {
    ReleaseRule rule;
    std::function<void()> meet;
  };
  const auto levelFamily = [this](LevelUpItemStatusController& family) {
    for (const auto* item : family.LevelUpItemStatusDataList()) Give(item->Id());
    family.ItemPointLevelUp();
  };
  const std::vector<Case> cases{
      {{HitPointLevel, 2}, [&] { Status(HeroStatusType::HitPoint).LevelUp(); }},
      {{SuperCriticalAttackRateLevel, 2}, [&] { Status(HeroStatusType::SuperCriticalAttack).LevelUp(); }},
      {{HeroLevel, 3},
       [&] {
         for (int i = 0; i < 2; ++i) Status(HeroStatusType::Attack).LevelUp();
       }},
      {{StageProgress, 20}, [&] { ReachStage(20); }},
      {{TreasureDungeonClear, 1},
       [&] { player->DungeonDataController().GetStatusData(DungeonType::TreasureDungeon)->DungeonJump(1); }},
      {{HeartLevel, 1}, [&] { levelFamily(player->ArmorStatusController()); }},
      {{StrategyLevel, 1}, [&] { levelFamily(player->TacticsStatusController()); }},
      {{Comrade10Release, 0}, [&] { Give(SpecialStatusType::Comrade10Release); }},
      {{MissionProgress, 1},
       [&] {
         for (int i = 0; i < 2; ++i) enemies.OnEnemyRemoved.Raise();
         player->MissionDataController().NextMission();
       }},
      {{ComradeCount, 1}, [&] { player->ComradeStatusController().GetComrade(2)->Open(); }},
      {{Comrade2Level, 2}, [&] { player->ComradeStatusController().GetComrade(2)->LevelUp(); }},
      {{ChallengeDungeonDamage, 1e20f},
       [&] { player->DungeonDataController().SetChallengeDungeonHighestDamage(1e21, 1); }},
      {{GuardianCount, 1}, [&] { Give(600002); }},
      {{OpenLag, 0}, [&] { player->ResearchDataController().OpenLab(); }},
      {{GetSacredTreasure, 0}, [&] { Give(700001), Give(700002); }},
  };
  std::vector<int> calls(cases.size());
  for (std::size_t i = 0; i < cases.size(); ++i) {
    player->ReleaseCallback(cases[i].rule, &listener, [&, i] { ++calls[i]; });
    const Object shortLived;
    player->ReleaseCallback(cases[i].rule, &shortLived, [] { ADD_FAILURE() << "called for an owner that has gone"; });
  }
  for (std::size_t i = 0; i < cases.size(); ++i) {
    SCOPED_TRACE(EnumName(cases[i].rule.Type));
    EXPECT_FALSE(player->IsRelease(cases[i].rule));
    cases[i].meet();
    EXPECT_EQ(calls[i], 1);
  }
  ReachStage(22);
  EXPECT_EQ(calls, std::vector(cases.size(), 1));

  int atOnce = 0;
  const std::vector<ReleaseRule> rules{{StageProgress, 5}, {ReleaseRequestType{99}, 1}, {ReincarnationCount, 1}};
  player->ReleaseCallback(rules, &listener, [&] { ++atOnce; });
  EXPECT_EQ(atOnce, 2);
  EXPECT_TRUE(player->IsReleaseOr(rules));
  EXPECT_FALSE(player->IsReleaseAnd(rules));
}

TEST_F(PlayerData, GearSkillsAndTheHerosConditionMultiplyEveryonesAttack) {
  Boot();
  ReachStage(10);
  ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(1);
  comrade.Open();
  const double heroBefore = Value(HeroStatusType::Attack), comradeBefore = comrade.Attack().GetValueD();

  Give(100003);
  player->WeaponStatusController().SetEquipmentId(100003);
  Give(700001);
  player->HeroStatusController().BrillianceAttackLevelUp();
  allies.conditionAttackRate = 2;
  player->UpdateAttackRate();

  constexpr double Rate = 3 * 1.1 * 1.5 * 2;
  EXPECT_NEAR(Value(HeroStatusType::Attack), heroBefore * Rate, 1);
  EXPECT_NEAR(comrade.Attack().GetValueD(), comradeBefore * Rate, Rate);
}

TEST_F(PlayerData, AGuardiansLimitBreakReachesTheHitPointsAtOnce) {
  tables.GuardianStatus[0].GuardianSkillMasterDataList.clear();
  tables.GuardianStatus[0].LimitBreakRisingStatusHp = 1;
  Boot();
  const double alone = Value(HeroStatusType::HitPoint);
  Give(600001);
  player->GuardianStatusController().AddEquipmentId(600001, 0);
  EXPECT_NEAR(Value(HeroStatusType::HitPoint), 2 * alone, 2);
  Give(600001);
  EXPECT_NEAR(Value(HeroStatusType::HitPoint), 3 * alone, 3);
}

TEST_F(PlayerData, SkillsThatFeedOtherRatesCountFromTheStart) {
  // The last lends levels to the treasures of group 1, the others strengthen guardian 600001.
  for (const int skillId : {502001, 503001, 9001}) {
    SetSacredSkills({skillId}, 50);
    auto& treasureRow = tables.HiddenTreasureStatus[0];
    treasureRow.Group = 1;
    treasureRow.SkillList[0].SkillId = static_cast<int>(SkillType::AttackUp);
    treasureRow.SkillList[0].AddValue = 10;
    player.reset();
    Boot();
    Give(700001);
    Give(600001);
    player->GuardianStatusController().AddEquipmentId(600001, 0);
    player->HiddenTreasureStatusController().GetData(1)->Open();
    player->HiddenTreasureStatusController().SetEquipId(1);
    const double attack = Value(HeroStatusType::Attack), hitPoint = Value(HeroStatusType::HitPoint);
    Reload();
    EXPECT_EQ(Value(HeroStatusType::Attack), attack) << skillId;
    EXPECT_EQ(Value(HeroStatusType::HitPoint), hitPoint) << skillId;
  }
  EXPECT_EQ(player->HiddenTreasureStatusController().GetData(1)->SkillDataList()[0]->Value(), 10 + 10 * 50);
}

TEST_F(PlayerData, ASkillMovesNoPriceOrYieldButItsOwn) {
  using enum SkillType;
  const auto drop = [this](HeroStatusType type) {
    return player->HeroStatusController().GetNormalData(type).FloatValue();
  };
  const auto comrade = [this]() -> ComradeStatusData& { return *player->ComradeStatusController().GetComrade(1); };
  const std::pair<SkillType, std::function<double()>> figures[] = {
      {OfflineGoldUp, [&] { return player->OfflineRewardController().GoldRate(); }},
      {OfflineMatatabiUp, [&] { return player->OfflineRewardController().MatatabiRate(); }},
      {OfflineItemUp, [&] { return player->OfflineRewardController().AddItemCount(); }},
      {DropGoldUp, [&] { return drop(HeroStatusType::DropGold); }},
      {DropMatatabiUp, [&] { return drop(HeroStatusType::DropMatatabi); }},
      {GoldMatatabiDungeonClearRewardUp,
       [&] { return player->DungeonDataController().GetRewardValue(DungeonType::GoldDungeon, 1).GetValueD(); }},
      {HeroUseGoldRate, [&] { return Status(HeroStatusType::Attack).Gold().GetValueD(); }},
      {ComradeUseMatatabiRate, [&] { return comrade().Matatabi().GetValueD(); }},
  };
  const auto measure = [&](std::initializer_list<int> skillIds) {
    SetSacredSkills(skillIds, 50);
    Boot();
    Give(700001);
    Status(HeroStatusType::Attack).LevelUp();
    comrade().LevelUp();
    std::vector<double> values;
    for (const auto& [skill, figure] : figures) values.push_back(figure());
    return values;
  };
  const std::vector<double> plain = measure({});
  for (const auto& [skill, own] : figures) {
    const std::vector<double> raised = measure({static_cast<int>(skill)});
    for (std::size_t i = 0; i < plain.size(); ++i) {
      EXPECT_EQ(raised[i] != plain[i], figures[i].first == skill)
          << EnumName(skill) << " on the figure of " << EnumName(figures[i].first);
    }
  }
}

TEST_F(PlayerData, SkillsThatScaleWithAFigureFollowItAtOnce) {
  // They scale with the armour, the guardian-attack status (two), and all weapons' attack.
  SetSacredSkills({25, 31, 35, 8101, static_cast<int>(SkillType::KizunaBoostTotalLevelComradeAttack)}, 1000);
  tables.ArmorStatus[0].BaseHitPoint = 10;
  tables.ArmorStatus[0].RisingHitPoint = 1;
  Boot();
  Give(700001);
  const auto expectRise = [&](const char* change, auto act) {
    const double before = Value(HeroStatusType::Attack);
    act();
    EXPECT_GT(Value(HeroStatusType::Attack), before) << change;
    player->CalculationCombatPoint();
    const double followed = CombatPoint();
    player->UpdateAllStatus();
    player->CalculationCombatPoint();
    EXPECT_EQ(CombatPoint(), followed) << change;
  };
  expectRise("a first weapon", [&] { Give(100002); });
  expectRise("the armour's level", [&] {
    Give(200001, 20);
    player->ArmorStatusController().AllLevelUp();
  });
  expectRise("the guardian attack", [&] { Status(HeroStatusType::GuardianAttack).LevelUp(); });

  const ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(1);
  const NumeralEx before = comrade.Attack();
  player->KizunaBoostController().KizunaBoostDataList()[1]->LevelUp();
  EXPECT_GT(comrade.Attack(), before) << "it scales with the kizuna tree, whose second node raises only hit points";
}

TEST_F(PlayerData, TheCombatPointAddsUpTheParty) {
  tables.LevelUpStatus[4].BaseValue = 50;
  tables.LevelUpStatus[5].BaseValue = 3;
  Boot();
  // Half of the hits do triple damage; the special moves count for as much again.
  EXPECT_EQ(CombatPoint(), 100 * 2 * 2);
  EXPECT_EQ(player->HeartPoint().Value().GetValueD(), Value(HeroStatusType::HitPoint));

  ReachStage(10);
  ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(1);
  for (const auto change : {&ComradeStatusData::Open, &ComradeStatusData::LevelUp, &ComradeStatusData::Evolution}) {
    const double before = CombatPoint();
    (comrade.*change)();
    Wait(0.3);
    EXPECT_GT(CombatPoint(), before);
    EXPECT_NEAR(CombatPoint(), 400 + comrade.Attack().GetValueD() * 2.5 * comrade.UIAttackSpeed(), 1);
  }
}

TEST_F(PlayerData, ABurstOfChangesCostsOneCalculationAfterAQuietMomentOfGameTime) {
  Boot();
  int changes = 0;
  player->CombatPoint().OnChange.Subscribe(&listener, [&] { ++changes; });
  for (int i = 0; i < 10; ++i) {
    Status(HeroStatusType::Attack).LevelUp();
    Wait(0.2);
  }
  Time::SetScale(0);
  Wait(1);
  EXPECT_EQ(changes, 0);
  Time::SetScale(1);
  Wait(0.1);
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(CombatPoint(), 400);
}

TEST_F(PlayerData, TheTipAfterADefeatNamesTheMostUsefulThingThatIsUnlocked) {
  Boot();
  const auto tip = [&](const BattleStageData* stage = nullptr) { return ChooseDefeatTip(*player, stage); };
  const auto onFloor = [&](DungeonType type, int floor) {
    const DungeonBattleStageData stage(type, 2.5f, {}, "", "Gold Mine", floor, BattleStageStatusData{2, 1, 5, 1, 0, 0});
    return tip(&stage);
  };
  Give(100002);
  EXPECT_EQ(tip(), "DeadMessage/StatusLevelUp");
  EXPECT_EQ(onFloor(DungeonType::PreviousLifeDungeon, 7), "DeadMessage/StatusLevelUp");
  Give(ItemType::BoiledMackerel, 10);
  EXPECT_EQ(tip(), "DeadMessage/LevelUpBrillianceAttack");
  EXPECT_EQ(onFloor(DungeonType::GoldDungeon, 7), "DeadMessage/AdjustDungeonLevel");
  EXPECT_EQ(onFloor(DungeonType::GoldDungeon, 1), "DeadMessage/LevelUpBrillianceAttack");
  player->MissionDataController().SetMissionNumber(12);
  EXPECT_EQ(tip(), "DeadMessage/StrongerWeapon");

  auto& weapons = player->WeaponStatusController();
  weapons.SetEquipmentId(100002);
  Give(100002, 100'000);
  EXPECT_EQ(tip(), "DeadMessage/LevelUpWeapon");
  weapons.EquipmentWeaponData().LevelUp();
  EXPECT_TRUE(weapons.EquipmentWeaponData().IsPossibleExchange());
  EXPECT_EQ(tip(), "DeadMessage/LevelUpAssultLevel");
  while (weapons.ItemPointLevelUp()) {
  }
  EXPECT_EQ(tip(), "DeadMessage/LevelUpBrillianceAttack");
  ReachStage(10);
  EXPECT_EQ(tip(), "DeadMessage/OpenComrade");
}

}  // namespace

}  // namespace Vessil::MainGame::Data
