/*
 * Starts the game scene and steps its battle. Unless the master data is absent, which sends the
 * player back to the loading scene, startup prepares the player's data, then the battle, then the
 * screens, subscribes to battle events and begins a normal battle. From then on FixedUpdate turns
 * battle speed into whole steps, and events raised by the battle start the flows that lead to the
 * next one. The shared state is battleType: it decides whether steps run, whether the hero counts
 * as invincible and which flows may replace the running one.
 */
#include "gamescene/MainGameManager.h"

#include "battle/BattleManager.h"
#include "battle/clock/BattleTimeManager.h"
#include "battle/hits/AttackRelay.h"
#include "battle/overlay/BattleUIManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "hub/UIManager.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame {
namespace {

constexpr float NormalSpeedUpRate = 1.5f, BoostedSpeedUpRate = 2;
constexpr int LoginPeriod = 30 * UserCommonManager::Minute;
constexpr int SavePeriod = 5 * UserCommonManager::Minute;  // The most that a crash or a power cut can take back.

}  // namespace

MainGameManager::MainGameManager() : playerDataManager(std::make_unique<PlayerDataManager>()) {}
MainGameManager::~MainGameManager() = default;

void MainGameManager::Started() {
  if (Director::IsNull()) return;
  Director& director = Director::I();
  // On this early return battleType stays at Initialize, which keeps FixedUpdate, FrameUpdate,
  // saving and focus handling idle until the other scene takes over.
  if (!director.MasterData().IsLoadMasterData()) {
    director.Fade().FadeOut({}, 0);
    director.Scene().LoadScene(SceneName::GameLoading);
    return;
  }

  loginObservable = Start(this, Interval(LoginPeriod, [this] { LoginAgain(); }));
  // Each tick starts a task of its own that may wait, so a tick during a special battle is saved
  // late rather than lost.
  Start(this, Interval(SavePeriod, [this] { Start(this, SaveOnNormalStage(SaveDataUpload::Not)); }));
  director.UserCommon().OnNextDay.Subscribe(this, &MainGameManager::OnNextDay);
  Player().OnSaveFailed.Subscribe(this, &MainGameManager::WarnOfFailedSave);
  Player().OnSaved.Subscribe(this, [this] { hasWarnedOfFailedSave = false; });
  Player().Initialize(Field().AllyUnitManager(), Field().EnemyUnitManager());
  InitializeBattle();
  InitializeScreens();

  Field().AllyUnitManager().HeroUnit()->OnSoldierDeadCallback.Subscribe(this, &MainGameManager::OnDeadlyHero);
  Field().EnemyUnitManager().OnAllDeadCallback.Subscribe(this, &MainGameManager::StartNextGroup);
  Field().EnemyUnitManager().OnAddUnit.Subscribe(
      this, [this](SoldierUnitBase& unit) { CountDamage(static_cast<EnemyUnit&>(unit)); });

  // A negative choice would wrap to a huge index in the cast, so the one comparison covers both
  // ends: -1 and a number past the list both play tune 0.
  const auto tune = static_cast<std::size_t>(Player().UserStatusManager().SelectBgm());
  director.Sound().PlayBgm(SoundManager::BgnList[tune < SoundManager::BgnList.size() ? tune : 0]);

  // Leaving Initialize opens the way for steps and saves. It must precede the routine, because
  // StartBattle writes battleType itself.
  battleType = BattleType::Direction;
  StartRoutine(StartNormalBattle(false, [this] { Start(this, GameStartFadeIn()); }));

  // SetApplicationForces ignores a value it already holds, so the opposite is stored first to
  // force one pass for the present focus.
  isApplicationFoces = !Device::I().HasFocus();
  SetApplicationForces(Device::I().HasFocus(), false);
  screenSize = Device::I().ScreenSize();
}

void MainGameManager::InitializeBattle() {
  using enum BattleType;
  // In these three states IsBattleRunning still lets the field move, so a late hit could otherwise
  // kill the hero when the stage is already won or being left.
  const auto isHeroInvincible = [this] {
    return battleType == NormalBattleClear || battleType == BattleCancel || battleType == BattleClear;
  };
  const auto isPossibleSummonComrade = [this] { return Stage() && Stage()->Type() == StageType::Normal; };
  Field().Initialize(Player(), Reference<bool>([this] { return IsBattleRunning(); }),
                     Reference<bool>(isPossibleSummonComrade), Reference<bool>(isHeroInvincible));
  SetSpeedUpRate();
  Player().UserStatusManager().OnChangeSpeedUp.Subscribe(this, &MainGameManager::SetSpeedUpRate);
}

