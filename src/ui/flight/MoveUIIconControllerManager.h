#pragma once

#include <map>
#include <string>

#include "core/define/ItemType.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil {

// The name that a key's sprite has in its controller.
inline std::string IconName(int itemId) { return std::to_string(itemId); }
/// What enemies drop goes by name, and any other item by its id.
inline std::string IconName(ItemType type) {
  if (type == ItemType::Gold) return "Gold";
  return type == ItemType::Matatabi ? "Matatabi" : IconName(static_cast<int>(type));
}

/// Knows which controller takes each key, so that callers fly a thing without knowing where to. What has no controller
/// arrives at once.
template <class Key>
class MoveUIIconControllerManager : public Object {
 public:
  using Controllers = std::map<Key, MoveUIIconController*>;
  using ShareAction = MoveUIIconController::ShareAction;

  void Initialize(Controllers controllers) { moveUIIconControllerList = std::move(controllers); }

  virtual void SetSe(SeDefine se) {
    for (const auto& [key, controller] : moveUIIconControllerList) controller->SetSe(se);
  }

  /// Null if no controller takes the key.
  virtual MoveUIIconController* TryGetController(Key key) {
    const auto found = moveUIIconControllerList.find(key);
    return found == moveUIIconControllerList.end() ? nullptr : found->second;
  }

  void SetMoveValue(Key key, const MoveTiming& timing) {
    if (MoveUIIconController* controller = TryGetController(key)) controller->SetMoveValue(timing);
  }

  void GenerateIcon(Key key, Vec2 start, int count, float delay, float wait, bool isPlaySe, Action<> onEnd = {}) {
    MoveUIIconController* controller = TryGetController(key);
    if (!controller) return onEnd();
    controller->GenerateIcon(IconName(key), start, count, delay, wait, isPlaySe, onEnd);
  }

  void ValueAdditionGenerateIcon(Key key, Vec2 start, const INumeralEx& value, int count, float delay, float wait,
                                 bool isPlaySe, ShareAction onArrive, Action<> onEnd = {}) {
    MoveUIIconController* controller = TryGetController(key);
    if (!controller) return onArrive(value), onEnd();
    controller->ValueAdditionGenerateIcon(IconName(key), start, value, count, delay, wait, isPlaySe, onArrive, onEnd);
  }

  void ValueAdditionGenerateIcon(Key key, Vec2 start, const INumeralEx& value, int count, const MoveTiming& timing,
                                 float delay, float wait, bool isPlaySe, ShareAction onArrive, Action<> onEnd = {}) {
    MoveUIIconController* controller = TryGetController(key);
    if (!controller) return onArrive(value), onEnd();
    controller->ValueAdditionGenerateIcon(IconName(key), start, value, count, timing, delay, wait, isPlaySe, onArrive,
                                          onEnd);
  }

  bool IsFlying() const {
    return std::ranges::any_of(moveUIIconControllerList, [](const auto& entry) { return entry.second->IsFlying(); });
  }
  void EnforceEnd() {
    for (const auto& [key, controller] : moveUIIconControllerList) controller->EnforceEnd();
  }

 protected:
  Controllers moveUIIconControllerList;
};

}  // namespace Vessil
