/*
 * Teaches the comrade channel: releasing and levelling a comrade, kizuna boosts, selecting a
 * knowledge, and guardians with their orbs. The Start methods wait for a release or an event and
 * then hand a steps coroutine to `Run`, while `ComradeLevelUp` is a chapter that checks its
 * mission itself. Steps end on predicates over live player data, and those for paid buttons also
 * end once the price can't be met, so that nobody is held there. The orb lesson follows the
 * guardian lesson, because it levels the guardian granted there.
 */
#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "hub/UIManager.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/summon/comrades/GetComradeAnimation.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/kizuna/KizunaBoostController.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/comrades/dialogs/KnowledgeSelectDialog.h"
#include "screens/comrades/guardians/UIGuardianContent.h"
#include "screens/comrades/kizuna/UIKizunaBoostContent.h"
#include "screens/comrades/party/UIComradeContent.h"
#include "screens/details/GuardianStatusDialog.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

namespace {

// Both guardian lessons use this id: one grants the guardian, the other looks it up with `GetData`
// and dereferences the result, so it must be the id of an existing guardian.
constexpr int GiftGuardianId = 600001, GiftGuardianCount = 5, GiftOrbCount = 1000;

// `FindPupil` and `KnowledgeSteps` share this test, so the button pointed at meets the same
// condition that chose the comrade.
bool IsSelectable(const KnowledgeStatusData& knowledge) { return knowledge.IsOepn() && !knowledge.IsValidity(); }

/// The first that has a knowledge to select, or null.
ComradeStatusData* FindPupil(const ComradeStatusController& comrades) {
  for (const auto& comrade : comrades.ComradeStatusDataList()) {
    for (const auto& knowledge : comrade->KnowledgeStatusDataList()) {
      // A comrade who isn't open is passed over even if a knowledge of theirs would qualify.
      if (comrade->IsOpen() && IsSelectable(*knowledge)) return comrade.get();
    }
  }
  return nullptr;
}

}  // namespace

// The predicate compares addresses, so `comrade` must be the player's own object and not a copy.
// It is evaluated after this call has returned, hence the pointer captured by value.
Task<> TutorialManager::SelectComrade(ComradeStatusData* comrade) {
  const UIComradeContent& page = uIComradeStatusManager->ComradeContent();
  return PointAt(IconOf(*comrade), [&page, comrade] { return &page.SelectStatusData() == comrade; });
}

// Ends at once if the mission is done. Otherwise it releases the first comrade if need be, then
// has them levelled until the mission is done or the Matatabi runs short.
Task<> TutorialManager::ComradeLevelUp() {
  const int mission = Anchor(MissionType::Comrade1Level);
  if (IsMissionDone(mission)) co_return;
  ComradeStatusData& first = *Player().ComradeStatusController().GetComrade(ComradeType::Comrade1);
  const UIComradeContent& page = uIComradeStatusManager->ComradeContent();
  co_await Say("StartTutorial_17");
  OpenDialog("StartTutorial_17_1");
  // The tab is set before the channel opens, so the player needs no extra step to reach the
  // comrade page.
  uIComradeStatusManager->ForceChangeContent(ComradeTab::Comrade);
  co_await OpenChannel(ChannelType::ComradeStatus);
  co_await Say("StartTutorial_18", Middle);

  if (!first.IsOpen()) {
    co_await Conclude("StartTutorial_19", Middle);
    co_await SelectComrade(&first);
    // Too little gold ends the step as well. With a price of 100, the player is still pointed at
    // the button with 100 gold, but not with 99.
    co_await PointAt(page.ReleaseButton(),
                     [&] { return first.IsOpen() || Item(ItemType::Gold).RealQuantity() < first.ReleaseUseGold(); });
    co_await WaitUntil(Hidden(page.GetComradeAnimation()));
    // The step above may have ended for want of gold, and a comrade who is still closed can't be
    // levelled.
    if (!first.IsOpen()) co_return;
  }
  co_await Say("StartTutorial_20", Middle);
  OpenDialog("StartTutorial_21", Middle);
  // Needed for a comrade who was open on arrival, since the block above, with its own selection,
  // is then skipped.
  co_await SelectComrade(&first);
  co_await PointAt(page.LevelUpButton(), [&] {
    return IsMissionDone(mission) || Item(ItemType::Matatabi).RealQuantity() < first.Matatabi();
  });
}

