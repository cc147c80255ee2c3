/*
 * Maps world units to canvas units, with the eye in the middle of the canvas.
 */
#include "engine/field/Camera.h"

#include "engine/device/Device.h"
#include "engine/scene/Node.h"

namespace Engine {
namespace {

Vec2 CanvasSize() { return Device::I().ScreenSize(); }

}  // namespace

Affine Camera::View(Vec2 eye, Vec2 canvasSize) {
  // A canvas 1200 wide and 800 high gives a zoom of 200, and `Size` is then 800 / 1200 * 6 / 2 =
  // 2.
  const float zoom = canvasSize.x / Width;
  return Affine::From(canvasSize / 2 - eye * zoom, 0, {zoom, zoom});
}

float Camera::Size() const { return CanvasSize().y / CanvasSize().x * Width / 2; }

Vec2 Camera::WorldToCanvas(Vec2 point) const { return View(GetNode().WorldPosition(), CanvasSize()) * point; }

}  // namespace Engine
