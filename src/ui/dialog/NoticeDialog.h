#pragma once

#include <functional>
#include <string>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

enum class NoticeDialogType {
  Close,
  None,
  GoldLacking,
  MatatabiLacking,
  HiddenTreasureFragmentLacking,
  KizunaPointLacking,
  GuardianOrbLacking,
  BoiledMackerelLackingLacking,
  SpecialMoveCantRemove,
  AdventureComradeLimit,
  CopyToUserId,
  SelectExchangeSpecialMove,
  SelectExchangeTactics,
  SpecialMoveSlot,
  SpecialMoveButton,
  TacticsSlot,
  LockContent,
  AddTraining,
  GuardianSlot,
  SelectExchangeGuardian,
};

/// The toast: a bar that slides in with a short message, lets taps through, and leaves by itself or when another screen
/// opens. A scene has one.
class NoticeDialog : public Component {
 public:
  using NoticeDialogType = UI::NoticeDialogType;

  /// The toast nearest to `node`, so that no layout has to name it. Throws `std::logic_error` if there is none.
  static NoticeDialog& For(const Node& node);

  void OpenDialog(NoticeDialogType type, std::string message);
  /// With the kind's own text. If that kind is showing, it only stays longer.
  void OpenDialog(NoticeDialogType type);
  void OpenDialog(std::string message) { OpenDialog(NoticeDialogType::None, std::move(message)); }
  /// The same, clear of the part of the screen that it speaks of.
  void OpenAbove(const Node& subject, NoticeDialogType type);
  /// Shows it there until `isOver`, giving way to any other message meanwhile.
  Task<> HoldAbove(const Node* subject, NoticeDialogType type, std::function<bool()> isOver);
  /// Only if that kind is showing.
  void CloseDialog(NoticeDialogType type);
  void CloseDialog();

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Disabled() override;

 private:
  Task<> CloseRoutine();

  Animator* animator = nullptr;
  TextEx* text = nullptr;
  TaskHandle closeRoutine;
  float closeDialogTimer = 0;  ///< Seconds left.
  NoticeDialogType dialogType = NoticeDialogType::Close;
};

}  // namespace Vessil::MainGame::UI
