/*
 * Numbers the save files and describes each in a constant table. A kind's position, from
 * `IndexOf`, selects its table row, and in `SaveStore` its cache slot, snapshot entry and bit. So
 * the enum and the table must keep the same order, without gaps.
 */
#pragma once

#include <array>
#include <cstddef>
#include <string_view>

namespace Vessil::Data {

// The numbers outlive a run, because the list of stored files inside the user file keeps one bit
// for each kind. A new kind belongs at the end, here and in `SaveFiles`; one put in the middle
// would shift the bits that existing saves hold.
enum class SaveFileKind {
  UserData = 1,
  UserIdBackUp,
  UserStatus,
  UserStatus2,
  UserSetting,
  ItemStatus,
  WeaponStatus,
  ArmorStatus,
  SpecialMoveStatus,
  TacticsStatus,
  GuardianStatus,
  SacredStatus,
  SpecialStatus,
  ComradeStatus,
  HiddenTreasureStatus,
  StageData,
  QuestData,
  RankingBattleData,
  TrainingData,
  Adventure,
  Message,
  Pass,
  Reincarnation,
  Cooperation,
};

/// What sets one save file apart from the others.
struct SaveFileInfo {
  SaveFileKind Kind;
  // Goes into the stored file name, the context of the seal and the owner marker. After a rename
  // the existing file would no longer be found, nor open.
  std::string_view Name;
  bool IsWrittenAtOnce = false;  ///< Its accessors do not wait for `DataStore::Sync`.
  bool HasOwnerMarker = false;   ///< It is tied to the player's user id.
};

// Its size also sets the size of the arrays and bit sets in `SaveStore`.
inline constexpr auto SaveFiles = std::to_array<SaveFileInfo>({
    {.Kind = SaveFileKind::UserData, .Name = "UserData", .IsWrittenAtOnce = true},
    {.Kind = SaveFileKind::UserIdBackUp, .Name = "UserIdBackUp", .IsWrittenAtOnce = true},
    {.Kind = SaveFileKind::UserStatus, .Name = "UserStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::UserStatus2, .Name = "UserStatus2", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::UserSetting, .Name = "UserSetting"},
    {.Kind = SaveFileKind::ItemStatus, .Name = "ItemStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::WeaponStatus, .Name = "WeaponStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::ArmorStatus, .Name = "ArmorStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::SpecialMoveStatus, .Name = "SpecialMoveStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::TacticsStatus, .Name = "TacticsStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::GuardianStatus, .Name = "GuardianStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::SacredStatus, .Name = "SacredStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::SpecialStatus, .Name = "SpecialStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::ComradeStatus, .Name = "ComradeStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::HiddenTreasureStatus, .Name = "HiddenTreasureStatus", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::StageData, .Name = "StageData"},
    {.Kind = SaveFileKind::QuestData, .Name = "QuestData"},
    {.Kind = SaveFileKind::RankingBattleData, .Name = "RankingBattleData"},
    {.Kind = SaveFileKind::TrainingData, .Name = "TrainingData", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::Adventure, .Name = "Adventure"},
    {.Kind = SaveFileKind::Message, .Name = "Message"},
    {.Kind = SaveFileKind::Pass, .Name = "Pass"},
    {.Kind = SaveFileKind::Reincarnation, .Name = "Reincarnation", .HasOwnerMarker = true},
    {.Kind = SaveFileKind::Cooperation, .Name = "Cooperation"},
});

// `UserData`, numbered 1, gives 0, and `Cooperation`, numbered 24, gives 23, the last row.
constexpr std::size_t IndexOf(SaveFileKind kind) { return static_cast<std::size_t>(kind) - 1; }
constexpr const SaveFileInfo& InfoOf(SaveFileKind kind) { return SaveFiles[IndexOf(kind)]; }

}  // namespace Vessil::Data
