/*
 * Fills the hero's status tab from the player's data. Initialize() keeps a pointer to that data
 * and ties events to the Set...() methods, each of which redraws one part from scratch. Open()
 * calls all of them, which makes up for the events that Follow() ignored while the tab was closed.
 * The boosts are filtered by IsListed() and shown one to a SpecialStatusPanel.
 */
#include "screens/portrait/UIHeroStatusContent.h"

#include <algorithm>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/levels/LevelStrip.h"
#include "ranking/RankingEmblem.h"
#include "rules/PlayerControllers.h"
#include "screens/portrait/HeroStatusTable.h"
#include "ui/list/ShowRows.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

/// Comrades who came as boosts are not listed, and nor is a boost that its better version outdoes.
bool IsListed(const SpecialStatusData& boost, const UserStatusManager& user) {
  using enum SpecialStatusType;
  // The result of GetData() is used unchecked, so there must be data for each better version named
  // below, whether it is active or not.
  const auto isOutdoneBy = [&](SpecialStatusType better) { return user.GetData(better)->IsActive(); };
  if (!boost.IsActive()) return false;
  switch (boost.Type()) {
    case Comrade10Release:
    case Comrade11Release:
    case Comrade12Release: return false;
    // With both versions active only the second is listed, as it falls through to the default
    // case. With the second inactive, the first is listed.
    case AdventureCapacity1: return !isOutdoneBy(AdventureCapacity2);
    case AdventureReward1: return !isOutdoneBy(AdventureReward2);
    case TrainingTimeShorting1: return !isOutdoneBy(TrainingTimeShorting2);
    case GachaCountUp1: return !isOutdoneBy(GachaCountUp2);
    default: return true;
  }
}

}  // namespace

void SpecialStatusPanel::SetStatus(SpecialStatusData& specialStatusData) {
  icon->SetData(&specialStatusData);
  nameText->SetText(specialStatusData.Name());
  // Set both ways, since a panel is reused: a boost without a limit must hide the countdown that
  // an earlier one may have left.
  limitText->GetNode().SetActive(!specialStatusData.IsUnlimited());
  if (!specialStatusData.IsUnlimited()) limitText->CountDownTo(specialStatusData.SaveData().LimitTime);
}

void SpecialStatusPanel::Fields(FieldList& field) {
  field("icon", icon);
  field("nameText", nameText);
  field("limitText", limitText);
}

void UIHeroStatusContent::Follow(const auto& event, void (UIHeroStatusContent::*redraw)()) {
  // Takes and drops whatever arguments the event passes, so that events of different signatures
  // can share one kind of handler. The redraw reads the current state from the player's data
  // instead.
  event.Subscribe(this, [this, redraw](auto&&...) {
    if (GetNode().IsActiveInHierarchy()) (this->*redraw)();
  });
}

void UIHeroStatusContent::Initialize(const PlayerDataManager& player) {
  using Self = UIHeroStatusContent;
  // Kept as a plain pointer, so the player's data must outlive this tab. Every Set...() method
  // relies on it, and so Initialize() must come before Open().
  playerDataManager = &player;
  // The sprite and the equipment have events of their own, and SetHero() draws from both. The
  // user's name, the ranking emblem and the family levels follow no event here and are only
  // refreshed by Open().
  Follow(player.WeaponStatusController().OnChangeBattleWeaponSprite, &Self::SetHero);
  Follow(player.WeaponStatusController().OnChangeEquipment, &Self::SetHero);
  Follow(player.ArmorStatusController().OnChangeEquipment, &Self::SetHero);
  Follow(player.HeroStatusController().OnHeroLevelUpCallback, &Self::SetHero);
  Follow(player.HeroStatusController().OnChangeValueCallback, &Self::SetStatusValue);
  for (const auto& fixed : player.HeroStatusController().HeroNormalStatusDataList()) {
    Follow(fixed->OnChangeValue, &Self::SetStatusValue);
  }
  Follow(player.MainSkillManager().OnSkillUpdateCallback, &Self::SetStatusValue);
  for (const SpecialStatusData* boost : player.UserStatusManager().SpecialStatusDataList()) {
    Follow(boost->OnChangeActive, &Self::SetSpecialStatus);
    Follow(boost->OnChangeStatus, &Self::SetSpecialStatus);
  }
  scroll->OnValueChanged.Subscribe(this, [this](Vec2) { Director::I().Sound().ScrollOnValueChanged(*scroll); });
}

void UIHeroStatusContent::Open() {
  // The redraws below are called directly rather than through Follow(), so they don't depend on
  // the node being active.
  GetNode().SetActive(true);
  SetHero();
  SetUserStatus();
  SetLevel();
  SetStatusValue();
  SetSpecialStatus();
}

