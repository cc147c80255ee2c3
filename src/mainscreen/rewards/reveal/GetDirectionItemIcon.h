#pragma once

#include <memory>
#include <optional>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/Forward.h"
#include "mainscreen/rewards/reveal/ItemIconData.h"

namespace Vessil::MainGame::UI {

/// One cell of a reveal grid: it turns over, shakes if its item is a find, and afterwards may show that the item broke
/// a limit or became something else.
class GetDirectionItemIcon : public Component {
 public:
  static constexpr float SunburstMaxScale = 5;
  static constexpr auto AnimationNameStay = "Stay", AnimationNameNormal = "Normal", AnimationNameRare = "Rare";

  void Initialize(Action<> onClick);
  /// Face down, standing for that entry.
  void Stay(int entryIndex);
  /// Face up at once.
  void SetData(int entryIndex, const ItemIconData& data, bool isButtonEnable);
  /// `onStartVibration` runs as the item appears, `onEnd` once it is still, and `onAnimationEnd` with the clip.
  void StartAnimation(const ItemIconData& data, Action<> onStartVibration, Action<> onEnd, Action<> onAnimationEnd);
  void StartAddAnimation(Action<> onEnd);
  void SetCountTextEnabled(bool isEnabled);

  int Index() const { return index; }
  /// Null while the cell is face down.
  const struct AddedItemData* AddedItemData() const { return entry ? &entry->AddedItemData : nullptr; }
  bool IsAddAnimation() const { return entry && !entry->AddedItemData.AddedItemDataOptionList.empty(); }
  IItemStatusData* StatusData() const;
  Vec2 ItemIconPosition() const;

  void Fields(FieldList& field) override;

 private:
  void ShowItem(const ItemIconData& data);
  const Sprite* TypeSprite(ItemKind kind) const;
  void HideOptions();
  void ShowChange(const ChangeItemData& change);
  void SetSunburst(bool isAnimating);
  void Vibration();
  void RareAnimationSe();
  Task<> VibrationRoutine(float range, float seconds);
  void Rest(bool isButtonEnable);

  CommonScrollButton* button = nullptr;
  AnimatorCallback* animator = nullptr;
  ItemCountIcon* itemCountIcon = nullptr;
  Image *whiteCover = nullptr, *sunBurst = nullptr, *sunBurstNoneMask = nullptr, *backImage = nullptr;
  Image* typeIconImage = nullptr;
  const Sprite *weaponTypeSprite = nullptr, *armorTypeSprite = nullptr, *itemTypeSprite = nullptr;
  const Sprite *specialMoveTypeSprite = nullptr, *tacticsTypeSprite = nullptr, *guardianTypeSprite = nullptr;
  AnimatorCallback* limitBreakAnimation = nullptr;
  TextEx* limitBreakText = nullptr;
  AnimatorCallback* changeItemAnimation = nullptr;
  Image* changeItemIcon = nullptr;
  TextEx* changeItemCountText = nullptr;

  std::optional<ItemIconData> entry;
  int index = 0;
  std::shared_ptr<SoundData> soundData;
  Action<> startVibration, normalEndCallback;
  TaskHandle vibrationRoutine;
};

}  // namespace Vessil::MainGame::UI
