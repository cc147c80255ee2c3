#pragma once

#include <string>

#include "engine/animation/ClipListener.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/ITaskDialog.h"

namespace Vessil::MainGame::UI {

/// Shows the fallen hero with one tip on how to grow stronger. A tap skips the opening, and the next one closes.
class HeroDeadAnimation : public Component, public ITaskDialog, public ClipListener {
 public:
  enum class AnimationType { None, Start, Stay, End };

  void Initialize(const PlayerDataManager& playerData);
  void OpenDialog(const BattleStageData* battleStageData, bool isTimeUp, Action<> onClose = {});
  std::string GetText(const BattleStageData* battleStageData) const;
  void UpdateTip();

  void SetTaskDialogOpenAction(Action<> action) override { onTaskOpen = std::move(action); }
  void SetTaskDialogCloseAction(Action<> action) override { onTaskClose = std::move(action); }

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  /// The next battle hides the dialog without waiting for a tap; the queue must hear of that too.
  void Disabled() override;

 private:
  /// In a normal battle the dialog may wait below a channel, in which its advice is taken meanwhile.
  bool IsBelowChannels() const { return fieldDim->IsActiveSelf(); }
  void SetOverChannels(bool isOver);
  void StartStarAnimation();
  void OnClick();
  void Rest();
  void Finish();

  Engine::Button* button = nullptr;
  Animator* animator = nullptr;
  TextEx *title = nullptr, *tipsText = nullptr;
  CharacterSkeletonGraphic* heroAnimation = nullptr;
  SkeletonGraphic* starAnimation = nullptr;
  Node* fieldDim = nullptr;
  Node* screenDim = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
  AnimationType animationType = AnimationType::None;
  Action<> onCloseAction, onTaskOpen, onTaskClose;
};

}  // namespace Vessil::MainGame::UI
