#pragma once

#include "core/define/ReleaseRule.h"
#include "engine/animation/Animator.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One of the three books of collections. It lies open while it is the one being read.
class CollectionButton : public Component {
 public:
  enum class Status { None, Open, Close };

  /// The book and its badge are locked until the rule is met.
  void Initialize(const PlayerDataManager& player, const ReleaseRule& rule);
  void SetLock(bool value);
  void SetSelect(bool isSelect);
  void SetClick(Action<> clickAction);
  NoticeIcon& Badge() const { return *noticeIcon; }

  void Fields(FieldList& field) override;

 private:
  void UpdateButton() { button->SetInteractable(!isLock && status != Status::Open); }

  Image* closeBookObject = nullptr;
  Node *openBookObject = nullptr, *lockIcon = nullptr;
  Engine::Button* button = nullptr;
  Animator* animator = nullptr;
  TextEx *titleText = nullptr, *lockText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  Status status = Status::None;
  bool isLock = false;
};

}  // namespace Vessil::MainGame::UI
