#pragma once

#include "data/save/StoredTime.h"

namespace Vessil::Data {

enum class CanningType { AttackUp = 1, AllSpecialMoveCoolTimeDown, GoldMatatabiUp };

/// One can, a timed boost.
struct CanningSaveData {
  /// How long it lasts, in seconds.
  static constexpr int BuffTime = 20 * 60;

  enum CanningType CanningType = CanningType::AttackUp;
  int Count = 0;  ///< Times used.
  StoredTime<BuffTime> EndTime;
  int FreeCount = 0;  ///< Free uses left.

  void Fields(auto& field) {
    field("a", CanningType);
    field("b", Count);
    field("c", EndTime);
    field("d", FreeCount);
  }
};

}  // namespace Vessil::Data
