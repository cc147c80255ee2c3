#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Starts an animator's first clip whenever it appears: `addTime` seconds in, or in phase with all others that show
/// that clip. The animator is its own node's, unless set.
class AnimatorEx : public Component {
 public:
  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  Animator* animator = nullptr;
  float addTime = 0;
  bool isUnification = false;
};

}  // namespace Vessil
