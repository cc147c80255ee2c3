/*
 * Turns equipment, levels, skills and benefits into the rates used in battle and in the other
 * features. Connect subscribes the partial updates to the events that touch them, while a change
 * of skills runs UpdateAllStatus. Each update reads its figures from the player's controllers and
 * writes the results back to them. Some results are inputs of others, so the order inside
 * UpdateAllStatus matters.
 */
#include "rules/BattleRates.h"

#include "data/release/ReleaseContentDefine.h"
#include "rules/BattleSides.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::Data {

namespace {

using enum SkillType;
using Status = HeroStatusType;

// Gives one entry for each equipped knowledge, repeats included, and an empty list when nothing is
// equipped. The skills work out a comrade's damage and speed bonus from it.
std::vector<KnowledgeType> EquippedKnowledge(const ComradeStatusData& comrade) {
  std::vector<KnowledgeType> types;
  for (const auto& knowledge : comrade.EquipKnowledgeStatusDataList()) types.push_back(knowledge->KnowledgeType());
  return types;
}

/// A skill whose percentage counts once for each unit of some figure.
struct Scaling {
  SkillType Skill;
  float Figure;

  // Takes levels and other figures of any numeric type and turns them into float, so the lists
  // below need no casts.
  Scaling(SkillType skill, auto figure) : Skill(skill), Figure(static_cast<float>(figure)) {}
};

float ScaledRate(MainSkillManager& skills, std::initializer_list<Scaling> scalings) {
  float rate = 1;
  for (const Scaling& scaling : scalings) rate += skills.GetParcent(scaling.Skill) * scaling.Figure;
  return rate;
}

}  // namespace

MainSkillManager& BattleRates::Skills() const { return player.MainSkillManager(); }

void BattleRates::SetRate(Status type, const NumeralEx& rate) const {
  player.HeroStatusController().SetValueRate(type, rate);
}

// Reads the BaseValue of guardian attack. UpdateAttackRate uses this figure to work out the rate
// it then sets for the same status.
float BattleRates::GuardianBaseAttack() const {
  return player.HeroStatusController().GetLevelUpData(Status::GuardianAttack).BaseValue();
}

// Sets up the subscriptions and works out no rates itself. The small helpers take any number of
// events and tie each of them to the same update.
void BattleRates::Connect() {
  const auto attackFollows = [this](const auto&... events) {
    (events.Subscribe(this, &BattleRates::UpdateAttackRate), ...);
  };
  const auto hitPointFollows = [this](const auto&... events) {
    (events.Subscribe(this, &BattleRates::UpdateHitPointRate), ...);
  };
  const auto bothFollow = [&](const auto&... events) {
    hitPointFollows(events...);
    attackFollows(events...);
  };
  // Weapons, armour, special moves and tactics offer the same four events, and each family's
  // levels enter the attack rate.
  const auto attackFollowsFamily = [&](const auto& family) {
    attackFollows(family.OnHas, family.OnLevelUp, family.OnItemPointLevelUp, family.OnChangeEquipment);
  };
  const auto& armor = player.ArmorStatusController();
  const auto& guardians = player.GuardianStatusController();
  const auto& cans = player.CanningController();
  const auto& guardianAttack = player.HeroStatusController().GetLevelUpData(Status::GuardianAttack);

  // Skills feed nearly every rate here, so a change of them recalculates the lot.
  Skills().OnSkillUpdateCallback.Subscribe(this, &BattleRates::UpdateAllStatus);
  attackFollowsFamily(player.WeaponStatusController());
  attackFollowsFamily(armor);
  attackFollowsFamily(player.SpecialMoveStatusController());
  attackFollowsFamily(player.TacticsStatusController());
  attackFollows(player.HeroStatusController().OnBrillianceAttackLevelUpCallback, cans.OnAttackRateChange,
                player.StageCharacteristicsController().OnDamageUpdate);
  // Some skills scale with the summon levels, and some with the guardian-attack status.
  attackFollows(player.GachaDataController().OnLottery, guardianAttack.OnLevelUpCallback);
  // A second subscription to this event: special-move damage scales with the guardian attack as
  // well, but UpdateAttackRate does not set it.
  guardianAttack.OnLevelUpCallback.Subscribe(this, &BattleRates::UpdateSpecialMoveDamageRate);
  // The attack rate already follows these through the family helper. Gaining a piece is left out
  // here, since hit points use the worn armour and HeartRate but no totals over the pieces owned.
  hitPointFollows(armor.OnLevelUp, armor.OnItemPointLevelUp, armor.OnChangeEquipment);
  bothFollow(guardians.OnSpiritPointLevelUp, guardians.OnLevelUp, guardians.OnStatusUpdate,
             player.ResearchDataController().OnResearchPointLevelUp,
             player.HiddenTreasureStatusController().OnCollectorLevelUp,
             player.BastetBenefitsController().OnChangeBuffRate);
  cans.OnSpecialMoveCoolTimeRateChange.Subscribe(this, &BattleRates::UpdateSpecialMoveCoolTimeRate);
  cans.OnGoldMatatabiRateChange.Subscribe(this, &BattleRates::UpdateDropRates);

  // Cans and ad benefits count only from their stage on.
  const ReleaseRule canning{ReleaseRequestType::StageProgress, ReleaseContentDefine::Canning};
  // Past that stage there is nothing to wait for. New subscriptions belong above this line, or
  // they would be skipped for such players.
  if (player.IsRelease(canning)) return;
  // Reaching the stage changes what the can and benefit controllers contribute, so the rates are
  // worked out anew.
  player.ReleaseCallback(canning, this, [this] { UpdateAllStatus(); });
}

