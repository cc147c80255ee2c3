#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "rules/guardians/GuardianStatusData.h"

namespace Vessil::MainGame::UI {

/// The season's guardian on its shadow. It is loaded when it is first shown, and a spinner stands in until then.
class PassGuardianView : public Component {
 public:
  /// Null for a season without one.
  void Show(const GuardianStatusData* guardian);

  void Fields(FieldList& field) override;

 private:
  void ShowSkeleton(const SkeletonData* data);

  SkeletonGraphic* guardianSkeleton = nullptr;
  Image* shadow = nullptr;
  Node* loadingIconAnimation = nullptr;
};

}  // namespace Vessil::MainGame::UI
