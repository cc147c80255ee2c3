/*
 * Spends gems and free guardian draws through the game's own buttons, a handful of draws per
 * visit. Summon picks a machine afresh before each draw, because the last draw changes both the
 * gems and the counts that the choice rests on. It stops when no machine is open, the gems fall
 * short or the button is not offered. SummonGuardians keeps to one dialog and needs no choice.
 */
#include <fmt/format.h>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "engine/base/Enum.h"

namespace Drive::Autoplay {
namespace {

constexpr int MostDraws = 6;
constexpr double LongestReveal = 30;

struct Machine {
  GachaType type;
  const char* panel;
  MissionType mission;
  float share;  ///< Of the gems. Gear feeds two families.
};

constexpr Machine GemMachines[] = {
    {GachaType::WeaponArmor, "weaponArmorGachaPanel", MissionType::WeaponArmorSummon, 1.5f},
    {GachaType::SpecialMove, "specialMoveGachaPanel", MissionType::SpecialMoveSummon, 1},
    {GachaType::Tactics, "tacticsGachaPanel", MissionType::TacticsSummon, 1},
};

/// The one that the mission names, or else the open one furthest behind its share.
const Machine* ChooseMachine(const Turn& turn) {
  const auto rules = ReleaseContentDefine::GachaContentList();
  const auto drawn = [&](const Machine& machine) {
    return static_cast<float>(turn.player.GachaDataController().GetGachaData(machine.type)->TotalCount()) /
           machine.share;
  };
  const Machine* choice = nullptr;
  for (const Machine& machine : GemMachines) {
    if (!turn.player.IsRelease(rules.at(machine.type))) continue;
    if (turn.Errand() == machine.mission) return &machine;
    // Counts are divided by share: 30 gear draws at 1.5 weigh 20, so gear goes before a machine
    // with 25 draws at 1. A tie keeps the earlier entry.
    if (!choice || drawn(machine) < drawn(*choice)) choice = &machine;
  }
  return choice;
}

}  // namespace

void Summon(const Turn& turn) {
  Hands& hands = turn.hands;
  const auto& machines = turn.player.GachaDataController();
  for (int draws = 0; draws < MostDraws; ++draws) {
    const Machine* choice = ChooseMachine(turn);
    if (!choice) return;
    const auto hasGemsFor = [&](GachaLotType size) {
      return turn.Count(ItemType::Gem) >= machines.GetNormalGachaData(choice->type)->GetGachaNeedGemCount(size);
    };
    // The large draw is the better bargain, so only a mission is worth a small one.
    const bool isLarge = hasGemsFor(GachaLotType::HighGacha);
    // Short of a large draw, it goes on only if the errand names this machine and the gems cover a
    // small one.
    if (!isLarge && (turn.Errand() != choice->mission || !hasGemsFor(GachaLotType::LowGacha))) return;
    const Node* panel = Named(hands.OpenTab("gachaButton"), choice->panel);
    if (!hands.TapIfOffered(Named(panel, isLarge ? "gachaHighButton" : "gachaLowButton"))) return;
    turn.journal.First(fmt::format("summon {}", EnumName(choice->type)));
    hands.WaitUntil([&] { return hands.Find("itemLotteryManager/closeButton"); }, LongestReveal);
  }
}

void SummonGuardians(const Turn& turn) {
  const GuardianGachaData& machine = turn.player.GachaDataController().GuardianGachaData();
  if (machine.RemainingCount() <= 0) return;
  const Node* dialog = turn.hands.OpenDialog("guardianGachaButton", "guardianGachaDialog");
  // The tap is part of the condition, so a button that is not offered ends the loop without a
  // note.
  for (int draws = 0; draws < MostDraws && turn.hands.TapIfOffered(Named(dialog, "gachaButton")); ++draws) {
    turn.journal.First("summon Guardian");
    turn.hands.WaitUntil([dialog] { return Named(dialog, "gachaButton"); }, LongestReveal);
  }
}

}  // namespace Drive::Autoplay
