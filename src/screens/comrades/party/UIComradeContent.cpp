/*
 * Runs the comrade tab: a row of cards selects one comrade, and the panel shows it and lets the
 * player hire it, level it, evolve it or change its knowledges. SetComradeData is the way in for
 * every selection; it marks the card and calls UpdateComradeData, which redraws the panel, the
 * figure and the cards. Lesser changes run only UiUpdate or the part that shows them. The update
 * methods stop while the tab is not showing, except for the notice mark, and Open catches up.
 * Hiring and levelling both pay from the purse first and change the comrade only if the payment
 * succeeds.
 */
#include "screens/comrades/party/UIComradeContent.h"

#include <ranges>

#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/levels/LevelUpGlow.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/kizuna/KizunaBoostController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "screens/comrades/dialogs/ProfileDialog.h"
#include "screens/comrades/party/KnowledgeCounts.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;
using NumberUnit::ToReadableString;

namespace {

constexpr int IconsPerRow = 6, JoiningKizunaIcons = 30;

/// Shows or hides a text with the plate that it lies on.
void ShowPlate(const TextEx& text, bool isShown) { text.GetNode().Parent()->SetActive(isShown); }

// A locked comrade names its release condition, and one that can be hired for gold names the
// payment. Otherwise the text is empty, which GoldUpdate takes as a sign to hide the plate.
std::string OpenTerm(const ComradeStatusData& comrade) {
  if (comrade.IsLock()) {
    return MainGameDefine::GetReleaseText(comrade.ReleaseRequestType(), comrade.ReleaseValue(), true, true);
  }
  return comrade.ReleaseUseGold() > 0 ? Format(GetText("Common/ReleaseRequest"), GetText("Item/Item_300002")) : "";
}

/// What lifts the present level limit.
std::string LevelLimitTerm(const ComradeStatusData& comrade) {
  // Evolution comes first: with 1 evolution where the band asks for 2, the text says to evolve,
  // and only from 2 on does it name the band's release condition.
  const ComradeLevelMasterData& band = comrade.NowLevelData();
  if (comrade.EvolutionCount() < band.RequestEvolutionCount) return GetText("Comrade/EvolveToLevel");
  return MainGameDefine::GetReleaseText(band.Release(), true, true);
}

}  // namespace

void UIComradeContent::Initialize(PlayerDataManager& player, MoveUIIconController& kizunaIcons,
                                  Action<ComradeStatusData&> onStartQuest) {
  comradeStatusController = &player.ComradeStatusController();
  kizunaPointIconController = &kizunaIcons;
  // Has to be filled before InitializeIcons, which gives each card its own copy.
  purse = {&player.ItemStatusController().GoldStatusData(), &player.ItemStatusController().MatatabiStatusData()};
  purse.gold->OnChangeGameQuantityCallback.Subscribe(this, &UIComradeContent::GoldUpdate);
  purse.matatabi->OnChangeGameQuantityCallback.Subscribe(this, [this] {
    MatatabiUpdate();
    UpdateNoticeIcon();
  });
  InitializeIcons();
  InitializeButtons(player);

  const bool isReincarnation = player.ReincarnationController().IsReincarnation();
  figure->SetIsAutoSkeletonUpdate(false);
  getComradeAnimation->Initialize(isReincarnation);
  comradeEvolutionAnimation->Initialize(isReincarnation);
  // Selecting the same comrade again redraws everything that a change of knowledge can touch.
  knowledgeSelectDialog->Initialize([this] { SetComradeData(*selectStatusData); });
  profileDialog->Initialize(*comradeStatusController);
  // The comrade is read when the quest starts, not now, so it is the one selected at that moment.
  comradeEvolutionDialog->Initialize([this, onStartQuest] { onStartQuest(*selectStatusData); });

  const auto& comrades = comradeStatusController->ComradeStatusDataList();
  // The first comrade that has joined is selected, or else the first of all. From here on
  // selectStatusData is never null, provided the list is not empty.
  const auto joined = std::ranges::find_if(comrades, &ComradeStatusData::IsOpen);
  SetComradeData(joined != comrades.end() ? **joined : *comrades.front());
  knowledgeCounts->Initialize(*comradeStatusController);
  comradeStatusController->OnChangeKnowledge.Subscribe(this, &UIComradeContent::UiUpdate);

  const KizunaBoostController& kizuna = player.KizunaBoostController();
  // Runs even while the tab is hidden, so Open need not refresh this text.
  const auto showKizuna = [this, &kizuna] { kizunaPointText->SetText(ToReadableString(kizuna.KizunaPoint())); };
  showKizuna();
  kizuna.OnChangeKizunaPoint.Subscribe(this, showKizuna);
}

