/*
 * Launches bursts of icons towards one target and recycles them through ObjectManager. Both kinds
 * of launch end in the same loop, which takes icons by key and starts them with staggered delays;
 * a launch that carries a value first wraps its callbacks in one that deals out shares as icons
 * land.
 */
#include "ui/flight/MoveUIIconController.h"

namespace Vessil {

void MoveUIIconController::GenerateIcon(const std::string& key, Vec2 start, int count, const MoveTiming& moveTiming,
                                        float delay, float wait, bool isPlaySe, Action<> onEnd) {
  const Vec2 target = (targetPosition ? *targetPosition : GetNode()).WorldRect().Center();
  const SeDefine sound = isPlaySe ? se : SeDefine::None;
  // The count drops before the body reads it, so three icons 0.1 apart get delays of 0.2, 0.1 and
  // 0. Zero or less launches none.
  while (count-- > 0) {
    GetObject(key).Movement({start, target, moveTiming, static_cast<float>(count) * delay, wait, sound}, onEnd);
  }
}

void MoveUIIconController::ValueAdditionGenerateIcon(const std::string& key, Vec2 start, const INumeralEx& value,
                                                     int count, const MoveTiming& moveTiming, float delay, float wait,
                                                     bool isPlaySe, ShareAction onArrive, Action<> onEnd) {
  // Copies of an action share its state, so this counts down across all the icons of the burst.
  const Action<> arrive = [rest = value, iconsLeft = count, onArrive, onEnd]() mutable {
    // For 10 over three icons, the first to land brings floor(10 / 3) = 3, the second floor(7 / 2)
    // = 3, and the last the remaining 4.
    const bool isLast = iconsLeft == 1;
    INumeralEx share = rest;
    if (!isLast) {  // A quotient by one may lose its last digit.
      share.Division(iconsLeft--);
      share = INumeralEx::Floor(share);
      rest.Subtraction(share);
    }
    onArrive(share);
    if (isLast) onEnd();
  };
  GenerateIcon(key, start, count, moveTiming, delay, wait, isPlaySe, arrive);
}

void MoveUIIconController::EnforceEnd() {
  ExecutionUseObject([](MoveUIIcon& icon) { icon.EnforceEnd(); });
}

void MoveUIIconController::CreateOriginalCallback(MoveUIIcon& original, const std::string& key) {
  original.Initialize();
  // `at` throws for a name without a sprite, so the sprite has to be added before this runs for
  // its key.
  original.SetSprite(spriteList.at(key));
  ObjectManager::CreateOriginalCallback(original, key);
}

void MoveUIIconController::CreateObjectCallback(MoveUIIcon& icon, const std::string& key) {
  // The key is captured by copy, as the reference need not outlast this call.
  icon.SetMoveEndCallback([this, &icon, key] { ReturnObject(icon, key); });
}

void MoveUIIconController::Fields(FieldList& field) {
  ObjectManager::Fields(field);
  field("targetPosition", targetPosition, Optional{});
  field("se", se);
  field("moveTime", timing.moveTime);
  field("rangeTime", timing.rangeTime);
  field("futilityRange", timing.futilityRange);
  field("futilityRandomRange", timing.futilityRandomRange);
}

}  // namespace Vessil
