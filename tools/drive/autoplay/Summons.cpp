#include <fmt/format.h>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "engine/base/Enum.h"

namespace Drive::Autoplay {
namespace {

struct Machine {
  GachaType type;
  Lottery::LotteryType draws;
  MissionType mission;
  float share;  ///< Of the gems. Gear feeds two families.
};

constexpr Machine GemMachines[] = {
    {GachaType::WeaponArmor, Lottery::LotteryType::WeaponArmor, MissionType::WeaponArmorSummon, 1.5f},
    {GachaType::SpecialMove, Lottery::LotteryType::SpecialMove, MissionType::SpecialMoveSummon, 1},
    {GachaType::Tactics, Lottery::LotteryType::Tactics, MissionType::TacticsSummon, 1},
};

void Draw(const Turn& turn, GachaData& machine, Lottery::LotteryType draws, GachaLotType size) {
  Lottery lottery;
  lottery.Initialize(turn.player);
  lottery.SetRate(machine.LevelData());
  Engine::Random state(machine.Seed());
  const int count = machine.GetGachaLotCount(size);
  turn.player.AddItem(lottery.Lot(count, draws, machine.Seed(), state, true), PaymentType::Free);
  machine.LotteryGacha(count, Define::GetSeed(state), false);
  turn.journal.First(fmt::format("summon {}", EnumName(machine.GachaType())));
}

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
    if (!choice || drawn(machine) < drawn(*choice)) choice = &machine;
  }
  return choice;
}

}  // namespace

void Summon(const Turn& turn) {
  const GachaDataController& machines = turn.player.GachaDataController();
  if (GuardianGachaData& guardians = machines.GuardianGachaData(); guardians.RemainingCount() > 0) {
    Draw(turn, guardians, Lottery::LotteryType::Guardian, GachaLotType::LowGacha);
  }

  if (turn.Count(ItemType::Gem) < NormalGachaData::Gacha10NeedGemCount) return;
  const Machine* choice = ChooseMachine(turn);
  if (!choice) return;
  // The large draw is the better bargain, so only a mission is worth a small one.
  const bool isSmall =
      turn.Errand() == choice->mission && turn.Count(ItemType::Gem) < NormalGachaData::Gacha33NeedGemCount;
  const GachaLotType size = isSmall ? GachaLotType::LowGacha : GachaLotType::HighGacha;
  NormalGachaData& machine = *machines.GetNormalGachaData(choice->type);
  if (turn.Item(ItemType::Gem).Use(machine.GetGachaNeedGemCount(size))) Draw(turn, machine, choice->draws, size);
}

}  // namespace Drive::Autoplay
