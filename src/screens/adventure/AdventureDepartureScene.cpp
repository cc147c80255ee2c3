/*
 * Shows departing comrades running along a road, each with a routine that puffs smoke behind it.
 * Play grows a pool of runners, hides them, begins the scene and then starts one runner per
 * comrade.
 */
#include "screens/adventure/AdventureDepartureScene.h"

#include "core/utility/SkeletonGraphicExtension.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::UI {

void AdventureRunner::StartAnimation(const ComradeStatusData& comrade, float x) {
  using enum CharacterSkeletonGraphic::AnimationType;
  GetNode().SetPosition({x, Random::Shared().Range(-75.f, -60.f)});
  GetNode().SetActive(true);
  comradeSkeletonGraphic->SetComradeStatusData(&comrade, Run);
  comradeSkeletonGraphic->SkeletonGraphic().GetNode().SetPosition(
      CharacterSkeletonGraphic::GetPositionOffset(comrade.Id()));
  StartRoutine(SmokeRoutine());
}

Task<> AdventureRunner::SmokeRoutine() {
  for (SkeletonGraphic* smoke : smokeList) smoke->GetNode().SetActive(false);
  co_await WaitSeconds(Random::Shared().Range(0.f, SmokeSpan));
  for (std::size_t puff = 0;; ++puff) {
    // Puffs rotate through the list: with three graphics, puff 3 reuses graphic 0 after 0.9
    // seconds. The list must not be empty, as its size is the divisor.
    Utility::PlayOnceAndHide(*smokeList[puff % smokeList.size()], "animation");
    co_await WaitSeconds(SmokeSpan);
  }
}

void AdventureRunner::Fields(FieldList& field) {
  field("comradeSkeletonGraphic", comradeSkeletonGraphic);
  field("smokeList", smokeList);
}

void AdventureDepartureScene::Play(const std::vector<const ComradeStatusData*>& comrades, Action<> onClose) {
  Node& road = *runnerTemplate->GetNode().Parent();
  // Runners stay in the pool between plays, so a smaller party leaves some over, which the next
  // loop hides.
  while (comradeAnimationList.size() < comrades.size()) {
    comradeAnimationList.push_back(&Instantiate(*runnerTemplate, road));
  }
  for (AdventureRunner* runner : comradeAnimationList) runner->GetNode().SetActive(false);
  Begin(std::move(onClose), SeDefine::StartAdventure);

  for (std::size_t i = 0; i < comrades.size(); ++i) {
    // The centre of one of several equal slots. Three comrades on a road 600 wide stand at -200, 0
    // and 200.
    const float share = (static_cast<float>(i) + 0.5f) / static_cast<float>(comrades.size());
    comradeAnimationList[i]->StartAnimation(*comrades[i], road.Size().x * (share - 0.5f));
  }
}

void AdventureDepartureScene::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("runnerTemplate", runnerTemplate);
}

}  // namespace Vessil::MainGame::UI
