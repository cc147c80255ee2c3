/*
 * Plays the shop channel in a running game scene: purchases and their recovery, the rules for
 * which packs are shown, their layout, and the gacha machines. Tests prepare tables, the sale list
 * and saved data first, then call Enter and open a tab. The purchase tests compare three things:
 * the gems in play, the gems found after a reboot, and the transactions the store still holds as
 * pending. A purchase may leave the pending list only once its goods are saved.
 */
#include <gmock/gmock.h>

#include "core/TemporaryDataStorage.h"
#include "data/save/SaveStore.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "network/records/ItemShopData.h"
#include "services/purchase/PurchaseManager.h"
#include "shop/UIShopManager.h"
#include "shop/gacha/UIGachaContent.h"
#include "shop/packs/UISpecialContent.h"
#include "support/GameSceneFixture.h"
#include "ui/screen/FadeManager.h"

namespace Vessil::MainGame::UI {
namespace {

using enum ShopItemType;
using Tab = UIShopManager::DialogType;
using testing::HasSubstr;

/// Stands in front of the store and never hears of a finish, as if the game had been killed just before it.
class DeafStore : public Store {
 public:
  // The default argument is evaluated before the Store base is constructed, so real is the store
  // in place until then and not this object.
  explicit DeafStore(Store& real = Store::I()) : real(real) {}

  Task<> Initialize(std::vector<Listing> catalogue) override { return real.Initialize(std::move(catalogue)); }
  PurchaseProduct Product(const std::string& productId) const override { return real.Product(productId); }
  Task<std::optional<Transaction>> Purchase(std::string productId) override { return real.Purchase(productId); }
  std::vector<Transaction> Pending() const override { return real.Pending(); }
  // Dropping the call leaves the transaction in the real store's pending list.
  void Finish(std::int64_t) override {}

 private:
  Store& real;
};

class ShopChannel : public Testing::GameSceneFixture {
 protected:
  static constexpr int GemId = Define::ItemId(ItemType::Gem);

  // Runs before Enter, so the scene starts with every type of the catalogue on sale at version 1.
  ShopChannel() {
    DataStore::Quest::SaveMissionNumber(7);  // Only the gear machine is open.
    std::vector<ShopItemType> all;
    for (const auto& [type, entry] : PurchaseManager::PurchaseItemDataList()) all.push_back(type);
    List(all);
  }

  // In a running scene, UpdateShopData has to follow for the shop to take up the new list. The
  // version matters to purchase counts: a higher one starts a limited pack afresh.
  static void List(const std::vector<ShopItemType>& types, int version = 1) {
    std::vector<Vessil::Data::Network::ItemShopData> list;
    for (const ShopItemType type : types) list.push_back({.Version = version, .ShopItemGroup = static_cast<int>(type)});
    Director::I().Storage().Add(TempKey::ShopData, list);
  }
  // Gives the first row of the type for editing and does not check that there is one. Look it up
  // anew after rows are erased, since erasing moves the others.
  static ShopMasterData& Row(ShopItemType type) {
    return *std::ranges::find(Tables().ShopData, static_cast<int>(type), &ShopMasterData::Group);
  }

  UIShopManager& Shop() const { return *scene->Hub().GetNode().GetComponentInChildren<UIShopManager>(); }
  void Open(Tab tab) {
    scene->Hub().GetNode().GetComponentInChildren<ChannelButtonManager>()->ForceChangeChannel(ChannelType::Shop,
                                                                                              static_cast<int>(tab));
    engine.Wait(0.5);
  }
  // The waits let the confirmation sheet arrive before the tap and the purchase run its course
  // after it.
  void Pay() {
    engine.Wait(0.4);
    Tap("choice");
    engine.Wait(0.5);
  }
  void Buy(ShopItemType type) {
    Shop().OnClickPurchase(type);
    Pay();
  }
  void CloseReward() {
    Back();
    engine.Wait(0.6);
  }
  /// As if the game had been killed between the payment and the grant.
  void PayBeforeEntering(ShopItemType type) {
    // No scene has been entered and no purchase callback is set here, so the payment goes through
    // but nothing is granted.
    Start(&listener, Director::I().Purchase().Initialize());
    Director::I().Purchase().Buy(type);
    Pay();
  }