void MainGameManager::InitializeScreens() {
  levelUpStatusContentManager->Initialize(Player());
  Hub().battleRequests = {
      .startDungeon = [this](DungeonData& dungeon) { StartDungeon(dungeon); },
      .startEvolutionQuest = [this](ComradeStatusData& comrade) { StartComradeEvolution(comrade); },
      .startRankingBattle = [this](int id) { StartRankingBattle(id); },
  };
  // Narrower than IsBattleRunning: a boss's entrance or a cleared stage does not count.
  const Reference<bool> isBattle([this] { return battleType == BattleType::Battle; });
  const Reference<bool> isOnNormalStage([this] { return IsOnNormalStage(); });
  Hub().Initialize(Player(), Field().EnemyUnitManager(), Field().SpecialMoveManager(), isBattle, isOnNormalStage,
                   *levelUpStatusContentManager);
  Lessons().Initialize(Hub(), isBattle, isOnNormalStage, Field().AllyUnitManager(), Field().EnemyUnitManager());
  Field().BattleUIManager().SetIconControllers(Hub().BattleGoldIconController(), Hub().BattleMatatabiIconController());

  // Offered as BattleCancel (50), so it can replace a defeat in progress (40 or 45) but not a won
  // dungeon (55).
  Hub().SetChallengeBossButton([this] { StartBattleProgressRoutine(ChallengeBoss(), BattleType::BattleCancel); });
  Hub().SetBattleTimeUpCallback([this] { OnTimeUp(); });
  Hub().StageFadeOutComplete();
}

void MainGameManager::SetSpeedUpRate() {
  const UserStatusManager& user = Player().UserStatusManager();
  const bool isBoosted = user.GetData(SpecialStatusType::SpeedUpPowerUp)->IsActive();
  // The skill's share is added, not multiplied: a value of 0.25 gives 1.75 unboosted and 2.25
  // boosted.
  Field().TimeManager().SetSpeedUpRate((isBoosted ? BoostedSpeedUpRate : NormalSpeedUpRate) + user.SkillGameSpeedUp());
}

bool MainGameManager::IsOnNormalStage() const {
  // The comparison admits Direction, Battle and NormalBattleClear (15 to 25). A ranking battle
  // that is paid for but still waiting also makes the answer false, so timed saves wait for it
  // too.
  return battleType <= BattleType::NormalBattleClear && Stage() && Stage()->Type() == StageType::Normal &&
         !awaitedBattle.IsRunning() && !Player().ReincarnationController().IsStartReincarnation();
}

bool MainGameManager::IsBattleRunning() const {
  using enum BattleType;
  return !Lessons().IsStopBattle() &&
         (battleType <= NormalBattleClear || battleType == BattleCancel || battleType == BattleClear);
}

void MainGameManager::FixedUpdate() {
  if (battleType == BattleType::Initialize || Player().ReincarnationController().IsStartReincarnation()) return;
  // At a speed of 1.5 the first call runs one step and keeps 0.5; the second reaches 2 and runs
  // two. Below 1, some calls run none.
  for (updateCount += Field().TimeManager().BattleSpeed(); updateCount >= 1; updateCount -= 1) BattleUpdate();
}

void MainGameManager::BattleUpdate() {
  // Asked again for each step, since an earlier step of the same call may have changed the state.
  // Steps still owed then count down without touching the field.
  if (!IsBattleRunning()) return;
  Field().ObjectUpdate();
  // Advanced once per step, so the timer follows the battle speed and halts with the field.
  Hub().TimerUpdate();
}

// A unit drops its subscribers on the way back to its pool, so each appearance is counted once.
void MainGameManager::CountDamage(EnemyUnit& enemy) {
  const auto addTo = [&enemy](auto& stage) {
    enemy.OnReceaveDamageCallback.Subscribe(&stage,
                                            [&stage](const AttackRelay& hit) { stage.AddDamage(hit.Damage()); });
  };
  // StageAs is an unchecked cast, so the stage's type is tested before each use. On a normal stage
  // nothing is subscribed.
  if (Stage()->Type() == StageType::Ranking) {
    addTo(StageAs<RankingBattleStageData>());
  } else if (Stage()->Type() == StageType::Dungeon && enemy.EnemyParameter().Type() == EnemyType::Challenge) {
    auto& dungeon = StageAs<DungeonBattleStageData>();
    if (dungeon.DungeonType() == DungeonType::ChallengeDungeon) addTo(dungeon);
  }
}

void MainGameManager::Fields(FieldList& field) {
  // These pointers start as null and are dereferenced unchecked from Started on, so they must be
  // filled before it runs.
  field("battleManager", battleManager);
  field("levelUpStatusContentManager", levelUpStatusContentManager);
  field("uIManager", uIManager);
  field("tutorialManager", tutorialManager);
}

}  // namespace Vessil::MainGame