void UIComradeContent::InitializeIcons() {
  for (std::size_t i = 0; const auto& each : comradeStatusController->ComradeStatusDataList()) {
    ComradeStatusData& comrade = *each;
    // Cards and comrades are paired by position, so the list must not be sorted before this loop,
    // and there must be a card for every comrade.
    ComradeIconButton& icon = *comradeIconButtonList.at(i++);
    icon.Initialize(comrade, purse);
    icon.SetClick([this, &comrade] { SetComradeData(comrade); });

    // Wraps an update so that it runs only for the selected comrade. The returned lambda accepts
    // and ignores whatever arguments the event carries, so it fits events of different kinds.
    const auto ifSelected = [this, &comrade](void (UIComradeContent::*update)()) {
      return [this, &comrade, update](const auto&...) {
        if (&comrade == selectStatusData) (this->*update)();
      };
    };
    comrade.OnChangeAttackCallback.Subscribe(this, ifSelected(&UIComradeContent::AttackReflesh));
    comrade.OnChangeAttackSpeedCallback.Subscribe(this, ifSelected(&UIComradeContent::AttackReflesh));
    // These events are not limited to the selected comrade, because UiUpdate also refreshes the
    // notice mark, which depends on all of them.
    comrade.OnChangeMatatabi.Subscribe(this, &UIComradeContent::UiUpdate);
    comrade.OnChangeLevelLimitCallback.Subscribe(this, &UIComradeContent::UiUpdate);
    comrade.OnUnlockCallback.Subscribe(this, [this] {
      SortingComradeButton();
      UiUpdate();
    });
  }
  // The cards keep their places: this is their drawing order, in which each one's marks lie over its right neighbour.
  std::ranges::sort(comradeIconButtonList, {}, [](const ComradeIconButton* icon) {
    // False sorts before true and the ids run downwards: 6, 5, 4, 3, 2, 1, then 12 to 7. Card 1 is
    // thus drawn after card 2 and lies over it.
    return std::pair(icon->StatusData().Id() > IconsPerRow, -icon->StatusData().Id());
  });
  SortingComradeButton();
}

void UIComradeContent::InitializeButtons(const PlayerDataManager& player) {
  releaseButton->SetClick([this] { Release(); });
  // The hold asks LevelUp for a number of levels and learns from the result whether at least one
  // was bought.
  hold.Connect(*levelUpButton,
               {.levelUp = [this](int attempts) { return LevelUp(attempts); },
                .onLacking =
                    [this] {
                      // A hold that has run into the level limit lacks nothing, and the tab says what would lift it.
                      if (!selectStatusData->IsPossibleLevelUp()) return;
                      NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::MatatabiLacking);
                    },
                .se = SeDefine::ComradeLevelUp,
                .isHighSpeed = Reference<bool>([&player] { return player.UserStatusManager().IsHighSpeedLevelUp(); })});
  // A tap goes through the hold as well, so taps and holds share one way of paying and one notice.
  levelUpButton->SetClick([this] { hold.Tap(); });
  changeKnowledgeButton->SetClick([this] { knowledgeSelectDialog->OpenDialog(*selectStatusData); });
  profileButton->SetClick([this] { profileDialog->OpenDialog(selectStatusData); });
  evolutionButton->SetClick([this] { OpenComradeEvolutionDialog(); });
}

void UIComradeContent::SortingComradeButton() {
  // Walking backwards while putting each card first leaves those cards in the list's own order.
  // Cards that can be hired now go last instead, so they are drawn over all the others.
  for (ComradeIconButton* icon : std::views::reverse(comradeIconButtonList)) {
    const bool isForSale = !icon->StatusData().IsLock() && !icon->StatusData().IsOpen();
    isForSale ? icon->GetNode().SetAsLastSibling() : icon->GetNode().SetAsFirstSibling();
  }
}

void UIComradeContent::Open() {
  GetNode().SetActive(true);
  // Updates were skipped while the tab was hidden, so the same comrade is selected again to redraw
  // it all.
  SetComradeData(*selectStatusData);
}

void UIComradeContent::AllCloseDialog() {
  for (BaseDialog* dialog : std::array<BaseDialog*, 3>{knowledgeSelectDialog, profileDialog, comradeEvolutionDialog}) {
    // Dialogs that are not open are left alone, so CloseDialog runs only where there is something
    // to close.
    if (dialog->GetNode().IsActiveSelf()) dialog->CloseDialog();
  }
}

