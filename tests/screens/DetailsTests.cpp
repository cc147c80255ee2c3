/*
 * Tests the detail dialogs of items and the lists opened by skill links, on a stage that holds
 * only these dialogs and a player. ShowDetails comes first in the tests, as it places the two
 * managers and hands them the player; after that, dialogs are opened plainly by id, from a link,
 * or with the buttons for equipping and levelling. Checks go by the names of visible nodes and by
 * callbacks that count. Many of them change the player while a dialog is open, or open one during
 * another's animation, because the dialogs are reused and must not carry over anything from the
 * item before.
 */
#include <gmock/gmock.h>

#include "core/define/ColorDefine.h"
#include "core/localization/TermStore.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "rules/skills/SkillLinks.h"
#include "screens/details/GuardianStatusDialog.h"
#include "screens/details/ItemStatusDialogManager.h"
#include "screens/details/SkillDetailDialog.h"
#include "screens/details/SkillDetailDialogManager.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/details/TacticsStatusDialog.h"
#include "screens/details/WeaponArmorStatusDialog.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;
using testing::Ge;
using testing::HasSubstr;

// The leading digit goes with the family of dialog, except that some moves open the general one.
// LastWeapon has no successor to merge into, which the merging test depends on.
constexpr int Twig = 100001, Spoon = 100002, LastWeapon = 100028, CatPunch = 400001, Bomb = 400003, Pounce = 500001,
              Volley = 500011, Shiba = 600001, Kitsune = 600007, WindChime = 700003;

class DetailsTest : public Testing::PlayerFixture {
 protected:
  // The managers are null until this has run. Both sit on the one placed node, so the second is
  // fetched from the first.
  void ShowDetails() {
    Boot();
    items = &Place<ItemStatusDialogManager>("DetailDialogs");
    items->Initialize(*player);
    items->SetTaskDialogCloseAction([this] { ++closings; });
    skills = items->GetNode().GetComponent<SkillDetailDialogManager>();
    skills->Initialize(*player);
  }
  // Opens the plain view, which has no button for levelling. Tests that need orders or comparisons
  // call OpenEquipDialog on the family's dialog.
  void Open(int id) {
    items->OpenDialog(*player->GetItemStatusData(id));
    Settle();
  }
  // Passes through the text's own link handling and not straight to the manager, so the connection
  // between them is tested too.
  void OpenLink(const std::string& id) {
    SkillText::OpenLink(id);
    Settle();
  }
  LevelUpItemStatusData& Levelled(int id) const { return *player->GetLevelUpItemData(id); }
  // Visible returns null for a node that is not on show, so this helper and the two below suit
  // only nodes known to be visible.
  static std::string TextOf(std::string_view name) { return Visible(name)->GetComponent<TextEx>()->Text(); }
  static Color ColorOf(std::string_view name) { return Visible(name)->GetComponent<Graphic>()->GetColor(); }
  static bool IsEnabled(std::string_view name) { return Visible(name)->GetComponent<CommonButton>()->IsEnable(); }
  // Counts child nodes whether shown or hidden, which reveals a dialog that was created anew where
  // an old one could have served.
  std::size_t DialogCount() const { return items->GetNode().Children().size(); }
  /// From the top.
  static std::vector<std::size_t> Rows() {
    std::vector<std::size_t> sizes;
    // Gives the number of active entries for each active row, so {1} means a single row with one
    // entry.
    for (const Node* row : Visible("itemPanel")->ActiveChildren()) sizes.push_back(row->ActiveChildren().size());
    return sizes;
  }

  ItemStatusDialogManager* items = nullptr;
  SkillDetailDialogManager* skills = nullptr;
  int closings = 0;
};

TEST_F(DetailsTest, EveryKindOfItemOpensTheDialogOfItsFamily) {
  ShowDetails();
  EXPECT_FALSE(items->IsButtonEnable(50));
  const std::pair<int, const char*> cases[] = {
      {Twig, "weaponArmorStatusDialog"}, {200001, "weaponArmorStatusDialog"}, {Bomb, "specialMoveStatusDialog"},
      {Volley, "tacticsStatusDialog"},   {Kitsune, "guardianStatusDialog"},   {WindChime, "sacredTreasureStatusDialog"},
      {300001, "itemStatusDialog"},      {900001, "itemStatusDialog"},        {-1, "itemStatusDialog"},
      {-2, "itemStatusDialog"},          {400022, "itemStatusDialog"}};  // A move that only skills fire.
  for (const auto& [id, dialog] : cases) {
    // Adds the id to a failure, since every case runs the same checks.
    SCOPED_TRACE(id);
    Open(id);
    engine.Wait(0.5);
    Shot(fmt::format("plain{}", id));
    EXPECT_TRUE(Visible(dialog));
    EXPECT_TRUE(Shows(player->GetItemStatusData(id)->Name()));
    EXPECT_FALSE(Visible("levelUpButton"));
    Back();
    EXPECT_FALSE(items->IsOpenDialog());
  }
  // Asked after the loop, so that the texts of every dialog opened above have been looked up.
  EXPECT_THAT(TermStore::I().MissingTerms(), testing::IsEmpty());
}

