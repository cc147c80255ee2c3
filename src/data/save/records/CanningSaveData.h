#pragma once

#include <cstdint>

namespace Vessil::Data {

enum class CanningType { AttackUp = 1, AllSpecialMoveCoolTimeDown, GoldMatatabiUp };

/// One can, a timed boost.
struct CanningSaveData {
  enum CanningType CanningType = CanningType::AttackUp;
  int Count = 0;             ///< Times used.
  std::int64_t EndTime = 0;  ///< Unix seconds of the game clock.
  int FreeCount = 0;         ///< Free uses left.

  void Fields(auto& field) {
    field("a", CanningType);
    field("b", Count);
    field("c", EndTime);
    field("d", FreeCount);
  }
};

}  // namespace Vessil::Data
