/*
 * Runs the three tabs of the comrades channel and ties them to the battle side. Join sets up the
 * tabs through Initialize and leaves two callbacks in the host, through which other screens open
 * the evolution dialog or play an evolution. In the other direction, a quest started here goes out
 * through the host's requests. The work inside a tab is left to its content object.
 */
#include "screens/comrades/UIComradeStatusManager.h"

#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "rules/PlayerDataManager.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil::MainGame::UI {

// The callbacks keep a reference to the host and a pointer to this screen, so both must outlive
// them.
void UIComradeStatusManager::Join(const ScreenHost& host) {
  Initialize(host.player, [&host](ComradeStatusData& comrade) {
    host.channelBar.ForceChangeChannel(UI::ChannelType::LevelUpStatus);
    host.battleRequests.startEvolutionQuest(comrade);
  });

  const auto comeBack = [&host] {
    host.channelBar.ForceChangeChannel(UI::ChannelType::ComradeStatus, static_cast<int>(DialogType::Comrade));
  };
  // May be called while another channel is showing, so the channel is brought back first if its
  // node is off.
  host.battleScreens.openEvolutionDialog = [this, comeBack] {
    if (!GetNode().IsActiveSelf()) comeBack();
    OpenComradeEvolutionDialog();
  };
  // Comes back even if the channel is open, since that call also names the Comrade tab, whose
  // content plays the animation.
  host.battleScreens.playEvolution = [this, comeBack](ComradeStatusData& comrade, Action<> onClose) {
    comeBack();
    comradeContent->StartComradeEvolutionAnimation(comrade, std::move(onClose));
  };
}

void UIComradeStatusManager::Initialize(PlayerDataManager& player, Action<ComradeStatusData&> onStartQuest) {
  comradeContent->Initialize(player, *kizunaPointIconController, std::move(onStartQuest));
  kizunaBoostContent->Initialize(player.KizunaBoostController(), player.MainSkillManager());
  guardianContent->Initialize(player);
  comradeButton->Initialize(player, ReleaseContentDefine::ComradeContent(), true);
  kizunaBoostButton->Initialize(player, ReleaseContentDefine::KizunaContent(), true);
  guardianButton->Initialize(player, ReleaseContentDefine::GuardianContent(), false);
  // Pairs each tab with its content and its button, and starts on the Comrade tab.
  ChannelManagerBase::Initialize({{DialogType::Comrade, {comradeContent, comradeButton}},
                                  {DialogType::KizunaBoost, {kizunaBoostContent, kizunaBoostButton}},
                                  {DialogType::Guardian, {guardianContent, guardianButton}}},
                                 DialogType::Comrade);
  kizunaPointIconController->AddSprite("", kizunaPointIcon);
  kizunaPointIconController->SetSe(SeDefine::GetItem);
}

// The default covers KizunaBoost, so a new tab would get that title until it has a case of its
// own.
std::string UIComradeStatusManager::GetTitleText(DialogType type) const {
  switch (type) {
    case DialogType::Comrade: return Localization::GetText("Common/Comrade");
    case DialogType::Guardian: return Localization::GetText("Common/Guardian");
    default: return Localization::GetText("Common/KizunaBoost");
  }
}

// The point icon controller is ended too, so that its icons do not outlast the closed channel.
void UIComradeStatusManager::Close() {
  ChannelManagerBase::Close();
  kizunaPointIconController->EnforceEnd();
}

void UIComradeStatusManager::OpenComradeEvolutionDialog() {
  LocalForceChangeContent(DialogType::Comrade);
  comradeContent->OpenComradeEvolutionDialog();
}

void UIComradeStatusManager::Fields(FieldList& field) {
  ChannelManagerBase::Fields(field);
  field("comradeContent", comradeContent);
  field("comradeButton", comradeButton);
  field("kizunaBoostContent", kizunaBoostContent);
  field("kizunaBoostButton", kizunaBoostButton);
  field("guardianContent", guardianContent);
  field("guardianButton", guardianButton);
  field("kizunaPointIconController", kizunaPointIconController);
  field("kizunaPointIcon", kizunaPointIcon);
}

}  // namespace Vessil::MainGame::UI
