/*
 * Buys through the confirmation sheet and records what the shop callback is asked to grant. The
 * shop object owns the callback, so destroying it stands for a closed shop, and isGrantBroken
 * makes granting throw. The granted list belongs to the fixture and outlives launches, which
 * exposes a purchase granted twice.
 */
#include "services/purchase/PurchaseManager.h"
#include "support/GameFixture.h"

namespace Vessil {
namespace {

class Purchases : public Testing::GameFixture {
 protected:
  static PurchaseManager& Manager() { return Director::I().Purchase(); }

  void OpenShop() {
    // emplace destroys the former owner first, so opening the shop again replaces it. Returning
    // true reports the grant as done.
    Manager().SetPurchaseCallback(&shop.emplace(), [this](ShopItemType type, const PurchaseProduct&) {
      if (isGrantBroken) throw std::runtime_error("the disk is full");
      granted.push_back(type);
      return true;
    });
    Start(&*shop, Manager().Initialize());
  }
  void Buy(ShopItemType type, std::string_view button = "choice") {
    Manager().Buy(type);
    engine.Wait(0.3);
    Tap(button);
  }

  std::optional<Object> shop;
  std::vector<ShopItemType> granted;
  bool isGrantBroken = false;
};

TEST_F(Purchases, EachConfirmedPurchaseIsGrantedOnce) {
  OpenShop();
  EXPECT_EQ(Manager().GetProduct(ShopItemType::QuilloClub).LocalizedPriceString, "$9.79");
  Manager().Buy(ShopItemType::KobanPack);
  engine.Wait(0.3);
  EXPECT_TRUE(Shows("Gold Pack") && Shows("$2.99"));
  Tap("dismissButton");
  Buy(ShopItemType::MatatabiPack);
  Buy(ShopItemType::MatatabiPack);
  // Reopening must not bring back the two purchases already granted, nor the dismissed one.
  OpenShop();
  EXPECT_EQ(granted, std::vector(2, ShopItemType::MatatabiPack));
}

TEST_F(Purchases, APurchaseSurvivesAFailedGrantALostShopAndAnExit) {
  OpenShop();
  isGrantBroken = true;
  Buy(ShopItemType::ShopGem600);
  isGrantBroken = false;
  shop.reset();
  Buy(ShopItemType::LegendPack);
  EXPECT_TRUE(granted.empty());

  // The first launch delivers both purchases in the order they were made; the second must leave
  // the list at two.
  for (int launch = 0; launch < 2; ++launch) {
    Quit();
    Launch();
    OpenShop();
    EXPECT_EQ(granted, (std::vector{ShopItemType::ShopGem600, ShopItemType::LegendPack}));
  }
}

TEST_F(Purchases, APurchaseThatTheStoreCannotKeepIsToldOfAndCanBeMadeAgain) {
  OpenShop();
  // The very next file operation fails, so the purchase cannot be recorded. After Recover, one
  // grant shows that the failed attempt left nothing behind.
  engine.files.FailAfter(0, FaultyFileSystem::Fault::FullDisk);
  Buy(ShopItemType::LegendPack);
  EXPECT_TRUE(Shows("you have not been charged"));
  Back();
  engine.files.Recover();
  Buy(ShopItemType::LegendPack);
  EXPECT_EQ(granted, std::vector{ShopItemType::LegendPack});
}

}  // namespace
}  // namespace Vessil
