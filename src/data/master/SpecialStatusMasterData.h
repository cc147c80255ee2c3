#pragma once

#include <string>

#include "core/define/RarityType.h"
#include "core/localization/Localization.h"

namespace Vessil::Data {

/// A boost.
struct SpecialStatusMasterData {
  int Id = 0;
  std::string FileName;
  RarityType Rarity{};
  bool IsInfinityItem = false;  ///< The item grants a boost for good.
  int SubjectId = 0;            ///< The boost that such an item grants.

  std::string Name() const { return Localization::GetText(LocalizeSheet::SpecialStatus, Id); }
  std::string Description() const {
    return Localization::GetText(LocalizeSheet::SpecialStatus, "SpecialStatusDescription", Id);
  }

  void Fields(auto& field) {
    field("a", Id);
    field("b", FileName);
    field("c", Rarity);
    field("d", IsInfinityItem);
    field("e", SubjectId);
  }
};

}  // namespace Vessil::Data
