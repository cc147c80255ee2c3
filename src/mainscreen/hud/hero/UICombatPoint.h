#pragma once

#include "core/utility/NumeralEx.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// Shows the combat point and the heart point, and flashes the difference whenever either changes.
class UICombatPoint : public Component {
 public:
  void Initialize(const PlayerDataManager& playerDataManager);

  void Fields(FieldList& field) override;

 private:
  /// One of the two figures, with the animator's states for its rise and fall.
  struct Total {
    const char* upState;
    const char* downState;
    TextEx* text = nullptr;
    NumeralEx last = 0;
  };

  void Update(Total& total, const NumeralEx& value);

  Animator* animator = nullptr;
  TextEx* upCombatPointText = nullptr;
  TextEx* downCombatPointText = nullptr;
  Total combatPoint{"AttackUpAnimation", "AttackDownAnimation"};
  Total heartPoint{"HeartUpAnimation", "HeartDownAnimation"};
};

}  // namespace Vessil::MainGame::UI
