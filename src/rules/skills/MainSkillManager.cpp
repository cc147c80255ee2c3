/*
 * Merges the totals of the registered skill managers into one sorted list and keeps it current.
 * Events watched in `Initialize` reach `SkillUpdate` as a change type, and the managers run again
 * if the last gathered totals depend on it. `OnSkillUpdate` then collects totals and change types
 * anew and tells the listeners; a single manager's callback leads there directly.
 * `GetSkillContent` picks the content class for a skill's request and needs the controllers that
 * `Initialize` stores.
 */
#include "rules/skills/MainSkillManager.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/SkillIconFileNameDefine.h"
#include "data/assets/ResourceManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/research/ResearchDataController.h"
#include "rules/skills/RequestSkillContents.h"
#include "rules/skills/SkillManager.h"
#include "rules/tactics/TacticsStatusController.h"

namespace Vessil::MainGame::Data {

void MainSkillManager::Initialize(const HeroStatusController& hero, const ComradeStatusController& comrade,
                                  const WeaponStatusController& weapon, const ArmorStatusController& armor,
                                  const SpecialMoveStatusController& specialMove,
                                  const TacticsStatusController& tactics, const ResearchDataController& research,
                                  const GuardianStatusController& guardian) {
  // Only the controllers that `GetSkillContent` passes on are kept; armor, tactics and research
  // serve for their events alone. The pointers own nothing, so the controllers must outlive their
  // use here.
  heroStatusController = &hero;
  comradeStatusController = &comrade;
  weaponStatusController = &weapon;
  specialMoveStatusController = &specialMove;
  guardianStatusController = &guardian;

  using Change = SkillUpdateType;
  const auto watch = [this](const auto& event, Change change) {
    event.Subscribe(this, [this, change] { SkillUpdate({change}); });
  };
  watch(hero.OnLevelUpCallback, Change::StatusLevel);
  watch(hero.OnHeroLevelUpCallback, Change::HeroLevel);
  watch(comrade.OnComradeLevelUp, Change::ComradeLevel);
  watch(comrade.OnChangeKnowledge, Change::Knowledge);
  watch(weapon.OnLevelUp, Change::WeaponLevel);
  watch(weapon.OnItemPointLevelUp, Change::AssultLevel);
  watch(armor.OnLevelUp, Change::ArmorLevel);
  watch(armor.OnItemPointLevelUp, Change::HeartLevel);
  watch(specialMove.OnChangeEquipment, Change::SpecialMoveEquip);
  // A new slot is an empty one, which some skills count.
  watch(specialMove.OnPossibleEquipCount, Change::SpecialMoveEquip);
  watch(specialMove.OnResearchLevelUp, Change::SpecialMoveCategory);
  watch(specialMove.OnChangeSpecialMoveCategory, Change::SpecialMoveCategory);
  watch(specialMove.OnLevelUp, Change::SpecialMoveLevel);
  watch(specialMove.OnItemPointLevelUp, Change::SmashLevel);
  watch(tactics.OnLevelUp, Change::TacticsLevel);
  watch(tactics.OnItemPointLevelUp, Change::StrategyLevel);
  watch(research.OnResearchPointLevelUp, Change::ResearchLevel);
  watch(guardian.OnLevelUp, Change::GuardianLevel);
  watch(guardian.OnSpiritPointLevelUp, Change::SpiritLevel);
  watch(guardian.OnChangeEquipment, Change::GuardianEquip);
}

void MainSkillManager::AddSkillManager(SkillManager& skillManager) {
  skillManager.OnSkillUpdateCallback.Subscribe(this, &MainSkillManager::OnSkillUpdate);
  // Listed before its first run, so that a callback from that run already gathers its totals.
  skillManagerList.push_back(&skillManager);
  skillManager.SkillUpdate();
}

void MainSkillManager::SkillUpdate(SkillUpdateTypes typeList) {
  // Compares with the types gathered by the last `OnSkillUpdate`, so a change that no manager
  // depends on costs no recalculation.
  if (skillUpdateTypeList.Overlaps(typeList)) SkillUpdate();
}

void MainSkillManager::SkillUpdate() {
  // While this is false, a callback from a manager returns from `OnSkillUpdate` at once. A pass
  // over five managers thus ends in one announcement, made after the flag is set again.
  isSkillUpdate = false;
  for (SkillManager* manager : skillManagerList) manager->SkillUpdate();
  isSkillUpdate = true;
  OnSkillUpdate();
}

void MainSkillManager::OnSkillUpdate() {
  if (!isSkillUpdate) return;
  // Rebuilt from nothing even when one manager alone has changed, so totals and change types that
  // no longer apply drop out.
  totals.clear();
  skillUpdateTypeList = {};
  for (const SkillManager* manager : skillManagerList) {
    for (const SkillManager::Total& total : manager->TotalList()) totals.push_back({total.Id, total.Value});
    skillUpdateTypeList.Add(manager->SkillUpdateTypeList());
  }
  // If the first manager holds key 5 at 10 and key 7 at 20, and the second key 5 at 30, the order
  // becomes 5:10, 5:30, 7:20. An unstable sort could swap the two entries of key 5.
  std::ranges::stable_sort(totals, {}, &Total::id);
  OnSkillUpdateCallback.Raise();
}

std::shared_ptr<const SkillContent> MainSkillManager::GetSkillContent(const SkillData& skillData,
                                                                      const SkillRequestMasterData& requestData) const {
  using enum SkillRequestType;
  switch (requestData.Type) {
    case HeroLevel:
    case HeroStatusLevel:
      return std::make_shared<HeroStatusRequestSkillContent>(*heroStatusController, skillData, requestData);
    case KnowledgeTotalCount:
    case KnowledgeEachCountUpward:
    case KnowledgePerCount:
    case KnowledgeEachCountMatch:
    case KnowledgeAnyCount:
    case ComradeLevel:
    case ComradeEquip:
    case ComradeLevelCount:
      return std::make_shared<ComradeStatusRequestSkillContent>(*comradeStatusController, skillData, requestData);
    case SpecialMoveCategoryTotalCount:
    case SpecialMoveCategoryEachCountUpward:
    case SpecialMoveCategoryPerCount:
    case SpecialMoveLevelCount:
    case EmptySpecialMoveCount:
      return std::make_shared<SpecialMoveStatusRequestSkillContent>(*specialMoveStatusController, skillData,
                                                                    requestData);
    case WeaponLevelCount:
      return std::make_shared<WeaponStatusRequestSkillContent>(*weaponStatusController, skillData, requestData);
    case GuardianEquip:
    case GuardianNotEquip:
    case GuardianSortie:
      return std::make_shared<GuardianStatusRequestSkillContent>(*guardianStatusController, skillData, requestData);
    case MultiRequest: {
      SkillContents parts;
      // Each part goes through this same method and gets the content class of its own type. A part
      // must not be a `MultiRequest` itself, as it would read the same list of `skillData` again
      // without end.
      for (const auto* part : skillData.SubSkillRequestDataList()) parts.push_back(GetSkillContent(skillData, *part));
      return std::make_shared<MultiRequestSkillContent>(std::move(parts), skillData, requestData.Id);
    }
    // A type without a case gets the plain content, which receives the request's id but no
    // controller.
    default: return std::make_shared<SkillContent>(skillData, requestData.Id);
  }
}

const Sprite* MainSkillManager::GetSkillIcon(int id) const {
  // `operator[]` adds a null entry for a new id, and the reference lets the next line fill it in
  // place. A null result is not remembered, so the next call tries to load again.
  const Sprite*& icon = skillIconList[id];
  if (!icon) icon = Director::I().Resource().GetIconSkill(SkillIconFileNameDefine::FileName(id));
  return icon;
}

}  // namespace Vessil::MainGame::Data
