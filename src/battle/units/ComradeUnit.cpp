/*
 * Sets up a player's comrade and turns each attack into a shot, a sound and an event.
 */
#include "battle/units/ComradeUnit.h"

#include "core/Director.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

void ComradeUnit::Initialize(ILeaderUnit& leader, const ComradeStatusData& comradeStatusData,
                             const HeroStatusController& heroStatusController) {
  SetLeaderUnit(leader);
  comradeParameter.Initialize(comradeStatusData, heroStatusController);
  // Comes last, as it needs the leader and parameter set above.
  StartFollowing();
}

void ComradeUnit::Attack() {
  ShootObject* shot = ShootAsComrade(comradeParameter.ComradeStatusData().Type());
  if (!shot) return;
  Director::I().Sound().PlayBattleSe(SeDefine::ComradeAttack);
  // Listeners receive a shot that is already on its way.
  OnShoot.Raise(*shot);
}

void ComradeUnit::ClearContent() {
  DependUnit::ClearContent();
  OnShoot.Clear();
}

}  // namespace Vessil::MainGame::Battle
