#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/collections/CollectionData.h"
#include "rules/skills/MainSkillManager.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/list/CentralInfinityScroll.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A member of a collection, with its level against the one that the collection asks of it.
class CollectionItemIcon : public ItemIcon {
 public:
  using ItemIcon::SetData;
  void SetData(LevelUpItemStatusData& member, int level);
  void SetEffect(bool isActive);

  void Fields(FieldList& field) override;

 private:
  TextEx* levelText = nullptr;
  Image* overImage = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
};

/// A page of a book: one collection, its skill, and the button that raises it.
class CollectionPanel : public Component, public ICentralInfinityScrollChild {
 public:
  static constexpr float TopPosition = 0, BottomPosition = -45;

  void Initialize(const MainSkillManager& skills, Action<> onLevelUp);
  void SetData(class CollectionData& data, bool isLow);
  void StatusUpdate();
  class CollectionData* CollectionData() const { return collectionData; }
  /// A high page comes from below and leaves upwards; a low one goes the other way.
  void FadeIn(float moveValue, float time) { Slide(RestY() - Travel(moveValue), RestY(), time); }
  void FadeOut(float moveValue, float time) { Slide(RestY(), RestY() + Travel(moveValue), time); }

  void SetCentralDistanceRate(float) override {}
  void Fields(FieldList& field) override;

 private:
  float RestY() const { return TopPosition + (isDown ? BottomPosition : 0); }
  float Travel(float moveValue) const { return isDown ? -moveValue : moveValue; }
  void Slide(float from, float to, float time);
  Task<> SlideRoutine(float from, float to, float time);
  void LevelUp();
  void SetLevelUpEffect(bool isActive);

  Node *panel = nullptr, *levelUpPossibleIconObject = nullptr;
  TextEx *nameText = nullptr, *levelText = nullptr, *skillNameText = nullptr, *skillValueText = nullptr;
  std::vector<CollectionItemIcon*> collectionItemIconList;
  Image* skillIconImage = nullptr;
  SelectStatusButton* levelUpButton = nullptr;
  Animator* levelUpAnimation = nullptr;
  SkeletonGraphic* levelUpEffect = nullptr;

  const MainSkillManager* mainSkillManager = nullptr;
  class CollectionData* collectionData = nullptr;
  Action<> levelUpCallback;
  TaskHandle slide;
  bool isDown = false;
};

}  // namespace Vessil::MainGame::UI
