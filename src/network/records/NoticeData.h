#pragma once

#include <cstdint>

#include "network/records/LocalizeText.h"

namespace Vessil::Data::Network {

/// One page of news.
struct NoticeData {
  std::int64_t Id = 0;
  std::int64_t StartDate = 0;  ///< Unix seconds.
  std::int64_t EndDate = 0;
  bool IsFullScreen = false;
  LocalizeText Path;     ///< Below `UrlDefine::InformationPath`.
  bool IsForce = false;  ///< Opens by itself until it has been seen.
  int Priority = 0;      ///< Lowest first.

  void Fields(auto& field) {
    field("id", Id);
    field("bnf", StartDate);
    field("exp", EndDate);
    field("full", IsFullScreen);
    field("path", Path);
    field("force", IsForce);
    field("pr", Priority);
  }
};

}  // namespace Vessil::Data::Network
