/*
 * Holds the naming scheme of the assets from two sides. The path templates build the key under
 * which an asset is addressed, and the group table tells which files and folders under the same
 * directories belong to which group. A folder or prefix that changes on one side has to change on
 * the other, or keys and files no longer meet. The templates begin with "Assets/", while the
 * folders of the table leave it out.
 */
#pragma once

#include "core/Namespaces.h"

/// The keys of the game's assets, as templates to be filled with a file name, or with a folder and a file name.
namespace Vessil::Define::AssetBundle {

// Values count up from 0, so a value-initialised one is `None`; the same holds for the load
// status.
enum class ResourceType { None, Texture, Sprite, Skeleton, Text, Audio };
enum class LoadStatus { None, Wait, Load, Complete };

// Takes the folder first and then the file's name up to "_SkeletonData". The folder is what the
// first three rules of the group table match, such as "BattleEnemy_0001".
inline constexpr const char* BattleUnitSkeletonPath =
    "Assets/AssetBundle/BattleUnitSkeleton/{0}/{1}_SkeletonData.asset";
// The first argument serves twice, as the folder and as the start of the file name:
// "BattleBG_0001" and "1" give "BattleBG/BattleBG_0001/BattleBG_0001_1.png".
inline constexpr const char* BattleBGPath = "Assets/AssetBundle/BattleBG/{0}/{0}_{1}.png";
// The two parts are joined without a separator, so one of them has to bring the underscore:
// "IconCharacter_" and eight digits make a name that the group table accepts.
inline constexpr const char* IconComradePath = "Assets/AssetBundle/IconComrade/{0}{1}.png";
// From here on the single argument is the whole file name without its extension, prefix included,
// such as "BattleWeapon_0001".
inline constexpr const char* BattleWeaponPath = "Assets/AssetBundle/BattleWeapon/{0}.png";
inline constexpr const char* IconWeaponPath = "Assets/AssetBundle/IconWeapon/{0}.png";
inline constexpr const char* IconGuardPath = "Assets/AssetBundle/IconGuard/{0}.png";
inline constexpr const char* IconItemPath = "Assets/AssetBundle/IconItem/{0}.png";
inline constexpr const char* ExceptionIconItemPath = "Assets/AssetBundle/ExceptionItemIcon/{0}.png";
// The folder and its files say "IconSmash", though the constant and the group say special move.
inline constexpr const char* IconSpecialMovePath = "Assets/AssetBundle/IconSmash/{0}.png";
inline constexpr const char* IconTacticsPath = "Assets/AssetBundle/IconTactics/{0}.png";
inline constexpr const char* IconGuardianPath = "Assets/AssetBundle/IconGuardian/{0}.png";
inline constexpr const char* IconSacredPath = "Assets/AssetBundle/IconSacredTreasure/{0}.png";
inline constexpr const char* IconSkillPath = "Assets/AssetBundle/IconSkill/{0}.png";
inline constexpr const char* IconTreasurePath = "Assets/AssetBundle/IconTreasure/{0}.png";
inline constexpr const char* IconSpecialStatus = "Assets/AssetBundle/IconSpecial/{0}.png";
inline constexpr const char* MasterDataPath = "Assets/AssetBundle/MasterData/{0}.json";
// Music and sound effects share one folder and one template; only the start of the file name puts
// them into different groups.
inline constexpr const char* BgmPath = "Assets/AssetBundle/Sound/{0}.wav";
inline constexpr const char* SePath = "Assets/AssetBundle/Sound/{0}.wav";

/// One rule of how the asset files are named and grouped. The game itself addresses every asset by its key.
struct AssetGroupData {
  // Relative to the "Assets/" directory, with a slash at its end.
  const char* FolderPath;
  const char* FileName;  ///< A regular expression.
  // Need not be unique: the sounds that begin with "OP_" and those that begin with "SE" both go to
  // the group "SE".
  const char* GroupName;
  bool IsFolder;  ///< Each match is a folder that forms one asset.
};

// The patterns are anchored at the end only. A count such as `{4,4}` means exactly that many
// digits, so an id has to be padded with zeros to its full width. The rules for folders end right
// after the digits, those for files after the extension.
inline constexpr AssetGroupData AssetGroupDefine[] = {
    {"AssetBundle/BattleUnitSkeleton/", "BattleCharacter_[0-9]{6,6}$", "ComradeSkeleton", true},
    {"AssetBundle/BattleUnitSkeleton/", "BattleEnemy_[0-9]{4,4}$", "EnemySkeleton", true},
    {"AssetBundle/BattleUnitSkeleton/", "BattleGuardian_[0-9]{4,4}$", "GuardianSkeleton", true},
    {"AssetBundle/BattleBG/", "BattleBG_[0-9]{4,4}$", "BattleBG", true},
    {"AssetBundle/IconComrade/", "IconCharacter_[0-9]{8,8}.png$", "IconComrade", false},
    {"AssetBundle/BattleWeapon/", "BattleWeapon_[0-9]{4,4}.png$", "BattleWeapon", false},
    {"AssetBundle/IconWeapon/", "IconWeapon_[0-9]{4,4}.png$", "IconWeapon", false},
    {"AssetBundle/IconGuard/", "IconGuard_[0-9]{4,4}.png$", "IconGuard", false},
    {"AssetBundle/IconItem/", "IconItem_[0-9]{4,4}.png$", "IconItem", false},
    {"AssetBundle/IconSkill/", "IconSkill_[0-9]{6,6}.png$", "IconSkill", false},
    {"AssetBundle/IconSmash/", "IconSmash_[0-9]{6,6}.png$", "IconSpecialMove", false},
    {"AssetBundle/IconTactics/", "IconTactics_[0-9]{4,4}.png$", "IconTactics", false},
    {"AssetBundle/IconGuardian/", "IconGuardian_[0-9]{4,4}.png$", "IconGuardian", false},
    {"AssetBundle/IconSacredTreasure/", "IconSacredTreasure_[0-9]{4,4}.png$", "IconSacredTreasure", false},
    {"AssetBundle/IconTreasure/", "IconTreasure_[0-9]{4,4}.png$", "IconTreasure", false},
    {"AssetBundle/IconSpecial/", ".*.png$", "IconSpecial", false},
    {"AssetBundle/MasterData/", ".*.json$", "MasterData", false},
    {"AssetBundle/Sound/", "BGM.*.wav$", "BGM", false},
    {"AssetBundle/Sound/", "OP_.*.wav$", "SE", false},
    {"AssetBundle/Sound/", "SE.*.wav$", "SE", false},
    {"AssetBundle/ExceptionItemIcon/", ".*.png$", "ExceptionItemIcon", false},
};

}  // namespace Vessil::Define::AssetBundle
