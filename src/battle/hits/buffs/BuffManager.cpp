/*
 * Keeps a unit's status effects and its timed reinforcements. Each status effect has one lasting
 * BuffContent, and a list points to those that are running, so starting one again restarts it in
 * place. Reinforcements are separate entries by category and source. UpdateActive runs both down,
 * and the rate getters multiply what is left.
 */
#include "battle/hits/buffs/BuffManager.h"

#include <algorithm>

namespace Vessil::MainGame::Battle {

// IndexOf picks from this array, so the order here must agree with it.
BuffManager::BuffManager()
    : contents{BuffContent(BuffType::Paralysis), BuffContent(BuffType::Electric), BuffContent(BuffType::Fright),
               BuffContent(BuffType::Burn),      BuffContent(BuffType::Poison),   BuffContent(BuffType::Panic)} {}

// Walks backwards so that an erased effect does not shift those still to come; the second test of
// i ends the loop if a tick has emptied the list.
void BuffManager::UpdateActive(float deltaTime) {
  // A tick may kill the unit, and whoever hears of that may clear the list.
  for (std::size_t i = buffContentList.size(); i-- > 0 && i < buffContentList.size();) {
    BuffContent* content = buffContentList[i];
    content->Update(deltaTime, onDamage);
    if (content->IsActive()) continue;
    std::erase(buffContentList, content);
    if (coloringBuffContent == content)
      coloringBuffContent = buffContentList.empty() ? nullptr : buffContentList.back();
  }
  for (Reinforcement& each : reinforcementList) each.time -= deltaTime;
  std::erase_if(reinforcementList, [](const Reinforcement& each) { return each.time <= 0; });
}

void BuffManager::Clear() {
  // The contents outlive the list, so they must be stopped too.
  for (BuffContent& content : contents) content.Clear();
  buffContentList.clear();
  reinforcementList.clear();
  coloringBuffContent = nullptr;
}

void BuffManager::StartBuff(std::span<const BuffType> types, NumeralEx damage) {
  for (const BuffType type : types) {
    if (type == BuffType::Reinforce) continue;
    BuffContent& content = contents[IndexOf(type)];
    // Listed twice, an effect's rates would multiply twice.
    if (!std::ranges::count(buffContentList, &content)) buffContentList.push_back(&content);
    content.StartBuff(damage);
    coloringBuffContent = &content;
  }
}

float BuffManager::GetSuffDamageRate() const {
  float rate = 1;
  for (const BuffContent* content : buffContentList) rate *= content->SuffDamageRate();
  return rate;
}

float BuffManager::GetUnitTimeRate() const {
  float rate = 1;
  // Fright's 0.5 with Paralysis's 0 gives 0, a full stop.
  for (const BuffContent* content : buffContentList) rate *= content->SpeedRate();
  return rate;
}

void BuffManager::StartBuff(SpecialMoveCategory category, int source, NumeralEx value, float time) {
  // Replaces the same source's entry; other sources of the category keep theirs.
  EndBuff(category, source);
  reinforcementList.push_back({category, source, value, time});
}

void BuffManager::EndBuff(SpecialMoveCategory category, int source) {
  std::erase_if(reinforcementList,
                [&](const Reinforcement& each) { return each.category == category && each.source == source; });
}

NumeralEx BuffManager::GetRate(std::span<const SpecialMoveCategory> categories) const {
  NumeralEx rate = 1;
  for (const SpecialMoveCategory category : categories) {
    for (const Reinforcement& each : reinforcementList) {
      // Values of 0.5 and 0.2 give 1.5 * 1.2 = 1.8.
      if (each.category == category) rate *= 1 + each.value;
    }
  }
  return rate;
}

}  // namespace Vessil::MainGame::Battle