TEST_F(DetailsTest, AnUnknownComradeIsASilhouetteAndAPackTellsItsWorth) {
  ShowDetails();
  Open(900008);
  EXPECT_EQ(ColorOf("itemIcon"), Color::Black());
  EXPECT_FALSE(Visible("rarityText"));
  Back();
  Open(310001);
  EXPECT_EQ(ColorOf("itemIcon"), Color::White());
  EXPECT_THAT(TextOf("descriptionText"), HasSubstr("\n\n1h:"));
}

TEST_F(DetailsTest, DialogsStackCloseInOrderAndCountAsOne) {
  ShowDetails();
  int tabTold = 0;
  WeaponArmorStatusDialog& first = items->WeaponArmorStatusDialog();
  first.OpenEquipDialog(Levelled(Twig), [&] { ++tabTold; });
  Settle();
  // Opens a list above the first dialog. Its entry then opens a second dialog of the same family,
  // which needs an instance of its own while the first stays active below.
  OpenLink(SkillLinks::GetStatusLinkText(Spoon));
  Tap("entry");
  const std::size_t count = DialogCount();
  EXPECT_EQ(TextOf("titleText"), Levelled(Spoon).Name());
  EXPECT_TRUE(Visible("weaponArmorStatusDialog")->FindDescendant("closeScreenButton")->IsActiveSelf());

  Back();
  EXPECT_EQ(closings, 0);
  Tap("entry");
  // Opening the entry again must reuse the hidden second dialog instead of adding a node.
  EXPECT_EQ(DialogCount(), count);
  // The two steps back close the second weapon dialog and then the list, leaving the first one
  // with its original item.
  Back();
  Back();
  EXPECT_EQ(first.StatusData(), &Levelled(Twig));
  Back();
  // The whole stack reports a single closing, and the action given to the first dialog runs once.
  EXPECT_EQ(std::pair(closings, tabTold), std::pair(1, 1));

  Open(Spoon);
  EXPECT_EQ(first.StatusData(), &Levelled(Spoon));
  Back();
  // The plain opening reused the first dialog, so its earlier action must have been dropped or the
  // count would be 2.
  EXPECT_EQ(tabTold, 1);
}

TEST_F(DetailsTest, GearIsComparedWithWhatIsWornAndFollowsThePlayer) {
  ShowDetails();
  WeaponArmorStatusDialog& dialog = items->WeaponArmorStatusDialog();
  // Names Spoon as the strongest item, which the notice icon depends on. It may appear only once
  // the item is owned and not yet worn.
  dialog.SetMaxStatusItemData(Spoon);
  dialog.OpenEquipDialog(Levelled(Spoon), {});
  Settle();
  EXPECT_TRUE(Visible("blackCoverImage"));
  EXPECT_FALSE(Visible("levelText") || IsEnabled("equipButton") || IsEnabled("levelUpButton"));

  // The dialog is not reopened or updated before the checks, so it has to follow the player's
  // stock by itself.
  Give(Spoon, 30);
  Shot("weapon");
  EXPECT_TRUE(IsEnabled("equipButton") && IsEnabled("levelUpButton") && Visible("maxPowerNoticeIcon"));
  EXPECT_EQ(ColorOf("changeParameter"), ColorDefine::Yellow2);

  player->WeaponStatusController().SetAttackRate({{Spoon, 2.f}});
  // Unlike a change of stock, a changed attack rate is shown after an explicit update.
  dialog.StatusUpdate();
  EXPECT_THAT(TextOf("statusText"), HasSubstr("<size=70%>(+"));

  player->WeaponStatusController().SetEquipmentId(Spoon);
  EXPECT_TRUE(Visible("equipText"));
  EXPECT_FALSE(Visible("parameterContent") || IsEnabled("equipButton") || Visible("maxPowerNoticeIcon"));
}

