#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "ui/screen/OwnerSet.h"

namespace Vessil {

/// Blocks every touch with an invisible cover for as long as at least one living owner holds it.
class OverlayManager : public Component {
 public:
  void SetEnableCover(const Object* owner);
  void ResetEnableCover(const Object* owner);
  /// Holds the cover until the end of the next frame.
  void SetEnableCoverOneFrame(const Object* owner);
  void Clear();
  bool IsCovering() const { return !setList.IsEmpty(); }

  void Fields(FieldList& field) override;
  void Created() override { UpdateCover(); }
  void FrameUpdate() override;

 private:
  void UpdateCover();
  Task<> ReleaseAfterNextFrame(Shared<Liveness> life, const Object* owner);

  Image* coverImage = nullptr;
  OwnerSet setList;
};

}  // namespace Vessil
