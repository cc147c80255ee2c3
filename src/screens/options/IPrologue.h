#pragma once

#include "ui/screen/SceneName.h"

namespace Vessil {

/// The opening story, as far as the options need it to show it again.
class IPrologue {
 public:
  /// Where it leads, and whether it can be skipped.
  virtual void Setting(SceneName nextScene, bool isActiveButton) = 0;

 protected:
  ~IPrologue() = default;
};

}  // namespace Vessil
