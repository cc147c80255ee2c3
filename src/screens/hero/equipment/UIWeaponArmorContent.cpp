/*
 * Shows either the weapons or the armour on one page, with itemKind deciding which controller,
 * rate, icons and scroll position are used. Both families are watched from Initialize on, so both
 * tabs' badges stay current, while the page itself is redrawn for the family on show. Open
 * rebuilds everything for the current kind, and LevelsChanged then scrolls the grid when another
 * item becomes the strongest.
 */
#include "screens/hero/equipment/UIWeaponArmorContent.h"

#include "core/utility/NumberUnit.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Button.h"
#include "screens/comrades/dialogs/ProfileDialog.h"
#include "screens/details/ItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

namespace {

// True if the points or an item can be levelled, or if something stronger than the equipped item
// is owned. A strongest value of 120 against 100 equipped counts, an equal one does not. With no
// strongest item, only the first two tests matter.
bool CanImprove(const IWeaponArmorStatusController& family) {
  const IWeaponArmorStatus* strongest = family.GetHighestStatusData();
  return family.IsPossibleItemPointLevelUp() || family.IsPossibleLevelUp() ||
         (strongest && strongest->Value() > family.EquipmentData().Value());
}

}  // namespace

void UIWeaponArmorContent::Initialize(const HeroStatusController& hero, WeaponStatusController& weapons,
                                      ArmorStatusController& armor) {
  // All three are stored before the base's Initialize, which already asks for the current family
  // and its rate.
  heroStatusController = &hero;
  weaponStatusController = &weapons;
  armorStatusController = &armor;
  UILevelUpItemContent::Initialize();
  // The callbacks ask for the family when they run, so one registration serves both kinds.
  Dialog().SetCallback([this] { LevelUp(); },
                       [this] { LevelUpItemStatusController().SetEquipmentId(DialogItem()->Id()); });
  reinforceIconScroll->SetClickItem([this](ReinforceLevelUpItemIcon& cell) { TapItem(*cell.LevelUpItemStatusData()); },
                                    {});
  equipItemButton->SetClick([this] { TapItem(LevelUpItemStatusController().EquipmentData()); });
  dialogCloseButton->OnClick.Subscribe(this, [this] { Dialog().CloseDialog(); });
  profileButton->SetClick([this] {
    // The item dialog is closed before the profile opens.
    if (DialogItem()) Dialog().CloseDialog();
    profileDialog->OpenDialog(nullptr);
  });

  Watch(weapons, *weaponNoticeIcon);
  Watch(armor, *armorNoticeIcon);
  // Only weapons report this event. It can change how the equipped weapon compares with the
  // strongest, so the badge is worked out again.
  weapons.OnAddAttackValue.Subscribe(this, [this, &weapons] {
    weaponNoticeIcon->SetActive(CanImprove(weapons));
    if (IsShown()) StatusUpdate();
  });
  hero.OnHeroLevelUpCallback.Subscribe(this, &UIWeaponArmorContent::ShowHeroLevel);
}

// Subscribes one handler to every event that can change a family's badge. The handler keeps
// references to the family and the badge, so both must outlive the subscriptions.
void UIWeaponArmorContent::Watch(IWeaponArmorStatusController& family, NoticeIcon& badge) {
  const auto changed = [this, &family, &badge] {
    badge.SetActive(CanImprove(family));
    // The badge is already updated here, whatever is on show. The rest draws the current family
    // only, so a change to the armour does not redraw the page while it shows weapons.
    if (!IsShown() || &family != &LevelUpItemStatusController()) return;
    SetAllLevelUpButton();
    StatusUpdate();
  };
  for (const Event<>* change : std::initializer_list<const Event<>*>{
           &family.OnItemPointLevelUp, &family.OnChangeEquipment, &family.OnChangeQuantity, &family.OnHas}) {
    change->Subscribe(this, changed);
  }
  // This event carries an int that the handler has no use for, hence the wrapper.
  family.OnLevelUp.Subscribe(this, [changed](int) { changed(); });
  family.OnItemPointLevelUp.Subscribe(this, [this] { SetGauge(false); });
  family.OnHas.Subscribe(this, [this] {
    SetGauge(false);
    if (IsShown()) MarkStrongest();
  });
  // Run once now, so that the badge is right before the first event.
  changed();
}

void UIWeaponArmorContent::Open() {
  // Changing between Weapon and Armor does not close the page, so a dialog left from the other
  // kind is put away here. That skips its close action, and so the close button is hidden by hand
  // on the next line.
  HideDialog();
  dialogCloseButton->GetNode().SetActive(false);
  ShowKind();
  ShowHeroLevel();
  // Fills the grid, so it comes before the calls that mark items in it and scroll it.
  ShowFamily();
  StatusUpdate();
  reinforceIconScroll->SetPosition(LastPosition());
  const IWeaponArmorStatus* strongest = MarkStrongest();
  // The starting point for LevelsChanged, which scrolls only when the strongest item differs from
  // this one. 0 stands for none.
  lastStrongestId = strongest ? strongest->Id() : 0;
  // The grid starts from the remembered position and glides from there to the strongest item.
  if (strongest) GlideTo(*strongest);
}

void UIWeaponArmorContent::Close() {
  // Must come before the base's Close, since nothing is saved once the page is hidden.
  UpdateLastPosition();
  UILevelUpItemContent::Close();
}

