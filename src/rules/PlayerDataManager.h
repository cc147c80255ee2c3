#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "data/item/Lottery.h"
#include "engine/base/ReactiveValue.h"
#include "rules/Forward.h"
#include "rules/SaveDataUpload.h"
#include "rules/items/AddedItemData.h"
#include "rules/items/PaymentType.h"

namespace Vessil::MainGame::Data {

/// The hub of the player's state for one game scene. It owns every controller, starts and saves them in a fixed order,
/// runs the daily and weekly resets, routes grants and look-ups by item id, and answers the unlock rules. The header
/// only names the controllers: include those that you use.
class PlayerDataManager : public Object, public ILotterySource {
 public:
  PlayerDataManager();
  ~PlayerDataManager() override;

  /// Loads the player from the tables and the save store. The ally side must stay for as long as the game is played.
  void Initialize(const IAllySide& allyUnitManager, const IEnemySide& enemyUnitManager);

  /// False if the files cannot be written; their changes then stay in the store for the next save.
  bool SaveData(SaveDataUpload saveDataUpload);
  /// Uploads the save and the player's summary in the background; unless forced, at most twice a second.
  void UserUpdate(bool isForce);

  class WeaponStatusController& WeaponStatusController() const { return *weapon; }
  class ArmorStatusController& ArmorStatusController() const { return *armor; }
  class SpecialMoveStatusController& SpecialMoveStatusController() const { return *specialMove; }
  class TacticsStatusController& TacticsStatusController() const { return *tactics; }
  class GuardianStatusController& GuardianStatusController() const { return *guardian; }
  class SacredTreasureStatusController& SacredTreasureStatusController() const { return *sacredTreasure; }
  class HeroStatusController& HeroStatusController() const { return *hero; }
  class ComradeStatusController& ComradeStatusController() const { return *comrade; }
  class KizunaBoostController& KizunaBoostController() const { return *kizunaBoost; }
  class TrainingDataController& TrainingDataController() const { return *training; }
  class ResearchDataController& ResearchDataController() const { return *research; }
  class ItemStatusController& ItemStatusController() const { return *item; }
  class HiddenTreasureStatusController& HiddenTreasureStatusController() const { return *hiddenTreasure; }
  class GachaDataController& GachaDataController() const { return *gacha; }
  class AdventureDataController& AdventureDataController() const { return *adventure; }
  class MissionDataController& MissionDataController() const { return *mission; }
  class QuestDataController& QuestDataController() const { return *quest; }
  class CollectionDataController& CollectionDataController() const { return *collection; }
  class StageDataController& StageDataController() const { return *stage; }
  class DungeonDataController& DungeonDataController() const { return *dungeon; }
  class OfflineRewardController& OfflineRewardController() const { return *offlineReward; }
  class CanningController& CanningController() const { return *canning; }
  class BastetBenefitsController& BastetBenefitsController() const { return *bastetBenefits; }
  class RankingBattleDataController& RankingBattleDataController() const { return *rankingBattle; }
  class ShopDataController& ShopDataController() const { return *shop; }
  class PassController& PassController() const { return *pass; }
  class UserStatusManager& UserStatusManager() const { return *userStatus; }
  class ReincarnationController& ReincarnationController() const { return *reincarnation; }
  class MessageDataManager& MessageDataManager() const { return *message; }
  class TutorialDataController& TutorialDataController() const { return *tutorial; }
  class StageCharacteristicsController& StageCharacteristicsController() const { return *stageCharacteristics; }
  class CooperationDataController& CooperationDataController() const { return *cooperation; }
  class MainSkillManager& MainSkillManager() const { return *mainSkill; }

  // Items by id; null for an unknown one.
  IItemStatusData* GetItemStatusData(int id) const;
  LevelUpItemStatusData* GetLevelUpItemData(int id) const;

  // Grants. An unknown id gives no result, and no entry in a list. They save nothing.
  std::optional<AddedItemData> AddItem(int id, IntegerEx count, PaymentType paymentType);
  std::optional<AddedItemData> AddItem(const AddItemData& reward, PaymentType paymentType);
  std::vector<AddedItemData> AddItem(std::span<const AddItemData> items, PaymentType paymentType);
  /// Leaves the shown quantities of plain items and season points for `AddItemGame` to raise.
  std::optional<AddedItemData> AddItemReal(int id, int count, PaymentType paymentType);
  std::optional<AddedItemData> AddItemReal(const AddItemData& reward, PaymentType paymentType);
  std::vector<AddedItemData> AddItemReal(std::span<const AddItemData> items, PaymentType paymentType);
  void AddItemGame(std::span<const AddItemData> items);

