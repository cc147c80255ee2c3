#include "ui/decoration/MoveRawImage.h"

#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

void MoveRawImage::FrameUpdate() {
  Rect uv = rawImage->UvRect();
  // Whole tiles are dropped: they do not show, and after hours they would cost the drift its precision.
  uv.x = std::fmod(uv.x + Time::Delta() * moveValue.x, 1.f);
  uv.y = std::fmod(uv.y + Time::Delta() * moveValue.y, 1.f);
  rawImage->SetUvRect(uv);
}

void MoveRawImage::Fields(FieldList& field) {
  field("rawImage", rawImage);
  field("moveValue", moveValue);
}

}  // namespace Vessil::MainGame::UI
