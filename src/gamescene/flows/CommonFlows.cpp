/*
 * Holds the steps from which the flows of the different stage types are built. A battle event goes
 * to Dispatch, which picks the flow for the current stage, and then to StartBattleProgressRoutine,
 * which lets it replace the running flow if the state permits. StartBattle loads a stage and
 * brings on its first group, while Challenge and CancelChallenge lead into a special stage and
 * back to the normal one. These steps write battleType as they go, so where it is set relative to
 * each wait decides what can interrupt them.
 */
#include <algorithm>

#include "battle/BattleManager.h"
#include "battle/field/FieldManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Atlas.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/IItemStatusData.h"
#include "rules/stages/NormalBattleStageData.h"
#include "rules/stages/StageCharacteristicsController.h"
#include "rules/stages/StageDataController.h"
#include "tutorial/TutorialManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame {
namespace {

StageFade::FadeAnimation EntryTransition(bool isDisplay) {
  return isDisplay ? StageFade::FadeAnimation::FadeIn : StageFade::FadeAnimation::LeftIn;
}

std::vector<RarityType> SacredBoxRarities(const BattleStageData& stage, const PlayerDataManager& player) {
  std::vector<RarityType> rarities;
  // Other kinds of stage yield an empty list.
  if (const auto* normal = dynamic_cast<const NormalBattleStageData*>(&stage)) {
    for (const int id : normal->SacredBoxList()) rarities.push_back(player.GetItemStatusData(id)->Rarity());
  }
  return rarities;
}

// The first enemy of the group stands for the boss, so the group must not be empty. An id without
// a row in the master data gives null.
const SkeletonData* BossSkeleton(const EnemyGroupData& group, const EnemyUnitManager& enemies) {
  const auto& rows = Director::I().MasterData().EnemyStatusMasterDataList();
  const auto row = std::ranges::find(rows, group.EnemyAppearanceDataList().front().EnemyId, &EnemyStatusMasterData::Id);
  return row != rows.end() ? enemies.GetEnemySkeletonData(row->FolderFileName()) : nullptr;
}

// Takes the source by value: StartLoad's own variable is gone once it returns, and the copy lives
// as long as this task.
Task<> WaitForCompletion(CompletionSource<> source) {
  co_await WaitUntil([&] { return source.IsCompleted(); });
}

}  // namespace

void MainGameManager::StartBattleProgressRoutine(Task<> flow, BattleType startType) {
  // The enum values are priorities, and equal ones pass. In Battle (20) a death offered at 40 is
  // accepted; after a time-up (45) the same death is dropped.
  if (battleType > startType) return;
  // Two flows must not run together, since both would write battleType and change the field.
  battleProgressRoutine.Stop();
  battleProgressRoutine = StartRoutine(std::move(flow));
}

void MainGameManager::Dispatch(Flow FlowFamily::* event, BattleType startType) {
  using M = MainGameManager;
  // By stage type.
  static constexpr FlowFamily Families[] = {
      {&M::NormalBattleStartNextGroup, &M::NormalBattleDeadlyHero, &M::NormalBattleTimeup},
      {&M::DungeonBattleStartNextGroup, &M::DungeonBattleDeadlyHero, &M::DungeonBattleTimeup},
      {&M::RankingBattleStartNextGroup, &M::RankingBattleDeadlyHero, &M::RankingBattleTimeup},
      {&M::ComradeEvolutionBattleStartNextGroup, &M::ComradeEvolutionBattleDeadlyHero,
       &M::ComradeEvolutionBattleTimeup},
  };
  // The row is chosen by the numeric value of StageType, so rows and enumerators must keep the
  // same order, and a new type needs a row. The event then selects the column: the time-up member
  // on a dungeon stage gives DungeonBattleTimeup. A current stage is required, as Stage() is not
  // checked for null.
  const Flow flow = Families[static_cast<int>(Stage()->Type())].*event;
  StartBattleProgressRoutine((this->*flow)(), startType);
}

Task<> MainGameManager::StartNormalBattle(bool isDisplay, Action<> callback) {
  // Closes the panel that Challenge opened, which would otherwise go on offering to cancel a
  // battle already left.
  Hub().CloseBattleStatusPanel();
  co_await StartBattle(Player().StageDataController().GetBattleStageData(false), isDisplay, callback);
}

Task<> MainGameManager::StartBattle(std::shared_ptr<BattleStageData> battleData, bool isDisplay, Action<> callback) {
  // Replaced before the load, so Stage() already answers for the new stage while battleType still
  // holds the state of the flow that led here.
  battleStageData = battleData;
  const std::vector<int> enemyIds = battleData->GetEnemyIdList();
  const bool isRelease = battleData->Type() == StageType::Normal;
  Field().EnemyUnitManager().RegisterEnemySkeletonData(*battleData, enemyIds, isRelease);
  Field().FieldManager().RegisterBackgroundData(battleData->BackgroundFileName(), isRelease);
  co_await StartLoad();
  // The field stays covered until all its pictures are decoded, too.
  while (Assets::I().SpriteAtlas().IsFetching()) co_await NextFrame();

  Director::I().Sound().StopBattleSe();
  Director::I().SkeletonDataAsset().Organize();
  // Must follow the load, since the enemies depend on the skeletons registered above.
  Field().EnemyUnitManager().CreateOriginalEnemy(enemyIds);
  Hub().SetStageStatus(battleData);
  Lessons().SetStageStatus(*battleData);
  Player().StageCharacteristicsController().SetNowStageType(battleData->Type());

  // A boss's entrance holds the state at `Direction` while it lasts.
  battleType = BattleType::Battle;
  co_await SetEnemyGroup(battleData->GetNow(), SacredBoxRarities(*battleData, Player()), isDisplay);
  callback();
}

