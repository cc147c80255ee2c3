#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Sprite.h"
#include "rules/Forward.h"
#include "rules/hero/HeroLevelUpStatusData.h"
#include "rules/hero/HeroNormalStatusData.h"

namespace Vessil::MainGame::Data {

/// The hero's statuses, levelled and fixed; the hero level, which follows from all the status levels bought; and the
/// brilliance attack, a level of its own that multiplies attack. Screens pay before they call for a level-up.
class HeroStatusController : public Object {
 public:
  static constexpr int HeroMaxLevel = 1'000'000'000;
  static constexpr int BrillianceAttackMaxLevel = 1'000'000'000;
  static constexpr int BrillianceAttackLevelUpUseMackerel = 10;

  void Initialize();
  /// Locks the statuses whose rule is not met, until it is.
  void ReleaseCheck(const PlayerDataManager& playerDataManager);

  /// In table order. The table decides which types are levelled; all others are fixed.
  const auto& LevelUpStatusDataList() const { return levelUpStatusDataList; }
  const auto& HeroNormalStatusDataList() const { return heroNormalStatusDataList; }
  // Both throw `std::out_of_range` for a type of the other kind.
  HeroLevelUpStatusData& GetLevelUpData(HeroStatusType type) const;
  HeroNormalStatusData& GetNormalData(HeroStatusType type) const;
  void SetValueRate(HeroStatusType type, NumeralEx rate);
  void SetGoldRate(float rate);

  /// Level L takes (L - 1)² status levels.
  int HeroLevel() const { return heroLevel; }
  /// The way to the next level, from 0 to 1.
  float HeroLevelNextRate() const { return heroLevelNextRate; }
  /// The highest of any life.
  int MaxHeroLevel() const { return maxHeroLevel; }
  const Sprite* HeroSprite() const { return heroSprite; }

  bool IsBrillianceAttackOpen() const { return isBrillianceAttackOpen; }
  int BrillianceAttackLevel() const { return brillianceAttackLevel; }
  bool IsBrillianceAttackLevelMax() const { return brillianceAttackLevel >= BrillianceAttackMaxLevel; }
  const NumeralEx& BrillianceAttackRate() const { return brillianceAttackRate; }
  void OpenBrillianceAttack();
  void BrillianceAttackLevelUp();

  void Dirty() { isDirty = true; }
  void SaveStatusData();

  Event<> OnOpenBrillianceAttack;
  Event<> OnBrillianceAttackLevelUpCallback;
  Event<> OnLevelUpCallback;  ///< Of any status.
  Event<> OnHeroLevelGaugeUpCallback;
  Event<> OnHeroLevelUpCallback;
  Event<> OnHeroMaxLevelUpCallback;
  Event<HeroStatusType> OnChangeValueCallback;  ///< Of a levelled status.

 private:
  HeroLevelUpStatusData* FindLevelUpData(HeroStatusType type) const;
  void LevelUpdate();
  void UpdateBrillianceAttackRate();

  bool isDirty = false;
  float goldRate = 0;
  std::vector<std::unique_ptr<HeroLevelUpStatusData>> levelUpStatusDataList;
  std::vector<std::unique_ptr<HeroNormalStatusData>> heroNormalStatusDataList;
  int heroLevel = 0, maxHeroLevel = 0;
  float heroLevelNextRate = 0;
  bool isBrillianceAttackOpen = false;
  int brillianceAttackLevel = 0;
  NumeralEx brillianceAttackRate = 1;
  const Sprite* heroSprite = nullptr;
};

}  // namespace Vessil::MainGame::Data
