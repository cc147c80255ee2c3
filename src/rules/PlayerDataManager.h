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
/// only names the controllers: include those that you use. A new one is named twice here, for its accessor and as a
/// member, and then in `PlayerControllers.h`, `InitializeControllers` and `SaveData`.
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

  /// Makes its object in the hub's constructor, where the class is known.
  template <class T>
  struct Owned : std::unique_ptr<T> {
    Owned() : std::unique_ptr<T>(std::make_unique<T>()) {}
  };

  std::shared_ptr<const MasterTables> tables;  ///< The records point into these rows.
  double userUpdateTime = 0;                   ///< Real seconds since start-up, at the last upload.
  std::optional<Object> loginBonusWatch;

  Owned<class WeaponStatusController> weapon;
  Owned<class ArmorStatusController> armor;
  Owned<class SpecialMoveStatusController> specialMove;
  Owned<class TacticsStatusController> tactics;
  Owned<class GuardianStatusController> guardian;
  Owned<class SacredTreasureStatusController> sacredTreasure;
  Owned<class HeroStatusController> hero;
  Owned<class ComradeStatusController> comrade;
  Owned<class KizunaBoostController> kizunaBoost;
  Owned<class TrainingDataController> training;
  Owned<class ResearchDataController> research;
  Owned<class ItemStatusController> item;
  Owned<class HiddenTreasureStatusController> hiddenTreasure;
  Owned<class GachaDataController> gacha;
  Owned<class AdventureDataController> adventure;
  Owned<class MissionDataController> mission;
  Owned<class QuestDataController> quest;
  Owned<class CollectionDataController> collection;
  Owned<class StageDataController> stage;
  Owned<class DungeonDataController> dungeon;
  Owned<class OfflineRewardController> offlineReward;
  Owned<class CanningController> canning;
  Owned<class BastetBenefitsController> bastetBenefits;
  Owned<class RankingBattleDataController> rankingBattle;
  Owned<class ShopDataController> shop;
  Owned<class PassController> pass;
  Owned<class UserStatusManager> userStatus;
  Owned<class ReincarnationController> reincarnation;
  Owned<class MessageDataManager> message;
  Owned<class TutorialDataController> tutorial;
  Owned<class StageCharacteristicsController> stageCharacteristics;
  Owned<class CooperationDataController> cooperation;
  Owned<class MainSkillManager> mainSkill;
  std::vector<std::unique_ptr<SkillManager>> skillManagers;
  std::unique_ptr<BattleRates> rates;
  std::unique_ptr<CombatPointCalculator> combatPoint;
};

}  // namespace Vessil::MainGame::Data