void BattleRates::UpdateAllStatus() {
  MainSkillManager& skills = Skills();
  // These two go first: they hand the can, benefit and weapon rates to the controllers that the
  // attack and hit point updates then read. Run later, those updates would use the former skill
  // bonuses.
  UpdateFeatureRates();
  UpdateWeaponStatus();
  UpdateAttackRate();
  UpdateHitPointRate();
  SetRate(Status::AttackSpeed, skills.GetRate(AttackSpeedUp));
  // GetParcent is the bare share, which ScaledRate and HeroAttackRate add to 1 themselves. The
  // four critical statuses receive it without that 1.
  SetRate(Status::CriticalRate, skills.GetParcent(CriticalRateUp));
  SetRate(Status::CriticalAttack, skills.GetParcent(CriticalAttackUp));
  SetRate(Status::SuperCriticalRate, skills.GetParcent(SuperCriticalRateUp));
  SetRate(Status::SuperCriticalAttack, skills.GetParcent(SuperCriticalAttackUp));
  UpdateComradeAttackSpeedRate();
  SetRate(Status::BossDamage, skills.GetRate(BossDamageUp));
  UpdateSpecialMoveDamageRate();
  UpdateSpecialMoveCoolTimeRate();
  // The second skill also enters the comrades' rate in UpdateAttackRate, so the two places have to
  // change together.
  SetRate(Status::NormalAttack,
          skills.GetMultiplRate(NormalAttackDamageUp) * skills.GetMultiplRate(NormalAttackAndComradeDamageUp));
  SetRate(Status::MoveSpeed, skills.GetRate(MoveSpeedUp));
  SetRate(Status::AttackRange, skills.GetRate(AttackRangeUp));
  UpdateDropRates();
  SetRate(Status::Defence, skills.GetMultiplRate(Defence));
  UpdateBattleTimes();
  UpdateHiddenTreasureAddLevel();
  SetRate(Status::EnemyMoveSpeed, skills.GetMultiplRate(EnemySpeedDown));
  player.SpecialMoveStatusController().SetSpecialMoveCategoryGrantList(skills.GetSpecialMoveCategoryGrantList());
  UpdateGuardianStatus();
}

