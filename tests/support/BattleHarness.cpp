/*
 * Builds a real battle from the shipped tables plus two added enemy kinds, and steps it without a
 * game scene. The constructor fills `tables`; `Boot` then makes the battle and its player, and a
 * routine on the battle updates it while `isBattle` holds. Loading goes through `Load`, which runs
 * frames with that flag lowered, so the routine makes no battle updates meanwhile. `Enter` and
 * `Summon` work on `battle`, so `Boot` has to come first.
 */
#include "support/BattleHarness.h"

#include <cstdlib>

#include "app/Components.h"
#include "battle/field/FieldManager.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/task/Waits.h"
#include "engine/templates/Templates.h"

namespace Testing {

using namespace Vessil;
using namespace Vessil::MainGame;

BattleHarness::BattleHarness() {
  RegisterGameComponents();

  MasterDataManager shipped;
  std::optional<bool> isLoaded;
  shipped.LoadMasterData(Director::I().Resource(), [&](bool isSuccess) { isLoaded = isSuccess; });
  engine.WaitUntil([&] { return isLoaded.has_value(); });
  // Catches both a failed load and no answer at all, since an empty optional is not equal to true
  // either.
  if (isLoaded != true) throw std::runtime_error("The tables did not load");
  tables = *shipped.Tables();

  // Copying a shipped row fills the fields that are not set here. The dummy reuses the same copy,
  // so it keeps the 1 hit point and 1 attack.
  EnemyStatusMasterData kind = tables.EnemyStatus.front();
  kind.MaxHitPoint = kind.Attack = 1;
  kind.Id = BiterId;
  kind.EnemyAttackType = EnemyAttackType::Slash;
  tables.EnemyStatus.push_back(kind);
  kind.Id = DummyId;
  kind.EnemyAttackType = EnemyAttackType::None;
  kind.MoveSpeed = 0;
  tables.EnemyStatus.push_back(kind);
}

// The battle goes before the player, and with no further frame: what a test's listeners write to is gone by now.
BattleHarness::~BattleHarness() { World::I().Clear(); }

void BattleHarness::RemoveBattle() {
  if (!battle) return;
  isBattle = false;
  battle->GetNode().Destroy();
  engine.Step();
  battle = nullptr;
}

void BattleHarness::Boot() {
  // Read before `RemoveBattle`, which leaves the flag false if there was a battle.
  const bool wasBattle = isBattle;
  RemoveBattle();
  player.reset();
  Director::I().Resource().GameNecessaryResourceRegister();
  Load();

  battle = &Templates::I().Instantiate<BattleManager>("Battle", engine.Scene());
  player = std::make_unique<PlayerDataManager>();
  // `Allies()` and `Enemies()` go through `battle`, so the battle has to exist before the player
  // is initialized.
  player->Initialize(Allies(), Enemies());
  Load();
  // Refers to the member itself, not to its present value, so a test can flip the flags after
  // `Boot`.
  const auto live = [](const bool& flag) { return Reference<bool>([&flag] { return flag; }); };
  battle->Initialize(*player, live(isBattle), live(isPossibleSummonComrade), live(isHeroInvincible));
  isBattle = wasBattle;
  battle->StartRoutine(RunBattle());
}

Task<> BattleHarness::RunBattle() {
  for (float due = 0;;) {
    co_await NextFixedStep();
    // The remainder carries over: at speed 1.5 the first step makes 1 update and keeps 0.5, and
    // the next reaches 2 and makes 2. While `isBattle` is false `due` is still paid off, so no
    // backlog builds up.
    for (due += battle->TimeManager().BattleSpeed(); due >= 1; --due) {
      if (isBattle) battle->ObjectUpdate();
    }
  }
}

void BattleHarness::Step(int steps) {
  // Counts fixed steps, not ticks, so a tick that completes none is followed by another.
  for (const std::int64_t end = Time::StepCount() + steps; Time::StepCount() < end;) {
    engine.runtime.Tick(Time::FixedStep);
  }
}

void BattleHarness::Load() {
  const bool wasBattle = std::exchange(isBattle, false);
  ResourceManager& resource = Director::I().Resource();
  bool isLoaded = false;
  resource.SetCompleteAll([&isLoaded] { isLoaded = true; });
  resource.StartLoad();
  engine.WaitUntil([&] { return isLoaded; });
  isBattle = wasBattle;
}

void BattleHarness::Enter(const BattleStageData& stage) {
  const std::vector<int> ids = stage.GetEnemyIdList();
  Enemies().RegisterEnemySkeletonData(stage, ids, stage.Type() == StageType::Normal);
  battle->FieldManager().RegisterBackgroundData(stage.BackgroundFileName(), true);
  Load();
  Enemies().CreateOriginalEnemy(ids);
  battle->Reflesh();
}

EnemyUnit& BattleHarness::Summon(int enemyId, float distance, double hitPointRate, double attackRate, EnemyType type,
                                 EnemyGrade grade) {
  const auto kind = std::ranges::find(tables.EnemyStatus, enemyId, &EnemyStatusMasterData::Id);
  // A skeleton that is already there is not loaded again, except for `PreviousLife`, which is
  // registered on each call.
  if (!Enemies().GetEnemySkeletonData(kind->FolderFileName()) || type == EnemyType::PreviousLife) {
    Enemies().RegisterEnemySkeletonData(TestStage({{{}, type, false}}), std::array{enemyId}, false);
    Load();
  }
  const Vec3 hero = Hero().Position();
  return Enemies().SummonEnemy(enemyId, grade, type, hero.x + distance, hero.z, hitPointRate, attackRate);
}

void BattleHarness::Join(ComradeType type) {
  ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(type);
  comrade.Unlock();
  comrade.Open();
}

void BattleHarness::EquipGuardian(int index) {
  GuardianStatusController& guardians = player->GuardianStatusController();
  const int id = guardians.GuardianStatusDataList().at(index)->Id();
  Give(id);
  guardians.AddEquipmentId(id, GuardianStatusController::MainGuardianIndex);
}

void BattleHarness::Shot(std::string_view name) {
  if (const char* folder = std::getenv("QUILLO_SHOTS"))
    engine.Screenshot().SavePng(fmt::format("{}/{}.png", folder, name));
}

}  // namespace Testing
