/*
 * Picks one piece of advice after a defeat by asking a fixed chain of questions about what the
 * player could improve right now. The first yes wins, so the order of the checks is the ranking:
 * levelled items come first, and general status levels remain when nothing else fits. The helpers
 * only read the player's data. Each answer is a string literal, so the returned view stays valid
 * for good.
 */
#include "rules/DefeatTip.h"

#include <algorithm>

#include "data/release/ReleaseContentDefine.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "rules/dungeons/DungeonBattleStageData.h"

namespace Vessil::MainGame::Data {

namespace {

using std::ranges::any_of;

// Without a best item there is nothing to compare, which counts as no. The comparison is strict,
// so an item as strong as the worn one brings no advice.
bool HasStrongerGear(const IWeaponArmorStatusController& gear) {
  const IWeaponArmorStatus* best = gear.GetHighestStatusData();
  return best && best->Value() > gear.EquipmentData().Value();
}

/// Whether any item is ready for its next level; copies that can only be merged don't count.
bool CanLevelUp(const LevelUpItemStatusController& family) {
  return any_of(family.LevelUpItemStatusDataList(), &LevelUpItemStatusData::IsPossibleLevelUp);
}

/// The advice on the four kinds of levelled items, which comes before all other; empty if there is none.
std::string_view ItemTip(const PlayerDataManager& player) {
  // A family is asked only when its content is released. Within it, wearing something stronger
  // comes before a level-up, and that before the item point level; a hit here also hides whatever
  // the later families could offer.
  if (player.IsRelease(ReleaseContentDefine::WeaponContent())) {
    const auto& weapons = player.WeaponStatusController();
    if (HasStrongerGear(weapons)) return "DeadMessage/StrongerWeapon";
    if (CanLevelUp(weapons)) return "DeadMessage/LevelUpWeapon";
    if (weapons.IsPossibleItemPointLevelUp()) return "DeadMessage/LevelUpAssultLevel";
  }
  if (player.IsRelease(ReleaseContentDefine::ArmorContent())) {
    const auto& armor = player.ArmorStatusController();
    if (HasStrongerGear(armor)) return "DeadMessage/StrongerArmor";
    if (CanLevelUp(armor)) return "DeadMessage/LevelUpArmor";
    if (armor.IsPossibleItemPointLevelUp()) return "DeadMessage/LevelUpHeartLevel";
  }
  if (player.IsRelease(ReleaseContentDefine::SpecialMoveContent())) {
    const auto& moves = player.SpecialMoveStatusController();
    if (CanLevelUp(moves)) return "DeadMessage/LevelUpSpecialMove";
    if (moves.IsPossibleItemPointLevelUp()) return "DeadMessage/LevelUpSmashLevel";
  }
  if (player.IsRelease(ReleaseContentDefine::TacticsContent())) {
    const auto& tactics = player.TacticsStatusController();
    if (CanLevelUp(tactics)) return "DeadMessage/LevelUpTactics";
    if (tactics.IsPossibleItemPointLevelUp()) return "DeadMessage/LevelUpStrategyLevel";
  }
  return {};
}

// The record is dereferenced straight away, so the controller must have one for `type`.
INumeralEx Held(const PlayerDataManager& player, ItemType type) {
  return player.ItemStatusController().GetItemStatusData(type)->RealQuantity();
}

bool CanRaiseHiddenTreasure(const PlayerDataManager& player) {
  const auto& treasures = player.HiddenTreasureStatusController();
  // The release check covers the collector level alone; the equipped treasures are compared with
  // the held fragments either way.
  return (player.IsRelease(ReleaseContentDefine::HiddenTreasureContent()) && treasures.IsPossibleCollectorLevelUp()) ||
         treasures.IsPossibleLevelUp(treasures.EquipDataList(), Held(player, ItemType::HiddenTreasureFragment));
}

bool CanRaiseKizuna(const PlayerDataManager& player) {
  const auto& kizuna = player.KizunaBoostController();
  return player.IsRelease(ReleaseContentDefine::KizunaContent()) &&
         any_of(kizuna.KizunaBoostDataList(), [&](const auto& boost) {
           // Points that exactly match the cost are enough.
           return boost->IsActive() && !boost->IsMaxLevel() && boost->ConsumPoint() <= kizuna.KizunaPoint();
         });
}

bool CanTrain(const PlayerDataManager& player) {
  const auto& training = player.TrainingDataController();
  // While a training runs, the protein is not looked at: the answer rests only on whether one of
  // the training times has ended.
  if (training.IsTraining()) {
    return player.IsRelease(ReleaseContentDefine::TrainingContent()) &&
           any_of(training.TrainingTimeDataList(), &TrainingTimeData::IsEndTraining);
  }
  // The protein is read once, in the capture, and then compared with every node.
  return any_of(training.TrainingDataList(), [protein = Held(player, ItemType::Protein)](const auto& node) {
    return node->IsActive() && !node->IsMaxLevel() && protein >= node->ProteinCount();
  });
}

bool CanRaiseGuardian(const PlayerDataManager& player) {
  const GuardianStatusData* guardian = player.GuardianStatusController().MainGuardian();
  if (!guardian) return false;
  // A guardian at its highest level can still count, through a slot that can be opened.
  return (guardian->Level() < guardian->MaxLevel() && Held(player, ItemType::GuardianOrb) >= guardian->Orb()) ||
         guardian->IsPossibleOpenSlot();
}

bool CanRaiseSacredTreasure(const PlayerDataManager& player) {
  const auto& treasures = player.SacredTreasureStatusController();
  // A box in the list is enough by itself, even if no treasure can be levelled.
  return any_of(treasures.SacredTreasureStatusDataList(), &SacredTreasureStatusData::IsPossibleLevelUp) ||
         !treasures.SacredTreasureBoxList().empty();
}

bool HasIdleCan(const PlayerDataManager& player) {
  return player.IsRelease(ReleaseRequestType::StageProgress, ReleaseContentDefine::Canning) &&
         any_of(player.CanningController().CanningDataList(),
                [](const auto& can) { return !can.second->IsValidity(); });
}

bool HasEasierFloor(const BattleStageData* stage) {
  // The cast gives null for a null stage as well as for one outside the dungeons, so both answer
  // no. Floor 1 has nothing easier below it; from floor 2 on the advice makes sense.
  const auto* dungeon = dynamic_cast<const DungeonBattleStageData*>(stage);
  return dungeon && dungeon->DungeonType() != DungeonType::PreviousLifeDungeon && dungeon->Stage() > 1;
}

}  // namespace

std::string_view ChooseDefeatTip(const PlayerDataManager& player, const BattleStageData* lostStage) {
  const bool hasWeapons = player.IsRelease(ReleaseContentDefine::WeaponContent());
  const bool hasComrades = player.IsRelease(ReleaseContentDefine::ComradeContent());
  const auto& comrades = player.ComradeStatusController().ComradeStatusDataList();
  const auto canJoin = [&](const auto& comrade) {
    return !comrade->IsOpen() && !comrade->IsLock() && Held(player, ItemType::Gold) >= comrade->ReleaseUseGold();
  };
  // Asks for five times the present Matatabi() figure, not for the sum over five levels: at 20, at
  // least 100 must be held.
  const auto canGainFiveLevels = [&](const auto& comrade) {
    return comrade->IsOpen() && !comrade->IsLevelMax() && comrade->IsPossibleLevelUp() &&
           Held(player, ItemType::Matatabi) >= comrade->Matatabi() * 5;
  };

  // An empty view means that no levelled item needs attention, and the chain goes on.
  if (const std::string_view tip = ItemTip(player); !tip.empty()) return tip;
  if (CanRaiseHiddenTreasure(player)) return "DeadMessage/LevelUpHiddenTreasure";
  if (CanRaiseKizuna(player)) return "DeadMessage/LevelUpKizunaBoost";
  if (CanTrain(player)) return "DeadMessage/TrainingLevelUp";
  // A single comrade that fails IsMaxSelect brings this advice, whether or not comrades are
  // released. An empty list passes all_of and so gives no advice.
  if (!std::ranges::all_of(comrades, &ComradeStatusData::IsMaxSelect)) {
    return "DeadMessage/ComradeSetKnowledge";
  }
  if (HasEasierFloor(lostStage)) return "DeadMessage/AdjustDungeonLevel";
  // The two checks on comrades stand far apart because joining ranks high and levelling ranks near
  // the end.
  if (hasComrades && any_of(comrades, canJoin)) return "DeadMessage/OpenComrade";
  if (player.GachaDataController().GuardianGachaData().IsRemaining()) return "DeadMessage/GuardianGachaLottery";
  if (CanRaiseGuardian(player)) return "DeadMessage/LevelUpGuardian";
  if (hasWeapons && player.GuardianStatusController().IsPossibleSpiritPointLevelUp()) {
    return "DeadMessage/LevelUpSpiritLevel";
  }
  if (CanRaiseSacredTreasure(player)) return "DeadMessage/LevelUpSacredTreasure";
  if (Held(player, ItemType::BoiledMackerel) >= HeroStatusController::BrillianceAttackLevelUpUseMackerel) {
    return "DeadMessage/LevelUpBrillianceAttack";
  }
  if (hasWeapons && Held(player, ItemType::Gem) >= NormalGachaData::Gacha33NeedGemCount) {
    return "DeadMessage/GachaLottery";
  }
  if (HasIdleCan(player)) return "DeadMessage/UseCanning";
  if (hasComrades && any_of(comrades, canGainFiveLevels)) return "DeadMessage/LevelUpComrade";
  // Needs no condition, so the function never returns an empty term.
  return "DeadMessage/StatusLevelUp";
}

}  // namespace Vessil::MainGame::Data