  static std::string TextOf(Node* parent, std::string_view name) {
    return parent->FindDescendant(name)->GetComponent<TextEx>()->Text();
  }
  static Rect Box(std::string_view name) { return Visible(name)->WorldRect(); }
  static std::size_t Pending() { return Store::I().Pending().size(); }
  double Gems() const { return NumeralEx(Player().ItemStatusController().GemStatusData().RealQuantity()).GetValueD(); }
  /// What a restart would find, were the game killed now. It ends the playing.
  double SavedGems() {
    // Closing the files before the boot makes it read them again, so gems that were only in memory
    // do not count.
    SaveStore::I().CloseAll();
    Boot();
    return Count(ItemType::Gem);
  }
  void Draw(GachaLotType type) {
    Shop().UIGachaContent().WeaponArmorGachaPanel().OnLottery(type);
    // A failed ASSERT leaves only this helper; the calling test carries on.
    ASSERT_TRUE(engine.WaitUntil([] { return Visible("autoButton"); }, 60));
    Tap("closeButton");
  }
};

TEST_F(ShopChannel, APurchaseIsOnDiskAndFinishedBeforeItsDialogCloses) {
  Enter();
  const double before = Gems();
  Buy(ShopGem2880);
  EXPECT_TRUE(Shows("Thank You!"));
  // Checked while the thank-you dialog is still open: finishing must not wait for the player to
  // close it.
  EXPECT_EQ(Pending(), 0u);
  EXPECT_EQ(SavedGems(), before + 2880);
}

TEST_F(ShopChannel, APurchaseThatCannotBeSavedStaysPendingUntilASaveSucceeds) {
  Enter();
  const double before = Gems();
  engine.allowsDefects = true;
  // The change of shop status is raised in the middle of the purchase, so the fault is armed there
  // and hits the first file operation after it. Arming it earlier could hit the payment instead.
  Player().ShopDataController().OnChangeStatus.Subscribe(
      &listener, [this] { engine.files.FailAfter(0, FaultyFileSystem::Fault::Error); });
  Buy(ShopGem600);
  // Without a fault that really struck, the pending count below would prove nothing about failed
  // saves.
  ASSERT_TRUE(engine.files.HasFailed());
  EXPECT_EQ(Pending(), 1u);

  // The gems were already in play, so the later save must finish the purchase without granting it
  // again: the total rises by 600, not 1200.
  EXPECT_TRUE(Player().SaveData(SaveDataUpload::Not));
  EXPECT_EQ(Pending(), 0u);
  EXPECT_EQ(SavedGems(), before + 600);
}

TEST_F(ShopChannel, APurchaseWhoseGoodsMeetABrokenFileStaysPending) {
  Enter();
  // The item file can no longer be read, so the goods have nowhere to go and the transaction must
  // be kept.
  SaveStore::I().ReplaceStored(SaveFileKind::ItemStatus, "scribble");
  Buy(ShopGem600);
  EXPECT_EQ(Pending(), 1u);
}

TEST_F(ShopChannel, APurchaseThatWasSavedButNotFinishedIsNotGrantedAgain) {
  Enter();
  const double before = Gems();
  {
    // The block limits the deaf store to this one purchase; afterwards Pending asks the real store
    // again.
    DeafStore store;
    Buy(ShopGem600);
  }
  ASSERT_EQ(Pending(), 1u);

  // On the second entry the transaction is still pending, yet its gems are there once. The next
  // save finishes it.
  Enter();
  EXPECT_EQ(Gems(), before + 600);
  Player().SaveData(SaveDataUpload::Not);
  EXPECT_EQ(Pending(), 0u);
  // Buying the same product again must pay out, so what is remembered is the transaction and not
  // the product: 600 + 600 = 1200.
  Buy(ShopGem600);
  EXPECT_EQ(Gems(), before + 1200);
}

TEST_F(ShopChannel, PurchasesLeftFromLastTimeAreGrantedCountedAndShownInTurn) {
  // An end time of 1 lies long in the past, which takes this pack off sale before it can be
  // granted.
  Row(MatatabiPack).SaleEndTime = 1;
  // Three are paid for and two granted, which leaves one pending.
  for (const ShopItemType type : {KobanPack, MatatabiPack, QuilloClub}) PayBeforeEntering(type);
  Director::I().Fade().FadeOut();
  engine.Wait(1);
  Enter();
  EXPECT_EQ(Pending(), 1u) << "what is not on sale cannot be granted";
  const ShopData& pack = *Player().ShopDataController().GetShopData(KobanPack);
  EXPECT_EQ(pack.BuyCount(), 1) << "the first version must not wipe it";

  std::vector<std::string> titles;
  // Closing one dialog brings up the next, so the loop collects every title until none is left.
  // Their order is not part of the check.
  for (; Visible("itemRewardDialog"); CloseReward()) titles.push_back(TextOf(Visible("itemRewardDialog"), "titleText"));
  EXPECT_THAT(titles, testing::UnorderedElementsAre("Thank You!", "Thank You!", "Daily Gems"));
  engine.Wait(5);
  const ItemStatusData& gems = Player().ItemStatusController().GemStatusData();
  EXPECT_EQ(gems.Quantity().ToString(), gems.RealQuantity().ToString());
  // The player started with no gems, so the total is the pack's gems plus one daily portion from
  // QuilloClub.
  EXPECT_EQ(Gems(), pack.GetGemCount() + UserStatusManager::GemProvidedDailyCount);
}

TEST_F(ShopChannel, EachItemOverItsCapIsAskedAboutAndOneNoBuysNothing) {
  // With 50,000,000 gems held, each of the two gem entries raises its own question while the
  // single Protein raises none, so every attempt takes two answers.
  Row(KobanPack).ShopItemDataList = {{GemId, 60'000'000}, {Define::ItemId(ItemType::Protein), 1}, {GemId, 60'000'000}};
  Enter();
  Player().AddItem(GemId, 50'000'000, PaymentType::Free);
  for (const bool isWanted : {false, true}) {
    Shop().OnClickPurchase(KobanPack);
    // The first question is always accepted. In the first round the second is refused with Back
    // and no purchase sheet may follow; in the second round both are accepted and it must appear.
    for (const bool isYes : {true, isWanted}) {
      engine.Wait(0.5);
      ASSERT_TRUE(Shows("Buy anyway?"));
      isYes ? Tap("yesButton") : Back();
    }
    engine.Wait(0.5);
    EXPECT_FALSE(Shows("Buy anyway?"));
    EXPECT_EQ(Visible("choice") != nullptr, isWanted);
  }
}

TEST_F(ShopChannel, PacksComeAndGoWithRulesLimitsOwnedItemsAndVersions) {
  // Set before Enter; it allows two purchases, which the (1/2) in the title and the empty tab
  // later rely on.
  Row(KobanPack).SaleCount = 2;
  Enter();
  Open(Tab::Special);
  EXPECT_FALSE(Visible("PremiumPass") || Visible("DungeonJumpPack") || Visible("GachaBoostPack2"));
  Buy(GachaBoostPack1);
  CloseReward();
  // Buying the first boost pack removes its card and puts the second in its place.
  EXPECT_TRUE(Visible("GachaBoostPack2") && !Visible("GachaBoostPack1"));

  // The pack needs stage 10. The fights below run without opening the tab again, so the card has
  // to appear by itself.
  EXPECT_FALSE(Visible("CharacterPack1"));
  while (Player().StageDataController().MaxStageId() < 10) FellEnemies(), engine.Wait(0.5);
  EXPECT_TRUE(Visible("CharacterPack1")) << "while the tab is open";

  // Cutting the list to two types lets the Limited tab run empty once KobanPack reaches its limit.
  List({KobanPack, ShopGem600});
  Shop().UpdateShopData();
  Open(Tab::Limited);
  Buy(KobanPack);
  CloseReward();
  EXPECT_THAT(TextOf(Visible("KobanPack"), "titleText"), HasSubstr("(1/2)"));
  // This second KobanPack uses up the limit: its card and heading go and the empty notice appears.
  // ShopGem600 is bought once for the check on counts below.
  for (const ShopItemType type : {KobanPack, ShopGem600}) Buy(type), CloseReward();
  EXPECT_TRUE(Visible("noneSaleItemText") && !Visible("dailyGreatValueTitle"));

  // Version 2 puts KobanPack back on sale, while the count of ShopGem600 stays at 1.
  List({KobanPack, ShopGem600}, 2);
  Shop().UpdateShopData();
  EXPECT_TRUE(Visible("KobanPack") && !Visible("noneSaleItemText"));
  EXPECT_EQ(Player().ShopDataController().GetShopData(ShopGem600)->BuyCount(), 1);
}

TEST_F(ShopChannel, ThePremiumPassOpensItsOfferAndLeavesWithTheSeason) {
  // One finished life is enough for the pass to be offered, whatever stage the present life has
  // reached.
  DataStore::Reincarnation::SaveReincarnationCount(1);
  Enter();
  while (Visible("itemRewardDialog") || Visible("LoginBonusDialog")) CloseReward();
  Open(Tab::Special);
  int opened = 0;
  // The card's button must call this offer, which the counter shows.
  Shop().SetPremiumPassOffer([&] { ++opened; });
  ASSERT_TRUE(Visible("PremiumPass")) << "a later life need not reach the pass's stage";
  Visible("PremiumPass")->FindDescendant("saleButton")->GetComponent<CommonButton>()->ClickCallback()();
  EXPECT_EQ(opened, 1);
  // Moves the clock one second past the end of the season; the card must leave while the tab stays
  // open.
  Skip(Player().PassController().EndTime() - Director::I().UserCommon().NowTimeValue() + 1);
  EXPECT_FALSE(Visible("PremiumPass"));
}

TEST_F(ShopChannel, CardsStandUnderTheirHeadingsAndHalvesPairWithinACategory) {
  Row(UltimatePack).Frame = ShopItemFrame::Vertical2;
  // Keeps only the rows whose Id ends in 00 or 01, so fewer rows can influence the layout.
  std::erase_if(Tables().ShopData, [](const ShopMasterData& row) { return row.Id % 100 > 1; });
  // A colour that cannot be read must not keep the card from being laid out.
  Row(LegendPack).TitleColor = "no colour";
  // Moves this pack into KobanPack's category as a half-width card, so that the two form a pair.
  Row(AdSkip24).Category = ShopItemCategory::DailyGreatValue;
  Row(AdSkip24).Frame = ShopItemFrame::Vertical1;
  List({LegendPack, UltimatePack, MatatabiPack, KobanPack, AdSkip24});
  Enter();
  Open(Tab::Limited);

  constexpr float Space = UISpecialContent::Space, Middle = 320;
  // Heights grow upwards: the bottom of the upper box less the gap must equal the top of the lower
  // one.
  const auto below = [](std::string_view upper, std::string_view lower) {
    EXPECT_NEAR(Box(upper).y - Space, Box(lower).Max().y, 0.01) << lower;
  };
  below("dailyGreatValueTitle", "AdSkip24");
  below("dailyGreatValueTitle", "KobanPack");
  // The halves meet around x = 320, each half a gap away from it.
  EXPECT_NEAR(Box("AdSkip24").Max().x, Middle - Space / 2, 0.01);
  EXPECT_NEAR(Box("KobanPack").x, Middle + Space / 2, 0.01);
  below("KobanPack", "MatatabiPack");
  EXPECT_NEAR(Box("MatatabiPack").Center().x, Middle, 0.01);
  below("MatatabiPack", "limitTimePackTitle");
  // UltimatePack is a half as well but belongs to the next category, so it starts a row of its own
  // on the left.
  EXPECT_NEAR(Box("UltimatePack").x, Box("AdSkip24").x, 0.01);
  below("LegendPack", "freeGemPanel");
  // None of the five listed packs belongs to this category, so its heading must not appear.
  EXPECT_FALSE(Visible("dungeonPackTitle"));
}

TEST_F(ShopChannel, EveryShippedPackFitsItsFrameAndHasItsDecoration) {
  Enter();
  // Compares the tables with the templates directly, so packs that are not on show now are covered
  // too.
  const auto frames = Templates::I().Prototype("ShopPackFrames").GetComponentsInChildren<SpecialItemPackPanel>();
  for (const ShopMasterData& row : Tables().ShopData) {
    if (row.Category == ShopItemCategory::Gem) continue;
    SCOPED_TRACE(EnumName(ShopItemType{row.Group}));
    const auto frame = std::ranges::find(frames, row.Frame, &SpecialItemPackPanel::ShopItemFrame);
    ASSERT_NE(frame, frames.end());
    const Node& card = (*frame)->GetNode();
    // A frame may have spare icons, but with too few some items of the pack would have no place.
    EXPECT_GE(card.GetComponentsInChildren<ItemNameIcon>().size(), row.ShopItemDataList.size());
    // Only frames with a place for an animation need a decoration of the row's name.
    if (!card.FindDescendant("animationParent")) continue;
    EXPECT_TRUE(Templates::I().Prototype("ShopPackDecorations").FindDescendant(row.AnimationName)) << "no decoration";
  }
}

TEST_F(ShopChannel, TheBadgeFollowsTheVideoDrawsOfOpenMachines) {
  Enter();
  Open(Tab::Gacha);
  const Node& badge = Shop().GachaButton().Badge()->GetNode();
  // Each round uses one video draw. The badge is still off 590 seconds later and returns after 10
  // more, which the next round checks; after the third draw it stays off.
  for (int draws = 1; draws <= 3; ++draws) {
    EXPECT_TRUE(badge.IsActiveSelf());
    Draw(GachaLotType::Ad);
    Skip(590);
    EXPECT_FALSE(badge.IsActiveSelf());
    Skip(10);
  }
  EXPECT_FALSE(badge.IsActiveSelf()) << "the other machines are locked";
}

TEST_F(ShopChannel, TheLostDrawsComeBackWhenTheGaugeFills) {
  DataStore::Reincarnation::SaveReincarnationCount(1);
  DataStore::Gacha::SaveGachaReconstructionFlag(true);
  NormalGachaSaveData gear;
  gear.GachaType = GachaType::WeaponArmor;
  // The gauge starts five short of 10000 with 2000 lost draws on record, so a single video draw is
  // enough to fill it.
  gear.Level = 7;
  gear.Count = 9995;
  gear.LostGachaCount = 2000;
  DataStore::Gacha::SaveGachaDataList({gear});
  Enter();
  while (Visible("itemRewardDialog") || Visible("LoginBonusDialog")) CloseReward();
  Open(Tab::Gacha);
  EXPECT_TRUE(Shows("9995/10000") && !Visible("gaugeMaxObject"));
  Draw(GachaLotType::Ad);
  engine.Wait(4);
  EXPECT_TRUE(Visible("gaugeMaxObject"));
  EXPECT_EQ(TextOf(Visible("weaponArmorGachaPanel"), "pointText"), "1005/9000");
}

}  // namespace
}  // namespace Vessil::MainGame::UI
