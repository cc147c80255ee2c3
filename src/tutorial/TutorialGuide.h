#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Finally.h"
#include "engine/task/Task.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/CutoutMask.h"
#include "engine/widgets/ScrollView.h"
#include "tutorial/Finger.h"
#include "tutorial/GuideBox.h"

namespace Vessil::MainGame::Tutorial {

/// What lessons are told with: the hermit's box, a dark cover with things lifted above it, and two fingers. It knows
/// no screen and no rule. One lesson at a time may use it.
class TutorialGuide : public Component {
 public:
  using Terms = std::function<bool()>;

  /// Seconds that a finger waits on a button which refuses taps, as one does while its price is still in the air.
  static constexpr double Patience = 4;

  /// Asks once a frame, from the next on.
  static auto WaitUntil(Terms terms) { return ConditionWait(std::move(terms), false); }

  // Texts are named by their keys in the sheet "Tutorial".
  /// Shows a text while the player acts; taps only skip the typing.
  void OpenDialog(const std::string& key, float positionY = Upper, bool isNextCursol = false);
  /// Shows a text over the cover until the tap that follows its typing.
  Task<> OpenDialogAsync(std::string key, float positionY, bool isClose);
  /// One after which the box stays for the next, and one that closes it.
  Task<> Say(std::string key, float positionY = Upper) { return OpenDialogAsync(std::move(key), positionY, false); }
  Task<> Conclude(std::string key, float positionY = Upper) { return OpenDialogAsync(std::move(key), positionY, true); }
  void SpeakSkip() { tutorialDialog->SpeakSkip(); }
  void CloseDialog();
  /// Ends once the box has gone.
  Task<> CloseDialogAsync();

  /// Keeps the node bright above the cover for as long as the result lives. Taps reach it only if `isUsable`.
  Finally SetFrontObject(Node& target, bool isUsable = false);
  /// The same for a list's scrolling, which is off meanwhile.
  Finally Freeze(ScrollView* scroll);

  /// Leaves the player nothing to tap but `target`, lifted or seen through a hole, until `terms` holds. So that no
  /// lesson waits for ever, it also ends when the target is hidden or has run out of `Patience`.
  Task<> SetFrontAndFingerArrow(Node* target, Terms terms, Aim aim = FromBelow, bool isCutout = false);
  Task<> PointAt(const Component& target, Terms terms, Aim aim = FromBelow) {
    return SetFrontAndFingerArrow(&target.GetNode(), std::move(terms), aim);
  }
  /// Speaks of a button that glows but cannot be pressed, until the next touch.
  Task<> Showcase(Node* target, std::string key, float positionY);
  /// Takes no input until `terms` holds.
  Task<> Watch(Terms terms);

  void SetNowChannelType(ChannelType type) { fingerArrow->SetNowChannelType(type); }
  const Finger& FingerArrow() const { return *fingerArrow; }
  /// The finger that needs no cover, and forces nothing.
  Finger& MoveFinger() const { return *moveFinger; }
  const GuideBox& Box() const { return *tutorialDialog; }
  /// Whether the box or the cover shows.
  bool IsInUse() const;

  void Fields(FieldList& field) override;
  void Created() override;
  void LateUpdate() override;

 protected:
  /// Takes the box away at once. All else goes with the step that showed it.
  void HideDialog();

 private:
  Finally Lift(Node& target, int sortingOrder);
  Finally CutOut(Node& target);
  Finally CatchTaps();
  void OnTap();
  void SetBackblack();
  /// The heights between which all that is lifted or pointed at lies.
  std::optional<Rect> Subject() const;

  CutoutMask* backBlackCutout = nullptr;
  Node* backBlack = nullptr;
  Engine::Button *screenButton = nullptr, *overlap = nullptr;
  Marker* sunburst = nullptr;
  Finger *fingerArrow = nullptr, *moveFinger = nullptr;
  GuideBox* tutorialDialog = nullptr;

  std::vector<Handle<Node>> liftedList;
  bool isDialogBackblack = false;
  Action<> onTextRead;
};

}  // namespace Vessil::MainGame::Tutorial