Task<> MainGameManager::SetEnemyGroup(const EnemyGroupData* group, std::vector<RarityType> sacredTreasureList,
                                      bool isDisplay) {
  // The two kinds of group differ in order. For a boss the uncovering is started but not awaited,
  // and the group is set after the entrance. A plain group is set first, so its units are there as
  // the field is uncovered.
  if (group->IsBoss()) {
    // Direction is the lowest state, so any event or wish may replace the flow during the
    // entrance. The old state is then not restored, and the new flow sets its own.
    const BattleType before = std::exchange(battleType, BattleType::Direction);
    Hub().StartStageFadeAnimation(EntryTransition(isDisplay));
    const auto changeSky = [this, isBossField = group->IsBossField()] {
      Field().FieldManager().StartBossBackgroundFade(isBossField);
    };
    co_await Hub().StartBossAppearanceDirectionRoutine(
        group->EnemyType(), BossSkeleton(*group, Field().EnemyUnitManager()), sacredTreasureList, changeSky);
    battleType = before;
  }
  Field().SetEnemyGroup(*battleStageData, *group);
  if (!group->IsBoss()) co_await Hub().StartStageFadeAnimationRoutine(EntryTransition(isDisplay));
}

Task<> MainGameManager::PauseBefore(std::string backdrop, StageType type) {
  Field().FieldManager().RegisterBackgroundData(backdrop, type == StageType::Normal);
  // Only started, not awaited. StartBattle later waits for whatever is unfinished, so a slow load
  // lengthens the cover instead of showing a field without its backdrop.
  Director::I().Resource().StartLoad();
  co_await WaitSeconds(1);
}

Task<> MainGameManager::ResumeNormalBattle(bool isDisplay) {
  const StageDataController& stages = Player().StageDataController();
  // The backdrop's name comes from the stage table, because the stage itself is only fetched after
  // the pause, in StartNormalBattle.
  co_await PauseBefore(stages.GetStageStatusData(stages.StageId()).BackgroundFileName(), StageType::Normal);
  co_await StartNormalBattle(isDisplay);
}

Task<> MainGameManager::StartLoad() {
  const CompletionSource<> loaded;
  // The callback is set before the load starts, so that even a load that ends at once is noticed.
  // This is a plain function, not a coroutine: loading begins with the call, not with the wait.
  Director::I().Resource().SetCompleteAll([loaded] { loaded.TrySetResult(); });
  Director::I().Resource().StartLoad();
  return WaitForCompletion(loaded);
}

Task<> MainGameManager::ClearField(FadeAnimation cover) {
  co_await Hub().StartStageFadeAnimationRoutine(cover);
  // Waits for the cover, or the units would vanish in plain view.
  Field().Reflesh();
}

Task<> MainGameManager::ClearFieldForBoss() {
  co_await WaitSeconds(0.5);
  co_await ClearField(FadeAnimation::RightOut);
  // Set only behind the cover, so a field that was still moving does not freeze in view during the
  // wipe.
  battleType = BattleType::GameStop;
  co_await WaitSeconds(0.5);
}

Task<> MainGameManager::Challenge(std::shared_ptr<BattleStageData> stage, Flow cancel) {
  // The cancel flow is offered at the very value set below, and equal values pass, so the player
  // can turn back while the field is still being cleared.
  Hub().SetBattleStatusPanel(
      stage, [this, cancel] { StartBattleProgressRoutine((this->*cancel)(), BattleType::BattleCancel); });
  // From here a death (40), a time-up (45) or a next group (20) from the battle being left is
  // refused.
  battleType = BattleType::BattleCancel;
  co_await ClearField();
  co_await PauseBefore(stage->BackgroundFileName(), stage->Type());
  co_await StartBattle(stage, true);
}

void MainGameManager::CancelBattle() { StartBattleProgressRoutine(CancelChallenge(), BattleType::BattleCancel); }

Task<> MainGameManager::CancelChallenge() {
  Hub().CloseBattleStatusPanel();
  battleType = BattleType::BattleCancel;
  co_await ReturnToNormalBattle(true);
}

Task<> MainGameManager::ReturnToNormalBattle(bool isDisplay) {
  co_await ClearField();
  co_await ResumeNormalBattle(isDisplay);
}

Task<> MainGameManager::LoseByDeath(Flow defeat) {
  // Halts the steps, and with them the hub's timer. A next group, offered at 20, is refused, so a
  // wave that falls together with the hero brings on no other.
  battleType = BattleType::HeroDead;
  co_await WaitSeconds(2);
  co_await (this->*defeat)();
}

Task<> MainGameManager::LoseByTimeup(Flow defeat) {
  // First, so that the death which follows is refused.
  battleType = BattleType::Timeup;
  // The death is offered at HeroDead (40), below Timeup (45), so LoseByDeath cannot replace this
  // flow and the defeat is played once.
  Field().AllyUnitManager().HeroUnit()->Defeat();
  co_await Hub().StartTimeupAnimation();
  co_await (this->*defeat)();
}

}  // namespace Vessil::MainGame