// The boost page is a tab of the comrade channel, so the channel's own release is awaited too.
Task<> TutorialManager::StartKizunaBoostTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::ComradeContent());
  co_await ReleaseWait(ReleaseContentDefine::KizunaContent());
  co_await Run(TutorialType::KizunaBoostTutorial, KizunaBoostSteps());
}

Task<> TutorialManager::KizunaBoostSteps() {
  const UIComradeStatusManager& channel = *uIComradeStatusManager;
  const UIKizunaBoostContent& page = channel.KizunaBoostContent();
  GoHome();
  OpenDialog("KizunaBoostTutorial_1");
  co_await OpenChannel(ChannelType::ComradeStatus);
  co_await OpenTab(channel, channel.KizunaBoostButton(), ComradeTab::KizunaBoost);
  co_await Say("KizunaBoostTutorial_2", Lower);
  co_await Conclude("KizunaBoostTutorial_3");
  // One level doesn't end this step; the player goes on while the boost can be raised. If each
  // level cost 10, a player with 25 points would buy two and stop with 5 left.
  co_await PointAt(page.LevelUpButton(), [&] {
    // Read anew at each check, so that choosing another boost on the page changes what is tested.
    const KizunaBoostData& boost = page.SelectData();
    return Player().KizunaBoostController().KizunaPoint() < boost.ConsumPoint() || boost.IsMaxLevel() ||
           !boost.IsActive();
  });
}

Task<> TutorialManager::StartKnowledgeTutorial() {
  const ComradeStatusController& comrades = Player().ComradeStatusController();
  // A pupil may exist before the lesson starts waiting, and no evolution need follow to announce
  // it, so the list is searched before subscribing.
  if (!FindPupil(comrades)) {
    std::vector<const Event<>*> evolutions;
    for (const auto& comrade : comrades.ComradeStatusDataList()) evolutions.push_back(&comrade->OnEvolutionCallback);
    // An evolution that brings nothing to select doesn't end the wait, as the search is repeated
    // after each one.
    co_await EventWait(evolutions, [&] { return FindPupil(comrades); });
  }
  // Searched afresh, because the wait reports only that there is a pupil, not who it is.
  ComradeStatusData* pupil = FindPupil(comrades);
  // The steps need the channel unlocked.
  co_await ReleaseWait(ReleaseContentDefine::ComradeContent());
  co_await Run(TutorialType::KnowledgeTutorial, KnowledgeSteps(pupil));
}

Task<> TutorialManager::KnowledgeSteps(ComradeStatusData* comrade) {
  const UIComradeStatusManager& channel = *uIComradeStatusManager;
  UIComradeContent& page = channel.ComradeContent();
  // A player already on the page stays there and only has its dialogs closed; anyone else is led
  // to it first.
  if (Shown(page)()) {
    page.AllCloseDialog();
    co_await Conclude("KnowledgeTutorial_1");
  } else {
    OpenDialog("KnowledgeTutorial_1");
    // From another tab of the same channel, going home would be a detour: changing the tab is
    // enough.
    if (NowChannel() != ChannelType::ComradeStatus) GoHome();
    co_await OpenChannel(ChannelType::ComradeStatus);
    co_await OpenTab(channel, channel.ComradeButton(), ComradeTab::Comrade);
    CloseDialog();
  }

  KnowledgeSelectDialog& dialog = page.KnowledgeSelectDialog();
  co_await SelectComrade(comrade);
  co_await PointAt(page.ChangeKnowledgeButton(), Shown(dialog));
  co_await Explain(&dialog, "KnowledgeTutorial_2", "KnowledgeTutorial_3", Upper);
  // Only the first selectable knowledge is taught, hence the `break`. If there is none, the loop
  // falls through to the OK button.
  for (const KnowledgeSelectButton* button : dialog.SelectButtonList()) {
    if (!IsSelectable(button->StatusData())) continue;
    // At the maximum number of selections this button can't become selected, so reaching that
    // limit ends the step too.
    co_await PointAt(*button, [&] { return button->StatusData().IsSelect() || comrade->IsMaxSelect(); });
    break;
  }
  co_await PointAt(dialog.OkButton(), Hidden(dialog), WithoutGlow(FromAbove));
}

Task<> TutorialManager::OpenGuardianTab() {
  co_await OpenChannel(ChannelType::ComradeStatus);
  co_await OpenTab(*uIComradeStatusManager, uIComradeStatusManager->GuardianButton(), ComradeTab::Guardian);
}

