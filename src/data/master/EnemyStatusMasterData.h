/*
 * Holds the figures of one enemy kind, its attack and death behavior, and where its skeleton data
 * is found.
 */
#pragma once

#include <string>
#include <utility>

#include "core/define/EnemyAttackType.h"
#include "core/define/EnemyDeadlyMotionType.h"

namespace Vessil::Data {

struct EnemyStatusMasterData {
  int Id = 0;
  Vessil::EnemyAttackType EnemyAttackType{};
  float MaxHitPoint = 0;
  float Attack = 0;
  float AttackRange = 0;
  float MoveSpeed = 0;
  std::string FolderName;  ///< Of its skeleton data.
  bool IsFly = false;
  bool IsBoss = false;
  Vessil::EnemyDeadlyMotionType EnemyDeadlyMotionType{};
  std::string FileName;
  float Scale = 0;

  // The folder comes first, as in `SkeletonName`, so the result can go straight to
  // `LoadEnemySkeleton`. Both halves are strings, so swapping them would still compile.
  std::pair<std::string, std::string> FolderFileName() const { return {FolderName, FileName}; }

  // The keys of `FolderName` and `FileName` are not adjacent, although the two are used as a pair.
  void Fields(auto& field) {
    field("a", Id);
    field("b", EnemyAttackType);
    field("c", MaxHitPoint);
    field("d", Attack);
    field("e", AttackRange);
    field("f", MoveSpeed);
    field("g", FolderName);
    field("h", IsFly);
    field("i", IsBoss);
    field("j", EnemyDeadlyMotionType);
    field("k", FileName);
    field("l", Scale);
  }
};

}  // namespace Vessil::Data
