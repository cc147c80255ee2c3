/*
 * Starts up the player's data, renews it by day and week, and saves it. Initialize sets up the
 * controllers, connects the rates and the combat point to them, and then runs the login steps,
 * which may save by themselves. SaveData has the controllers store their parts, syncs once and can
 * go on to UserUpdate, which sends the save and a few figures to the server. Rates and combat
 * point are left to two helpers that read everything back through this manager.
 */
#include "rules/PlayerDataManager.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/task/Time.h"
#include "network/UserRestClient.h"
#include "rules/BattleRates.h"
#include "rules/CombatPointCalculator.h"
#include "rules/OldSave.h"
#include "rules/PlayerControllers.h"

namespace Vessil::MainGame::Data {

// Both helpers receive the manager while it is still being built. Their constructors only keep the
// reference, and must not read from it.
PlayerDataManager::PlayerDataManager()
    : rates(std::make_unique<BattleRates>(*this)), combatPoint(std::make_unique<CombatPointCalculator>(*this)) {}

// Defined here because destroying the helpers through unique_ptr needs their complete types, which
// the includes above provide.
PlayerDataManager::~PlayerDataManager() = default;

void PlayerDataManager::Initialize(const IAllySide& allyUnitManager, const IEnemySide& enemyUnitManager) {
  AdaptOldSave();
  const LateWaits lateWaits(Director::I().UserCommon().NowTimeValue());
  tables = Director::I().MasterData().Tables();
  // The rates hold a null ally side until this call, so it comes before they are connected and
  // first updated.
  rates->SetAllySide(allyUnitManager);
  InitializeControllers(enemyUnitManager);

  // An unlock rule may ask about any controller, so these wait until all are ready.
  hero->ReleaseCheck(*this);
  comrade->ReleaseCheck(*this);
  dungeon->ReleaseCheck(*this);
  quest->ReleaseCheckAndSetQuestProgress(*this);
  cooperation->SetPlayerDataManager(*this);

  mainSkill->StartCalculation();
  mainSkill->SkillUpdate();
  // Connected first: some rates feed others (lent treasure levels, strengthened guardians), and do so by events.
  rates->Connect();
  rates->UpdateAllStatus();
  // Computed directly, without the quiet wait, because UserUpdate at the end of this method
  // already reads the combat point.
  combatPoint->Calculate();
  combatPoint->Connect();
  item->ConvertStoredPacks();

  FirstLoginSetting();
  WeeklyResetSetting();
  LoginBonusSetting();
  // Not forced, so it is dropped if one of the steps above has saved and sent within the last half
  // second.
  UserUpdate(false);
}

// Makes a new manager on each call and keeps it in skillManagers. The reference survives the
// growth of that list, since only the pointers move.
SkillManager& PlayerDataManager::NewSkillManager() {
  return *skillManagers.emplace_back(std::make_unique<SkillManager>(*mainSkill));
}

// The order is part of the logic: some arguments are read from another controller during the call,
// and that one must be initialized by then. Check both this and the references passed along before
// moving a line.
void PlayerDataManager::InitializeControllers(const IEnemySide& enemyUnitManager) {
  using Boost = SpecialStatusType;
  // Looks the record up when called, so it may be used only after userStatus has been initialized.
  const auto boost = [this](Boost type) -> SpecialStatusData& { return *userStatus->GetData(type); };

  // The controllers passed here are initialized further down, so at this point their contents
  // can't be counted on.
  mainSkill->Initialize(*hero, *comrade, *weapon, *armor, *specialMove, *tactics, *research, *guardian);
  userStatus->Initialize(*comrade);
  hero->Initialize();
  reincarnation->Initialize(*hero, *stage);
  weapon->Initialize();
  armor->Initialize();
  item->Initialize(*this);
  specialMove->Initialize();
  tactics->Initialize(NewSkillManager());
  // The orb's record is fetched from item during this call, which is why item comes earlier.
  guardian->Initialize(*hero, *item->GetItemStatusData(ItemType::GuardianOrb), NewSkillManager());
  sacredTreasure->Initialize(*reincarnation, NewSkillManager());
  // IsReincarnation() is read right now, so reincarnation has to be initialized before the gacha.
  gacha->Initialize(*reincarnation, *stage, reincarnation->IsReincarnation(), boost(Boost::GachaCountUp1),
                    boost(Boost::GachaCountUp2), boost(Boost::GachaLevelBoost));
  comrade->Initialize(*stage, NewSkillManager());
  kizunaBoost->Initialize(*comrade, NewSkillManager());
  training->Initialize(*userStatus, *hero, *item, NewSkillManager());
  research->Initialize(*item, *specialMove, boost(Boost::ResearchRateUp),
                       boost(Boost::ResearchFailureRisingSuccessRateUp));
  hiddenTreasure->Initialize(NewSkillManager(), boost(Boost::HiddenTreasureFragmentDiscount));
  stage->Initialize(*reincarnation, *sacredTreasure);
  dungeon->Initialize(*reincarnation, *stage, boost(Boost::DungeonRewardUp), boost(Boost::DungeonJump));
  adventure->Initialize(*userStatus);
  offlineReward->Initialize(*this);
  canning->Initialize(*userStatus, *stage);
  bastetBenefits->Initialize(*stage);
  rankingBattle->Initialize(*hero, *stage, *reincarnation, *userStatus, NewSkillManager());
  quest->Initialize(*this, enemyUnitManager);
  mission->Initialize(*this, enemyUnitManager);
  collection->Initialize(NewSkillManager(), *weapon, *armor, *specialMove, *tactics);
  shop->Initialize();
  pass->Initialize(*this, *quest, boost(Boost::PremiumPass));
  message->Initialize(*this);
  tutorial->Initialize();
  stageCharacteristics->Initialize(*mainSkill, NewSkillManager(), *rankingBattle);
  cooperation->Initialize();
}

void PlayerDataManager::FirstLoginSetting() {
  const bool isNewDay = userStatus->IsNormalFirstLogin();
  // Two things lead past this line: a new day, or the first login after a reincarnation. What
  // follows serves both, except for the block that asks for a new day.
  if (!isNewDay && !userStatus->IsReincarnationFirstLogin()) return;

  for (const auto& data : item->ItemStatusDataList()) {
    // Fills up to the recovery count and never takes away: with a count of 5, holding 3 adds 2,
    // while holding 8 gives -3 and adds nothing.
    const IntegerEx lacking = IntegerEx(data->RecoveryCount()) - data->Quantity();
    if (data->RecoveryCount() > 0 && lacking > 0) data->Add(lacking, PaymentType::Free);
  }
  quest->DailyReset();
  gacha->DailyReset();
  dungeon->ResetRemainingAdCount();
  dungeon->SetDungeonNotice(true);
  rankingBattle->DailyReset();
  training->ResetTrainingShortCount();

  // A reincarnation must not be a way to collect the day's gifts and offers twice.
  if (isNewDay) {
    shop->StartPeriod(ShopItemStatus::Daily);
    pass->QuestReset();
    message->ResetDailyMessage();
    for (const FreeGemKind kind : {FreeGemKind::Shop, FreeGemKind::Special, FreeGemKind::Limited}) {
      shop->SetFreeGemReceaveFlag(kind, true);
    }
    userStatus->SetGemProvidedDailyFlag(false);
  }
  // Marked before the save, so that the refills and the note that they were given are stored
  // together. isNewDay was read at the top, before this could change the answer.
  userStatus->NormalFirstLoginProcessingComplete();
  SaveData(SaveDataUpload::Normal);
}

void PlayerDataManager::WeeklyResetSetting() {
  if (!userStatus->IsWeeklyReset()) return;
  shop->StartPeriod(ShopItemStatus::Weekly);
  shop->StartPeriod(ShopItemStatus::Weekly2);
  // Comes before the save here too; otherwise the next start could find the week still due and
  // renew it again.
  userStatus->WeeklyResetProcessingComplete();
  SaveData(SaveDataUpload::Normal);
}

void PlayerDataManager::LoginBonusSetting() {
  if (userStatus->IsCompleteLoginBonus()) return;
  const auto isStageReached = [this] { return stage->MaxStageId() >= ReleaseContentDefine::LoginBonus; };
  // Having reincarnated counts as having reached the stage, because progress may have begun anew.
  if (isStageReached() || reincarnation->IsReincarnation()) {
    if (userStatus->IsNormalFirstLogin()) userStatus->PossibleReceaveLoginBonus();
    return;
  }
  // The watch is the subscriber, apart from the manager itself, so this one subscription can be
  // ended by resetting it. The bonus is then opened once, at the first stage change that reaches
  // the limit.
  stage->OnChangeStage.Subscribe(&loginBonusWatch.emplace(), [this, isStageReached] {
    if (!isStageReached()) return;
    loginBonusWatch.reset();
    userStatus->PossibleReceaveLoginBonus();
  });
}

// True means that the sync went through and no save file is broken; it says nothing of the upload,
// whose outcome is not awaited.
bool PlayerDataManager::SaveData(SaveDataUpload saveDataUpload) {
  namespace Other = DataStore::Other;
  // Keeps the stored time from going back with the clock: with 500 stored and 450 on the clock,
  // 500 stays.
  Other::SaveLatestTime(std::max(Other::LoadLatestTime(), Director::I().UserCommon().NowTimeValue()));
  weapon->SaveWeaponData();
  armor->SaveArmorData();
  item->SaveItemData();
  specialMove->SaveSpecialMoveData();
  tactics->SaveTacticsData();
  guardian->SaveGuardianData();
  sacredTreasure->SaveSacredTreasureData();
  hero->SaveStatusData();
  comrade->SaveComradeData();
  kizunaBoost->SaveKizunaBoostData();
  training->SaveTrainingData();
  research->SaveResearchData();
  hiddenTreasure->SaveTreasureData();
  gacha->SaveGachaData();
  adventure->SaveAdventureData();
  mission->SaveMissionData();
  quest->SaveQuestData();
  collection->SaveCollectionData();
  stage->SaveStageData();
  dungeon->SaveDungeonData();
  offlineReward->SaveOfflineRewardData();
  canning->SaveCanningData();
  bastetBenefits->SaveBastetBenefitsData();
  rankingBattle->SaveRankingData();
  reincarnation->SaveReincarnation();
  message->SaveMessageData();
  shop->SaveShopData();
  pass->SavePassData();
  tutorial->SaveTutorial();
  cooperation->SaveCooperationData();

  // A failed sync raises OnSaveFailed and returns, so neither OnSaved nor an upload follows it.
  try {
    DataStore::Sync();
  } catch (const std::runtime_error& error) {
    Log::Defect(std::string("The game could not be saved: ") + error.what());
    OnSaveFailed.Raise();
    return false;
  }
  // A broken file has been passed over, and has its own dialog.
  if (SaveStore::I().HasBrokenFile()) return false;
  Log::Info("セーブ完了");
  OnSaved.Raise();
  // Not sends nothing, Normal may be dropped by the interval in UserUpdate, and Force goes through
  // regardless.
  if (saveDataUpload != SaveDataUpload::Not) UserUpdate(saveDataUpload == SaveDataUpload::Force);
  return true;
}

void PlayerDataManager::UserUpdate(bool isForce) {
  constexpr double LeastInterval = 0.5;
  // A call that comes too early is dropped, not put off: after one at 10.0 seconds, 10.3 does
  // nothing and 10.5 sends again.
  if (!isForce && Time::RealNow() - userUpdateTime < LeastInterval) return;
  // Noted before sending, and for forced calls as well, so the interval counts from the attempt,
  // whatever comes of it.
  userUpdateTime = Time::RealNow();
  UserRestClient::UploadSaveData([] { Log::Info("セーブデータ送信"); }, {}, true);
  UserRestClient::UserUpdate(hero->HeroLevel(), CombatPoint().Value(), stage->MaxStageId(), {}, {}, true);
}

void PlayerDataManager::UpdateAllStatus() { rates->UpdateAllStatus(); }
void PlayerDataManager::UpdateAttackRate() { rates->UpdateAttackRate(); }

const ReactiveValue<NumeralEx>& PlayerDataManager::CombatPoint() const { return combatPoint->CombatPoint(); }
const ReactiveValue<NumeralEx>& PlayerDataManager::HeartPoint() const { return combatPoint->HeartPoint(); }
// Returns before the value is renewed, unlike CalculationCombatPoint, which suits a caller that
// reads it straight afterwards.
void PlayerDataManager::UpdateCombatPoint() { combatPoint->CalculateSoon(); }
void PlayerDataManager::CalculationCombatPoint() { combatPoint->Calculate(); }

}  // namespace Vessil::MainGame::Data
