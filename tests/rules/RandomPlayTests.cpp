/*
 * Plays seeded random actions against the player's controllers and checks that a reload brings
 * back the same visible state. In a round, one or more actions run, Describe flattens the state
 * into named numbers, the player is reloaded, and a second description is compared with the first.
 * The numbers must also be finite and not negative, so broken arithmetic shows up even when it is
 * saved faithfully. The random choices come from one generator seeded by the test parameter, so
 * adding, removing or reordering a roll changes the whole sequence that follows.
 */
#include <fmt/format.h>

#include "rules/PlayerControllers.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

/// Plays at the controllers as an erratic player would, and describes everything that such a player can see.
class RandomPlay : public Testing::RulesFixture, public testing::WithParamInterface<int> {
 protected:
  using State = std::map<std::string, double>;

  // Range leaves out its upper end, so the 1 is added to make both ends of a roll possible:
  // Roll(0, 3) gives 0, 1, 2 or 3.
  int Roll(int min, int max) { return random.Range(min, max + 1); }
  // The list must hold pointers and must not be empty. The first dereference takes the element and
  // the second what it points to, so the result outlives a temporary list of pointers.
  auto& Any(const auto& list) { return **std::next(list.begin(), random.Range(0, static_cast<int>(list.size()))); }
  // The index must be 0 to 3. Describe uses the same order for its family entries, so 0 stands for
  // weapons and 3 for tactics in a failure message.
  LevelUpItemStatusController& Family(int index) const {
    const PlayerDataManager& p = *player;
    return *std::array<LevelUpItemStatusController*, 4>{&p.WeaponStatusController(), &p.ArmorStatusController(),
                                                        &p.SpecialMoveStatusController(),
                                                        &p.TacticsStatusController()}[index];
  }

