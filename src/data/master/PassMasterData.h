#pragma once

#include <string>

#include "core/Namespaces.h"

namespace Vessil::Data {

/// A rank of the season pass, with the rewards of the free and the premium track.
struct PassMasterData {
  int Id = 0;
  int Rank = 0;
  int NormalItemId = 0;
  int NormalItemCount = 0;
  int PassItemId = 0;
  int PassItemCount = 0;
  std::string BackgroundFileName;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Rank);
    field("c", NormalItemId);
    field("d", NormalItemCount);
    field("e", PassItemId);
    field("f", PassItemCount);
    field("g", BackgroundFileName);
  }
};

}  // namespace Vessil::Data
