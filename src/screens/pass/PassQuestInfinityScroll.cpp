/*
 * Lists the active pass quests, sorted by what the player can do with them, and pays out their
 * points. A claim goes from the panel to `GetReward`, which books the real points, sends icons to
 * the gauge and sorts the list again.
 */
#include "screens/pass/PassQuestInfinityScroll.h"

#include <algorithm>

#include "rules/pass/PassTrack.h"

namespace Vessil::MainGame::UI {

void PassQuestInfinityScroll::Initialize(PlayerDataManager& player, MoveUIIconController& icons) {
  playerDataManager = &player;
  iconController = &icons;
  questDataList = ListQuests(player.PassController().PassQuestDataList(), &PassQuestData::IsActive);
  QuestSorting();
  Initialize(
      static_cast<int>(questDataList.size()),
      [this](PassQuestPanel& panel, int index) { panel.SetData(questDataList.at(index), IsPremium()); },
      [this](const std::vector<PassQuestPanel*>& panels) { InitializeContent(panels); });
  PremiumPassOf(player).OnChangeActive.Subscribe(this, &PassQuestInfinityScroll::ResetInfo);
}

bool PassQuestInfinityScroll::IsPremium() const { return PremiumPassOf(*playerDataManager).IsActive(); }

bool PassQuestInfinityScroll::IsClaimable(const QuestPanelData& entry) const {
  const auto& quest = static_cast<const PassQuestData&>(entry.QuestData());
  // A finished premium quest does not count as claimable until the pass is active.
  return quest.IsPossibleGetReward() && (!quest.IsPremiumPass() || IsPremium());
}

bool PassQuestInfinityScroll::HasClaimable() const {
  return std::ranges::any_of(questDataList, [this](const auto& entry) { return IsClaimable(*entry); });
}

void PassQuestInfinityScroll::QuestSorting() {
  // False sorts before true: claimable quests come first, then the open ones, then those received.
  // A claimable quest 7 (false, false, 7) precedes an unfinished quest 2 (false, true, 2).
  std::ranges::stable_sort(questDataList, {}, [this](const auto& entry) {
    return std::tuple(entry->QuestData().IsReceive(), !IsClaimable(*entry), entry->QuestData().Id());
  });
}

void PassQuestInfinityScroll::ResetInfo() {
  QuestSorting();
  CommonInfinityScroll::ResetInfo();
}

void PassQuestInfinityScroll::InitializeContent(const std::vector<PassQuestPanel*>& questPanelList) {
  for (PassQuestPanel* panel : questPanelList) {
    // The position is read before `GetReward` sorts again, after which this panel may show another
    // quest.
    panel->Initialize([this, panel](IntegerEx points) { GetReward(points, panel->RewardPositioin()); });
  }
}

void PassQuestInfinityScroll::GetReward(IntegerEx itemCount, Vec2 position) {
  constexpr int IconCount = 6;
  constexpr float IconStagger = 0.075f;
  PassController& pass = playerDataManager->PassController();
  const auto points = static_cast<int>(itemCount.Value());
  // The real points are added and saved before the icons start, so a flight that is cut short
  // costs the player nothing.
  pass.AddPointReal(points);
  playerDataManager->SaveData(SaveDataUpload::Not);
  // The shown points follow through this callback, which is guarded by the pass and not by this
  // list.
  iconController->ValueAdditionGenerateIcon("", position, itemCount, IconCount, IconStagger, 0, true, {},
                                            Guard(&pass, [&pass, points] { pass.AddPointGame(points); }));
  ResetInfo();
}

void PassQuestInfinityScroll::Enabled() { ResetInfo(); }

}  // namespace Vessil::MainGame::UI
