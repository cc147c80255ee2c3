/*
 * Joins the training tab and the lab tab into one channel. Join turns the host into two callbacks
 * and hands them to Initialize, which sets up both contents and their buttons before the base
 * class receives them as pairs. The base then works with them by dialog type.
 */
#include "screens/training/UIOtherManager.h"

#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/frame/ChannelButtonManager.h"

namespace Vessil::MainGame::UI {

void UIOtherManager::Join(const ScreenHost& host) {
  constexpr int AdventureTab = 1;
  // The first callback holds a copy of the host, since it runs at a later click, when the
  // parameter may be gone.
  Initialize(
      host.player, host.rewards, [host] { host.GoToDungeon(DungeonType::ChallengeDungeon); },
      [&bar = host.channelBar] { bar.ForceChangeChannel(ChannelType::Dungeon, AdventureTab); });
}

void UIOtherManager::Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<> onClickDungeonButton,
                                Action<> gotoAdventure) {
  uITrainingContent->Initialize(player, std::move(onClickDungeonButton));
  uILabContent->Initialize(player, rewards, std::move(gotoAdventure));
  trainingButton->Initialize(player, ReleaseContentDefine::TrainingContent(), true);
  labButton->Initialize(player, ReleaseContentDefine::LabContent(), true);
  ChannelManagerBase::Initialize(
      {{DialogType::Training, {uITrainingContent, trainingButton}}, {DialogType::Lab, {uILabContent, labButton}}},
      DialogType::Training);
}

// Any type but Lab gets the training title, so a new type needs a case of its own here.
std::string UIOtherManager::GetTitleText(DialogType type) const {
  return Localization::GetText(type == DialogType::Lab ? "Common/Lab" : "Common/Training");
}

void UIOtherManager::Fields(FieldList& field) {
  ChannelManagerBase::Fields(field);
  field("uITrainingContent", uITrainingContent);
  field("trainingButton", trainingButton);
  field("uILabContent", uILabContent);
  field("labButton", labButton);
}

}  // namespace Vessil::MainGame::UI
