#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/animation/ClipListener.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// One of a guardian's sub slots, written `<GuardianSlotButton>`: locked, ready to be opened by a tap, or open.
class GuardianSlotButton : public Component, public ClipListener {
 public:
  static constexpr Color InactiveSlotColor = Color::FromRgb(0x6D7179);

  /// The action is given the slot's index.
  void Initialize(Action<int> onClick);
  /// The slot needs `limitBreakCount` limit breaks, of which `nowCount` are done. Ignored while the slot is opening.
  void SetData(bool isLock, int slotIndex, int limitBreakCount, int nowCount);
  /// As a mere picture.
  void SetData(bool isLock, int limitBreakCount) { SetData(isLock, 0, limitBreakCount, 0); }
  /// Null for an empty slot.
  void SetGuardian(const Sprite* icon);
  void StartOpenAnimation();
  /// At once, if it is playing, with the slot left open.
  void EndAnimation();

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Enabled() override;

 private:
  CommonButton* button = nullptr;
  Image* guardianImage = nullptr;
  std::vector<Node*> lockObjectList;
  TextEx* limitBreakCountText = nullptr;
  std::vector<Node*> unlockObjectList;
  NoticeIcon* noticeIcon = nullptr;
  Animator* animator = nullptr;
  Node* animationEffectParent = nullptr;
  SkeletonGraphic* openEffect = nullptr;
  int index = 0;
  bool isAnimation = false;
};

}  // namespace Vessil::MainGame::UI