// Reports the two full animations, for joining and for evolution. The dialogs that AllCloseDialog
// closes do not count here.
bool UIComradeContent::IsOpenDialog() const {
  return getComradeAnimation->GetNode().IsActiveInHierarchy() ||
         comradeEvolutionAnimation->GetNode().IsActiveInHierarchy();
}

void UIComradeContent::StartComradeEvolutionAnimation(ComradeStatusData& comrade, Action<> onCloseAction) {
  // The evolved comrade need not be the selected one, and the callback below redraws whichever is
  // selected.
  SetComradeData(comrade);
  comradeEvolutionAnimation->StartComradeAnimation(comrade, [this] { UpdateComradeData(); }, std::move(onCloseAction));
}

void UIComradeContent::SetComradeData(ComradeStatusData& comrade) {
  selectStatusData = &comrade;
  for (ComradeIconButton* icon : comradeIconButtonList) icon->Select(&icon->StatusData() == &comrade);
  UpdateComradeData();
}

// Does nothing for a comrade that has joined or is still locked. With 300 gold against a price of
// 500, the notice opens and nothing is spent.
void UIComradeContent::Release() {
  ComradeStatusData& comrade = *selectStatusData;
  if (comrade.IsOpen() || comrade.IsLock()) return;
  if (!purse.HasGoldFor(comrade)) return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::GoldLacking);
  // This is the actual payment; if it fails, the comrade must not open.
  if (!purse.gold->Use(comrade.ReleaseUseGold())) return;
  comrade.Open();
  UiUpdate();
  // The panel has already changed. The figure, the cards and the flying icons follow from the
  // animation's callback.
  getComradeAnimation->StartComradeAnimation(comrade, [this] {
    SortingComradeButton();
    UpdateComradeData();
    FlyKizunaPoints(JoiningKizunaIcons);
  });
}

// Buys up to `attempts` levels and returns false only if it bought none.
bool UIComradeContent::LevelUp(int attempts) {
  ComradeStatusData& comrade = *selectStatusData;
  int bought = 0;
  // CanLevelUp is asked before Use, so nothing is spent at the level limit, and the price is read
  // anew for each level. With 10 attempts and means for 4 levels, 4 are bought and the loop ends.
  for (; bought < attempts && purse.CanLevelUp(comrade) && purse.matatabi->Use(comrade.Matatabi()); ++bought) {
    comrade.LevelUp();
  }
  if (bought == 0) return false;
  // One redraw, one glow and one flight serve the whole batch, with an icon for each level bought.
  UiUpdate();
  reinforceEffect->Play();
  FlyKizunaPoints(bought);
  return true;
}

void UIComradeContent::FlyKizunaPoints(int count) {
  // After a hire this button stands where the one that hired did.
  kizunaPointIconController->GenerateIcon("", levelUpButton->GetNode().WorldRect().Center(), count, 0, 0, true);
}

// UiUpdate comes before the test because it refreshes the notice mark even while the tab is
// hidden.
void UIComradeContent::UpdateComradeData() {
  UiUpdate();
  if (!IsShowing()) return;
  figure->Show(selectStatusData);
  // Ends a glow that may still be running for the comrade shown before.
  reinforceEffect->Stop();
  for (ComradeIconButton* icon : comradeIconButtonList) icon->UpdateData();
}

void UIComradeContent::UiUpdate() {
  UpdateNoticeIcon();
  if (!IsShowing()) return;
  const ComradeStatusData& comrade = *selectStatusData;
  const bool isOpen = comrade.IsOpen();
  nameText->SetText(isOpen ? comrade.Name() : "???");
  levelText->SetRichText(LevelText(comrade.Level(), 16));
  evolutionCountText->SetText(std::to_string(comrade.EvolutionCount()));
  ShowPlate(*evolutionCountText, comrade.EvolutionCount() > 0);
  for (int index = 0; auto* button : knowledgeButtons) button->SetData(comrade, index++);

  // Must be set before GoldUpdate, called below, which reads this text to decide on its plate.
  openTermText->SetRichText(OpenTerm(comrade));
  // Standing at the band's limit is not enough: with level 100 and limit 100 the plate shows only
  // while the next level is still barred.
  const bool isAtLimit = comrade.Level() == comrade.NowLevelData().LevelLimit && !comrade.IsPossibleLevelUp();
  ShowPlate(*levelUpLockText, isAtLimit);
  if (isAtLimit) levelUpLockText->SetRichText(LevelLimitTerm(comrade));

  ShowPlate(*goldText, !isOpen);
  // Once both level and evolutions are at their highest, the matatabi count is no longer shown.
  ShowPlate(*matatabiText, isOpen && !(comrade.IsLevelMax() && comrade.IsEvolutionMax()));
  releaseButton->GetNode().SetActive(!isOpen);
  levelUpButton->GetNode().SetActive(isOpen);
  changeKnowledgeButton->SetPossible(isOpen, !comrade.IsMaxSelect());
  evolutionButton->GetNode().SetActive(isOpen && !comrade.IsEvolutionMax());
  evolutionButton->SetPossible(isOpen, comrade.IsPossibleEvolution());

  AttackReflesh();
  GoldUpdate();
  MatatabiUpdate();
}

