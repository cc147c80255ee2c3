#pragma once

#include <string>

#include "core/localization/Localization.h"

namespace Vessil::Data {

struct AdventureMasterData {
  int Id = 0;
  int ItemId = 0;
  int MaxItemCount = 0;  ///< What it holds until collected.
  int GetItemCount1Hour = 0;
  int OpenItemCount = 0;  ///< The price of opening it.

  std::string Name() const { return Localization::GetText(LocalizeSheet::Adventure, Id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", ItemId);
    field("c", MaxItemCount);
    field("d", GetItemCount1Hour);
    field("e", OpenItemCount);
  }
};

}  // namespace Vessil::Data
