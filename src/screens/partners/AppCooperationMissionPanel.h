/*
 * A list row that keeps its own copy of the mission, so its button and countdown do not depend on
 * the list it came from.
 */
#pragma once

#include "data/master/CooperationMissionMasterData.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "network/records/CooperationData.h"
#include "screens/quests/QuestRow.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// One mission of a partner app, and its reward.
class AppCooperationMissionPanel : public QuestRow {
 public:
  using Mission = Vessil::Data::Network::CooperationMissionData;

  // The callback receives the row's stored mission by reference, which the next SetData
  // overwrites.
  void Initialize(Action<const Mission&> onClickButton);
  void SetData(CooperationAppTitle title, const Mission& data, const CooperationMissionMasterData& reward,
               IItemStatusData* item);
  const Mission& CooperationMissionData() const { return mission; }

  void Fields(FieldList& field) override;

 private:
  // Reads the stored mission, so SetData must assign that first.
  void SetDeadlineText();

  ItemCountIcon* itemCountIcon = nullptr;
  SelectStatusButton* rewardButton = nullptr;
  CountdownText* deadlintText = nullptr;
  // Default until the first SetData.
  Mission mission;
};

}  // namespace Vessil::MainGame::UI