void UIHeroStatusContent::SetHero() {
  const WeaponStatusController& weapons = playerDataManager->WeaponStatusController();
  heroAnimation->Show(nullptr);
  // The figure carries the battle weapon's sprite, while the icon and name below come from the
  // equipped item.
  heroAnimation->SetWeapon(weapons.BattleWeaponSprite());
  heroLevelText->SetRichText(LevelText(playerDataManager->HeroStatusController().HeroLevel(), 17));

  const auto show = [](ItemIcon& icon, TextEx& name, IItemStatusData& item) {
    icon.SetData(&item);
    name.SetText(item.Name());
  };
  show(*weaponIcon, *weaponNameText, weapons.EquipmentData());
  show(*armorIcon, *armorNameText, playerDataManager->ArmorStatusController().EquipmentData());
}

void UIHeroStatusContent::SetUserStatus() {
  nameText->SetText(playerDataManager->UserStatusManager().UserName());
  // Shows the highest class reached, not the present one.
  rankingBattleRankImage->SetSprite(
      RankingEmblem(playerDataManager->RankingBattleDataController().HighestRankingClass()));
}

void UIHeroStatusContent::SetLevel() {
  const PlayerDataManager& player = *playerDataManager;
  const GuardianStatusController& guardians = player.GuardianStatusController();
  // The order is that of the text lists in the scene: entry 0 goes to the first name and the first
  // level text, and so on. Each list needs at least seven texts, or at() throws. A new family
  // needs an entry here and a text in both lists.
  const std::pair<const char*, int> families[] = {
      {"Common/AssaultLevel2", player.WeaponStatusController().ItemPointLevel()},
      {"Common/HeartLevel2", player.ArmorStatusController().ItemPointLevel()},
      {"Common/SmashLevel2", player.SpecialMoveStatusController().ItemPointLevel()},
      {"Common/StrategyLevel2", player.TacticsStatusController().ItemPointLevel()},
      {"Common/CollectorLevel2", player.HiddenTreasureStatusController().CollectorLevel()},
      {"Common/ResearchLevel2", player.ResearchDataController().ResearchLevel()},
      {"Common/SpiritLevel2", guardians.SpiritLevel()},
  };
  for (std::size_t i = 0; const auto& [term, level] : families) {
    // The term is itself a format string, which takes the percentage as its argument. The result
    // may hold markup, so it is set as rich text.
    familyNameTextList.at(i)->SetRichText(Format(Localization::GetText(term), "86%"));
    // The index moves on only here, after both texts of the row have been set.
    familyLevelTextList.at(i++)->SetText(std::to_string(level));
  }
  // The spirit part is shown once the player has at least one guardian.
  spiritObjectParent->SetActive(std::ranges::any_of(guardians.GuardianStatusDataList(), &GuardianStatusData::Has));
}

void UIHeroStatusContent::SetStatusValue() {
  std::string names, values;
  for (const HeroStatusLine& line : HeroStatusTable(*playerDataManager)) {
    // Names and values are two separate texts, so row n of one faces row n of the other only if
    // both break at the same places. The break is chosen once, before either is added to: two
    // lines give "A\nB" and "1\n2", with none in front.
    const char* lineBreak = values.empty() ? "" : "\n";
    names += lineBreak + Localization::GetText(line.term);
    values += lineBreak + line.value;
  }
  statusNameText->SetText(std::move(names));
  statusValueText->SetText(std::move(values));
}

void UIHeroStatusContent::SetSpecialStatus() {
  const UserStatusManager& user = playerDataManager->UserStatusManager();
  // A copy, so that erasing from it leaves the player's own list whole. IsListed() asks `user` for
  // the better version and not this shrinking list, so the order of the boosts doesn't matter.
  std::vector<SpecialStatusData*> boosts = user.SpecialStatusDataList();
  std::erase_if(boosts, [&](const SpecialStatusData* boost) { return !IsListed(*boost, user); });
  // Makes the panels match the number of boosts before the loop indexes them.
  ShowRows(specialStatusPanelList, boosts.size());
  for (std::size_t i = 0; i < boosts.size(); ++i) specialStatusPanelList[i]->SetStatus(*boosts[i]);
  // With nothing to list, the whole section goes, and not just its rows.
  specialStatusPanelParent->SetActive(!boosts.empty());
}

void UIHeroStatusContent::Fields(FieldList& field) {
  field("heroAnimation", heroAnimation);
  field("heroLevelText", heroLevelText);
  field("weaponIcon", weaponIcon);
  field("armorIcon", armorIcon);
  field("weaponNameText", weaponNameText);
  field("armorNameText", armorNameText);
  field("scroll", scroll);
  field("statusNameText", statusNameText);
  field("statusValueText", statusValueText);
  field("specialStatusPanelList", specialStatusPanelList);
  field("specialStatusPanelParent", specialStatusPanelParent);
  field("nameText", nameText);
  field("rankingBattleRankImage", rankingBattleRankImage);
  field("familyNameTextList", familyNameTextList);
  field("familyLevelTextList", familyLevelTextList);
  field("spiritObjectParent", spiritObjectParent);
}

}  // namespace Vessil::MainGame::UI
