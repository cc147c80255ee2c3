/*
 * Sends the party into battles off the road: stage bosses, dungeons, comrade evolutions and the
 * ranking. `GoOut` picks one outing at a time, while `ChallengeBoss` stands apart from it. The
 * outings run through `Fight`, which returns only once the party is back on the road. They share
 * `defeats`, which keeps under a battle's name the strength and time of the last recorded try and
 * so decides when it may be tried again.
 */
#include <fmt/format.h>

#include "battle/BattleManager.h"
#include "battle/clock/BattleTimeManager.h"
#include "drive/autoplay/Autoplayer.h"
#include "engine/base/Enum.h"
#include "rules/quests/GameProgress.h"
#include "rules/stages/NormalBattleStageData.h"
#include "screens/dungeon/UIDungeonContent.h"
#include "screens/dungeon/panels/DungeonPanel.h"
#include "screens/dungeon/panels/PreviousLifeDungeonPanel.h"

namespace Drive::Autoplay {
namespace {

// How much stronger the party must be before a lost battle is tried again.
constexpr float GrowthForBoss = 1.1f, GrowthForOuting = 3;
/// No dungeon is tried that stands for a stage further ahead than this.
constexpr int Daring = 30;
/// A boss is tried after this long in any case.
constexpr double BossPatience = 90;
/// With this little of the sitting left, tickets go on a level already won, as tomorrow only tops them up.
constexpr double LastOrders = 600;
// In seconds: how long a battle may take to begin after the tap, and how long to end.
constexpr double LongestDeparture = 10, LongestBattle = 300;

/// Swipes the dungeon's card to the middle.
Node* TurnTo(Hands& hands, const DungeonData& dungeon) {
  for (auto* cards : All<UIDungeonContent>(hands.OpenTab("dungeonTab"))) {
    // Looking for the card is bounded by the number of items, so a dungeon that never comes to the
    // middle cannot keep the player swiping. `Reach` also closes what has popped up over the
    // cards.
    for (int swipes = 0; swipes <= cards->MaxItemCount() && hands.Reach(&cards->Scroll().Viewport()); ++swipes) {
      const DungeonData& central = *cards->Central()->DungeonStatusData();
      if (&central == &dungeon) return &cards->Central()->GetNode();
      // With order 2 in the middle and order 5 wanted, the drag goes one card's width to the left,
      // which brings in a later card.
      const float way = central.SortingOrder() < dungeon.SortingOrder() ? -1 : 1;
      hands.Swipe(cards->Scroll(), {way * cards->ItemWidth(), 0});
      // The card must come to rest before `Central` is asked again.
      hands.Wait(UIDungeonContent::AnimationMoveTime);
    }
  }
  return nullptr;
}

/// What a won run pays, in minutes of the offline reward; nothing for another coin.
std::string Worth(const PlayerDataManager& player, DungeonType dungeon, int level) {
  // A run that pays 6000 gold where the offline reward is 50 a minute gives " worth 120". The
  // leading space lets the caller append the result as it is, empty or not.
  const OfflineRewardData yield = player.StageDataController().GetOfflineRewardData();
  const OfflineRewardController& offline = player.OfflineRewardController();
  const bool isGold = dungeon == DungeonType::GoldDungeon;
  if (!isGold && dungeon != DungeonType::MatatabiDungeon) return "";
  const NumeralEx minute = isGold ? yield.Gold * offline.GoldRate() : yield.Matatabi * offline.MatatabiRate();
  const auto [item, count] = player.DungeonDataController().GetDungeonReward(dungeon, level, 1);
  const NumeralEx paid(player.ItemStatusController().GetItemStatusData(item)->GetCount(count));
  return fmt::format(" worth {:.0f}", (paid / minute).GetValueD());
}

}  // namespace

// A battle without a record is worth trying. After a defeat at strength 1000, a growth of 3 asks
// for 3000.
bool Autoplayer::IsWorthTrying(const std::string& battle, float growth) const {
  const auto defeat = defeats.find(battle);
  return defeat == defeats.end() || scene->Player().CombatPoint().Value() >= defeat->second.combatPoint * growth;
}

// Overwrites an older record, so growth and patience are measured from the latest one.
void Autoplayer::RecordDefeat(const std::string& battle) {
  defeats[battle] = {scene->Player().CombatPoint().Value(), journal.Seconds()};
}

double Autoplayer::BattleClock() const { return scene->Field().TimeManager().BattleTime(); }

bool Autoplayer::IsLate() const { return endSeconds - journal.Seconds() < LastOrders; }

void Autoplayer::AwaitRoad() {
  if (!hands->WaitUntil([this] { return IsOnTheRoad(); }, LongestBattle)) throw Failure("a battle never ends");
}

// True means that a battle was fought to its end, not that it was won; callers find that out
// themselves. False means that none began.
bool Autoplayer::Fight(Node* startButton) {
  if (!hands->TapIfOffered(startButton)) return false;
  if (!hands->WaitUntil([this] { return !IsOnTheRoad(); }, LongestDeparture)) return false;
  // Has to be set before the wait, as the callback in `VisitDungeon` reads it while the battle is
  // still running.
  battleStart = BattleClock();
  AwaitRoad();
  return true;
}

bool Autoplayer::ChallengeBoss() {
  const auto* stage = dynamic_cast<const NormalBattleStageData*>(scene->Stage());
  if (!stage || stage->DataType() != StageDataType::NormalLoop) return false;
  const StageDataController& stages = scene->Player().StageDataController();
  const std::string boss = fmt::format("boss {}", stages.StageId());
  // Standing beyond the highest stage without a record means that the boss was met and lost to
  // without a tap on the button below. Recording it now starts the patience from this moment.
  if (!defeats.contains(boss) && stages.StageId() > stages.MaxStageId()) {
    journal.Note("lost to " + boss);
    RecordDefeat(boss);
  }
  // Either growth or patience is enough: after a defeat at strength 1000 and second 200, the next
  // try comes at 1100 or at second 290. `defeats[boss]` adds no empty record, because the first
  // test fails only when there is one.
  if (!IsWorthTrying(boss, GrowthForBoss) && journal.Seconds() < defeats[boss].seconds + BossPatience) return false;
  hands->GoHome();
  if (!hands->Tap(hands->Find("challengeBossButton"))) return false;
  // The button shows again only if this try is lost.
  RecordDefeat(boss);
  return true;
}

bool Autoplayer::VisitDungeon(const DungeonData& dungeon) {
  const PlayerDataManager& player = scene->Player();
  const ReincarnationController& lives = player.ReincarnationController();
  const bool isPreviousLife = dungeon.DungeonType() == DungeonType::PreviousLifeDungeon;
  if (isPreviousLife ? !lives.IsReleaseMemoryOfPreviousLifeDungeon() : !dungeon.IsOpen()) return false;
  // Without a ticket, the card's button leads to a video.
  const bool canPay = isPreviousLife ? PreviousLifeDungeonPanel::HasGold(player)
                                     : player.GetItemStatusData(dungeon.ConsumItemId())->Has();
  // Checked before any swiping, so a dungeon that cannot be paid for costs the player no time.
  if (!canPay) return false;

  const auto nameOf = [&](int level) { return fmt::format("{} {}", EnumName(dungeon.DungeonType()), level); };
  const bool hasFloors = !isPreviousLife && dungeon.DungeonType() != DungeonType::ChallengeDungeon;
  // Starts from the highest level that may be challenged. With a best stage of 100, it is in reach
  // if it stands for stage 130 at most.
  int level = hasFloors ? dungeon.PossibleChallengeMaxLevel() : 1;
  const bool isInReach = dungeon.GetStageId(level) <= player.StageDataController().MaxStageId() + Daring;
  if (!isInReach || !IsWorthTrying(nameOf(level), GrowthForOuting)) {
    level = dungeon.ClearMaxLevel();
    // The test below relies on the order of `MissionType`: the missions that count runs must come
    // before `GoldDungeonClearProgress`.
    const MissionType errand = Now().Errand();
    // A mission for runs counts them on any floor, and one for progress only on a new one.
    const bool isAskedFor =
        hasFloors && errand < MissionType::GoldDungeonClearProgress && DungeonOf(player, errand) == &dungeon;
    // Level 0 means that nothing has been won here to fall back on. A level won before may have
    // been lost since, so its record counts too.
    if (!(IsLate() || isAskedFor) || level == 0 || !IsWorthTrying(nameOf(level), GrowthForOuting)) return false;
  }

  const Node* card = TurnTo(*hands, dungeon);
  // The level is read again after each tap. A card that was not found is null, which makes the
  // first tap fail and ends the visit.
  while (hasFloors && dungeon.SelectLevel() != level) {
    if (!hands->Tap(Named(card, dungeon.SelectLevel() < level ? "levelUpButton" : "levelDownButton"))) return false;
  }
  bool isWon = false;
  double fightSeconds = 0;
  // Subscribed before the fight, since the win is announced while `Fight` is still waiting. The
  // callback writes to locals of this call, so it must not be run after they are gone.
  const Object watcher;
  // The clock is read at the win itself, so the way back to the road is not counted: a start at 40
  // and a win at 75 give 35.
  const auto win = [&] { isWon = true, fightSeconds = BattleClock() - battleStart; };
  dungeon.OnDungeonClear.Subscribe(&watcher, win);
  lives.OnClearDungeon.Subscribe(&watcher, win);
  const std::string worth = Worth(player, dungeon.DungeonType(), level);
  if (!Fight(Named(card, "startButton"))) return false;
  // Records are kept for each level, so a defeat on level 12 does not bar level 11.
  if (!isWon) RecordDefeat(nameOf(level));
  journal.Note(isWon ? fmt::format("won {} took {:.0f}{}", nameOf(level), fightSeconds, worth)
                     : "lost " + nameOf(level));
  return true;
}

bool Autoplayer::Evolve(const ComradeStatusData& comrade) {
  if (!comrade.IsOpen() || !comrade.IsPossibleEvolution()) return false;
  // A win shows only in the count, which is read again after the fight. The quest's name includes
  // the number of the evolution, so the next one starts without a record.
  const int before = comrade.EvolutionCount();
  const std::string quest = fmt::format("evolution {} of comrade {}", before + 1, comrade.Id());
  if (!IsWorthTrying(quest, GrowthForOuting)) return false;
  const Node* channel = SelectComrade(Now(), comrade);
  // The dialog may be open already, and then the button that opens it is left alone.
  if (!Named(channel, "comradeEvolutionDialog")) hands->TapIfOffered(Named(channel, "evolutionButton"));
  if (!Fight(Named(channel, "comradeEvolutionDialog/evolutionButton"))) return false;
  const bool isWon = comrade.EvolutionCount() > before;
  if (!isWon) RecordDefeat(quest);
  journal.Note(fmt::format("{} {}", isWon ? "won" : "lost", quest));
  return true;
}

/// One battle a day, on a ticket.
bool Autoplayer::Compete() {
  constexpr double LongestAnswer = 5;
  const std::string name = "ranking";
  const RankingBattleDataController& ranking = scene->Player().RankingBattleDataController();
  // Here a record means that the battle has had its try, whatever strength has been gained since.
  if (defeats.contains(name) || !Now().Item(ItemType::RankingBattleTicket).Has()) return false;
  const Node* lobby = hands->OpenDialog("rankingBattleButton", "rankingBattleDialog");
  if (!lobby) return false;
  hands->WaitUntil([lobby] { return IsOffered(Named(lobby, "startButton")); }, LongestAnswer);
  // What these two open over the lobby is closed again when `Fight` reaches for the start button.
  for (const char* button : {"classInfoButton", "shopButton"}) hands->Tap(Named(lobby, button));
  // Recorded ahead of the fight and whatever its outcome, so that even a start that fails is not
  // repeated.
  RecordDefeat(name);
  if (!Fight(Named(lobby, "startButton"))) return false;
  journal.Note(fmt::format("ranking class {} score {:.1e}", static_cast<int>(ranking.NowRankingClass()),
                           ranking.Score().GetValueD()));
  return true;
}

bool Autoplayer::GoOut() {
  // The score is best when the day's growth is in.
  if (IsLate() && Compete()) return true;
  const PlayerDataManager& player = scene->Player();
  const MissionType errand = Now().Errand();
  // What the current mission asks for comes first, and then whatever else will do. Each step is
  // tried only if those before it led to no outing, so one call makes one outing at most.
  if (const DungeonData* dungeon = DungeonOf(player, errand); dungeon && VisitDungeon(*dungeon)) return true;
  if (const ComradeStatusData* comrade = ComradeOf(player, errand); comrade && Evolve(*comrade)) return true;
  return std::ranges::any_of(player.DungeonDataController().DungeonStatusDataList(),
                             [this](const auto& dungeon) { return VisitDungeon(*dungeon); }) ||
         std::ranges::any_of(player.ComradeStatusController().ComradeStatusDataList(),
                             [this](const auto& comrade) { return Evolve(*comrade); });
}

}  // namespace Drive::Autoplay
