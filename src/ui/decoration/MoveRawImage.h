#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// Makes a repeating pattern drift for as long as it shows.
class MoveRawImage : public Component {
 public:
  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  Image* rawImage = nullptr;
  Vec2 moveValue;  ///< Tiles a second.
};

}  // namespace Vessil::MainGame::UI
