/*
 * Turns the text of one table file into typed rows and puts them in the matching member of
 * MasterTables. Read picks the member by kind; ReadRows parses the text, rejects an empty list and
 * only then replaces the old rows. Tables given a sort key are ordered by it afterwards, and the
 * others keep the order of their file.
 */
#include "data/master/MasterTables.h"

#include <algorithm>

#include "engine/data/Record.h"

namespace Vessil::Data {
namespace {

/// A table as its file holds it.
template <class Row>
struct SerializeList {
  std::vector<Row> List;

  // The rows sit under one key of a root object, so a bare array is not the expected form.
  void Fields(auto& field) { field("i", List, Required{}); }
};

template <class Row>
void ReadRows(std::string_view text, std::vector<Row>& rows) {
  std::string error;
  const std::optional<Json> file = Json::Parse(text, &error);
  // Malformed text ends here with the parser's own message.
  if (!file) throw JsonError(error);
  // Converted into a local list, so an exception on the way leaves the caller's rows untouched.
  std::vector<Row> list = FromJson<SerializeList<Row>>(*file).List;
  // An empty table counts as a failure, so readers may rely on a first and a last row after a
  // successful read.
  if (list.empty()) throw JsonError("it has no rows");
  // The old rows are destroyed here, so references and iterators into them must not be kept across
  // a read.
  rows = std::move(list);
}

/// For the tables whose first or last row readers take as the lowest or highest.
template <class Row>
void ReadRows(std::string_view text, std::vector<Row>& rows, int Row::* sortKey) {
  // If this throws, the sort is not reached and the old rows keep their order.
  ReadRows(text, rows);
  // Ascending, so levels 3, 1, 2 become 1, 2, 3. Rows with equal keys stay in file order. The key
  // must be an int declared in the row type itself, since a pointer to an inherited member would
  // make the deduction of Row fail.
  std::ranges::stable_sort(rows, {}, sortKey);
}

}  // namespace

void MasterTables::Read(MasterDataKind kind, std::string_view text) {
  using Kind = MasterDataKind;
  // There is no default: a kind without a case changes nothing and raises no error, so each new
  // table needs a line here.
  switch (kind) {
    case Kind::None: return;
    case Kind::LevelUpStatus: return ReadRows(text, LevelUpStatus);
    case Kind::WeaponStatus: return ReadRows(text, WeaponStatus);
    case Kind::ArmorStatus: return ReadRows(text, ArmorStatus);
    case Kind::ItemStatus: return ReadRows(text, ItemStatus);
    case Kind::SpecialMoveStatus: return ReadRows(text, SpecialMoveStatus);
    case Kind::TacticsStatus: return ReadRows(text, TacticsStatus);
    case Kind::GuardianStatus: return ReadRows(text, GuardianStatus);
    case Kind::SacredTreasureStatus: return ReadRows(text, SacredTreasureStatus);
    case Kind::SpecialStatus: return ReadRows(text, SpecialStatus);
    case Kind::EnemyStatus: return ReadRows(text, EnemyStatus);
    case Kind::ComradeStatus: return ReadRows(text, ComradeStatus);
    case Kind::ComradeEvolutionQuest: return ReadRows(text, ComradeEvolutionQuest);
    // The kind is plural and the member is not; StageContents below differs from its member in the
    // same way.
    case Kind::KizunaBoosts: return ReadRows(text, KizunaBoost, &KizunaBoostMasterData::Id);
    case Kind::HiddenTreasureStatus: return ReadRows(text, HiddenTreasureStatus);
    case Kind::SkillRequests: return ReadRows(text, SkillRequests);
    case Kind::StageContents: return ReadRows(text, StageContent);
    case Kind::StageStatus: return ReadRows(text, StageStatus);
    case Kind::MissionData: return ReadRows(text, MissionData, &MissionMasterData::Id);
    case Kind::QuestData: return ReadRows(text, QuestData);
    case Kind::BeginnerQuestData: return ReadRows(text, BeginnerQuestData);
    case Kind::CollectionData: return ReadRows(text, CollectionData);
    case Kind::GachaEmissionRate: return ReadRows(text, GachaEmissionRate, &GachaEmissionRateMasterData::Level);
    case Kind::GuardianGachaEmissionRate:
      // Both gacha tables have the same row type, so the compiler would not notice if their
      // members were swapped.
      return ReadRows(text, GuardianGachaEmissionRate, &GachaEmissionRateMasterData::Level);
    case Kind::DungeonStatus: return ReadRows(text, DungeonStatus);
    case Kind::DungeonContents: return ReadRows(text, DungeonContents);
    case Kind::DungeonLevel: return ReadRows(text, DungeonLevel, &DungeonLevelMasterData::Level);
    case Kind::ChallengeDungeonRewardRate: return ReadRows(text, ChallengeDungeonRewardRate);
    case Kind::ReincarnationData: return ReadRows(text, ReincarnationData);
    case Kind::RankingBattleData: return ReadRows(text, RankingBattleData);
    case Kind::RankingStageContent: return ReadRows(text, RankingStageContent);
    case Kind::RankingSkillData: return ReadRows(text, RankingSkillData);
    case Kind::RankingShopData: return ReadRows(text, RankingShopData);
    case Kind::TrainingData: return ReadRows(text, TrainingData, &TrainingMasterData::Id);
    case Kind::AdventureData: return ReadRows(text, AdventureData);
    case Kind::ResearchData: return ReadRows(text, ResearchData);
    case Kind::LoginBonusData: return ReadRows(text, LoginBonusData);
    case Kind::ShopData: return ReadRows(text, ShopData);
    case Kind::PassData: return ReadRows(text, PassData);
    case Kind::PassQuestData: return ReadRows(text, PassQuestData);
    case Kind::SacredBoxDropData: return ReadRows(text, SacredBoxDropData);
    // Not sorted here, so the ascending order that its rows call for has to come from the file.
    case Kind::SacredBoxAdjustData: return ReadRows(text, SacredBoxAdjustData);
    case Kind::CooperationMissionData: return ReadRows(text, CooperationMissionData);
  }
}

}  // namespace Vessil::Data
