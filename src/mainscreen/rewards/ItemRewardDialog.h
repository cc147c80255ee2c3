#pragma once

#include <span>
#include <string>
#include <vector>

#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::UI {

/// Shows what the player has just received, in centred rows, with a fanfare to match the best of it. Packs show as
/// their contents. The close action is where callers start the icons' flight; with nothing to show it runs at once.
class ItemRewardDialog : public TaskDialog {
 public:
  static constexpr int WidthMaxCount = 5, WidthMinCount = 3;
  static constexpr float IconSize = 96;

  void Initialize(PlayerDataManager& player);

  using TaskDialog::OpenDialog;
  void OpenDialog(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose, bool isPlaySe);
  void OpenDialog(const std::string& title, const AddItemData& item, Action<> onClose, bool isPlaySe);
  void OpenDialog(const std::vector<AddItemData>& items, Action<> onClose, bool isPlaySe);
  void OpenDialog(const AddItemData& item, Action<> onClose, bool isPlaySe);

  void Fields(FieldList& field) override;

 private:
  /// One row, kept from one opening to the next.
  struct HorizontalPanel {
    struct Place {
      ItemCountIcon* icon;
      Node* sunburst;
    };

    Node* node;
    std::vector<Place> places;
  };

  std::vector<AddItemData> Unpack(const std::vector<AddItemData>& items) const;
  void SetItem(HorizontalPanel& panel, std::span<const AddItemData> items);
  void GenerateItemIcon(HorizontalPanel& panel);
  void FitScroll(const std::vector<int>& rowSizes);
  void PlayFanfare(const std::vector<AddItemData>& items) const;

  TextEx* titleText = nullptr;
  ScrollView* scroll = nullptr;
  LayoutElement* scrollLayoutElement = nullptr;
  Node* rowTemplate = nullptr;
  ItemCountIcon* iconTemplate = nullptr;
  Node* sunburstParent = nullptr;
  PositionConstraint* sunburst = nullptr;
  Engine::Button* frontButton = nullptr;
  float verticalSpacing = 0;
  std::vector<HorizontalPanel> horizontalPanelList;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