TEST_F(DetailsTest, OnlyAnItemWithASuccessorCanBeMerged) {
  ShowDetails();
  for (const int id : {Twig, LastWeapon}) {
    // A huge stock rules out quantity as the reason for a disabled button, leaving only the
    // missing successor.
    Give(id, 1e7);
    Levelled(id).LevelUp();
    items->WeaponArmorStatusDialog().OpenEquipDialog(Levelled(id), {});
    EXPECT_EQ(Shows("Merge"), id == Twig);
    EXPECT_EQ(Visible("quantityText") != nullptr, id == Twig);
    EXPECT_EQ(IsEnabled("levelUpButton"), id == Twig);
  }
}

TEST_F(DetailsTest, AClosingDialogTakesNoOrdersAndCanBeOpenedAgain) {
  ShowDetails();
  Give(Bomb);
  int orders = 0;
  SpecialMoveStatusDialog& dialog = items->SpecialMoveStatusDialog();
  dialog.SetCallback({}, [&] { ++orders; });
  dialog.OpenEquipDialog(static_cast<SpecialMoveStatusData&>(Levelled(Bomb)), {});
  Settle();
  Shot("move");
  const Node& badges = *Visible("specialMoveCategoryIconList")->Parent();
  EXPECT_EQ(badges.ActiveChildren().size(), 2u);

  dialog.CloseDialog();
  // Calls the button's action directly, past any input blocking, to show that the closing dialog
  // itself ignores the order.
  dialog.EquipButton().ClickCallback()();
  EXPECT_EQ(orders, 0);
  // Opened while the closing is still running. The full second of waiting lets a late end of that
  // closing show itself, should it hide the new content.
  dialog.OpenEquipDialog(static_cast<SpecialMoveStatusData&>(Levelled(CatPunch)), {});
  engine.Wait(1);
  EXPECT_TRUE(Shows(Levelled(CatPunch).Name()));
  // Bomb filled two badges and CatPunch needs one, so a badge left from the first item would be
  // counted here.
  EXPECT_EQ(badges.ActiveChildren().size(), 1u);
}

TEST_F(DetailsTest, ATacticsChainStopsAtTheFirstSkillThatIsNotInEffect) {
  ShowDetails();
  Give(Pounce, 1e5);
  Levelled(Pounce).LevelUp();
  Give(Volley, 12);
  Levelled(Volley).LevelUp();
  TacticsStatusDialog& dialog = items->TacticsStatusDialog();
  // Gives one flag for each skill row, true when the named arrow has that row's active colour.
  const auto lit = [&](const char* arrow) {
    std::vector<bool> flags;
    for (const TacticsSkillPanel* row : dialog.GetNode().GetComponentsInChildren<TacticsSkillPanel>()) {
      flags.push_back(row->GetNode().FindDescendant(arrow)->GetComponent<Image>()->GetColor() == row->ActiveColor);
    }
    return flags;
  };
  // The third asks for hero level 30.
  dialog.OpenEquipDialog(static_cast<TacticsStatusData&>(Levelled(Pounce)), false, true, {});
  Settle();
  // A row's front arrow is lit when the row before it is in effect, and the first one is lit as
  // well. With the first two skills in effect the front arrows read true, true, true, false, while
  // the rows' own arrows already stop at the third.
  EXPECT_THAT(lit("frontArrow"), ElementsAre(true, true, true, false));
  EXPECT_THAT(lit("selfArrow"), ElementsAre(true, true, false, false));
  EXPECT_FALSE(Visible("leftButton") || Visible("lockOverlap") || Visible("achieveCheckImage"));

  // Levelling hit points is enough to raise the hero level, so the loop ends at 30 and meets the
  // third skill's condition.
  while (player->HeroStatusController().HeroLevel() < 30) {
    player->HeroStatusController().GetLevelUpData(HeroStatusType::HitPoint).LevelUp();
  }
  dialog.StatusUpdate();
  EXPECT_THAT(lit("selfArrow"), ElementsAre(true, true, true, false));
  EXPECT_TRUE(Visible("achieveCheckImage"));

  // The last asks for two things.
  dialog.OpenEquipDialog(static_cast<TacticsStatusData&>(Levelled(Volley)), true, true, {});
  Shot("tactics");
  EXPECT_EQ(Visible("skillRequest")->ActiveChildren().size(), 2u);
  EXPECT_TRUE(Visible("lockOverlap"));
}