// Passes skill bonuses to the controllers of the separate features. The values are the whole
// present bonus, not the difference from the last call, and this runs again on every skill update.
void BattleRates::UpdateFeatureRates() {
  MainSkillManager& skills = Skills();
  const auto product = [&](SkillType type) { return static_cast<float>(skills.GetMultiplRate(type)); };
  const auto count = [&](SkillType type) { return SaturatingCast<int>(skills.GetValue(type)); };
  // A can's own bonus and the one common to the three cans are added before use: 0.1 and 0.2 give
  // 1.3, not 1.1 * 1.2 = 1.32.
  const auto can = [&](SkillType type) { return 1 + skills.GetParcent(type) + skills.GetParcent(Canning); };

  player.AdventureDataController().SetGetItemSkillRate(skills.GetRate(AdventureGetItemRate));
  player.BastetBenefitsController().SetBuffRate(skills.GetParcent(BastetBenefitsUp));
  player.UserStatusManager().SetSkillGameSpeedUp(skills.GetParcent(GameSpeedUp));
  player.TrainingDataController().SetTrainingTimeRate(product(TrainingTimeShorting));
  player.ResearchDataController().SetAddSuccessRate(skills.GetParcent(ResearchSuccessRate));
  player.HeroStatusController().SetGoldRate(product(HeroUseGoldRate));
  player.ComradeStatusController().SetMatatabiRate(product(ComradeUseMatatabiRate));
  player.SacredTreasureStatusController().SetSacredBoxDropAddRate(skills.GetParcent(SacredBoxDropRate));
  player.OfflineRewardController().SetRewardRate(skills.GetRate(OfflineGoldUp), skills.GetRate(OfflineMatatabiUp),
                                                 count(OfflineItemUp));
  player.CanningController().SetBuffRate(can(CanningTuna), can(CanningBonito), can(CanningWhiteMeat));
  const float dungeonRate = skills.GetRate(GoldMatatabiDungeonClearRewardUp);
  player.DungeonDataController().SetDungeonRewardRate(
      {{DungeonType::GoldDungeon, dungeonRate}, {DungeonType::MatatabiDungeon, dungeonRate}});
  player.GachaDataController().AddGachaCount({{GachaType::WeaponArmor, count(WeaponArmorGachaUp)},
                                              {GachaType::SpecialMove, count(SpecialMoveGachaUp)},
                                              {GachaType::Tactics, count(TacticsGachaUp)},
                                              {GachaType::Guardian, count(GuardianGachaUp)}});
}

// Multiplies every source of the hero's attack into one rate. UpdateAttackRate also builds the
// comrades' and guardians' rates on it, so a factor added here strengthens them too.
NumeralEx BattleRates::HeroAttackRate() const {
  MainSkillManager& skills = Skills();
  auto& weapons = player.WeaponStatusController();
  auto& armors = player.ArmorStatusController();
  auto& moves = player.SpecialMoveStatusController();
  auto& tactics = player.TacticsStatusController();
  auto& guardians = player.GuardianStatusController();
  auto& research = player.ResearchDataController();
  const auto& weapon = weapons.EquipmentWeaponData();
  const auto& armor = armors.EquipmentArmorData();
  const auto gachaLevel = [&](GachaType type) { return player.GachaDataController().GetGachaData(type)->Level(); };

  // Each product is cut to nine digits, so the order of the factors is part of the balance.
  NumeralEx rate = weapon.AttackRate();
  rate *= player.HeroStatusController().BrillianceAttackRate();
  // Written as rate * a * b so that each step works on the running rate. With rate *= a * b the
  // factors would be multiplied together first, and the cut digits could differ.
  rate = rate * weapons.AssultRate() * moves.SmashRate() * tactics.TacticsRate();
  rate = rate * guardians.SpiritAttackRate() * guardians.StatusAttackRate();
  rate = rate * player.HiddenTreasureStatusController().HiddenTreasureAttackRate() * research.ResearchRateAttackRate();
  rate = rate * player.CanningController().GetAttackRate() * player.BastetBenefitsController().AttackRate();
  rate *= skills.GetMultiplRate(AttackUp);
  // Three groups follow: item point levels with research and spirit, gacha levels, and total
  // levels. Skills add up within a group, and the groups multiply: 1.2 and 1.5 give 1.8.
  rate *= ScaledRate(skills, {{AssultLevelAttackUp, weapons.ItemPointLevel()},
                              {HeartLevelAttackUp, armors.ItemPointLevel()},
                              {SmashLevelAttackUp, moves.ItemPointLevel()},
                              {StrategyLevelAttackUp, tactics.ItemPointLevel()},
                              {ResearchLevelAttackUp, research.ResearchLevel()},
                              {SpiritLevelAttackUp, guardians.SpiritLevel()}});
  rate *= ScaledRate(skills, {{WeaponArmorGachaAttackUp, gachaLevel(GachaType::WeaponArmor)},
                              {SpecialMoveGachaAttackUp, gachaLevel(GachaType::SpecialMove)},
                              {TacticsGachaAttackUp, gachaLevel(GachaType::Tactics)},
                              {GuardianGachaAttackUp, gachaLevel(GachaType::Guardian)}});
  rate *= ScaledRate(skills, {{WeaponTotalLevelAttackUp, weapons.TotalLevel()},
                              {ArmorTotalLevelAttackUp, armors.TotalLevel()},
                              {SpecialMoveTotalLevelAttackUp, moves.TotalLevel()},
                              {TacticsTotalLevelAttackUp, tactics.TotalLevel()}});
  // The share applies to each hundred of the figure: 0.5 with a total attack of 40 gives 1 + 0.5 *
  // 40 / 100 = 1.2. The next two lines work the same way with the worn weapon and armour.
  rate *= 1 + skills.GetParcent(WeaponTotalAttackAttackUp) * weapons.TotalAttackValue() / 100;
  rate *= 1 + skills.GetParcent(WeaponAttackAffectAttack) * weapon.Attack() / 100;
  rate *= 1 + skills.GetParcent(ArmorStatusAffectAttack) * armor.HitPoint() / 100;
  // Counts the steps below 8, so plainer armour gains more: a rarity value of 2 counts 6 times,
  // and a share of 0.05 gives 1.3. A value of 8 adds nothing.
  rate *= ScaledRate(skills, {{ArmorLowRarityAttackUp, 8 - static_cast<int>(armor.Rarity())}});
  rate *= ScaledRate(skills, {{GuardianAttackAffectAttack, GuardianBaseAttack()}});
  // The ally side may have no condition rate to give; the product then stays as it is, rather than
  // being multiplied by 0.
  if (const std::optional<float> condition = allySide->HeroConditionAttackRate()) rate *= *condition;
  return rate * player.StageCharacteristicsController().GetDamageRate();
}

