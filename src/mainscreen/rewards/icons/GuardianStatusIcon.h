#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Node.h"
#include "mainscreen/Forward.h"
#include "mainscreen/rewards/icons/ItemIcon.h"

namespace Vessil::MainGame::UI {

/// What lies over a guardian's picture wherever it shows, written `<GuardianMarks>`: its level, its limit break, and
/// the mark of a level that can be bought.
class GuardianMarks : public Component {
 public:
  /// Without `orbs` no level can be bought.
  void SetData(const GuardianStatusData& guardian, const ItemStatusData* orbs);
  void SetTint(Color color);

  void Fields(FieldList& field) override;

 private:
  TextEx *levelText = nullptr, *limitBreakText = nullptr;
  Image* limitBreakStar = nullptr;
  Node* possibleLevelUpObject = nullptr;
};

/// A guardian in a list, written `<GuardianStatusIcon>`.
class GuardianStatusIcon : public ItemIcon {
 public:
  void Initialize(const ItemStatusData& guardianOrbData, Action<> clickCallback);
  void SetPress(Action<> pressCallback);
  void SetData(Data::GuardianStatusData& guardian, bool isMain, bool isEquipment, bool isSelectCover);
  void SetSelectCover(bool isCovered) { whiteCover->SetActive(isCovered); }
  /// After `SetData`: makes it a mere picture, which leaves taps to what lies around it.
  void SetIconMode();
  void ButtonPointerExit();

  /// Null for any other item.
  Data::GuardianStatusData* GuardianStatusData() const;
  bool IsPressEnabled() const;
  void SetIsPressEnabled(bool value);

  void Fields(FieldList& field) override;

 private:
  using ItemIcon::SetData;

  CommonButton* button = nullptr;
  GuardianMarks* marks = nullptr;
  Node *blackCover = nullptr, *whiteCover = nullptr, *equipmentFrame = nullptr, *iconShadow = nullptr;
  TextEx* equipmentText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  const ItemStatusData* orbs = nullptr;
};

}  // namespace Vessil::MainGame::UI
