#pragma once

#include <memory>
#include <vector>

#include "core/Namespaces.h"
#include "core/define/RarityType.h"
#include "core/define/StageType.h"
#include "core/utility/NumeralEx.h"
#include "core/utility/Reference.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/hud/stage/StageFade.h"
#include "rules/SaveDataUpload.h"
#include "tutorial/Forward.h"
#include "ui/Forward.h"

namespace Vessil::MainGame {

/// The controller of the game scene. It owns the player's data, wires the battle to the main screen, steps the battle,
/// and leads from one battle to the next through flows: routines, a family for each kind of stage, that a battle event
/// or a wish of the player starts. It also saves, and answers what happens to the application.
class MainGameManager : public Component {
 public:
  /// A flow is offered with one of these, and replaces the running flow unless the present state is a greater one.
  enum class BattleType {
    Direction = 15,  ///< A boss is making its entrance, or the scene has only just begun.
    Battle = 20,
    NormalBattleClear = 25,
    GameStop = 30,  ///< The field is empty between two stages, or before a boss.
    HeroDead = 40,
    Timeup = 45,
    BattleCancel = 50,  ///< The battle is being left for another.
    BattleClear = 55,   ///< A dungeon or an evolution quest has been won.
    RankingBattleEnd = 70,
    Initialize = 100,
  };

  /// World units. Beyond it floats grow coarse, so an endless stage starts over.
  static constexpr float CameraSafeLimit = 50000;

  MainGameManager();
  ~MainGameManager() override;

  PlayerDataManager& Player() const { return *playerDataManager; }
  BattleManager& Field() const { return *battleManager; }
  UIManager& Hub() const { return *uIManager; }
  Tutorial::TutorialManager& Lessons() const { return *tutorialManager; }
  BattleType State() const { return battleType; }
  /// Null until the scene has started.
  const BattleStageData* Stage() const { return battleStageData.get(); }
  /// Whether pop-ups and lessons may begin.
  bool IsOnNormalStage() const;

  // Each leaves the present battle, unless that is paying its reward. Only the ranking battle, which costs something to
  // enter, then waits for its end.
  void StartDungeon(DungeonData& dungeon);
  void StartRankingBattle(int id);
  void StartComradeEvolution(ComradeStatusData& comrade);
  /// For the present normal stage, from its first wave.
  void CancelBattle();

  void SavePlayerData(SaveDataUpload saveDataUpload);

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Started() override;
  void FixedUpdate() override;
  void FrameUpdate() override;
  void FocusChanged(bool hasFocus) override;
  void PauseChanged(bool isPaused) override;
  void Quitting() override;
  void Disabled() override;
  void Destroyed() override;

 private:
  using FadeAnimation = StageFade::FadeAnimation;
  using Flow = Task<> (MainGameManager::*)();
  struct FlowFamily {
    Flow startNextGroup, deadlyHero, timeup;
  };

  void InitializeBattle();
  void InitializeScreens();
  void SetSpeedUpRate();
  bool IsBattleRunning() const;
  void BattleUpdate();
  void CountDamage(EnemyUnit& enemy);

  // What all flows are made of.
  void StartBattleProgressRoutine(Task<> flow, BattleType startType);
  void Dispatch(Flow FlowFamily::* event, BattleType startType);
  void StartNextGroup() { Dispatch(&FlowFamily::startNextGroup, BattleType::Battle); }
  void OnDeadlyHero() { Dispatch(&FlowFamily::deadlyHero, BattleType::HeroDead); }
  void OnTimeUp() { Dispatch(&FlowFamily::timeup, BattleType::Timeup); }
  /// `isDisplay` uncovers the field with a fade rather than a wipe.
  Task<> StartBattle(std::shared_ptr<BattleStageData> battleData, bool isDisplay, Action<> callback = {});
  Task<> StartNormalBattle(bool isDisplay, Action<> callback = {});
  /// A second behind the cover, in which the backdrop loads and is decoded.
  Task<> PauseBefore(std::string backdrop, StageType type);
  /// After such a pause.
  Task<> ResumeNormalBattle(bool isDisplay);
  Task<> SetEnemyGroup(const EnemyGroupData* group, std::vector<RarityType> sacredTreasureList = {},
                       bool isDisplay = false);
  /// Starts loading what has been queued at once; the task ends when that is done.
  Task<> StartLoad();
  /// Covers the field, and then empties it.
  Task<> ClearField(FadeAnimation cover = FadeAnimation::FadeOut);
  Task<> ClearFieldForBoss();
  Task<> Challenge(std::shared_ptr<BattleStageData> stage, Flow cancel);
  Task<> CancelChallenge();
  Task<> ReturnToNormalBattle(bool isDisplay);
  Task<> LoseByDeath(Flow defeat);
  Task<> LoseByTimeup(Flow defeat);
  template <class T>
  T& StageAs() const {
    return static_cast<T&>(*battleStageData);
  }