void BattleRates::UpdateAttackRate() {
  MainSkillManager& skills = Skills();
  // Worked out once and reused below, as it reads many controllers and is the same for the hero,
  // comrades and guardians.
  const NumeralEx heroRate = HeroAttackRate();
  SetRate(Status::Attack, heroRate);

  // Starts from the full hero rate and adds the factors that concern comrades. The last two skills
  // sit in separate ScaledRate calls, so they multiply instead of adding up.
  const NumeralEx comradeRate =
      heroRate * skills.GetMultiplRate(ComradeAttackUp) * skills.GetMultiplRate(NormalAttackAndComradeDamageUp) *
      ScaledRate(skills, {{KizunaBoostTotalLevelComradeAttack, player.KizunaBoostController().TotalLevel()}}) *
      ScaledRate(skills, {{GuardianAttackAffectComradeAttack, GuardianBaseAttack()}});
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    // Knowledge differs from one comrade to the next, so its factor is applied here and kept out
    // of the shared rate.
    comrade->SetAttackRate(comradeRate * skills.GetKnowledgeEquipDamageUp(EquippedKnowledge(*comrade)));
  }
  // Guardians build on the comrades' shared rate, without any knowledge factor: a shared rate of 3
  // and a skill rate of 1.5 give 4.5.
  SetRate(Status::GuardianAttack, comradeRate * skills.GetMultiplRate(GuardianAttackUp));
}

void BattleRates::UpdateHitPointRate() {
  auto& armors = player.ArmorStatusController();
  auto& guardians = player.GuardianStatusController();
  // Converting the first factor makes the whole chain run in NumeralEx from its first product on.
  const NumeralEx rate = NumeralEx(armors.EquipmentArmorData().HitPointRate()) * armors.HeartRate() *
                         player.HiddenTreasureStatusController().HiddenTreasureHitPointRate() *
                         player.ResearchDataController().ResearchRateHitPointRate() * guardians.SpiritHitPointRate() *
                         guardians.StatusHpRate() * player.BastetBenefitsController().HpRate() *
                         Skills().GetMultiplRate(HitPointUp);
  SetRate(Status::HitPoint, rate);
  // Recovery takes the complete hit point rate and its own skill on top, so whatever raises hit
  // points raises recovery in the same proportion.
  SetRate(Status::HitPointRecovery, rate * Skills().GetMultiplRate(HitPointRecoveryUp));
}