  void GiveSomething() {
    // The amount is a power of ten from 1 to 1,000,000,000, which covers both scarce and plentiful
    // items.
    Give(Any(player->ItemStatusController().ItemStatusDataList()).Id(), std::pow(10, Roll(0, 9)));
    Give(Any(Family(Roll(0, 3)).LevelUpItemStatusDataList()).Id(), Roll(1, 30));
    // The whole array is built before one entry is picked, so both id rolls are spent whichever
    // entry wins.
    Give(std::array{600000 + Roll(1, 7), 700000 + Roll(1, 7), -2}[Roll(0, 2)], Roll(1, 3));
    static const auto boosts = EnumValues<SpecialStatusType>();
    // Boosts come in about one call of four. The index starts at 1, which leaves out the first
    // value of the enumeration.
    if (Roll(0, 3) == 0) Give(boosts[Roll(1, std::ssize(boosts) - 1)], Roll(1, 100'000));
  }

  void GrowHero() {
    auto& status = player->HeroStatusController().GetLevelUpData(HeroStatusType{Roll(1, 9)});
    // The counter is tested before the gold is spent, so no payment is made without a level-up.
    // The price is read afresh for each step, and the loop ends at the first one that cannot be
    // paid.
    for (int i = Roll(1, 8); i > 0 && Item(ItemType::Gold).Use(status.Gold()); --i) status.LevelUp();
    LevelUpItemStatusController& family = Family(Roll(0, 3));
    family.AllLevelUp();
    family.ItemPointLevelUp();
    Any(player->SacredTreasureStatusController().SacredTreasureStatusDataList()).LevelUp();
    if (auto& set = Any(player->CollectionDataController().CollectionDataList()); set.IsPossibleLevelUp())
      set.LevelUp();
    // Ownership is tested before Use, or orbs would be spent on a guardian the player does not
    // have.
    if (auto& guardian = Any(player->GuardianStatusController().GuardianStatusDataList());
        guardian.Has() && Item(ItemType::GuardianOrb).Use(guardian.Orb())) {
      guardian.LevelUp();
    }
    auto& treasure = Any(player->HiddenTreasureStatusController().HiddenTreasureStatusDataList());
    treasure.IsOpen() ? treasure.LevelUp() : treasure.Open();
  }

  // Ids and slots are rolled without asking whether the item is owned or the slot is open, so the
  // controllers also have to cope with requests they should turn down. Moves and tactics may even
  // be given slot -1.
  void Equip() {
    player->WeaponStatusController().SetEquipmentId(100000 + Roll(1, 7));
    player->ArmorStatusController().SetEquipmentId(200000 + Roll(1, 7));
    player->SpecialMoveStatusController().AddEquipmentId(400000 + Roll(1, 7), Roll(-1, 3));
    player->TacticsStatusController().AddEquipmentId(500000 + Roll(1, 7), Roll(-1, 3));
    player->GuardianStatusController().AddEquipmentId(600000 + Roll(1, 7), Roll(0, 1));
    player->HiddenTreasureStatusController().SetEquipId(Roll(1, 7));
  }

  // Takes a comrade one stage further per call: a closed one is opened, one that is ready evolves,
  // and otherwise it gains levels and a knowledge choice. The early returns keep these stages
  // apart.
  void GrowComrade() {
    ComradeStatusData& comrade = Any(player->ComradeStatusController().ComradeStatusDataList());
    if (comrade.IsLock()) return;
    if (!comrade.IsOpen()) return comrade.Open();
    if (comrade.IsPossibleEvolution()) return comrade.Evolution();
    // Whether a level is possible is asked before paying, so no Matatabi goes into a level that
    // cannot be had. A failed payment just uses up one of the tries.
    for (int i = Roll(1, 15); i > 0 && comrade.IsPossibleLevelUp(); --i) {
      if (Item(ItemType::Matatabi).Use(comrade.Matatabi())) comrade.LevelUp();
    }
    comrade.AddKnowledgeIndex(Roll(0, comrade.EvolutionCount()));
  }

  // Pays for a draw, makes ten lots from the machine's current seed and then hands the machine its
  // next seed. Without enough gems nothing changes.
  void Draw() {
    NormalGachaData& machine = *player->GachaDataController().GetNormalGachaData(GachaType{Roll(1, 3)});
    if (!Item(ItemType::Gem).Use(machine.GetGachaNeedGemCount(GachaLotType::LowGacha))) return;
    Lottery lottery;
    lottery.Initialize(*player);
    lottery.SetRate(machine.LevelData());
    Random after;
    // This is a copy. Comparing it at the end shows that the draw took no numbers from the shared
    // generator.
    const Random shared = Random::Shared();
    // The lottery type is a single bit made from the machine's number: machines 1, 2 and 3 give 1,
    // 2 and 4.
    const auto type = Lottery::LotteryType{1 << (static_cast<int>(machine.GachaType()) - 1)};
    player->AddItem(lottery.Lot(10, type, machine.Seed(), after, true), PaymentType::Free);
    // This must follow Lot, which still needs the old seed. The new one is taken from the
    // generator that was passed to the lot.
    machine.LotteryGacha(10, Define::GetSeed(after), false);
    EXPECT_EQ(Random::Shared(), shared);
  }

  void Adventure() {
    AdventureData& area = Any(player->AdventureDataController().AdventureDataList());
    if (!area.IsOpen()) return;
    if (!area.IsAdventure()) {
      area.SetMember({area.Id()});
      area.StartAdventure();
    } else if (area.IsPossibleGetReward()) {
      // EndAdventure closes the trip and gives the amount, so it may be called just once per haul.
      // The result is kept because both the player and the adventure controller need it.
      const AddItemData haul(area.GetItemId(), INumeralEx(area.EndAdventure()));
      player->AddItem(haul, PaymentType::Free);
      player->AdventureDataController().AddItemCount(haul.IntCount());
    }
  }

  void Train() {
    TrainingDataController& training = player->TrainingDataController();
    const TrainingData& node = Any(training.TrainingDataList());
    // A null timer means that the node is not in training. A running one is either completed or
    // shortened, and an idle node starts if it is active, below its top level and a place is free.
    if (const TrainingTimeData* timer = training.GetTrainingTimeData(node.Id())) {
      timer->IsEndTraining() ? training.TrainingComplete(node.Id()) : training.TrainingShort(node.Id());
    } else if (node.IsActive() && !node.IsMaxLevel() && !training.IsMaxTraining()) {
      training.StartTraining(node.Id());
    }
  }

  void Fight() {
    // Raising the event stands in for five defeated enemies, with no battle being run. Mission and
    // quest counters can move through it.
    for (int i = 0; i < 5; ++i) enemies.OnEnemyRemoved.Raise();
    player->StageDataController().NextStage();
    if (auto& missions = player->MissionDataController(); missions.IsComplete()) missions.NextMission();
    Any(player->QuestDataController().DailyQuestDataList()).GetReward();
    DungeonData& dungeon = *player->DungeonDataController().GetStatusData(DungeonType{Roll(1, 4)});
    dungeon.DungeonJump(dungeon.PossibleChallengeMaxLevel());
  }

  // Makes one of ten ranking moves with equal chance. The last one marks an offer as sold and
  // needs a shop that is not empty.
  void Compete() {
    RankingBattleDataController& ranking = player->RankingBattleDataController();
    const auto& offers = ranking.RankingBattleShopSaveDataList();
    switch (Roll(0, 9)) {
      case 0: return ranking.SetEntry(!ranking.IsEntry());
      // Scores reach from 10 to 10 to the power of 30, far beyond whole-number types, so they must
      // be stored as large numerals.
      case 1: return ranking.SetScore(std::pow(10, Roll(1, 30)));
      case 2: return ranking.SetRankingClass(RankingClass{Roll(1, 9)});
      case 3: return ranking.GettingDailyReward();
      case 4: return ranking.UseAdBattleCount();
      case 5: return ranking.AddGemBattleCount();
      case 6: return ranking.AddConsecutive();
      case 7: return ranking.SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Play);
      case 8: return ranking.StartDopingEffect(Roll(1, 1800));
      default: return ranking.SetSale(offers[Roll(0, static_cast<int>(offers.size()) - 1)].Id);
    }
  }

  void Tinker() {
    HeroStatusController& hero = player->HeroStatusController();
    ResearchData& research = Any(player->ResearchDataController().ResearchDataList());
    SpecialMoveStatusController& moves = player->SpecialMoveStatusController();
    SlottedItemController& slots =
        *std::array<SlottedItemController*, 2>{&moves, &player->TacticsStatusController()}[Roll(0, 1)];
    // Both slot numbers stay within the slots now open, unlike in Equip. The subtraction is needed
    // because Roll includes its upper end.
    const int lastSlot = slots.PossibleEquipCount() - 1, slot = Roll(0, lastSlot);
    switch (Roll(0, 11)) {
      case 0: return player->ShopDataController().SetFreeGemReceaveFlag(FreeGemKind{Roll(0, 2)}, Roll(0, 1) == 1);
      case 1: return hero.IsBrillianceAttackOpen() ? hero.BrillianceAttackLevelUp() : hero.OpenBrillianceAttack();
      // The empty void() gives both branches the same type, so that a research at its top level is
      // simply skipped.
      case 2: return research.IsMaxLevel() ? void() : research.ResearchLevelUp();
      case 3: return research.ResearchFailure();
      case 4: return moves.SetAuto(!moves.IsAuto());
      case 5: return slots.SwapIndexId(slot, Roll(0, lastSlot));
      // An empty slot gives a null pointer, so it is tested before its id is read.
      case 6: return slots.EquipmentAt(slot) ? slots.RemoveEquipmentId(slots.EquipmentAt(slot)->Id()) : void();
      case 7: return void(player->ResearchDataController().ResearchPointLevelUp());
      case 8: return player->CooperationDataController().SetNoticeIcon(Roll(0, 1) == 1);
      case 9: return void(player->GuardianStatusController().SpiritPointLevelUp());
      // Boxes are added here and opened by another case, so some may still be waiting at a reload.
      // Describe compares how many there are.
      case 10: return player->SacredTreasureStatusController().AddSacredBox(std::vector{700000 + Roll(1, 7)});
      default: player->SacredTreasureStatusController().OpenSacredBox();
    }
  }

  void LetTimePass() {
    player->CanningController().GetCanningData(Any(CanTypes())).StartBuff();
    player->BastetBenefitsController().AddAdCount();
    Skip(Roll(1, 4000));
    // About one call in ten changes the day, and about a quarter of those pass true to NextDay.
    if (Roll(0, 9) == 0) NextDay(Roll(0, 3) == 0);
  }
  std::vector<const CanningType*> CanTypes() const {
    std::vector<const CanningType*> types;
    // Any dereferences twice, so it needs pointers. They point at the keys held by the controller,
    // and the entry is bound by reference because the address of a copy would not outlive its loop
    // step.
    for (const auto& entry : player->CanningController().CanningDataList()) types.push_back(&entry.first);
    return types;
  }

  State Describe() const {
    State state;
    // Stores the values under the kind, the id and a running index, so "status 3 #1" is the value
    // of hero status 3. A kind and id must not be noted twice, or the later numbers replace the
    // earlier ones.
    const auto note = [&](std::string_view what, int id, auto... values) {
      int index = 0;
      ((state[fmt::format("{} {} #{}", what, id, index++)] = static_cast<double>(values)), ...);
    };
    const PlayerDataManager& p = *player;
    // Some rates are only brought up to date by the next change that concerns them.
    p.MainSkillManager().SkillUpdate();
    // The combat points are worked out again before they are read below, after the skills they may
    // depend on.
    player->CalculationCombatPoint();

    note("player", 0, p.CombatPoint().Value(), p.HeroStatusController().HeroLevel(), p.StageDataController().StageId(),
         p.MissionDataController().MissionNumber(), p.MissionDataController().MissionValue(),
         p.PassController().RealTotalPoint(), p.BastetBenefitsController().AdCount(),
         p.WeaponStatusController().EquipmentId(), p.ArmorStatusController().EquipmentId(),
         p.SpecialMoveStatusController().EquipCount(), p.TacticsStatusController().EquipCount(),
         p.KizunaBoostController().KizunaPoint(), p.AdventureDataController().TotalItemCount());
    const RankingBattleDataController& ranking = player->RankingBattleDataController();
    note("ranking", 0, ranking.Score(), ranking.NowRankingClass(), ranking.IsEntry(), ranking.SaveData().IsDailyReward,
         ranking.AdBattleCount(), ranking.GemBattleCount(), ranking.ConsecutivePlayBonusCount(),
         ranking.ChallengeBonusStatus(), ranking.DopingEffectEndTime(),
         std::ranges::count(ranking.RankingBattleShopSaveDataList(), true, &RankingBattleShopSaveData::IsSale));
    note("purchases", 0, p.ShopDataController().IsFreeGemReceave(FreeGemKind{0}),
         p.ShopDataController().IsFreeGemReceave(FreeGemKind{1}),
         p.ShopDataController().IsFreeGemReceave(FreeGemKind{2}), p.HeroStatusController().BrillianceAttackLevel(),
         p.SpecialMoveStatusController().IsAuto(), p.SacredTreasureStatusController().SacredTreasureBoxList().size());
    note("points", 0, p.ResearchDataController().ResearchLevel(), p.TrainingDataController().TrainingShortCount(),
         p.CooperationDataController().IsNoticeIcon(), p.GuardianStatusController().SpiritLevel());
    for (const auto& one : p.ResearchDataController().ResearchDataList())
      note("research", one->Id(), one->Level(), one->GetSuccessRate());
    for (int type = 1; type <= 9; ++type) {
      const auto& status = p.HeroStatusController().GetLevelUpData(HeroStatusType{type});
      note("status", type, status.Level(), status.Value(), status.Gold());
    }
    for (int index = 0; index < 4; ++index) {
      const auto& family = Family(index);
      note("family", index, family.TotalLevel(), family.ItemPointLevel(), family.ItemTotalPoint());
      for (const auto* item : family.LevelUpItemStatusDataList()) {
        // An item sits in one of the two controllers at most, so the larger index is the one that
        // counts. The 1 added below turns -1 into 0, as the test rejects negative numbers.
        const int slot = std::max(p.SpecialMoveStatusController().GetEquipIndex(item->Id()),
                                  p.TacticsStatusController().GetEquipIndex(item->Id()));
        note("gear", item->Id(), item->Level(), item->Quantity(), slot + 1);
      }
    }
    for (const auto& item : p.ItemStatusController().ItemStatusDataList()) {
      note("item", item->Id(), NumeralEx(item->RealQuantity()), NumeralEx(item->Quantity()));
    }
    for (const auto* boost : p.UserStatusManager().SpecialStatusDataList())
      note("boost", boost->Id(), boost->IsActive());
    for (const auto& one : p.GuardianStatusController().GuardianStatusDataList()) {
      note("guardian", one->Id(), one->Level(), one->Quantity(),
           p.GuardianStatusController().GetEquipIndex(one->Id()) + 1);
    }
    for (const auto& one : p.HiddenTreasureStatusController().HiddenTreasureStatusDataList()) {
      // The count compares pointers, so it tells how many equipment places hold this very
      // treasure.
      note("hidden treasure", one->Id(), one->IsOpen(), one->Level(), one->Fragment(),
           std::ranges::count(p.HiddenTreasureStatusController().EquipDataList(), one.get()));
    }
    for (const auto& one : p.SacredTreasureStatusController().SacredTreasureStatusDataList()) {
      note("sacred treasure", one->Id(), one->Level(), one->Quantity());
    }
    for (const auto& one : p.ComradeStatusController().ComradeStatusDataList()) {
      note("comrade", one->Id(), one->IsOpen(), one->Level(), one->EvolutionCount(), one->Attack(), one->Matatabi(),
           one->SelectKnowledgeStatusDataList().size());
    }
    for (const auto* one : p.GachaDataController().GachaDataList()) {
      // A machine takes its first seed from the clock, and keeps it from the first draw on.
      const double seed = one->TotalCount() > 0 ? std::abs(static_cast<double>(one->Seed())) : 0;
      note("gacha", static_cast<int>(one->GachaType()), one->Level(), one->TotalCount(), seed);
    }
    for (const auto& one : p.AdventureDataController().AdventureDataList()) {
      note("adventure", one->Id(), one->IsAdventure(), one->GetItemCount(), one->AutoAdventureCount());
    }
    for (const auto& one : p.TrainingDataController().TrainingDataList()) {
      const TrainingTimeData* timer = p.TrainingDataController().GetTrainingTimeData(one->Id());
      // An end time of 0 stands for a node without a timer, so a timer lost or gained in the
      // reload shows as a difference.
      note("training", one->Id(), one->Level(), timer ? timer->EndTime() : 0);
    }
    for (const auto& one : p.DungeonDataController().DungeonStatusDataList()) {
      note("dungeon", static_cast<int>(one->DungeonType()), one->ClearMaxLevel(), one->RemainingAdCount());
    }
    for (const auto& one : p.CollectionDataController().CollectionDataList())
      note("collection", one->Id(), one->Level());
    for (const auto& one : p.QuestDataController().DailyQuestDataList()) {
      note("quest", one->Id(), one->Value(), one->IsReceive());
    }
    for (const auto& [type, can] : p.CanningController().CanningDataList()) {
      note("can", static_cast<int>(type), can->Count(), can->IsValidity());
    }
    return state;
  }

  Random random{GetParam()};
};

// Plays 300 rounds, of which every tenth, starting with the first, runs 40 actions and the others
// a single one. That makes 30 * 40 + 270 = 1,470 actions per seed.
TEST_P(RandomPlay, ReadsBackTheSameAndStaysSane) {
  Boot();
  const std::vector<std::function<void()>> actions{
      [&] { GiveSomething(); }, [&] { GrowHero(); },  [&] { Equip(); },      [&] { GrowComrade(); },
      [&] { Draw(); },          [&] { Adventure(); }, [&] { Train(); },      [&] { Fight(); },
      [&] { Compete(); },       [&] { Tinker(); },    [&] { LetTimePass(); }};
  for (int round = 0; round < 300; ++round) {
    // After a single action, nothing else has the controllers save.
    for (int i = round % 10 == 0 ? 40 : 1; i > 0; --i) actions[random.Range(0, static_cast<int>(actions.size()))]();
    Skip(1);
    const State before = Describe();
    Reload();
    const State after = Describe();
    // The names come from the first snapshot. One that is missing after the reload makes at()
    // throw, while a name that is new there goes unnoticed.
    for (const auto& [name, value] : before) {
      EXPECT_TRUE(std::isfinite(value) && value >= 0) << name << " is " << value;
      // The tolerance grows with the value: 1,000 may differ by 0.001, but a 0 has to come back as
      // exactly 0.
      EXPECT_NEAR(after.at(name), value, value * 1e-6) << name;
    }
    // The checks above do not stop the test, so this ends it after the first bad round, before
    // later actions bury the cause.
    ASSERT_FALSE(HasFailure()) << "in round " << round;
  }
}

// The end of the range is left out, so the seeds are 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlay, testing::Range(1, 4));

}  // namespace

}  // namespace Vessil::MainGame::Data
