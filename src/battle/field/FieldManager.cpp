/*
 * Fits the scenery to the camera, swaps its pictures and fades the boss's glow. `Initialize` notes
 * the camera's size as the default, and from then on each change of size, like each picture that
 * arrives, goes through `SetAllBackgroundTextureScale`. That sizes the layers first and then the
 * ground's skirt and the glow, which are derived from the first and the last layer. The layer list
 * must therefore not be empty.
 */
#include "battle/field/FieldManager.h"

#include "battle/BattleUtility.h"
#include "battle/field/MoveCamera.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "engine/draw/Sprite.h"
#include "engine/field/Camera.h"
#include "engine/field/SpriteRenderer.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float BossFadeSeconds = 0.26f;
/// The scenery reaches a little beyond its share of the screen, above and below.
constexpr float Overscan = 1.2f;
/// Of the scenery's height, from the top; below that the ground hides everything.
constexpr float SkyShare = 0.65f;

}  // namespace

void FieldManager::Fields(FieldList& field) {
  field("meshRendererList", meshRendererList);
  field("groundSkirt", groundSkirt);
  field("bossBackgroundRenderer", bossBackgroundRenderer);
}

void FieldManager::Initialize() {
  MoveCamera& camera = BattleUtility::I()->Camera();
  defaultCameraScale = camera.Selfcamera().Size();
  // Gives every layer its height and place once. Later calls change the height of the last layer
  // alone, and the others just grow wider.
  for (SpriteRenderer* layer : meshRendererList) SetBackgroundTextureScale(defaultCameraScale, *layer, true);
  bossBackgroundRenderer->SetGradient(BossBackgroundTopColor, BossBackgroundBottomColor);
  SetBossBackgroundFade(false);
  SetAllBackgroundTextureScale(defaultCameraScale);
  camera.OnChangeCameraScaleCallback.Subscribe(this, &FieldManager::SetAllBackgroundTextureScale);
}

// The scenery travels along with the camera, but the ground must stay under the fighters' feet when it shakes.
void FieldManager::LateUpdate() { GetNode().SetPosition({0, -GetNode().Parent()->Position().y}); }

void FieldManager::RegisterBackgroundData(const std::string& fileName, bool isRelease) {
  // Stands before the early return, so the glow goes out even if the scenery stays the same.
  SetBossBackgroundFade(false);
  if (fileName == backgroundFileName) return;

  ResourceManager& resource = Director::I().Resource();
  int id = 0;
  for (SpriteRenderer* layer : meshRendererList) {
    resource.RegisterBattleBG(fileName, ++id, Guard(this, [this, layer](const Sprite* texture) {
                                if (texture) texture->Place();
                                layer->SetSprite(texture);
                                // The proportions of the new picture decide how often it repeats,
                                // and the skirt borrows the ground's picture, so everything is
                                // fitted again.
                                SetAllBackgroundTextureScale(BattleUtility::I()->Camera().Selfcamera().Size());
                              }));
    if (isRelease && !backgroundFileName.empty()) resource.ReleaseBattleBG(backgroundFileName, id);
  }
  // Set after the loop, which still needs the old name to release each layer.
  backgroundFileName = fileName;
}

void FieldManager::SetAllBackgroundTextureScale(float scale) {
  for (SpriteRenderer* layer : meshRendererList) {
    SetBackgroundTextureScale(scale, *layer, layer == meshRendererList.back());
  }
  FitGroundSkirt();
  const SpriteRenderer& sky = *meshRendererList.back();
  bossBackgroundRenderer->SetSize({sky.Size().x, sky.Size().y * SkyShare});
  // Keeps the top edges level: for a sky of height 10 the glow is 6.5 high and its middle sits
  // 1.75 higher, so both end 5 above the sky's middle.
  bossBackgroundRenderer->GetNode().SetPosition(sky.GetNode().Position() + Vec2{0, sky.Size().y * (1 - SkyShare) / 2});
}

// On the tallest screens the ground ends above the main screen's panel, so its lowest strip goes on in mirror image.
void FieldManager::FitGroundSkirt() {
  constexpr float share = 0.1f, overlap = 0.01f;  // Of the ground's height; its very edge is blurred by repeating.
  const SpriteRenderer& ground = *meshRendererList.front();
  groundSkirt->SetSprite(ground.GetSprite());
  groundSkirt->SetSize(ground.Size() * Vec2{1, share});
  // The negative height flips the strip. Its top edge lies 0.49 of the ground's height below the
  // ground's middle, where both pictures show v = 0.01, so the seam does not jump.
  groundSkirt->SetUv({ground.Uv().x, overlap + share, ground.Uv().width, -share});
  groundSkirt->GetNode().SetPosition(ground.GetNode().Position() -
                                     Vec2{0, ground.Size().y * ((1 + share) / 2 - overlap)});
}

void FieldManager::SetBackgroundTextureScale(float cameraSize, SpriteRenderer& layer, bool isHeight) const {
  Vec2 size{cameraSize / defaultCameraScale * Camera::Width, layer.Size().y};
  if (isHeight) {
    // For a camera size of 5 the layer is 5 * 2 * 1.2 * 0.54 = 6.48 high with its middle at 2.3.
    // It spans -0.94 to 5.54, which is 0.54 beyond its share at either end.
    size.y = cameraSize * 2 * Overscan * BackgroundRate;
    layer.GetNode().SetPosition({0, cameraSize - cameraSize * BackgroundRate});
  }
  layer.SetSize(size);
  if (const Sprite* texture = layer.GetSprite()) {
    // Repeats the picture instead of stretching it. A layer of 6 by 3 with a square picture takes
    // 2 laps, and u runs from -0.5 to 1.5, which keeps the picture's middle in the layer's middle.
    const float laps = size.x / size.y * texture->size.y / texture->size.x;
    layer.SetUv({(1 - laps) * 0.5f, 0, laps, 1});
  }
}

void FieldManager::SetBossBackgroundFade(bool isFadeIn) {
  bossFade.Stop();
  // A fade that was stopped halfway leaves its alpha behind.
  bossBackgroundRenderer->SetAlpha(1);
  bossBackgroundRenderer->GetNode().SetActive(isFadeIn);
}

void FieldManager::StartBossBackgroundFade(bool isFadeIn) {
  bossFade.Stop();
  bossFade = StartRoutine(BossBackgroundFade(isFadeIn));
}

Task<> FieldManager::BossBackgroundFade(bool isFadeIn) {
  const float end = isFadeIn ? 1 : 0;
  bossBackgroundRenderer->GetNode().SetActive(true);
  for (float timer = 0; timer < BossFadeSeconds; timer += Time::Delta()) {
    bossBackgroundRenderer->SetAlpha(Lerp(1 - end, end, timer / BossFadeSeconds));
    co_await NextFrame();
  }
  // The loop ends short of the full value: with frames of 0.1 seconds the last share is 0.2 /
  // 0.26, about 0.77.
  bossBackgroundRenderer->SetAlpha(end);
  bossBackgroundRenderer->GetNode().SetActive(isFadeIn);
}

}  // namespace Vessil::MainGame::Battle
