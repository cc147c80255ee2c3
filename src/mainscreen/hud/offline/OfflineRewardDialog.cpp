/*
 * Works out two offers, one free and one for a video, shows them and pays the one that is claimed.
 * ShowOffers computes both from the stage's yield, the controller's rates and its saved seeds, and
 * stores them; GetReward later pays the stored offer, so the player receives what was on screen. A
 * claim hands the offer's next seed to OfflineRewardController, which also decides what can be
 * claimed. While the dialog is open, the clock has ShowOffers run again whenever the rewarded
 * minutes change. Initialize must run first, as the rest goes through the player data.
 */
#include "mainscreen/hud/offline/OfflineRewardDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "mainscreen/rewards/icons/ItemCountIconScroll.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/offline/OfflineRewardController.h"
#include "rules/stages/StageDataController.h"
#include "services/ads/AdButton.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

constexpr int CurrencyIconCount = 25;
constexpr MoveTiming CurrencyFlight{.moveTime = 1, .rangeTime = 0.75f, .futilityRange = 70, .futilityRandomRange = 50};
constexpr float IconDelay = 0.01f, IconWait = 0.75f, LandingSoundDelay = 1.7f;
constexpr float AdMinutesSizeRate = 1.3888888f;
constexpr int UnitFontSize = 18;

std::string PerMinute(const NumeralEx& amount) {
  return NumberUnit::ToReadableString(amount) + GetText("Common/USlash") + GetText("Common/Minute");
}

}  // namespace

void OfflineRewardDialog::Initialize(PlayerDataManager& playerData, ItemStatusIconControllerManager& iconManager) {
  playerDataManager = &playerData;
  uIIconManager = &iconManager;
  lottery.Initialize(playerData);
  freeScroll->Initialize(playerData);
  adScroll->Initialize(playerData);

  getRewardButton->SetClick([this] { GetReward(false); });
  adGetRewardButton->SetClickReward(AdVideo::OfflineReward, [this] { GetReward(true); });
  adRewardDialogButton->SetClick([this] { adRewardDialog->OpenDialog(); });
  // With ad skip, closing the second dialog without claiming still pays the reward.
  adRewardDialog->SetCloseAction([this] {
    if (Controller().IsPossibleAdOfflineReward() && Director::I().UserCommon().IsAdSkip()) GetReward(true);
  });

  const std::string minutes = std::to_string(OfflineRewardController::RewardUpMinute), unit = GetText("Common/Minute");
  rewardUpText->SetRichText(
      Format(GetText("Common/Proportionate"), Define::ColorHtmlText(minutes + unit, ColorDefine::Yellow2)));
  adDialogText->SetRichText(
      Format(GetText("Common/GettingProportionateReward"),
             Define::ColorHtmlText(Define::SizeHtmlTextRate(minutes, AdMinutesSizeRate) + unit, ColorDefine::Blue1)));

  Controller().OnPossibleOfflineReward.Subscribe(this, &OfflineRewardDialog::SetAdRewardDialogButton);
  // When the ad reward becomes possible while either dialog is showing, both offers are made anew,
  // so that the stored one matches the controller's present seed.
  Controller().OnPossibleAdOfflineReward.Subscribe(this, [this] {
    if (IsActive() && Controller().IsPossibleAdOfflineReward()) ShowOffers();
    SetAdRewardDialogButton();
  });
  SetAdRewardDialogButton();
}

void OfflineRewardDialog::OpenDialog() {
  if (!Controller().IsPossibleOfflineReward()) return;
  ShowOffers();
  SetAdRewardDialogButton();
  adRewardDialog->GetNode().SetActive(false);
  TaskDialog::OpenDialog();

  const auto& clock = Director::I().UserCommon().NowTime();
  // Dropped first, so that opening the dialog again while it is still listening doesn't leave two
  // listeners.
  clock.Unsubscribe(this);
  clock.OnChange.Subscribe(this, [this] {
    const OfflineRewardController& controller = Controller();
    // Redraws only when the minute count differs: with 12 shown, ticks within minute 12 do nothing
    // and the first one in minute 13 makes new offers.
    if (controller.IsPossibleOfflineReward() && controller.GetRewardValue().RewardMinute != shownMinutes) ShowOffers();
  });
}

void OfflineRewardDialog::Disabled() {
  TaskDialog::Disabled();
  // The Director may already be gone when the scene is torn down, and then there is no clock to
  // leave.
  if (!Director::IsNull()) Director::I().UserCommon().NowTime().Unsubscribe(this);
}

void OfflineRewardDialog::ShowOffers() {
  const OfflineRewardController& controller = Controller();
  const StageDataController& stages = playerDataManager->StageDataController();
  const OfflineRewardData yield = stages.GetOfflineRewardData();
  const OfflineRewardController::RewardValue rate = controller.GetRewardValue();
  // The stage's rates go into the lottery before MakeOffer draws from it.
  lottery.SetRate(*yield.LotteryData);
  freeOffer = MakeOffer(yield.Gold * rate.GoldRate, yield.Matatabi * rate.MatatabiRate,
                        yield.ItemCount * rate.ItemCountRate, controller.OfflineRewardSeed());
  adOffer = MakeOffer(yield.Gold * rate.AdGoldRate, yield.Matatabi * rate.AdMatatabiRate,
                      yield.ItemCount * rate.AdItemCountRate, controller.AdOfflineRewardSeed());

  shownMinutes = rate.RewardMinute;
  stageNameText->SetRichText(stages.GetStageName());
  offlineTimeText->SetRichText(std::to_string(shownMinutes) +
                               Define::SizeHtmlText(GetText("Common/Minute"), UnitFontSize));
  goldPerMinuteText->SetText(PerMinute(yield.Gold * controller.GoldRate()));
  matatabiPerMinuteText->SetText(PerMinute(yield.Matatabi * controller.MatatabiRate()));
  freeScroll->SetData(freeOffer.Listed());
  adScroll->SetData(adOffer.Listed());
}

