#pragma once

#include <string>

#include "network/records/LocalizeText.h"

namespace Vessil::Data::Network {

/// One `T` for each kind of phone. This build reads the Android entry everywhere.
template <class T>
struct Terminal {
  T Android{};
  T Ios{};

  void Fields(auto& field) {
    field("android", Android);
    field("ios", Ios);
  }
};

using TerminalText = Terminal<std::string>;
using TerminalBool = Terminal<bool>;
using TerminalLocalizeText = Terminal<LocalizeText>;

/// What the title must know before anyone may play.
struct AppData {
  int RewardType = 0;  ///< Which ad platform to use.
  TerminalText Versions;
  TerminalBool Maintenances;
  TerminalLocalizeText MaintenanceDescriptions;

  /// The oldest version that may play.
  const std::string& Version() const { return Versions.Android; }
  bool IsMaintenance() const { return Maintenances.Android; }
  const LocalizeText& MaintenanceDescription() const { return MaintenanceDescriptions.Android; }

  void Fields(auto& field) {
    field("adreward", RewardType);
    field("ver", Versions);
    field("maintenance", Maintenances);
    field("maintDesc", MaintenanceDescriptions);
  }
};

}  // namespace Vessil::Data::Network