// The page is scrolled by position, so the id is turned into an index in the controller's list:
// the third guardian gives 2. The page must therefore show the guardians in that same order.
Task<> TutorialManager::OpenGuardian(GuardianStatusData* guardian) {
  const auto& all = Player().GuardianStatusController().GuardianStatusDataList();
  const auto index = std::ranges::find(all, guardian->Id(), &GuardianStatusData::Id) - all.begin();
  UIGuardianContent& page = uIComradeStatusManager->GuardianContent();
  return OpenDetails(&page, static_cast<int>(index), Shown(page.GuardianStatusDialog()));
}

// Call it only from a running lesson, since it records whichever one `NowTutorialType` names.
// `titleKey` is taken by value because the coroutine may resume after the caller's temporary is
// gone.
Task<> TutorialManager::Reward(std::string titleKey, int id, int count) {
  const AddItemData gift(id, count);
  Player().AddItem(gift, PaymentType::Free);
  // Nothing is awaited between the grant and this record. Steps that follow a reward, such as the
  // levelling in the orb lesson, are thus not given again if the game ends during them.
  Tutorial().SetTutorialComplete(Tutorial().NowTutorialType());
  ItemRewardDialog& dialog = uIManager->ItemRewardDialog();
  dialog.OpenDialog(Localization::GetText("Tutorial/" + titleKey), gift, {}, true);
  co_await WaitUntil(Hidden(dialog));
  uIComradeStatusManager->GuardianContent().ResetInfo();
}

Task<> TutorialManager::StartGuardianTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::GuardianContent());
  co_await Run(TutorialType::GuardianTutorial, GuardianSteps());
}

// The equipping part is skipped for a player who has a main guardian, but the gift is given either
// way.
Task<> TutorialManager::GuardianSteps() {
  const GuardianStatusController& guardians = Player().GuardianStatusController();
  GoHome();
  co_await Say("GuardianTutorial_1");
  if (!guardians.IsSetMainGuardian()) {
    const auto& all = guardians.GuardianStatusDataList();
    GuardianStatusDialog& dialog = uIComradeStatusManager->GuardianContent().GuardianStatusDialog();
    OpenDialog("GuardianTutorial_2");
    co_await OpenGuardianTab();
    CloseDialog();
    // The search runs from the back, so it finds the last guardian in the list that the player
    // has.
    co_await OpenGuardian(std::ranges::find_if(all.rbegin(), all.rend(), &GuardianStatusData::Has)->get());
    co_await PointAt(dialog.EquipButton(), [&] { return guardians.IsSetMainGuardian(); });
    co_await Explain(&dialog, "GuardianTutorial_3", "GuardianTutorial_4", Top);
    co_await CloseDetails(&dialog);
  }
  co_await Conclude("GuardianTutorial_5");
  co_await Reward("GuardianTutorial_6", GiftGuardianId, GiftGuardianCount);
}

Task<> TutorialManager::StartGuardianOrbTutorial() {
  const auto hasGift = [this] { return Tutorial().IsTutorialComplete(TutorialType::GuardianTutorial); };
  // Checked before subscribing, since a guardian lesson completed in an earlier session won't
  // complete again.
  if (!hasGift()) co_await EventWait(Tutorial().OnTutorialComplete, hasGift);
  // The first orb has to come from play, because this lesson's own gift is handed out only within
  // its steps.
  co_await ItemWait(ItemType::GuardianOrb);
  co_await Run(TutorialType::GuardianOrbTutorial, GuardianOrbSteps());
}

Task<> TutorialManager::GuardianOrbSteps() {
  GuardianStatusData& guardian = *Player().GuardianStatusController().GetData(GiftGuardianId);
  GoHome();
  co_await Conclude("GuardianOrbTutorial_1");
  co_await OpenGuardianTab();
  co_await Say("GuardianOrbTutorial_2");
  co_await Conclude("GuardianOrbTutorial_3");
  co_await Reward("GuardianOrbTutorial_4", Define::ItemId(ItemType::GuardianOrb), GiftOrbCount);
  co_await OpenGuardian(&guardian);
  // A single level is enough here: going from 1 to 2 ends the step. A guardian already above level
  // 1, or too few orbs for the next level, ends it as well.
  co_await PointAt(uIComradeStatusManager->GuardianContent().GuardianStatusDialog().LevelUpButton(), [&] {
    return guardian.Level() > 1 || !guardian.Has() || Item(ItemType::GuardianOrb).RealQuantity() < guardian.Orb();
  });
  co_await Conclude("GuardianOrbTutorial_5");
}

}  // namespace Vessil::MainGame::Tutorial
