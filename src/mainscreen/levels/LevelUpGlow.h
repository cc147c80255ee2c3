#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace Vessil::MainGame::UI {

/// An effect that stays alive for as long as levels keep coming, written `<LevelUpGlow>`. Its skeleton has the clips
/// "Start", "Roop" and "End".
class LevelUpGlow : public Component {
 public:
  /// Call at every level.
  void Play();
  void Stop();

  void Fields(FieldList& field) override;
  void Disabled() override { Stop(); }

 private:
  bool IsInSeries() const;
  Task<> GlowRoutine();

  SkeletonGraphic* levelUpEffect = nullptr;
  TaskHandle routine;
  double levelUpTime = 0;
};

}  // namespace Vessil::MainGame::UI
