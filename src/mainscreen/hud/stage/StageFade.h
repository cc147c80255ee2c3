#pragma once

#include <vector>

#include "core/define/EnemyType.h"
#include "core/define/RarityType.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// Every transition between stages: the black fade, the sliding wipe, the time-up banner and the boss's entrance. It
/// remembers whether the field is covered, so a request that would change nothing only calls back.
class StageFade : public Component {
 public:
  /// The two kinds that cover add up to `None`, and so do the two that uncover. A wipe is named after its clip.
  enum class FadeAnimation { None = 100, FadeOut = 96, FadeIn = 95, RightOut = 4, LeftIn = 5 };

  static constexpr float FadeAnimationTime = 0.2f;

  void Initialize(const PlayerDataManager& playerDataManager);

  void StartAnimation(FadeAnimation fadeAnimation, Action<> callback = {});
  Task<> StartAnimationRoutine(FadeAnimation fadeAnimation, Action<> callback = {});
  /// Snaps to black.
  void StageFadeOutComplete();
  /// The banner stays until the field is next covered.
  Task<> StartTimeupAnimation();
  Task<> StartDirection(EnemyType enemyType, const SkeletonData* enemySkeletonData,
                        std::vector<RarityType> rarityTypeList, Action<> onStartBackgroundFade);
  /// Whether that plays.
  bool IsBossEntering() const;

  void Fields(FieldList& field) override;
  void Started() override;

 private:
  Task<> FitWipe();
  Task<> FadeAnimationRoutine(bool isFadeIn);
  Task<> MoveFadeAnimationRoutine(FadeAnimation fadeAnimation);
  bool IsOver(const Handle<TrackEntry>& wipe) const;
  Task<> TidyAfterWipe(Handle<TrackEntry> wipe, FadeAnimation fadeAnimation);
  void ShowCovers(bool isBlack, bool isWipe);
  void HideBanners();

  Image* fadeImage = nullptr;
  SkeletonGraphic* skeletonGraphic = nullptr;
  Animator* timeupAnimation = nullptr;
  BattleBossAppearanceDirection* battleBossAppearanceDirection = nullptr;
  FadeAnimation lastFadeAnimation = FadeAnimation::None;
};

}  // namespace Vessil::MainGame::UI
