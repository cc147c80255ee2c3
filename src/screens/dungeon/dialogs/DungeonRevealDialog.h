#pragma once

#include <vector>

#include "engine/widgets/Button.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// A result whose items turn over one by one. Until they all have, a tap skips and there is no close button.
class DungeonRevealDialog : public BaseDialog {
 public:
  static constexpr float AnimationSpan = 0.05f;

  void Initialize(ItemStatusIconControllerManager& icons);
  void Fields(FieldList& field) override;

 protected:
  /// Opens with the items face down.
  void OpenWith(const std::vector<AddedItemData>& items);
  void StartReveal();
  virtual void SkipAnimation();

  GetDirectionItemIconScroll* rewardScroll = nullptr;

 private:
  void SetRevealing(bool isRevealing);

  Node* closeButtonObject = nullptr;
  Engine::Button* skipButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