void BattleRates::UpdateComradeAttackSpeedRate() {
  const float rate = Skills().GetRate(ComradeAttackSpeedUp);
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    // The knowledge bonus is added to the skill rate here, whereas for damage it multiplies: 1.2
    // with a bonus of 0.1 gives 1.3.
    comrade->SetAttackSpeedRate(rate +
                                static_cast<float>(Skills().GetKnowledgeEquipSpeedUp(EquippedKnowledge(*comrade))));
  }
  // Guardians share the comrades' speed skill but get no knowledge bonus.
  player.GuardianStatusController().SetGuardainAttackSpeedRate(rate);
}

// Kept apart from UpdateAllStatus so that a level-up of guardian attack can refresh it alone.
void BattleRates::UpdateSpecialMoveDamageRate() {
  SetRate(Status::SpecialMoveDamage,
          Skills().GetMultiplRate(AllSpecialMoveDamageUp) *
              ScaledRate(Skills(), {{GuardianAttackAffectSpecialMoveDamage, GuardianBaseAttack()}}));
}

// Also runs by itself when the cans change their cool time rate.
void BattleRates::UpdateSpecialMoveCoolTimeRate() {
  SetRate(Status::SpecialMoveCoolTime,
          Skills().GetMultiplRate(AllSpecialMoveCoolTime) * player.CanningController().GetSpecialMoveCoolTimeRate());
}

void BattleRates::UpdateDropRates() {
  // One can rate covers both currencies; the skills then raise gold and matatabi separately.
  const float can = player.CanningController().GetGoldMatatabiRate();
  SetRate(Status::DropGold, can * Skills().GetRate(DropGoldUp));
  SetRate(Status::DropMatatabi, can * Skills().GetRate(DropMatatabiUp));
}

void BattleRates::UpdateBattleTimes() {
  // A single skill lengthens both stage boss battles and dungeon battles, while ranking battles
  // have a skill of their own.
  const float bossSeconds = Skills().GetValue(DungeonAndBossBattleAddTime);
  player.StageDataController().AddBossBattleTime(bossSeconds);
  player.DungeonDataController().AddDungeonBattleTime(bossSeconds);
  player.RankingBattleDataController().AddRankingBattleTime(Skills().GetValue(RankingBattleAddTime));
}

void BattleRates::UpdateHiddenTreasureAddLevel() {
  std::vector<int> levels;
  // The position in the list tells the group: entry 0 is group 1 and entry 5 is group 6. Keep the
  // order, and keep a group without a bonus in the list, or later levels would move to the wrong
  // group.
  for (const SkillType type :
       {HiddenTreasureGroup1AddLevel, HiddenTreasureGroup2AddLevel, HiddenTreasureGroup3AddLevel,
        HiddenTreasureGroup4AddLevel, HiddenTreasureGroup5AddLevel, HiddenTreasureGroup6AddLevel}) {
    levels.push_back(SaturatingCast<int>(Skills().GetValue(type)));
  }
  player.HiddenTreasureStatusController().SetHiddenTreasureAddLevel(levels);
}

void BattleRates::UpdateWeaponStatus() {
  auto& weapons = player.WeaponStatusController();
  std::map<int, float> rates;
  // Goes through the whole weapon list, not just the one in hand, because the attack rate also
  // uses a total over the weapons.
  for (const LevelUpItemStatusData* weapon : weapons.LevelUpItemStatusDataList()) {
    rates[weapon->Id()] = static_cast<float>(Skills().GetWeaponAttackUpValue(weapon->Id()));
  }
  weapons.SetAttackRate(rates);
}

void BattleRates::UpdateGuardianStatus() {
  auto& guardians = player.GuardianStatusController();
  std::map<int, GuardianStatusRate> rates;
  for (const auto& guardian : guardians.GuardianStatusDataList()) {
    const int id = guardian->Id();
    // The three values are matched by position: damage, attack, then hit points. They share one
    // type, so a swap would still compile and quietly mix up the bonuses.
    rates[id] = {static_cast<float>(Skills().GetGuardianDamageAttackUpValue(id)),
                 static_cast<float>(Skills().GetGuardianStatusAttackUpValue(id)),
                 static_cast<float>(Skills().GetGuardianStatusHpUpValue(id))};
  }
  guardians.SetStatusRate(rates);
}

}  // namespace Vessil::MainGame::Data
