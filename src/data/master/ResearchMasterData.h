#pragma once

#include <vector>

#include "core/define/RarityType.h"

namespace Vessil::Data {

/// A material that one attempt at research uses up.
struct ResearchMaterialData {
  int ItemId = 0;
  double ItemCount = 0;

  void Fields(auto& field) {
    field("a", ItemId);
    field("b", ItemCount);
  }
};

/// One level of research.
struct ResearchDetailData {
  std::vector<ResearchMaterialData> ResearchMaterialDataList;
  float BaseSuccessValue = 0;    ///< Percent.
  float RisingSuccessValue = 0;  ///< Percent added by each failure.
  int GetPoint = 0;

  void Fields(auto& field) {
    field("a", ResearchMaterialDataList);
    field("b", BaseSuccessValue);
    field("c", RisingSuccessValue);
    field("d", GetPoint);
  }
};

/// The research of the special moves of one rarity.
struct ResearchMasterData {
  RarityType Rarity{};
  std::vector<ResearchDetailData> DetailDataList;  ///< For the levels 0, 1 and 2.

  void Fields(auto& field) {
    field("a", Rarity);
    field("b", DetailDataList);
  }
};

}  // namespace Vessil::Data
