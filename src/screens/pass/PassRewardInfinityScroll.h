#pragma once

#include <optional>

#include "mainscreen/frame/ScreenHost.h"
#include "rules/pass/PassTrack.h"
#include "screens/pass/PassRewardPanel.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The ranks of the season above the loop row, with the marker that stands on the player's own.
class PassRewardInfinityScroll : public CommonInfinityScroll<PassRewardPanel> {
 public:
  static constexpr float SkeletonScale = 0.5f;

  void Initialize(const ScreenHost& screenHost);
  const PassTrack& Track() const { return *track; }
  /// Takes that reward, or shows its details if it cannot be taken.
  void GetReward(int rank, bool isPass);
  void ResetInfo() override;

  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  using CommonInfinityScroll::Initialize;

  PassController& Pass() const { return host->player.PassController(); }
  bool IsPremium() const { return PremiumPassOf(host->player).IsActive(); }
  void InitializePanel(PassRewardPanel& panel);
  void ChangeInfo(PassRewardPanel& panel, int index);
  void SetLoopPanel();
  PassRewardSide::Data SideData(int rank, bool isPass) const;
  /// Null while no row shows that rank.
  PassRewardPanel* FindPanel(int rank) const;
  void PlaceMarker(const PassRewardPanel& panel, bool isHere);

  void OnRankUp();
  Task<> RankUpAnimation();
  Task<> SkeletonScaleAnimation(float start, float end, float time);
  void EndRankUpAnimation();

  LoopPassRewardPanel* loopPassRewardPanel = nullptr;
  Node* skeletonGraphic = nullptr;
  const ScreenHost* host = nullptr;
  std::optional<PassTrack> track;
  TaskHandle rankUpAnimation;
  bool isAnimation = false;
};

}  // namespace Vessil::MainGame::UI
