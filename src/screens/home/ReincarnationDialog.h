#pragma once

#include "screens/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Explains reincarnation on three pages, stores the player's request and plays the performance. From then on the only
/// way out is the loading scene, which carries the request out.
class ReincarnationDialog : public BaseDialog {
 public:
  void Initialize(PlayerDataManager& player);
  void OpenDialog() override;
  /// Does nothing once the request is stored: whatever was earned after it would be wiped.
  void CloseDialog() override;
  /// A page is typed out the first time that it shows.
  void SetPage(int nextPage);
  void OnClickScreenButton();

  void Fields(FieldList& field) override;

 private:
  Task<> Execute();

  CommonButton* bottuon = nullptr;
  SelectStatusButton* nextButton = nullptr;
  SelectStatusButton* backButton = nullptr;
  CommonButton* previousLifeDungeonInfoButton = nullptr;
  TextEx* text1 = nullptr;
  TextEx* text2 = nullptr;
  Engine::Button* skipButton = nullptr;
  Engine::Button* screenButton = nullptr;
  ReincarnationPerformance* performance = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  bool isReincarnation = false;  ///< This is not the first life.
  bool isRequested = false;
  int page = 1;           ///< 0 once closed.
  int animationPage = 0;  ///< The last page that has been typed.
};

}  // namespace Vessil::MainGame::UI
