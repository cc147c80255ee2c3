#pragma once

#include "mainscreen/frame/TaskDialog.h"
#include "rules/items/IItemStatusData.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// What the dialogs that tell about one item share: its name and rarity, and their place on top of one another.
class DetailDialog : public TaskDialog {
 public:
  CommonButton& CloseButton() const { return *closeButton; }
  /// Forgets the item without closing.
  virtual void DataReset() {}

  void CloseDialog() override;
  void Fields(FieldList& field) override;

 protected:
  bool IsShown() const;
  /// Opens the dialog in front of its siblings; one that is open just stays so. `onClose` runs once.
  void Present(Action<> onClose);
  /// For a button's action, which must not run once the dialog has begun to close and has forgotten its item.
  Action<> WhileShowing(Action<> action) const;
  void ShowName(const IItemStatusData& item);
  /// A thing that the player does not own is a silhouette.
  static Color Tint(bool isOwned) { return isOwned ? Color::White() : Color::Black(); }
  /// Reads "Remove" for an item that is equipped, and else `equipTerm`.
  static void ShowEquipButton(SelectStatusButton& button, bool isEquipped, bool isOwned, const char* equipTerm);

  TextEx *nameText = nullptr, *rarityText = nullptr;

 private:
  bool IsStayingOpen() const;

  Image* rarityGlow = nullptr;
};

/// The arrows that lead to the previous and the next item of a list.
class DetailArrows : public Component {
 public:
  void SetCallback(Action<> onGotoLeft, Action<> onGotoRight);
  void Show(bool isLeft, bool isRight);

  void Fields(FieldList& field) override;

 private:
  CommonButton *leftButton = nullptr, *rightButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
