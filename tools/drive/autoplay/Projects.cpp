/*
 * Looks after the work that goes on by itself once started: adventures, training and research.
 * Each chore first finds out whether there is anything to do, then opens its channel and works
 * through the buttons there. Nodes that are not found come back as null and taps on them answer
 * false, so most steps need no check of their own.
 */
#include <fmt/format.h>

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "rules/research/LabRules.h"
#include "screens/lab/UILabContent.h"
#include "screens/training/TrainingPanel.h"

namespace Drive::Autoplay {
namespace {

// A haul begun at second 1000 is due from second 3700.
constexpr int SecondsBetweenHauls = 45 * 60;

/// Those who are good at the area, and are not elsewhere.
std::vector<int> PartyFor(const PlayerDataManager& player, const AdventureData& area) {
  // May be empty, and callers take that to mean that nobody can be added.
  std::vector<int> party;
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    const bool isFree = comrade->IsOpen() && !player.AdventureDataController().GetBeyondAdventure(comrade->Id());
    if (isFree && comrade->ForteAdventureId() == area.Id()) party.push_back(comrade->Id());
  }
  return party;
}

}  // namespace

void Adventure(const Turn& turn) {
  Hands& hands = turn.hands;
  const auto& areas = turn.player.AdventureDataController().AdventureDataList();
  const auto isHaulDue = [now = Director::I().UserCommon().NowTimeValue()](const auto& area) {
    return area->IsPossibleGetReward() && now - area->StartTime() >= SecondsBetweenHauls;
  };
  const auto canLeave = [&](const auto& area) {
    return area->IsOpen() && !area->IsAdventure() && (area->IsSetComrade() || !PartyFor(turn.player, *area).empty());
  };
  // Spares the player opening the tab when there is neither a haul to collect nor a party to send.
  if (std::ranges::none_of(areas, isHaulDue) && std::ranges::none_of(areas, canLeave)) return;
  const Node* channel = hands.OpenTab("adventureTab");

  // The one button collects while there is a haul, and then sends.
  for (int taps = 0; taps < 2 && !Named(channel, "adventureAllSelectDialog"); ++taps) {
    // The pause gives the game time to show the haul or the dialog before the loop looks again.
    if (hands.TapIfOffered(Named(channel, "allButton"))) hands.Wait(2);
  }
  const Node* dialog = Named(channel, "adventureAllSelectDialog");
  for (int row = 1; const auto& area : areas) {
    // Rows are numbered from 1 in the order of the areas. The number must advance before any
    // `continue`, or later areas would get the wrong button.
    Node* rowButton = Named(dialog, fmt::format("adventureAllSelectButtonList{}", row++));
    const std::vector party = PartyFor(turn.player, *area);
    const bool hasRoom = std::ranges::count(area->AdventureComradeList(), AdventureData::NoneComrade) > 0;
    // The tap comes last because it opens the picker, which should happen only for an area with
    // both a free slot and someone to fill it.
    if (party.empty() || !hasRoom || !hands.Tap(rowButton)) continue;
    const Node* picker = Named(channel, "adventureComradeSelectDialog");
    // These buttons are numbered by the comrade's id, not by position.
    for (const int id : party) hands.Tap(Named(picker, fmt::format("adventureComradeSelectButtonList{}", id)));
    hands.Tap(Named(picker, "okButton"));
  }
  if (hands.TapIfOffered(Named(dialog, "okButton"))) turn.journal.First("adventure");
}

void Train(const Turn& turn) {
  Hands& hands = turn.hands;
  const Node* channel = turn.OpenIfLit("trainingButton");
  // Finished training is collected first, since the check below gives up while any is still under
  // way.
  hands.Tap(Named(channel, "completeTrainingButton"));
  if (turn.player.TrainingDataController().IsTraining()) return;
  std::vector cards = All<TrainingPanel>(Named(channel, "map"));
  std::erase_if(cards, [](const TrainingPanel* card) { return !IsLit(&card->GetNode()); });
  // `std::ranges::min` must not be given an empty range. Among equally cheap cards it picks the
  // first.
  if (cards.empty()) return;
  const auto isCheaper = [](auto* a, auto* b) {
    return a->TrainingData().ProteinCount() < b->TrainingData().ProteinCount();
  };
  hands.Tap(&std::ranges::min(cards, isCheaper)->GetNode());
  if (hands.TapIfOffered(Named(channel, "startTrainingButton"))) turn.journal.First("training");
}

void Research(const Turn& turn) {
  Hands& hands = turn.hands;
  const Node* channel = turn.OpenIfLit("labButton");
  // Without a channel there would be no list, and `at(0)` would throw.
  if (!channel) return;
  UILabContent& list = *All<UILabContent>(channel).at(0);
  for (int next = 0; const auto& move : turn.player.ResearchDataController().ResearchDataList()) {
    // Counts the skipped moves too, because the index has to match the row in the list.
    const int index = next++;
    if (!LabRules::IsPossible(*move, turn.player.ItemStatusController())) continue;
    hands.ScrollTo(list, index);
    // The cell is asked for only after scrolling, as the list may have none for a row out of
    // sight.
    if (!list.GetItem(index) || !hands.Tap(Named(&list.GetItem(index)->GetNode(), "researchButton"))) continue;
    if (hands.TapIfOffered(Named(channel, "startResearchButton"))) turn.journal.First("lab");
    // Through the attempt and what it pays, back to the list.
    hands.Reach(&list.Scroll().Viewport());
  }
  // Comes after the loop, when the moves that could be researched have had their turn.
  turn.RaisePointLevel(channel);
}

}  // namespace Drive::Autoplay
