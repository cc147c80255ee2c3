#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "mainscreen/summon/buttons/AdGachaButton.h"
#include "mainscreen/summon/buttons/NormalGachaButton.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/gacha/NormalGachaData.h"

namespace Vessil::MainGame::UI {

/// One gem machine on the gacha tab: its level, its three draws, and its lock. The draws are made on the summon panel.
class GachaPanel : public Component {
 public:
  void Initialize(ItemLotteryManager& lottery, const NormalGachaData& machine, const ItemStatusData& gemData,
                  const SpecialStatusData& levelBoost, Action<> onClickInfo);
  void Open();
  void SetLock(bool isLock);
  /// Null for the hero.
  void SetComradeStatus(const ComradeStatusData* comrade) { comradeSkeletonGraphic->SetComradeStatusData(comrade); }
  void OnLottery(GachaLotType gachaLotType);
  /// Runs the gauge up to the machine's count.
  void UpdateLevelGauge();

  const NormalGachaData& GachaData() const { return *gachaData; }
  ReleaseRule Rule() const;
  NormalGachaButton& GachaLowButton() const { return *gachaLowButton; }
  NormalGachaButton& GachaHighButton() const { return *gachaHighButton; }
  AdGachaButton& AdButton() const { return *adButton; }
  /// Holds the buttons of all draws.
  Node& DrawRow() const { return *gachaHighButton->GetNode().Parent(); }

  void Fields(FieldList& field) override;

  Event<> OnGaugeUpdate;

 private:
  void UIUpdate();
  void SetTypeText();
  void SetGachaLevelBoostUI();

  NormalGachaButton* gachaLowButton = nullptr;
  NormalGachaButton* gachaHighButton = nullptr;
  AdGachaButton* adButton = nullptr;
  PointLevelGauge* pointLevelGauge = nullptr;
  TextEx* gachaTypeText = nullptr;
  CommonButton* infoButton = nullptr;
  Node* gachaInfoParent = nullptr;
  Engine::Button* lockButton = nullptr;
  TextEx* lockText = nullptr;
  std::vector<Image*> backImageList;
  CharacterSkeletonGraphic* comradeSkeletonGraphic = nullptr;
  Node* gachaLevelBoostIcon = nullptr;
  ItemLotteryManager* itemLotteryManager = nullptr;
  const SpecialStatusData* gachaLevelBoostData = nullptr;
  const NormalGachaData* gachaData = nullptr;
};

}  // namespace Vessil::MainGame::UI