void UIWeaponArmorContent::UpdateLastPosition() {
  if (IsShown()) LastPosition() = reinforceIconScroll->GetPosition();
}

WeaponArmorStatusDialog& UIWeaponArmorContent::WeaponArmorStatusDialog() const {
  return ItemStatusDialogManager::I().WeaponArmorStatusDialog();
}

IWeaponArmorStatusController& UIWeaponArmorContent::LevelUpItemStatusController() const {
  if (IsWeapon()) return *weaponStatusController;
  return *armorStatusController;
}

const NumeralEx& UIWeaponArmorContent::Rate() const {
  return IsWeapon() ? weaponStatusController->AssultRate() : armorStatusController->HeartRate();
}

void UIWeaponArmorContent::LevelsChanged() {
  StatusUpdate();
  const IWeaponArmorStatus* strongest = MarkStrongest();
  // The exchange stores the new id and compares the old one: going from 3 to 5 continues, while 5
  // again returns. With no strongest item, the test stops early and the stored id is kept.
  if (!strongest || std::exchange(lastStrongestId, strongest->Id()) == strongest->Id()) return;
  // No glide if the strongest item is the one already equipped.
  if (strongest->Id() != LevelUpItemStatusController().EquipmentId()) GlideTo(*strongest);
}

void UIWeaponArmorContent::ShowKind() {
  for (Image* image : typeIconList) image->SetSprite(IsWeapon() ? weaponIcon : armorIcon);
  for (Image* image : statusIconList) image->SetSprite(IsWeapon() ? attackIcon : hitPointIcon);
  itemPointLevelNameText->SetText(Localization::GetText(IsWeapon() ? "Common/AssaultLevel" : "Common/HeartLevel"));
}

void UIWeaponArmorContent::ShowHeroLevel() {
  heroLevelText->SetRichText(LevelText(heroStatusController->HeroLevel(), 17));
}

// Redraws the equipped item of the current kind and moves the grid's equipped mark to it.
void UIWeaponArmorContent::StatusUpdate() {
  IWeaponArmorStatus& equipped = LevelUpItemStatusController().EquipmentData();
  equipItemIcon->SetData(&equipped);
  equipItemNameText->SetText(equipped.Name());
  equipPossibleLevelUpIconObject->SetActive(equipped.IsPossibleLevelUp());
  levelText->SetRichText(LevelText(equipped.Level(), 16));
  statusText->SetText(NumberUnit::ToReadableString(equipped.Value(), true, true));
  reinforceIconScroll->SetEquipmentId(equipped.Id());
}

// Marks the strongest item in both the dialog and the grid, passing id 0 when there is none, and
// returns it so that callers can scroll to it.
const IWeaponArmorStatus* UIWeaponArmorContent::MarkStrongest() {
  const IWeaponArmorStatus* strongest = LevelUpItemStatusController().GetHighestStatusData();
  const int id = strongest ? strongest->Id() : 0;
  WeaponArmorStatusDialog().SetMaxStatusItemData(id);
  reinforceIconScroll->SetMaxStatusItemData(id);
  return strongest;
}

void UIWeaponArmorContent::GlideTo(const IWeaponArmorStatus& item) {
  // The grid scrolls by position in the family's list, not by item id.
  reinforceIconScroll->SetCenterAnimation(LevelUpItemStatusController().GetDataIndex(item));
}

void UIWeaponArmorContent::TapItem(LevelUpItemStatusData& item) {
  // A second tap on the item the dialog already shows closes it. This also holds for the equipped
  // item's button, which comes through here.
  if (DialogItem() == &item) return Dialog().CloseDialog();
  reinforceIconScroll->SetSelectData(&item);
  dialogCloseButton->GetNode().SetActive(true);
  // Undoes the two steps above when the dialog closes. HideDialog skips it, so code that uses
  // HideDialog has to reset both itself.
  const auto onClosed = [this] {
    reinforceIconScroll->SetSelectData(nullptr);
    dialogCloseButton->GetNode().SetActive(false);
  };
  WeaponArmorStatusDialog().OpenEquipDialog(item, Guard(this, onClosed));
}

void UIWeaponArmorContent::Fields(FieldList& field) {
  UILevelUpItemContent::Fields(field);
  field("heroLevelText", heroLevelText);
  field("equipItemIcon", equipItemIcon);
  field("equipItemButton", equipItemButton);
  field("equipItemNameText", equipItemNameText);
  field("levelText", levelText);
  field("statusText", statusText);
  field("equipPossibleLevelUpIconObject", equipPossibleLevelUpIconObject);
  field("itemPointLevelNameText", itemPointLevelNameText);
  field("typeIconList", typeIconList);
  field("weaponIcon", weaponIcon);
  field("armorIcon", armorIcon);
  field("statusIconList", statusIconList);
  field("attackIcon", attackIcon);
  field("hitPointIcon", hitPointIcon);
  field("dialogCloseButton", dialogCloseButton);
  field("weaponNoticeIcon", weaponNoticeIcon);
  field("armorNoticeIcon", armorNoticeIcon);
  field("profileButton", profileButton);
  field("profileDialog", profileDialog);
}

}  // namespace Vessil::MainGame::UI
