#pragma once

#include <vector>

#include "mainscreen/Forward.h"
#include "mainscreen/summon/comrades/ComradeDirection.h"

namespace Vessil::MainGame::UI {

/// A comrade joins the party: it runs into the light and shows off its attack.
class GetComradeAnimation : public ComradeDirection {
 public:
  // The height of the comrade's feet; the one that flies is brought down.
  static constexpr float AnimationDefaultPosition = -83, AnimationPhantomPosition = -276;

  void Initialize(bool isReincarnation);
  void StartComradeAnimation(const ComradeStatusData& comradeStatus, Action<> onClose);
  void EndAnimation() override;

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  void Skip() override;
  void LightUp();
  void ComradeRun();
  void ComradeAttack();
  Task<> BrilliantRoutine();

  SkeletonGraphic* lightAnimation = nullptr;
  CharacterSkeletonGraphic* comradeAnimation = nullptr;
  std::vector<BoneFollower*> centerBoneList;
  TextEx* comradeNameText = nullptr;
  TextEx* joinedTheGroupText = nullptr;
  Animator* brilliantAnimation = nullptr;
  TaskHandle brilliantRoutine;
};

}  // namespace Vessil::MainGame::UI
