#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// Tubs of protein that tumble through its rectangle, a new one every second. They wait while it is hidden.
class ProteinRain : public Component {
 public:
  /// Those in the air finish their fall.
  void SetRaining(bool value) { isRaining = value; }
  void Clear();

  void Fields(FieldList& field) override;
  void Enabled() override { untilNext = 0; }
  void FrameUpdate() override;

 private:
  struct Drop {
    Node* node;  ///< Inactive while it waits to be used again.
    float turnSpeed;
  };

  void AddDrop();

  Node* protein = nullptr;
  std::vector<Drop> drops;
  bool isRaining = false;
  float untilNext = 0;
};

}  // namespace Vessil::MainGame::UI