TEST_F(DetailsTest, AGuardiansSlotsOpenOnlyInItsTabsView) {
  ShowDetails();
  // Four copies provide the limit breaks the first slot needs, so only the kind of view decides
  // whether a tap opens it.
  Give(Shiba, 4);
  GuardianStatusData& shiba = *player->GuardianStatusController().GetData(Shiba);
  Open(Shiba);
  Tap("guardianSlotButtonList");
  EXPECT_FALSE(shiba.IsOpenSlot(0));
  Back();

  GuardianStatusDialog& dialog = items->GuardianStatusDialog();
  int levelUps = 0;
  dialog.SetCallback([&] { ++levelUps; }, {}, {}, {});
  dialog.OpenEquipDialog(shiba, true, true, {});
  engine.Wait(0.5);
  Shot("guardian");
  Tap("guardianSlotButtonList");
  EXPECT_TRUE(shiba.IsOpenSlot(0));
  Give(600002);
  // Switches guardian during the slot's opening. After 1.5 s the late end of that animation must
  // not have hidden the count of the new guardian.
  dialog.OpenEquipDialog(*player->GuardianStatusController().GetData(600002), true, true, {});
  engine.Wait(1.5);
  EXPECT_TRUE(Visible("limitBreakCountText")) << "the slot was still opening when the arrow was tapped";
  dialog.OpenEquipDialog(shiba, true, true, {});
  engine.Wait(0.5);

  EXPECT_EQ(ColorOf("costText"), ColorDefine::Red);
  // The red cost does not block the button: the dialog reports the tap and leaves the payment to
  // its callback.
  Tap("levelUpButton");
  EXPECT_EQ(levelUps, 1);
  // The colour must change without reopening, as must the labels when the guardian is equipped
  // below.
  Give(ItemType::GuardianOrb, 5000);
  EXPECT_EQ(ColorOf("costText"), Color::White());

  EXPECT_TRUE(Shows("Send Out"));
  player->GuardianStatusController().AddEquipmentId(Shiba, 0);
  EXPECT_TRUE(Shows("Remove") && Visible("equipText"));
  while (!shiba.IsMaxLevel()) shiba.LevelUp();
  dialog.OnLevelUp();
  EXPECT_FALSE(Visible("levelUpButton") || Visible("guardianOrbText"));

  dialog.OpenEquipDialog(*player->GuardianStatusController().GetData(Kitsune), true, true, {});
  const auto& figure = *Visible("skeletonGraphic")->GetComponent<SkeletonGraphic>();
  // Kitsune is not owned and will be a silhouette, but its figure arrives later. Darkening at once
  // would blacken the owned guardian still on stage.
  EXPECT_EQ(figure.GetColor(), Color::White()) << "the stage still has the one before, which is owned";
  engine.Wait(0.5);
  EXPECT_EQ(figure.GetColor(), Color::Black());
}

TEST_F(DetailsTest, TheWindChimeCountsItsOfflineItems) {
  ShowDetails();
  Give(WindChime);
  Open(WindChime);
  // The number stands between markup tags, so the angle brackets make sure that the whole value is
  // 2.
  EXPECT_THAT(TextOf("skillText"), HasSubstr(">+2<"));
}

TEST_F(DetailsTest, ALinkListsWhatItNames) {
  ShowDetails();
  // Covers unknown ids, trailing letters, negative numbers, items and comrades that have no list,
  // values outside a range and a missing number. A link that cannot be resolved opens nothing.
  for (const char* id : {"Status_50", "Status_1x", "Status_-1", "Status_300001", "Status_900001", "KnowledgeType_7",
                         "ComradeType_0", "SpecialMoveCategory_", "?"}) {
    OpenLink(id);
    EXPECT_FALSE(skills->IsOpenDialog()) << id;
  }

  Give(CatPunch, 3);
  OpenLink(SkillLinks::GetSpecialMoveCategoryLinkText(SpecialMoveCategory::CatPad));
  Shot("category");
  // Lower bounds let the category gain moves without breaking the test.
  EXPECT_THAT(Rows(), ElementsAre(Ge(3u), Ge(4u)));
  Back();

  player->ComradeStatusController().GetComrade(1)->Open();
  OpenLink(SkillLinks::GetKnowledgeLinkText(KnowledgeType::Fire));
  Shot("knowledge");
  EXPECT_TRUE(Visible("knowledgesParent"));
  Tap("entry");
  // Entries in the list of a knowledge are not items, so tapping one opens no item dialog.
  EXPECT_FALSE(items->IsOpenDialog());
  Back();

  OpenLink(SkillLinks::GetComradeLinkText(ComradeType::Comrade12));
  EXPECT_THAT(Rows(), ElementsAre(1));
  EXPECT_FALSE(Visible("knowledgesParent"));
  Back();

  OpenLink("SkillSpecialMove");
  // No skill in effect fires a move yet, so the dialog opens with a note in place of rows.
  EXPECT_TRUE(Visible("noneText"));
  Back();
  // The sparrow fires a common move now and then.
  Give(600002);
  player->GuardianStatusController().AddEquipmentId(600002, 0);
  OpenLink("SkillSpecialMove");
  EXPECT_THAT(Rows(), ElementsAre(3));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
