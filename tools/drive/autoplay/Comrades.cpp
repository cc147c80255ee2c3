/*
 * Spends what the player has on comrades and on the kizuna board. Both chores work in short
 * rounds: pick the cheapest thing whose card says it can rise, select it, and hold the level
 * button while a condition lasts. Choosing again after each hold spreads the spending instead of
 * sinking it into one. Comrades are released and given their knowledge before the levelling
 * starts.
 */
#include <fmt/format.h>

#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "rules/quests/GameProgress.h"
#include "screens/comrades/dialogs/KnowledgeSelectButton.h"
#include "screens/comrades/kizuna/KizunaBoostButton.h"
#include "screens/comrades/party/ComradeIconButton.h"

namespace Drive::Autoplay {
namespace {

// Rounds in one call of either levelling loop. What is left over waits for the next call, so that
// other chores get their turn.
constexpr int MostPurchases = 6;
/// One comrade is levelled until its price has risen by this factor.
constexpr float PriceStep = 2.5f;

Node* CardOf(const Node* channel, const ComradeStatusData& comrade) {
  return Where<ComradeIconButton>(channel, [&](const auto& card) { return &card.StatusData() == &comrade; });
}

/// Of those whose card says that they can rise: the one that the mission names, or else the cheapest.
const ComradeStatusData* NextToLevel(const Turn& turn, const Node* channel) {
  const ComradeStatusData* named = ComradeOf(turn.player, turn.Errand());
  const ComradeStatusData* choice = nullptr;
  for (const ComradeIconButton* card : All<ComradeIconButton>(channel)) {
    const ComradeStatusData& comrade = card->StatusData();
    const bool canRise = Named(&card->GetNode(), "possibleLevelUpObject");
    // The mission's comrade ends the search even when it can't be paid yet. The null answer then
    // stops the levelling, so nothing is spent on others while the player saves for it.
    if (&comrade == named && comrade.IsOpen() && comrade.IsPossibleLevelUp()) return canRise ? &comrade : nullptr;
    // Strictly cheaper, so the first card wins a tie: of prices 500, 300 and 300 the second is
    // taken.
    if (canRise && (!choice || comrade.Matatabi() < choice->Matatabi())) choice = &comrade;
  }
  return choice;
}

void SelectKnowledge(const Turn& turn, const ComradeStatusData& comrade) {
  const auto isIdle = [](const KnowledgeStatusData& knowledge) {
    return knowledge.IsOepn() && !knowledge.IsValidity();
  };
  const auto& all = comrade.KnowledgeStatusDataList();
  // Settled from the data alone, before a tab is opened: either the choice is full or nothing open
  // is still unchosen.
  if (comrade.IsMaxSelect() || std::ranges::none_of(all, [&](const auto& each) { return isIdle(*each); })) return;
  const Node* channel = SelectComrade(turn, comrade);
  turn.hands.Tap(Named(channel, "changeKnowledgeButton"));
  const Node* dialog = Named(channel, "knowledgeSelectDialog");
  for (const KnowledgeSelectButton* card : All<KnowledgeSelectButton>(dialog)) {
    // Asked card by card, after the taps on those before it, so a card that an earlier pick has
    // disabled is not tapped.
    if (card->IsEnable() && isIdle(card->StatusData())) turn.hands.Tap(&card->GetNode());
  }
  turn.hands.Tap(Named(dialog, "okButton"));
}

}  // namespace

// Null both when the tab can't be opened and when the card can't be tapped.
Node* SelectComrade(const Turn& turn, const ComradeStatusData& comrade) {
  Node* channel = turn.hands.OpenTab("comradeButton");
  return turn.hands.Tap(CardOf(channel, comrade)) ? channel : nullptr;
}

void RaiseComrades(const Turn& turn) {
  const Node* channel = turn.OpenIfLit("comradeButton");
  if (!channel) return;
  for (const auto& comrade : turn.player.ComradeStatusController().ComradeStatusDataList()) {
    if (comrade->IsOpen()) {
      SelectKnowledge(turn, *comrade);
    } else if (Named(CardOf(channel, *comrade), "unlockObject") &&
               turn.hands.TapIfOffered(Named(SelectComrade(turn, *comrade), "releaseButton"))) {
      turn.journal.First(fmt::format("comrade {}", comrade->Id()));
    }
  }
  for (int purchases = 0; purchases < MostPurchases; ++purchases) {
    const ComradeStatusData* comrade = NextToLevel(turn, channel);
    Node* card = comrade ? CardOf(channel, *comrade) : nullptr;
    if (!turn.hands.Tap(card)) return;
    // Taken before the hold, as the price rises during it. From a price of 100 the button is held
    // while the price is below 250, and let go sooner if the card loses its mark.
    const NumeralEx limit = comrade->Matatabi() * PriceStep;
    turn.hands.Hold(Named(channel, "levelUpButton"),
                    [&] { return Named(card, "possibleLevelUpObject") && comrade->Matatabi() < limit; });
  }
}

void SpendKizunaPoints(const Turn& turn) {
  const Node* channel = turn.OpenIfLit("kizunaBoostButton");
  const auto canRise = [](const KizunaBoostButton* node) { return Named(&node->GetNode(), "possibleLevelUpObject"); };
  for (int purchases = 0; purchases < MostPurchases; ++purchases) {
    std::vector nodes = All<KizunaBoostButton>(channel);
    std::erase_if(nodes, std::not_fn(canRise));
    if (nodes.empty()) return;
    // There is no price limit here, unlike with comrades: a node is held until its mark goes out
    // or `Hold` reaches its own time limit. Then the cheapest is sought again.
    const auto* cheapest =
        std::ranges::min(nodes, {}, [](auto* node) { return node->KizunaBoostData().ConsumPoint(); });
    if (!turn.hands.Tap(Named(&cheapest->GetNode(), "button"))) return;
    if (turn.hands.Hold(Named(channel, "levelUpButton"), [&] { return canRise(cheapest); }))
      turn.journal.First("kizuna");
  }
}

}  // namespace Drive::Autoplay
