#pragma once

#include <string>

#include "core/define/RarityType.h"
#include "core/localization/Localization.h"

namespace Vessil::Data {

/// A plain item or currency.
struct ItemStatusMasterData {
  int Id = 0;
  RarityType Rarity{};
  bool IsTicket = false;
  int RecoveryCount = 0;  ///< What a ticket is topped up to.
  std::string FileName;
  bool IsItemPack = false;

  std::string Name() const { return Localization::GetText(LocalizeSheet::Item, Id); }
  std::string Description() const { return Localization::GetText(LocalizeSheet::Item, "ItemDescription", Id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Rarity);
    field("c", IsTicket);
    field("d", RecoveryCount);
    field("f", FileName);
    field("g", IsItemPack);
  }
};

}  // namespace Vessil::Data
