#pragma once

#include <map>
#include <string>

#include "core/utility/INumeralEx.h"
#include "core/utility/ObjectManager.h"
#include "ui/flight/MoveUIIcon.h"

namespace Vessil {

/// Flies bursts of icons to one counter or button, written `<FlyingIcons>` in layouts. The icons are its children, so
/// it belongs in front of whatever they cross. Icons start `delay` seconds apart and linger for `wait`.
class MoveUIIconController : public ObjectManager<MoveUIIcon, std::string> {
 public:
  using Sprites = std::map<std::string, const Sprite*>;
  using ShareAction = Action<const INumeralEx&>;

  const Sprites& SpriteList() const { return spriteList; }
  void SetSpriteList(Sprites value) { spriteList = std::move(value); }
  /// The first sprite of a name stays.
  void AddSprite(const std::string& name, const Sprite* sprite) { spriteList.emplace(name, sprite); }
  /// Icons land in the middle of this node.
  void SetTargetPosition(Node* value) { targetPosition = value; }
  void SetSe(SeDefine value) { se = value; }
  void SetMoveValue(const MoveTiming& value) { timing = value; }

  /// `onEnd` runs for each icon as it lands.
  void GenerateIcon(const std::string& key, Vec2 start, int count, float delay, float wait, bool isPlaySe,
                    Action<> onEnd = {}) {
    GenerateIcon(key, start, count, timing, delay, wait, isPlaySe, std::move(onEnd));
  }
  void GenerateIcon(const std::string& key, Vec2 start, int count, const MoveTiming& moveTiming, float delay,
                    float wait, bool isPlaySe, Action<> onEnd = {});

  /// Splits `value` into whole shares, one for each icon; the last also brings any fraction, so that grants in flight
  /// together leave no counter short. `onEnd` runs once, after the last share.
  void ValueAdditionGenerateIcon(const std::string& key, Vec2 start, const INumeralEx& value, int count, float delay,
                                 float wait, bool isPlaySe, ShareAction onArrive, Action<> onEnd = {}) {
    ValueAdditionGenerateIcon(key, start, value, count, timing, delay, wait, isPlaySe, onArrive, onEnd);
  }
  void ValueAdditionGenerateIcon(const std::string& key, Vec2 start, const INumeralEx& value, int count,
                                 const MoveTiming& moveTiming, float delay, float wait, bool isPlaySe,
                                 ShareAction onArrive, Action<> onEnd = {});

  bool IsFlying() const { return !GetNode().ActiveChildren().empty(); }
  /// Lands every icon at once.
  void EnforceEnd();

  void Fields(FieldList& field) override;

 protected:
  void CreateOriginalCallback(MoveUIIcon& original, const std::string& key) override;
  void CreateObjectCallback(MoveUIIcon& icon, const std::string& key) override;

 private:
  Node* targetPosition = nullptr;
  SeDefine se = SeDefine::None;
  MoveTiming timing;
  Sprites spriteList;
};

}  // namespace Vessil