  Task<> ChallengeBoss();
  Task<> NormalBattleStartNextGroup();
  Task<> NormalStageClear();
  Task<> NormalBattleDeadlyHero() { return LoseByDeath(&MainGameManager::NormalBattleDefeatFlow); }
  Task<> NormalBattleTimeup() { return LoseByTimeup(&MainGameManager::NormalBattleDefeatFlow); }
  Task<> NormalBattleDefeatFlow();

  Task<> ChallengeDungeon(DungeonData* dungeon);
  Task<> CancelChallengeDungeon() { return CancelChallenge(); }
  Task<> DungeonBattleStartNextGroup();
  Task<> DungeonClear();
  Task<> PreviousLifeDungeonDungeonClear();
  Task<> DungeonBattleDeadlyHero() { return LoseByDeath(&MainGameManager::DungeonBattleDefeatFlow); }
  Task<> DungeonBattleTimeup() { return LoseByTimeup(&MainGameManager::DungeonBattleDefeatFlow); }
  Task<> DungeonBattleDefeatFlow();
  Task<> ChallengeDungeonReward();

  struct RankingScore {
    NumeralEx score, highScore;
  };
  Task<> EnterRankingBattle(int id);
  Task<> ChallengeRankingBattle(int id);
  Task<> CancelChallengeRanking();
  Task<> RankingBattleStartNextGroup();
  Task<> RankingBattleDeadlyHero();
  Task<> RankingBattleTimeup();
  RankingScore GetRankingBattleData() const;
  Task<> RankingBattleEndFlow(NumeralEx score);
  Task<> RankingBattleDefeatFlow(RankingScore result);

  Task<> ChallengeComradeEvolution(ComradeStatusData* comrade);
  Task<> CancelChallengeComradeEvolution();
  Task<> ComradeEvolutionBattleStartNextGroup();
  Task<> ComradeEvolutionBattleDeadlyHero() { return LoseByDeath(&MainGameManager::ComradeEvolutionBattleDefeatFlow); }
  Task<> ComradeEvolutionBattleTimeup() { return LoseByTimeup(&MainGameManager::ComradeEvolutionBattleDefeatFlow); }
  Task<> ComradeEvolutionBattleDefeatFlow();

  // The life of the scene.
  Task<> GameStartFadeIn();
  Task<> GiveAccountLinkReward();
  void LoginAgain();
  /// Waits for the end of any special battle.
  Task<> SaveOnNormalStage(SaveDataUpload saveDataUpload);
  void WarnOfFailedSave();
  /// Whether the scene may be left at once, with nothing lost that a video or a ticket is paying for.
  bool IsInterruptible() const;
  void OnNextDay();
  void SetApplicationForces(bool isFocus, bool isPause);

  BattleManager* battleManager = nullptr;
  HeroStatusPanelManager* levelUpStatusContentManager = nullptr;
  UIManager* uIManager = nullptr;
  Tutorial::TutorialManager* tutorialManager = nullptr;

  std::unique_ptr<PlayerDataManager> playerDataManager;
  std::shared_ptr<BattleStageData> battleStageData;
  BattleType battleType = BattleType::Initialize;
  TaskHandle battleProgressRoutine, loginObservable;
  TaskHandle awaitedBattle;  ///< Runs while a ranking battle that has been paid for waits to begin.
  float updateCount = 0;     ///< Battle steps owed, with the fraction that a speed-up leaves over.
  int saveCount = 0;
  Vec2 screenSize;
  Handle<BaseDialog> nextDayNotice;  ///< While it is open.
  bool isApplicationFoces = false, isNextDay = false, isQuitting = false;
  bool hasWarnedOfFailedSave = false;  ///< Since the last save that succeeded.
};

}  // namespace Vessil::MainGame