// The same seed, count and rates give the same items, so redrawing an unclaimed offer doesn't
// reroll it. The count adds the controller's AddItemCount to the earned share: 2 and 3.0 make 5.
// The next seed is taken from randomState only after Lot has been given it.
OfflineRewardDialog::Offer OfflineRewardDialog::MakeOffer(NumeralEx gold, NumeralEx matatabi, float itemCount,
                                                          int seed) const {
  Random randomState(seed);
  auto items = lottery.Lot(Controller().AddItemCount() + SaturatingCast<int>(itemCount),
                           Lottery::LotteryType::WeaponArmor, seed, randomState, true);
  return {gold, matatabi, std::move(items), Define::GetSeed(randomState)};
}

// Currencies come first, then the items. The list serves display only; Pay handles the currencies
// and the items separately.
std::vector<AddItemData> OfflineRewardDialog::Offer::Listed() const {
  std::vector<AddItemData> list{{Define::ItemId(ItemType::Gold), INumeralEx(gold)},
                                {Define::ItemId(ItemType::Matatabi), INumeralEx(matatabi)}};
  list.insert(list.end(), items.begin(), items.end());
  return list;
}

// Pays first and then reports the claim with the next seed, before the dialog closes. That order
// matters for the ad reward, because the close action set in Initialize would pay again while the
// controller still calls it possible. After a free claim the second dialog opens if the ad reward
// is available.
void OfflineRewardDialog::GetReward(bool isAd) {
  if (isAd) {
    Pay(adOffer, adRewardDialog->GetNode().WorldPosition());
    Controller().GetAdOfflineReward(adOffer.nextSeed);
    SetAdRewardDialogButton();
    adRewardDialog->CloseDialog();
  } else {
    Pay(freeOffer, GetNode().WorldPosition());
    Controller().GetOfflineReward(freeOffer.nextSeed);
    SetAdRewardDialogButton();
    CloseDialog();
    if (Controller().IsPossibleAdOfflineReward()) adRewardDialog->OpenDialog();
  }
}

// Real amounts are added at once, while the game amounts follow with the flying icons, each share
// being added through the callback. The real balance therefore doesn't depend on the animation
// finishing. Items are split likewise between AddItemReal and AddItemGame.
void OfflineRewardDialog::Pay(const Offer& offer, Vec2 position) {
  const auto pay = [&](ItemStatusData& currency, const NumeralEx& amount) {
    currency.AddReal(amount, PaymentType::Free);
    uIIconManager->ValueAdditionGenerateIcon(
        currency.Id(), position, amount, CurrencyIconCount, CurrencyFlight, IconDelay, IconWait, false,
        Guard(&currency, [&currency](const INumeralEx& share) { currency.AddGame(share); }));
  };
  pay(playerDataManager->ItemStatusController().GoldStatusData(), offer.gold);
  pay(playerDataManager->ItemStatusController().MatatabiStatusData(), offer.matatabi);
  playerDataManager->AddItemReal(offer.items, PaymentType::Free);
  uIIconManager->AddItemGame(offer.items, position, false);
  Director::I().Sound().PlayUISe(SeDefine::CollectItem1);
  Director::I().Sound().PlayUISe(SeDefine::CollectItem2, LandingSoundDelay);
}

// Either the offer or the countdown is visible. A last claim at 1000 with an interval of 600
// counts down to 1600; the method then runs again and asks the controller afresh rather than
// assuming that the reward is ready.
void OfflineRewardDialog::SetAdRewardDialogButton() {
  const bool isPossible = Controller().IsPossibleAdOfflineReward();
  adRewardDialogButton->SetPossible(isPossible);
  rewardUpObject->SetActive(isPossible);
  adRewardTimeText->GetNode().SetActive(!isPossible);
  if (isPossible) return;
  adRewardTimeText->CountDownTo(
      OfflineRewardController::GetAdRewardInterval + Controller().LastAdOfflineRewardTime(),
      [](std::int64_t left) { return Format(GetText("Hud/ReadyIn"), UserCommonManager::GetTimeFormatMinute(left)); },
      [this] { SetAdRewardDialogButton(); });
}

bool OfflineRewardDialog::IsActive() const {
  return GetNode().IsActiveSelf() || adRewardDialog->GetNode().IsActiveSelf();
}

OfflineRewardController& OfflineRewardDialog::Controller() const {
  return playerDataManager->OfflineRewardController();
}

void OfflineRewardDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("stageNameText", stageNameText);
  field("offlineTimeText", offlineTimeText);
  field("goldPerMinuteText", goldPerMinuteText);
  field("matatabiPerMinuteText", matatabiPerMinuteText);
  field("freeScroll", freeScroll);
  field("adScroll", adScroll);
  field("getRewardButton", getRewardButton);
  field("adRewardDialogButton", adRewardDialogButton);
  field("rewardUpObject", rewardUpObject);
  field("rewardUpText", rewardUpText);
  field("adRewardTimeText", adRewardTimeText);
  field("adGetRewardButton", adGetRewardButton);
  field("adRewardDialog", adRewardDialog);
  field("adDialogText", adDialogText);
}

}  // namespace Vessil::MainGame::UI
