#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/widgets/ScrollView.h"
#include "screens/adventure/AdventurePanel.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// The ring of areas, which has no ends. The scroll view's content is empty: its position only says how far the ring
/// has turned.
class AdventureCarousel : public Component {
 public:
  static constexpr float ScrollMoveSpeed = 500;
  static constexpr float PositionSpace = 250;  ///< From one area to the next.

  /// Makes a panel for each area, and centres the first.
  void Initialize(PlayerDataManager& player);
  const std::vector<AdventurePanel*>& Panels() const { return adventurePanelList; }
  AdventurePanel& Central() const { return *adventurePanelList[centerIndex]; }
  /// The shorter way round.
  void ScrollTo(int index);

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

  Event<> OnChangeCenter;

 private:
  int Count() const { return static_cast<int>(adventurePanelList.size()); }
  /// Goes on counting round the ring.
  int Page() const;
  int IndexOf(int page) const { return (page % Count() + Count()) % Count(); }
  float X() const;
  void SetX(float x);
  void SetCenter(int index);
  void PanelPositionUpdate();
  void ScrollBy(int step);
  Task<> ScrollRoutine(float target);

  ScrollView* scroll = nullptr;
  AdventurePanel* panelTemplate = nullptr;
  CommonButton* leftButton = nullptr;
  CommonButton* rightButton = nullptr;
  std::vector<AdventurePanel*> adventurePanelList;
  int centerIndex = -1;
  TaskHandle scrollRoutine;
};

}  // namespace Vessil::MainGame::UI
