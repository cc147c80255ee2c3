#pragma once

#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// Asks the player to rate the game in the store, or else to tell us what is wrong.
class ReviewDialog : public TaskDialog {
 public:
  /// `onReview` runs only if the player goes on to rate it.
  void Initialize(Action<> onReview);

  void Fields(FieldList& field) override;

 private:
  CommonButton* reviewButton = nullptr;
  CommonButton* opinionOrRequestButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