// Kept apart from UiUpdate so that a change of attack or speed redraws two texts and not the whole
// panel.
void UIComradeContent::AttackReflesh() {
  if (!IsShowing()) return;
  attackText->SetText(ToReadableString(selectStatusData->Attack()));
  attackSpeedText->SetText(ToReadableString(selectStatusData->UIAttackSpeed()));
}

void UIComradeContent::GoldUpdate() {
  if (!IsShowing()) return;
  const ComradeStatusData& comrade = *selectStatusData;
  goldText->SetText(purse.gold->QuantityText());
  releaseButton->ShowCost(ToReadableString(comrade.ReleaseUseGold()), purse.HasGoldFor(comrade), "Comrade/Hire");
  // Follows ShowCost, which is told only about the gold. CanHire also looks at the comrade itself.
  releaseButton->SetPossible(purse.CanHire(comrade));
  // A comrade that costs nothing shows no price plate.
  ShowPlate(*needGoldText, comrade.ReleaseUseGold() > 0);
  // Once there is gold enough, nothing more is required.
  ShowPlate(*openTermText, !comrade.IsOpen() && !purse.CanHire(comrade) && !openTermText->RichText().empty());
}

void UIComradeContent::MatatabiUpdate() {
  if (!IsShowing()) return;
  const ComradeStatusData& comrade = *selectStatusData;
  matatabiText->SetText(purse.matatabi->QuantityText());
  levelUpButton->ShowCost(comrade.Matatabi().ToString(), purse.HasMatatabiFor(comrade));
  // An unhired comrade, or one that cannot level up at present, stays barred however much matatabi
  // there is. This has to come after ShowCost, which knows only the price.
  if (!comrade.IsOpen() || !comrade.IsPossibleLevelUp()) levelUpButton->SetPossible(false);
}

// One mark stands for the whole party: a single comrade that can be levelled, hired or has a
// knowledge notice is enough. There is no test for showing, so the mark stays current while the
// tab is hidden.
void UIComradeContent::UpdateNoticeIcon() {
  noticeIcon->SetActive(std::ranges::any_of(comradeStatusController->ComradeStatusDataList(), [this](const auto& each) {
    return purse.CanLevelUp(*each) || purse.CanHire(*each) || each->IsKnowledgeNoticeFlag();
  }));
}

// The cards in comradeIconButtonList must be given in the order of the comrades' data, as
// InitializeIcons pairs them by position.
void UIComradeContent::Fields(FieldList& field) {
  field("figure", figure);
  field("reinforceEffect", reinforceEffect);
  field("nameText", nameText);
  field("levelText", levelText);
  field("evolutionCountText", evolutionCountText);
  field("attackText", attackText);
  field("attackSpeedText", attackSpeedText);
  field("goldText", goldText);
  field("matatabiText", matatabiText);
  field("kizunaPointText", kizunaPointText);
  field("needGoldText", needGoldText);
  field("openTermText", openTermText);
  field("levelUpLockText", levelUpLockText);
  field("knowledgeButtons", knowledgeButtons);
  field("knowledgeCounts", knowledgeCounts);
  field("profileButton", profileButton);
  field("releaseButton", releaseButton);
  field("levelUpButton", levelUpButton);
  field("changeKnowledgeButton", changeKnowledgeButton);
  field("evolutionButton", evolutionButton);
  field("noticeIcon", noticeIcon);
  field("comradeIconButtonList", comradeIconButtonList);
  field("knowledgeSelectDialog", knowledgeSelectDialog);
  field("profileDialog", profileDialog);
  field("comradeEvolutionDialog", comradeEvolutionDialog);
  field("getComradeAnimation", getComradeAnimation);
  field("comradeEvolutionAnimation", comradeEvolutionAnimation);
}

}  // namespace Vessil::MainGame::UI
