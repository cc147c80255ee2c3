#pragma once

#include <string>
#include <vector>
#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// The ground that the battle is fought on: how field units map to the world units of the screen, the four scrolling
/// layers of scenery, and the glow that a boss brings with it. Its node hangs from the camera's.
class FieldManager : public Component {
 public:
  static constexpr Color BossBackgroundTopColor = Color::Black();
  static constexpr Color BossBackgroundBottomColor = Color::FromRgb(0xFF360E);
  static constexpr float BackgroundRate = 0.54f;
  static constexpr float FieldZRate = 0.2f;
  static constexpr Vec3 GameFieldSize{100, 100, 66.6f};
  static constexpr Vec3 ScreenFieldSize{6, 6, (GameFieldSize.z * 6 / GameFieldSize.x) * FieldZRate};
  static constexpr Vec2 FieldOriginPoint{-3, 0.45f};
  static constexpr Vec3 FieldToScreenPositionRate{
      ScreenFieldSize.x / GameFieldSize.x, ScreenFieldSize.y / GameFieldSize.y, ScreenFieldSize.z / GameFieldSize.z};
  static constexpr Vec3 ScreenToFieldPositionRate{
      GameFieldSize.x / ScreenFieldSize.x, GameFieldSize.y / ScreenFieldSize.y, GameFieldSize.z / ScreenFieldSize.z};

  /// Depth raises a point on the screen, as height does.
  static constexpr Vec2 FieldToScreenPosition(Vec3 position) {
    return FieldOriginPoint + FieldToScreenPositionAdjustOnly(position);
  }
  /// For offsets and directions.
  static constexpr Vec2 FieldToScreenPositionAdjustOnly(Vec3 offset) {
    constexpr Vec3 rate = FieldToScreenPositionRate;
    return {offset.x * rate.x, offset.y * rate.y + offset.z * rate.z};
  }
  /// The field point at height `y` that is drawn at `position`.
  static constexpr Vec3 ScreenToFieldPosition(Vec2 position, float y) {
    const Vec2 offset = position - FieldOriginPoint;
    return {offset.x * ScreenToFieldPositionRate.x, y,
            (offset.y - FieldToScreenPositionRate.y * y) * ScreenToFieldPositionRate.z};
  }

  /// After the camera.
  void Initialize();

  /// Queues the scenery for the next load, and hides the boss's glow. `isRelease` lets go of the scenery before it.
  void RegisterBackgroundData(const std::string& fileName, bool isRelease);
  void SetBossBackgroundFade(bool isFadeIn);
  void StartBossBackgroundFade(bool isFadeIn);
  /// Fits the layers to a camera of that size.
  void SetAllBackgroundTextureScale(float scale);

  void Fields(FieldList& field) override;
  void LateUpdate() override;

 private:
  void SetBackgroundTextureScale(float cameraSize, SpriteRenderer& layer, bool isHeight) const;
  void FitGroundSkirt();
  Task<> BossBackgroundFade(bool isFadeIn);

  std::vector<SpriteRenderer*> meshRendererList;  ///< The nearest first.
  SpriteRenderer* groundSkirt = nullptr;
  SpriteRenderer* bossBackgroundRenderer = nullptr;
  float defaultCameraScale = 1;
  std::string backgroundFileName;
  TaskHandle bossFade;
};

}  // namespace Vessil::MainGame::Battle
