#pragma once

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// The home list's row that leads to the next life, and says what it brings.
class ReincarnationStatusPanel : public Component {
 public:
  void Initialize(const ReincarnationController& reincarnation, Action<> onClickCallback);
  void SetClickPossible(bool value);
  SelectStatusButton& Button() const { return *button; }

  void Fields(FieldList& field) override;

 private:
  SelectStatusButton* button = nullptr;
  TextEx* lockText = nullptr;
  Node* lockCover = nullptr;
  TextEx* statusText = nullptr;
  TextEx* stageText = nullptr;
};

}  // namespace Vessil::MainGame::UI
