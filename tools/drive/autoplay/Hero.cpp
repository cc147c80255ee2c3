#include <fmt/format.h>

#include "drive/Arguments.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "engine/scene/World.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "ui/button/CommonButton.h"

namespace Drive::Autoplay {
namespace {

constexpr int MostHolds = 5;
/// A button stays held until another is this much the better buy.
constexpr float Loyalty = 1.5f;
/// The player saves up for something that costs no more than this many attack levels.
constexpr int SavingPatience = 100;

/// A level is worth `weight` times the share by which it raises `floor` plus the status.
struct Taste {
  HeroStatusType type;
  MissionType mission;
  float weight, floor;
};

constexpr Taste Tastes[] = {
    {HeroStatusType::Attack, MissionType::HeroAttackLevel, 1, 0},
    {HeroStatusType::HitPoint, MissionType::HeroHitPointLevel, 0.6f, 0},
    {HeroStatusType::HitPointRecovery, MissionType::HeroHitPointRecoveryLevel, 0.2f, 0},
    {HeroStatusType::AttackSpeed, MissionType::HeroAttackSpeedLevel, 0.6f, 0},
    {HeroStatusType::CriticalRate, MissionType::HeroCriticalRateLevel, 1, 100},
    {HeroStatusType::CriticalAttack, MissionType::HeroCriticalAttackRateLevel, 0.5f, 0},
    {HeroStatusType::SuperCriticalRate, MissionType::HeroSuperCriticalRateLevel, 1, 100},
    {HeroStatusType::SuperCriticalAttack, MissionType::HeroSuperCriticalAttackRateLevel, 0.5f, 0},
    {HeroStatusType::GuardianAttack, MissionType::None, 0.2f, 0},
};
constexpr float MissionWeight = 10;

/// The status that gives most for its price; `favourite` is judged kindly.
const HeroLevelUpStatusData* BestBuy(const Turn& turn, const HeroLevelUpStatusData* favourite = nullptr) {
  const HeroLevelUpStatusData* best = nullptr;
  NumeralEx lowestCost;
  const MissionType errand = turn.Errand();
  for (const Taste& taste : Tastes) {
    const HeroLevelUpStatusData& status = turn.player.HeroStatusController().GetLevelUpData(taste.type);
    if (!status.IsOpen() || status.IsLevelMax()) continue;
    if (taste.type == HeroStatusType::GuardianAttack && !turn.player.GuardianStatusController().MainGuardian())
      continue;
    const float weight = errand != MissionType::None && errand == taste.mission ? MissionWeight : taste.weight;
    const double worth = weight * status.MasterData().RisingValue / (taste.floor + status.BaseValue());
    if (const NumeralEx cost = status.Gold() / (&status == favourite ? worth * Loyalty : worth);
        !best || cost < lowestCost) {
      best = &status;
      lowestCost = cost;
    }
  }
  return best;
}

/// The gold to keep for a comrade who is for sale, or for the previous life's dungeon.
NumeralEx Savings(const PlayerDataManager& player) {
  const NumeralEx reach = player.HeroStatusController().GetLevelUpData(HeroStatusType::Attack).Gold() * SavingPatience;
  NumeralEx savings;
  const auto wishFor = [&](const NumeralEx& price) { savings += price <= reach ? price : NumeralEx(); };
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    if (!comrade->IsLock() && !comrade->IsOpen()) wishFor(comrade->ReleaseUseGold());
  }
  if (const auto& lives = player.ReincarnationController(); lives.IsReleaseMemoryOfPreviousLifeDungeon()) {
    wishFor(lives.GetPreviousLifeDungeonChallengeUseGold());
  }
  return savings;
}

/// Goes home, scrolls to the row if the list has it, and answers its button.
Node* ButtonOf(Hands& hands, HeroStatusPanelType row) {
  auto& list = *hands.Find("homeList")->GetComponent<HeroStatusPanelManager>();
  const auto& rows = list.HeroStatusPanelTypeList();
  const int index = static_cast<int>(std::ranges::find(rows, row) - rows.begin());
  if (index == std::ssize(rows)) return nullptr;
  hands.GoHome();
  hands.ScrollTo(list, index);
  const auto& special = list.IrregularItemList();
  const Component* cell = special.contains(index) ? special.at(index) : list.GetItem(index);
  return cell ? Named(&cell->GetNode(), "button") : nullptr;
}

}  // namespace

void RaiseHero(const Turn& turn) {
  const NumeralEx savings = Savings(turn.player);
  for (int holds = 0; holds < MostHolds; ++holds) {
    const HeroLevelUpStatusData* status = BestBuy(turn);
    const auto isWanted = [&] {
      return turn.Count(ItemType::Gold) >= savings + status->Gold() && BestBuy(turn, status) == status;
    };
    if (!status || !isWanted()) break;
    if (!turn.hands.Hold(ButtonOf(turn.hands, static_cast<HeroStatusPanelType>(status->StatusType())), isWanted)) break;
  }

  // The row says whether it can be paid while it is out of sight too.
  if (IsOffered(turn.hands.Find("brillianceAttackStatusPanel/button")) &&
      turn.hands.Hold(ButtonOf(turn.hands, HeroStatusPanelType::BrillianceAttack))) {
    turn.journal.First("brilliance");
  }
}

void Reincarnate(const Turn& turn) {
  constexpr double PageSeconds = 8;
  constexpr int MostTaps = 60;
  Hands& hands = turn.hands;
  if (!IsOffered(hands.Find("reincarnationStatusPanel/button"))) return;
  if (!hands.Tap(ButtonOf(hands, HeroStatusPanelType::Reincarnation))) return;
  const Node* dialog = hands.Find("ReincarnationDialog");
  do {
    hands.Wait(PageSeconds);
  } while (hands.TapIfOffered(Named(dialog, "nextButton")));
  hands.WaitUntil([dialog] { return Named(dialog, "bottuon"); }, PageSeconds);
  if (!hands.Tap(Named(dialog, "bottuon"))) throw Failure("the reincarnation dialog leads nowhere");

  // The first answer declines to see the lessons again.
  const std::vector answers = All<CommonButton>(Named(&World::I().Root(), "buttonRoot"));
  turn.journal.Summarize(turn.player);
  turn.journal.Note(fmt::format("reincarnation {}", turn.player.ReincarnationController().ReincarnationCount() + 1));
  hands.Tap(&answers.at(0)->GetNode());
  for (int taps = 0; taps < MostTaps; ++taps) {
    hands.Wait(1);
    hands.Tap(Named(dialog, "screenButton"));
  }
  throw Failure("the reincarnation never ends");
}

}  // namespace Drive::Autoplay