  std::vector<Candidate> LotteryCandidates(ItemKind kind) const override;

  // Unlock rules.
  bool IsRelease(const ReleaseRule& rule) const override;
  bool IsRelease(ReleaseRequestType type, float value) const { return IsRelease({type, value}); }
  bool IsReleaseAnd(std::span<const ReleaseRule> rules) const;
  bool IsReleaseOr(std::span<const ReleaseRule> rules) const;
  /// Calls back once: now if the rule is met, and else when it comes to be, if `owner` is still there.
  void ReleaseCallback(const ReleaseRule& rule, const Object* owner, Action<> callback) const;
  void ReleaseCallback(ReleaseRequestType type, float value, const Object* owner, Action<> callback) const {
    ReleaseCallback({type, value}, owner, std::move(callback));
  }
  /// Calls back once for each of the rules.
  void ReleaseCallback(std::span<const ReleaseRule> rules, const Object* owner, Action<> callback) const;

  // The rates follow the controllers by themselves; the battle calls for the attack rate when the hero's condition
  // changes.
  void UpdateAllStatus();
  void UpdateAttackRate();

  /// The one figure for the party's strength. It follows a burst of changes a quarter of a second after the last.
  const ReactiveValue<NumeralEx>& CombatPoint() const;
  /// The hero's hit points, at the same pace.
  const ReactiveValue<NumeralEx>& HeartPoint() const;
  void UpdateCombatPoint();
  /// Brings both up to date at once.
  void CalculationCombatPoint();

  Event<> OnSaved;       ///< After each save that reached the files.
  Event<> OnSaveFailed;  ///< After each that did not. What it held is written with the next.

 private:
  void InitializeControllers(const IEnemySide& enemyUnitManager);
  SkillManager& NewSkillManager();
  void FirstLoginSetting();
  void WeeklyResetSetting();
  void LoginBonusSetting();
  LevelUpItemStatusController* FindFamily(ItemKind kind) const;
  std::optional<AddedItemData> Grant(const AddItemData& reward, PaymentType paymentType, bool isShown);
  std::vector<AddedItemData> Grant(std::span<const AddItemData> rewards, PaymentType paymentType, bool isShown);

  std::shared_ptr<const MasterTables> tables;  ///< The records point into these rows.
  double userUpdateTime = 0;                   ///< Real seconds since start-up, at the last upload.
  std::optional<Object> loginBonusWatch;

  std::unique_ptr<class WeaponStatusController> weapon;
  std::unique_ptr<class ArmorStatusController> armor;
  std::unique_ptr<class SpecialMoveStatusController> specialMove;
  std::unique_ptr<class TacticsStatusController> tactics;
  std::unique_ptr<class GuardianStatusController> guardian;
  std::unique_ptr<class SacredTreasureStatusController> sacredTreasure;
  std::unique_ptr<class HeroStatusController> hero;
  std::unique_ptr<class ComradeStatusController> comrade;
  std::unique_ptr<class KizunaBoostController> kizunaBoost;
  std::unique_ptr<class TrainingDataController> training;
  std::unique_ptr<class ResearchDataController> research;
  std::unique_ptr<class ItemStatusController> item;
  std::unique_ptr<class HiddenTreasureStatusController> hiddenTreasure;
  std::unique_ptr<class GachaDataController> gacha;
  std::unique_ptr<class AdventureDataController> adventure;
  std::unique_ptr<class MissionDataController> mission;
  std::unique_ptr<class QuestDataController> quest;
  std::unique_ptr<class CollectionDataController> collection;
  std::unique_ptr<class StageDataController> stage;
  std::unique_ptr<class DungeonDataController> dungeon;
  std::unique_ptr<class OfflineRewardController> offlineReward;
  std::unique_ptr<class CanningController> canning;
  std::unique_ptr<class BastetBenefitsController> bastetBenefits;
  std::unique_ptr<class RankingBattleDataController> rankingBattle;
  std::unique_ptr<class ShopDataController> shop;
  std::unique_ptr<class PassController> pass;
  std::unique_ptr<class UserStatusManager> userStatus;
  std::unique_ptr<class ReincarnationController> reincarnation;
  std::unique_ptr<class MessageDataManager> message;
  std::unique_ptr<class TutorialDataController> tutorial;
  std::unique_ptr<class StageCharacteristicsController> stageCharacteristics;
  std::unique_ptr<class CooperationDataController> cooperation;
  std::unique_ptr<class MainSkillManager> mainSkill;
  std::vector<std::unique_ptr<SkillManager>> skillManagers;
  std::unique_ptr<BattleRates> rates;
  std::unique_ptr<CombatPointCalculator> combatPoint;
};

}  // namespace Vessil::MainGame::Data
